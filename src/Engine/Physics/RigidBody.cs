namespace Engine;

/// <summary>Moves its object by forces: momentum, drag and, if wanted, gravity. Nothing stops it.</summary>
public sealed class RigidBody : Component
{
    private Vector3 force;

    [Stored] public float Mass { get; set; } = 1;

    /// <summary>The share of its speed that it loses in a second.</summary>
    [Stored] public float Drag { get; set; }
    [Stored] public bool UseGravity { get; set; } = true;

    public Vector3 Velocity { get; set; }

    /// <summary>Pushes during the next step.</summary>
    public void AddForce(Vector3 push) => force += push;

    protected internal override void OnFixedStep()
    {
        var pull = UseGravity ? new Vector3(0, -9.81f, 0) : Vector3.Zero;
        Velocity += (force / Math.Max(Mass, 1e-6f) + pull) * Clock.FixedStep;
        Velocity *= Math.Max(1 - Drag * Clock.FixedStep, 0);
        force = Vector3.Zero;
        Owner.Position += Velocity * Clock.FixedStep;
    }
}
