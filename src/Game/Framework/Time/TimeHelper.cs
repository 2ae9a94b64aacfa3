namespace Game;

/// <summary>Times and dates for scripts, in the device's time zone.</summary>
public static class TimeHelper
{
    /// <summary>The local date and time of a Unix time in seconds.</summary>
    public static DateTime GetTime(uint nTime) => DateTime.UnixEpoch.AddSeconds(nTime).ToLocalTime();

    /// <summary>Whether more than so many days have passed since that Unix time.</summary>
    public static bool Compare(uint nTime, int nDay) => (GetTimeNow() - GetTime(nTime)).TotalDays > nDay;

    public static long GetClientTimeMs() => TimeUtils.GetClientTimeMs();

    public static string GetTimeLast(DateTime dt)
    {
        var passed = GetTimeNow() - dt;
        return $"{passed.Days}天{passed.Hours}小时{passed.Minutes}分{passed.Seconds}秒";
    }

    public static DateTime GetTimeNow() => TimeUtils.LocalNow;

    public static string GetTimestamp() => (Clock.UtcMilliseconds / 1000).ToString();
}
