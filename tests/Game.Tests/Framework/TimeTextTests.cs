/*
 * Checks how seconds are written as clock text, including negative values and more than 99 hours.
 */
namespace Game.Tests;

public class TimeTextTests
{
    /// <summary>
    /// 3725 is 1 hour, 2 minutes and 5 seconds. Without hours the hour is dropped, not turned into
    /// 62 minutes.
    /// </summary>
    [Theory]
    [InlineData(3725, true, "01:02:05")]
    [InlineData(3725, false, "02:05")]
    [InlineData(-5, true, "00:00:00")]
    [InlineData(360000, true, "100:00:00")]
    public void Durations_are_written_in_two_digits(int seconds, bool hours, string text) =>
        Assert.Equal(text, TimeUtils.FormatBy_HHMMSS(seconds, hours));

    [Theory]
    [InlineData(3600, false, "01:00:00")]
    [InlineData(59, false, "00:59")]
    [InlineData(-1, true, "00:00")]
    [InlineData(-1, false, null)]
    public void Time_left_shows_hours_only_when_there_are_any(int seconds, bool allowZero, string? text) =>
        Assert.Equal(text, TimeUtils.GetRemainTime(seconds, allowZero));

    /// <summary>
    /// From 12:00:00.5 to 12:00:02 is 1.5 seconds, shown as 1.
    /// </summary>
    [Fact]
    public void Time_left_until_a_written_date_drops_the_fraction() =>
        Assert.Equal("00:01", TimeUtils.GetRemainTime("2026-01-01 12:00:02", true, new DateTime(2026, 1, 1, 12, 0, 0, 500)));
}
