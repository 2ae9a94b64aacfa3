using System.Globalization;

namespace Game;

/// <summary>The device's clock in the units the client uses, and the texts of dates and durations.</summary>
public static class TimeUtils
{
    /// <summary>100-nanosecond ticks in a millisecond.</summary>
    public const long TicksPerMs = 10000;

    private static readonly DateTime TimeStampStart = new(2019, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    private static readonly Dictionary<object, double> freq_last_times = [];

    internal static DateTime LocalNow => Clock.UtcNow.ToLocalTime();

    /// <summary>Local milliseconds since 1970, cut to 32 bits: only good for the difference of two close readings.</summary>
    public static uint GetTimeMs() => unchecked((uint)((LocalNow.Ticks - DateTime.UnixEpoch.Ticks) / TicksPerMs));

    /// <summary>Local milliseconds since the year 1.</summary>
    public static long GetClientTimeMs() => LocalNow.Ticks / TicksPerMs;

    /// <summary>UTC seconds since 2019.</summary>
    public static long GetTimeStamp() => (long)Math.Round((Clock.UtcNow - TimeStampStart).TotalSeconds);

    /// <summary>True at most once in so many milliseconds for each key.</summary>
    public static bool CheckFreq(object key, int duration)
    {
        var now = Clock.Elapsed * 1000;
        if (freq_last_times.TryGetValue(key, out var last) && now - last <= duration)
            return false;
        freq_last_times[key] = now;
        return true;
    }

    public static string DateTime2DateStr(DateTime dt) => dt.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public static string DateTime2DateTimeStr(DateTime dt) =>
        dt.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    public static DateTime DateTimeStr2DateTime(string str) => DateTime.Parse(str, CultureInfo.CurrentCulture);

    /// <summary>Today at the time of day written as "HH:mm".</summary>
    public static DateTime GetDateTimeByHHMM(string str) =>
        LocalNow.Date + TimeOnly.ParseExact(str, "HH:mm", CultureInfo.InvariantCulture).ToTimeSpan();

    public static string FormatBy_HHMMSS(int seconds) => FormatBy_HHMMSS(seconds, true);

    /// <summary>Hours, minutes and seconds; without <paramref name="hasHour"/> the hours are dropped.</summary>
    public static string FormatBy_HHMMSS(int seconds, bool hasHour)
    {
        seconds = Math.Max(seconds, 0);
        var minutesAndSeconds = $"{seconds / 60 % 60:D2}:{seconds % 60:D2}";
        return hasHour ? $"{seconds / 3600:D2}:{minutesAndSeconds}" : minutesAndSeconds;
    }

    /// <summary>The time left, with hours only when there are any; a time gone by gives "00:00" or null.</summary>
    public static string? GetRemainTime(int sec, bool allow_zero)
    {
        if (sec < 0)
            return allow_zero ? "00:00" : null;
        return FormatBy_HHMMSS(sec, sec >= 3600);
    }

    public static string? GetRemainTime(string time_end, bool allow_zero, DateTime serverTime) =>
        GetRemainTime((int)(DateTimeStr2DateTime(time_end) - serverTime).TotalSeconds, allow_zero);
}
