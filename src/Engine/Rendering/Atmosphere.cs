namespace Engine;

/// <summary>Sets the light from everywhere, the haze and the baked light while its level is there.</summary>
public sealed class Atmosphere : Component
{
    [Stored] public Color Sky { get; set; } = Ambience.DaySky;
    [Stored] public Color Ground { get; set; } = Ambience.DayGround;
    [Stored] public Color Fog { get; set; } = new(1, 0.89f, 0.76f);
    [Stored] public float FogStart { get; set; } = 30;
    [Stored] public float FogEnd { get; set; }

    /// <summary>Baked light; the level's renderers name theirs by its place here.</summary>
    [Stored] public Texture?[] LightMaps { get; set; } = [];

    protected internal override void OnEnabled()
    {
        (Ambience.Sky, Ambience.Ground, Ambience.FogColor) = (Sky, Ground, Fog);
        (Ambience.FogStart, Ambience.FogEnd) = (FogStart, FogEnd);
        if (LightMaps.Length == 0)
            return;
        LightMap.Scene.Clear();
        LightMap.Scene.AddRange(LightMaps.Select(static colors => new LightMap(colors)));
    }
}
