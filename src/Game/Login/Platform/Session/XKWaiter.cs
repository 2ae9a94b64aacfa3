namespace Game;

/// <summary>A pause before something may be done again, in whole seconds of the wall clock.</summary>
public class XKWaiter(uint waittingTime)
{
    public uint waittingTime { get; set; } = waittingTime;

    /// <summary>Unix seconds; 0 while nothing waits.</summary>
    public uint nextActiveTime { get; set; }

    public void RetsetNextActiveTime() => nextActiveTime = TarvokPlatformTools.GetSysTime() + waittingTime;

    /// <summary>The seconds that are left.</summary>
    public uint GetWaitTime()
    {
        var now = TarvokPlatformTools.GetSysTime();
        return now >= nextActiveTime ? 0 : nextActiveTime - now;
    }

    public void Clear() => nextActiveTime = 0;
}
