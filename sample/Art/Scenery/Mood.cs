namespace Sample.Art;

/// <summary>The light of an hour: where the sun or moon stands, the colours of air and shadow.</summary>
/// <param name="Sky">The sky's material.</param>
public sealed record Mood(Vector3 Sun, Color Light, float Strength, Color Above, Color Below, Color Fog, float FogStart, float FogEnd, string Sky)
{
    public static Mood Afternoon { get; } = new(
        new(47, 212, 0), Palette.Of("FFE6BD"), 0.56f, new(0.64f, 0.64f, 0.78f), new(0.6f, 0.49f, 0.54f), Palette.Of("FFE3C2"), 26, 95, "Art/Materials/sky");

    public static Mood Morning { get; } = new(
        new(36, 142, 0), Palette.Of("FFE9BE"), 0.66f, new(0.55f, 0.61f, 0.86f), new(0.5f, 0.47f, 0.64f), Palette.Of("DCE2F8"), 28, 100, "Art/Materials/sky");

    public static Mood Evening { get; } = new(
        new(38, 225, 0), Palette.Of("FFD3AC"), 0.56f, new(0.6f, 0.53f, 0.76f), new(0.52f, 0.4f, 0.54f), Palette.Of("F2B6A6"), 26, 90, "Art/Materials/sunset");

    /// <summary>The last light, which is red and comes from the side.</summary>
    public static Mood Sundown { get; } = new(
        new(33, 228, 0), Palette.Of("FFC08F"), 0.68f, new(0.6f, 0.53f, 0.82f), new(0.55f, 0.42f, 0.56f), Palette.Of("EFA4A0"), 22, 80, "Art/Materials/sunset");

    public static Mood Night { get; } = new(
        new(50, 200, 0), Palette.Of("AFC3FF"), 0.34f, new(0.36f, 0.37f, 0.66f), new(0.27f, 0.24f, 0.46f), Palette.Of("3B3A74"), 20, 80, "Art/Materials/night");
}
