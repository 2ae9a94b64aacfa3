namespace Engine;

/// <summary>The sun: shines along its object's forward direction. The strongest running one lights the models.</summary>
public sealed class Light : Component
{
    private static readonly List<Light> Running = [];

    /// <summary>Also those that have been switched off.</summary>
    private static readonly List<Light> Known = [];

    [Stored] public Color Color { get; set; } = new(1, 0.9f, 0.74f);
    [Stored] public float Intensity { get; set; } = 0.56f;

    /// <summary>Layers that it lights.</summary>
    [Stored] public int CullingMask { get; set; } = -1;

    /// <summary>Its layers stand in the light of the day, whatever the hour of the scene, and also while it is off.</summary>
    [Stored] public bool BringsDay { get; set; }

    /// <summary>Models throw shadows on one another.</summary>
    [Stored] public bool CastsShadows { get; set; }

    /// <summary>The light that counts for a camera with these layers; null in the dark.</summary>
    public static Light? For(int layers)
    {
        Light? strongest = null;
        foreach (var light in Running)
        {
            if ((light.CullingMask & layers) == 0)
                continue;
            if (light.BringsDay)
                return light;
            if (light.Intensity > (strongest?.Intensity ?? 0))
                strongest = light;
        }
        return strongest;
    }

    /// <summary>The light, on or off, through which a camera with these layers sees by day; null where the hour counts.</summary>
    public static Light? DayFor(int layers)
    {
        foreach (var light in Known)
        {
            if (light.BringsDay && (light.CullingMask & layers) != 0)
                return light;
        }
        return null;
    }

    protected internal override void OnEnabled()
    {
        Running.Add(this);
        if (!Known.Contains(this))
            Known.Add(this);
    }

    protected internal override void OnDisabled() => Running.Remove(this);

    protected internal override void OnDestroyed() => Known.Remove(this);
}
