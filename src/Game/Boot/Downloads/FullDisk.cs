using System.Collections;

namespace Game;

/// <summary>What downloads do that found no room: they rest, so that nothing is fetched over and over to no purpose.</summary>
internal static class FullDisk
{
    /// <summary>The text that tells the player.</summary>
    public const uint Text = 502237;

    private const double LongestWait = 60;

    /// <summary>Waits until the disk has more room than now. Too little may have been freed before, so now and then it ends anyway.</summary>
    public static IEnumerator AwaitRoom()
    {
        var (room, end) = (Device.FreeStorage, Clock.UnscaledNow + LongestWait);
        while (Device.FreeStorage <= room && Clock.UnscaledNow < end)
            yield return Wait.Seconds((float)HttpFactory.AttemptPause.TotalSeconds);
    }
}
