using static Sample.Art.Instruments;

namespace Sample.Art;

/// <summary>The small sounds of the interface and of what happens.</summary>
public static class Noises
{
    public static IReadOnlyDictionary<string, Func<Recording>> All { get; } = new Dictionary<string, Func<Recording>>
    {
        ["click"] = () => new Recording(0.16f, 0.04f).Add(0, Tick(980, 60)).Add(0.018f, Tick(1470, 80), 0.6f),
        ["open"] = () => new Recording(0.7f, 0.06f).Add(0, Bell(659, 0.1f), 0.5f).Add(0.07f, Bell(988, 0.1f), 0.6f).Add(0, Wind(0.25f, 500, 2200), 0.25f)
            .AddRoom(0.2f),
        ["close"] = () => new Recording(0.6f, 0.06f).Add(0, Bell(880, 0.1f), 0.5f).Add(0.07f, Bell(587, 0.1f), 0.5f).Add(0, Wind(0.2f, 1800, 500), 0.2f).AddRoom(0.2f),
        ["lost"] = () => new Recording(2.2f, 0.07f).Add(0, Harp(784, 0.2f)).Add(0.22f, Harp(659, 0.2f)).Add(0.5f, Harp(523, 0.9f), 0.9f)
            .Add(0.5f, Harp(392, 0.9f), 0.6f).AddRoom(0.4f, 1.3f),
        ["triumph"] = () => new Recording(2.6f).Add(0, Reed(392, 0.1f), 0.3f).Add(0.14f, Reed(392, 0.1f), 0.3f).Add(0.28f, Reed(523, 0.3f), 0.35f)
            .Add(0.63f, Reed(587, 0.1f), 0.3f).Add(0.77f, Reed(659, 0.8f), 0.35f).Add(0.28f, Bell(1047, 0.3f), 0.4f).Add(0.77f, Bell(1319, 0.8f), 0.5f)
            .Add(0.77f, Harp(262, 0.8f), 0.6f).Add(0.8f, Harp(392, 0.8f), 0.6f).Add(0.83f, Harp(523, 0.8f), 0.6f).AddRoom(0.4f, 1.3f),
        ["reward"] = () => new Recording(1.9f).Add(0, Bell(784, 0.2f)).Add(0.09f, Bell(988, 0.2f)).Add(0.18f, Bell(1175, 0.2f))
            .Add(0.27f, Bell(1568, 0.5f), 1.2f).AddRoom(0.35f, 1.3f),
        ["lantern"] = () => new Recording(1.6f).Add(0, Wind(0.7f, 250, 1500), 0.5f).Add(0.35f, Bell(523, 0.4f)).Add(0.42f, Bell(784, 0.4f), 0.7f)
            .AddRoom(0.4f, 1.4f),
        ["hit"] = () => new Recording(0.4f).Add(0, Drum(95, 0), 1.2f).Add(0, Wind(0.12f, 3000, 700), 0.8f),
        ["cast"] = () => new Recording(1.5f).Add(0, Wind(0.8f, 300, 2600), 0.6f).Add(0.15f, Bell(740, 0.3f), 0.5f).Add(0.3f, Bell(1109, 0.3f), 0.5f)
            .Add(0.42f, Bell(1480, 0.4f), 0.5f).AddRoom(0.4f, 1.2f),
        ["step"] = () => new Recording(0.14f, 0.06f).Add(0, Wind(0.07f, 900, 350)).Add(0, Drum(120, 0), 0.25f),
        ["lantern_hangs"] = () => new Recording(0.22f, 0.05f).Add(0, Tick(620, 45)).Add(0.02f, Drum(240, 0), 0.35f),
        ["lantern_breath"] = () => new Recording(1.1f).Add(0, Wind(0.9f, 220, 1900), 0.7f).Add(0.1f, Bell(262, 0.5f), 0.3f).AddRoom(0.3f),
        ["wonder"] = () => new Recording(2.4f).Add(0, Bell(1047, 0.4f)).Add(0.1f, Bell(1319, 0.4f)).Add(0.2f, Bell(1568, 0.5f)).Add(0.32f, Bell(2093, 0.9f), 1.2f)
            .Add(0, Wind(1.2f, 900, 5200), 0.4f).AddRoom(0.5f, 1.6f),
    };

    /// <summary>What the lanterns of a draw sound like as they open: one note higher each.</summary>
    public static IReadOnlyList<Func<Recording>> Lanterns { get; } =
    [
        .. new[] { 523, 587, 659, 784, 880, 1047, 1175, 1319, 1568, 1760 }.Select(static pitch => (Func<Recording>)(() => new Recording(1.1f)
            .Add(0, Wind(0.12f, 2600, 900), 0.5f).Add(0.01f, Bell(pitch, 0.3f), 0.9f).Add(0.05f, Bell(pitch * 2, 0.2f), 0.25f).AddRoom(0.3f))),
    ];

    private static float[] Tick(float pitch, float fall) => Make(0.12f, time => MathF.Exp(-time * fall) * MathF.Sin(MathF.Tau * pitch * time));

    /// <summary>Air that moves from one tone to another.</summary>
    internal static float[] Wind(float seconds, float from, float to)
    {
        var chance = new Random((int)from);
        var (low, band) = (0f, 0f);
        return Make(seconds, time =>
        {
            var part = time / seconds;
            var cut = 2 * MathF.Sin(MathF.PI * (from + (to - from) * part) / Recording.Rate);
            low += cut * band;
            band += cut * (chance.NextSingle() * 2 - 1 - low - band * 0.4f);
            return band * MathF.Sin(MathF.PI * part) * 0.7f;
        });
    }
}
