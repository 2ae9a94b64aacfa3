namespace Sample.Gallery;

/// <summary>Moves its object as the current state of its machine says.</summary>
public sealed class StatesActor : Component
{
    public static readonly string[] Names = ["Rest", "Walk", "Jump"];

    private const float Speed = 160;
    private const float FurthestX = 320;

    public StatesActor()
    {
        Machine = new QVStateMachince(new Named(0, this));
        Machine.RegState(new Walking(this));
        Machine.RegState(new Jumping(this));
    }

    public QVStateMachince Machine { get; }

    protected override void OnFrame() => Machine.Breathe();

    private class Named(int id, StatesActor owner) : QVState<StatesActor>(id, owner)
    {
        public override string ToString() => Names[ID];
    }

    private sealed class Walking(StatesActor owner) : Named(1, owner)
    {
        private float direction = 1;

        public override void Breathe(float deltaTime)
        {
            var place = m_Owner.Owner.LocalPosition;
            if (MathF.Abs(place.x) > FurthestX)
                direction = -MathF.Sign(place.x);
            m_Owner.Owner.LocalPosition = place with { x = place.x + direction * Speed * deltaTime };
        }
    }

    private sealed class Jumping(StatesActor owner) : Named(2, owner)
    {
        private readonly TimeCalc air = new();

        public override void Enter(object?[] args) => air.BeginTimeCalc(0.8f, isDel: true);

        public override void Breathe(float deltaTime)
        {
            var landed = air.CountTime(deltaTime);
            Rise(landed ? 0 : 150 * MathF.Sin(air.GetLeftTime() / 0.8f * MathF.PI));
            if (landed)
                machine!.RevertToPreState();
        }

        public override void Exit() => Rise(0);

        private void Rise(float height) =>
            m_Owner.Owner.LocalPosition = m_Owner.Owner.LocalPosition with { y = height };
    }
}
