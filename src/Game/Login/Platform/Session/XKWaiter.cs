namespace Game;

/// <summary>A pause before something may be done again, in whole seconds.</summary>
public class XKWaiter(uint waittingTime)
{
    public uint waittingTime { get; set; } = waittingTime;

    /// <summary>As <see cref="Clock.Elapsed"/> counts; 0 while nothing waits.</summary>
    public uint nextActiveTime { get; set; }

    private static uint Now => (uint)Math.Round(Clock.Elapsed);

    public void RetsetNextActiveTime() => nextActiveTime = Now + waittingTime;

    /// <summary>The seconds that are left.</summary>
    public uint GetWaitTime()
    {
        var now = Now;
        return now >= nextActiveTime ? 0 : nextActiveTime - now;
    }

    public void Clear() => nextActiveTime = 0;
}
