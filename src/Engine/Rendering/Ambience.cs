namespace Engine;

/// <summary>The light that comes from everywhere, and the haze of the distance.</summary>
public static class Ambience
{
    public static readonly Color DaySky = new(0.64f, 0.64f, 0.78f);
    public static readonly Color DayGround = new(0.6f, 0.49f, 0.54f);

    /// <summary>Light from above.</summary>
    public static Color Sky { get; set; } = DaySky;

    /// <summary>Light thrown back by the ground.</summary>
    public static Color Ground { get; set; } = DayGround;

    /// <summary>Multiplies both.</summary>
    public static float Intensity { get; set; } = 1;

    public static Color FogColor { get; set; } = new(0.78f, 0.85f, 0.95f);

    /// <summary>Distance where the haze begins.</summary>
    public static float FogStart { get; set; } = 30;

    /// <summary>Distance where nothing else is left; 0 means clear air.</summary>
    public static float FogEnd { get; set; }

    /// <summary>Surfaces whose material has the keyword OPENS give free sight of this point.</summary>
    public static Vector3 Focus { get; set; }

    /// <summary>How wide they open; 0 leaves them closed.</summary>
    public static float FocusRadius { get; set; }
}
