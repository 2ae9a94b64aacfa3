using System.Diagnostics;

namespace Engine;

/// <summary>
/// The one source of time: scaled game time, unscaled time and the wall clock move together,
/// by real time or, on a virtual clock, by a fixed step a frame.
/// </summary>
public static class Clock
{
    /// <summary>A frame never counts for more than this, so that a stall doesn't make the world jump.</summary>
    private const double LongestFrame = 1.0 / 3;

    private static readonly Stopwatch watch = Stopwatch.StartNew();
    private static double lastReal;
    private static double now;
    private static double unscaledNow;
    private static double fixedDebt;
    private static double? virtualStep;
    private static DateTime virtualUtc;
    private static double virtualElapsed;

    /// <summary>Seconds of game time since the start; stands still at scale 0.</summary>
    public static float Now => (float)now;

    public static double ExactNow => now;

    /// <summary>Seconds of game time that this frame covers.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledNow => (float)unscaledNow;

    public static float UnscaledDelta { get; private set; }

    public static float Scale { get; set; } = 1;

    public static float FixedStep => 0.02f;

    public static int FrameCount { get; private set; }

    /// <summary>Frames a second that the loop aims for. A display gives each picture the same time, so it must be a whole part of its rate.</summary>
    public static int TargetFrameRate
    {
        get => DisplayRate > 0 ? DisplayRate / (int)Math.Ceiling((double)DisplayRate / field) : field;
        set;
    } = 60;

    /// <summary>Pictures a second that the display shows; 0 without one.</summary>
    internal static int DisplayRate { get; set; }

    public static bool IsVirtual => virtualStep != null;

    public static DateTime UtcNow => virtualStep != null ? virtualUtc : DateTime.UtcNow;

    public static long UtcMilliseconds => new DateTimeOffset(UtcNow, TimeSpan.Zero).ToUnixTimeMilliseconds();

    /// <summary>Seconds by which waits are measured: a long frame counts in full, and setting the system's clock changes nothing.</summary>
    public static double Elapsed => virtualStep != null ? virtualElapsed : RealSeconds;

    /// <summary>Real seconds since the process started; for measuring work, not for game rules.</summary>
    public static double RealSeconds => watch.Elapsed.TotalSeconds;

    /// <summary>From now on each frame lasts exactly this long, whatever the real time.</summary>
    public static void UseVirtual(double secondsPerFrame, DateTime? startUtc = null)
    {
        virtualStep = secondsPerFrame;
        virtualUtc = startUtc ?? DateTime.UtcNow;
    }

    /// <summary>Moves virtual time on at once, as if the machine had slept.</summary>
    public static void SkipVirtual(double seconds)
    {
        if (virtualStep == null)
            throw new InvalidOperationException("Only a virtual clock can be moved by hand");
        virtualUtc = virtualUtc.AddSeconds(seconds);
        virtualElapsed += seconds;
        unscaledNow += seconds;
        now += seconds * Scale;
    }

    internal static void BeginFrame()
    {
        double passed;
        if (virtualStep is { } step)
        {
            passed = step;
            virtualUtc = virtualUtc.AddSeconds(step);
            virtualElapsed += step;
        }
        else
        {
            var real = RealSeconds;
            passed = Math.Min(real - lastReal, LongestFrame);
            lastReal = real;
        }
        FrameCount++;
        UnscaledDelta = (float)passed;
        unscaledNow += passed;
        Delta = (float)(passed * Scale);
        now += passed * Scale;
        fixedDebt += passed * Scale;
    }

    /// <summary>True as often as a fixed step has come due.</summary>
    internal static bool TakeFixedStep()
    {
        // A hair of tolerance: frames of 0.02 s must give one step each, not now none, now two.
        if (fixedDebt < FixedStep - 1e-6)
            return false;
        fixedDebt -= FixedStep;
        return true;
    }

    internal static void Reset()
    {
        now = unscaledNow = fixedDebt = 0;
        lastReal = RealSeconds;
        Delta = UnscaledDelta = 0;
        FrameCount = 0;
        Scale = 1;
    }
}
