namespace Game;

/// <summary>The hero walks to a point, which a marker shows.</summary>
public sealed class MainPlayerStateAutoMoveToPos(MainPlayer owner) : MainPlayerStateBase(EStateId.esAutoMoveToPos, owner)
{
    private const uint Marker = 2000033;

    private QVG3dEffect? effect;

    public override void Enter(object?[] args) => Walk((Vector3)args[0]!, (EAnimName)args[1]!, (bool)args[2]!, (Action?)args[3]);

    public override bool OnEvent(int evt, object?[] args)
    {
        switch ((EStateEvent)evt)
        {
            case EStateEvent.esAutoMoveToPos:
                Enter(args);
                return true;
            case EStateEvent.esNavigateKill:
                return false;
            case EStateEvent.esForceSetPosition or EStateEvent.esBeginLoadLevel:
                return StopAndRest();
            default:
                return base.OnEvent(evt, args);
        }
    }

    public override void Exit() => RemoveMarker();

    private void Walk(Vector3 target, EAnimName animation, bool showsMarker, Action? done)
    {
        RemoveMarker();
        if (!Route.AutoTo(target, Finish, animation, out var end))
            Finish();
        else if (showsMarker)
            effect = new QVG3dEffect(Marker) { Position = end };

        void Finish()
        {
            Rest();
            done?.Invoke();
        }
    }

    private void RemoveMarker()
    {
        effect?.Destroy(true);
        effect = null;
    }
}
