namespace Engine;

/// <summary>Carries its object from one point to another along an arc, looking ahead, and stops there.</summary>
public sealed class EffectFlight : Component
{
    [Stored] public Vector3 From { get; set; }
    [Stored] public Vector3 To { get; set; }

    /// <summary>Units a second, measured on the straight line.</summary>
    [Stored] public float Speed { get; set; } = 1;

    /// <summary>How high the arc rises for each unit of distance.</summary>
    [Stored] public float HeightRate { get; set; }

    /// <summary>How much of the straight line lies behind it.</summary>
    public float Flown { get; set; }

    public bool HasArrived { get; private set; }

    /// <summary>Called once, at the end of the way.</summary>
    public Action? Arrived { get; set; }

    protected internal override void OnStart() => Owner.Position = From;

    protected internal override void OnFrame()
    {
        if (HasArrived)
            return;
        Flown += Speed * Clock.Delta;
        var distance = Vector3.Distance(From, To);
        var part = distance <= Flown ? 1 : Flown / distance;
        HasArrived = part >= 1;
        var next = Vector3.Lerp(From, To, part) + Vector3.Up * (distance * HeightRate * 4 * part * (1 - part));
        var way = next - Owner.Position;
        if (way.SquaredMagnitude > 1e-8f)
            Owner.Rotation = Quaternion.LookRotation(way);
        Owner.Position = next;
        if (HasArrived)
            Arrived?.Invoke();
    }
}
