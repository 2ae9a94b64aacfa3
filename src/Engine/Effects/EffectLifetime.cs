namespace Engine;

/// <summary>Destroys its object some time after it was enabled.</summary>
public sealed class EffectLifetime : Component
{
    private float age;

    /// <summary>Seconds; 0 means for ever.</summary>
    [Stored] public float Seconds { get; set; }

    protected internal override void OnEnabled() => age = 0;

    protected internal override void OnFrame()
    {
        age += Clock.Delta;
        if (Seconds > 0 && age >= Seconds)
            Owner.Destroy();
    }
}
