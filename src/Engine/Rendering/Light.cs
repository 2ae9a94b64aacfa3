namespace Engine;

/// <summary>The sun: shines along its object's forward direction. The strongest running one lights the models.</summary>
public sealed class Light : Component
{
    private static readonly List<Light> Running = [];

    [Stored] public Color Color { get; set; } = new(1, 0.9f, 0.74f);
    [Stored] public float Intensity { get; set; } = 0.56f;

    /// <summary>Layers that it lights.</summary>
    [Stored] public int CullingMask { get; set; } = -1;

    /// <summary>What it lights stands in the light of the day, whatever the hour of the scene.</summary>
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

    protected internal override void OnEnabled() => Running.Add(this);

    protected internal override void OnDisabled() => Running.Remove(this);
}
