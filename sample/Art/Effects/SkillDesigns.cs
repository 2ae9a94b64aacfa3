namespace Sample.Art;

/// <summary>
/// What each skill shows, by its name: "_use" on who uses it, "_flight" on the way, "_fall" around the target and "_hit" when it
/// arrives. Strong colours and pictures stand out in daylight, where mere light is lost. Sounds are numbers of resources.txt.
/// The designs are in the other parts of this class, by kind.
/// </summary>
internal static partial class SkillDesigns
{
    private static readonly Element paint = new("", Color.White, Color.White, false);
    private static readonly Element light = new("", Color.White, Color.White);

    public static Dictionary<string, string> All { get; } = Design();

    private static Dictionary<string, string> Design()
    {
        var all = new Dictionary<string, string>();
        foreach (var kind in (ReadOnlySpan<Dictionary<string, string>>)[Strikes(), Throws(), Spells(), Charms()])
        {
            foreach (var (name, text) in kind)
                all.Add(name, text);
        }
        return all;
    }

    internal static string Begin(float seconds, int sound = 0) =>
        EffectDesigns.Start(seconds) + (sound == 0 ? "" : $"  [QVAudio] m_iAudioID: {sound}\n");

    /// <summary>One picture that jumps up, stays a moment and fades.</summary>
    private static string Stamp(string picture, string size, string seconds, string more = "") => Add(picture + " stamp", picture, paint,
        $"duration: 0.1, burst: 1, rate: 0, lifetime: {seconds}, startSpeed: 0, radius: 0, startSize: {size}, sortingOrder: 2, "
        + "sizes: 0.1, 1.2, 0.95, 1, 1, 1, 0.9, colors: #ffffff, #ffffff, #ffffff, #ffffff, #ffffff00", more);

    /// <summary>Many that fly apart.</summary>
    private static string Burst(string picture, int count, string size, string speed, string color, string more = "") => Add(picture + " burst", picture, paint,

            $"duration: 0.1, burst: {count}, rate: 0, startSpeed: {speed}, startSize: {size}, startRotation: 0 360, spin: -240 240, sortingOrder: 1, "
            + "shape: Sphere, radius: 0.15, "
        + $"lifetime: 0.5 0.9, drag: 2, gravity: 3, sizes: 1, 1, 0.3, colors: {color}, {color}, {color}00", more);

    /// <summary>Some after the other, for as long as it says.</summary>
    private static string Stream(string picture, int rate, string size, string color, string more) => Add(picture + " stream", picture, paint,
        $"rate: {rate}, startSize: {size}, sortingOrder: 1, duration: 0.8, lifetime: 0.6 0.9, startSpeed: 0, startRotation: 0 360, sizes: 0.3, 1, 0.3, "
        + $"colors: {color}00, {color}, {color}, {color}00", more);

    /// <summary>A flash of light behind the rest.</summary>
    private static string Flash(string color, string size, string more = "") => Add("flash", "glow", light,
        $"duration: 0.1, burst: 1, rate: 0, startSpeed: 0, radius: 0, startSize: {size}, lifetime: 0.25, sizes: 0.5, 1, 0.2, colors: {color}, {color}00", more);

    /// <summary>A ring that runs outwards.</summary>
    private static string Wave(string color, string size, string more = "") => Add("wave", "ring", paint,

            $"duration: 0.1, burst: 1, rate: 0, startSpeed: 0, radius: 0, startSize: {size}, lifetime: 0.45, sizes: 0.1, 0.75, 1, colors: {color}, "
            + $"{color}, {color}00", more);

    private static string Dust(string color, int count = 9, string more = "") => Add("dust", "puff", paint,

            $"shape: Circle, duration: 0.1, burst: {count}, rate: 0, startRotation: 0 360, spin: -60 60, radius: 0.3, lifetime: 0.5 0.8, startSpeed: 1 2.2, "
            + "startSize: 0.4 0.8, "
        + $"drag: 3, gravity: -0.3, sizes: 0.4, 1, 1.1, colors: {color}d0, {color}90, {color}00, position: 0 0.12 0", more);

    /// <summary>What flies: one picture that turns on its way, and a trail.</summary>
    private static string Missile(string picture, string size, string spin, string trail, string trailColor, string color = "#ffffff") =>
        Add("missile", picture, paint,

                $"burst: 1, rate: 0, duration: 3600, lifetime: 3600, startSpeed: 0, radius: 0, startSize: {size}, spin: {spin}, colors: {color}, "
                + "maxParticles: 1, sortingOrder: 2")
        + Add("trail", trail, paint,

                "shape: Sphere, radius: 0.08, rate: 40, lifetime: 0.25 0.5, startSpeed: 0.1 0.4, startSize: 0.12 0.26, startRotation: 0 360, "
                + "spin: -200 200, sizes: 1, 0.2, staysBehind: yes, "
            + $"colors: {trailColor}, {trailColor}, {trailColor}00");

    /// <summary>A particle system with its settings; those of <paramref name="more"/> take the place of the usual ones.</summary>
    private static string Add(string name, string picture, Element kind, string usual, string more = "")
    {
        var settings = new Dictionary<string, string>();
        var last = "";
        foreach (var part in $"{usual}, {more}".Split(", ", StringSplitOptions.RemoveEmptyEntries))
        {
            if (part.Split(": ") is [var setting, var value])
                settings[last = setting] = value;
            else
                settings[last] += ", " + part;
        }
        return EffectDesigns.Layer(name, picture, kind, string.Join(", ", settings.Select(static one => $"{one.Key}: {one.Value}")));
    }
}
