namespace Engine;

/// <summary>What a task yields to be resumed later. Yielding null or a number waits for the next frame.</summary>
public static class Wait
{
    /// <summary>After drawing and the immediate-mode GUI, before the picture is shown.</summary>
    public static readonly object EndOfFrame = new EndOfFrameMark();

    /// <summary>Game time: it stands still at time scale 0. No seconds is the next frame.</summary>
    public static object Seconds(float seconds) => new SecondsMark(seconds);

    /// <summary>The player's time, whatever the game's pace.</summary>
    public static IWaitable RealSeconds(float seconds)
    {
        var end = Clock.Elapsed + seconds;
        return Until(() => Clock.Elapsed >= end);
    }

    public static IWaitable Until(Func<bool> condition) => new Condition(condition);

    internal sealed record SecondsMark(float Seconds);

    private sealed class EndOfFrameMark;

    private sealed class Condition(Func<bool> test) : IWaitable
    {
        public bool Done => test();
    }
}
