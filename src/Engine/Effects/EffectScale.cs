namespace Engine;

/// <summary>Scales all particle systems under its object by one factor, also those that come later.</summary>
public sealed class EffectScale : Component
{
    private readonly List<ParticleSystem> systems = [];

    [Stored] public float Scale { get; set; } = 1;

    /// <summary>Scales the object itself, with everything on it, in place of the particles alone.</summary>
    [Stored] public bool ScalesObject { get; set; } = true;

    protected internal override void OnLateFrame()
    {
        if (ScalesObject)
            Owner.LocalScale = Vector3.One * Scale;
        systems.Clear();
        Owner.GetComponentsInChildren(systems);
        foreach (var system in systems)
            system.Scale = ScalesObject ? 1 : Scale;
    }
}
