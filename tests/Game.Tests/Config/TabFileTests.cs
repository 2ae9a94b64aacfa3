/*
 * Pins down how TabFile splits a text into rows and what it answers when a cell can't be read. The
 * first line that isn't blank is the header, and Next must be called before the cells of a row are
 * asked for. Bad cells don't throw: they give zero or null and leave a line in the log, which
 * CapturedLog collects.
 */
namespace Game.Tests;

public class TabFileTests
{
    [Theory]
    [InlineData("a\tb", 0)]
    [InlineData("\r\na\tb\r\n\r\n1\t2\r\n\r\n3\t4\r\n", 2)]
    [InlineData("a\tb\n1\t2\n", 0)]
    public void Only_CR_LF_ends_a_row_and_blank_lines_are_none(string text, int rows)
    {
        var file = new TabFile("t", text);
        Assert.Equal(rows, file.Count);
        for (var i = 0; i < rows; i++)
            Assert.True(file.Next());
        // Asking again after the end must go on giving false.
        Assert.False(file.Next());
        Assert.False(file.Next());
    }

    [Theory]
    [InlineData("12", 12u, "")]
    [InlineData(" 12 ", 12u, "")]
    [InlineData("-1", 0u, "TabFile: t Wrong Format: 0:0")]
    [InlineData("4294967296", 0u, "TabFile: t Wrong Format: 0:0")]
    [InlineData("twelve", 0u, "TabFile: t Wrong Format: 0:0")]
    public void A_bad_number_reads_as_zero_and_is_reported(string cell, uint value, string message)
    {
        using var log = new CapturedLog();
        // The column a is there twice and the first one counts, so 99 is never the answer.
        var file = new TabFile("t", "a\tb\ta\r\n" + cell + "\tx\t99");
        file.Next();
        Assert.Equal(value, file.Get<uint>("a"));
        Assert.Equal(message, string.Join("|", log.Lines));
    }

    [Fact]
    public void A_decimal_comma_is_no_number()
    {
        using var log = new CapturedLog();
        var file = new TabFile("t", "a\r\n0,8");
        file.Next();
        // A comma must not pass as a thousands separator, which would turn 0,8 into 8.
        Assert.Equal((0f, 0d, Vector3.Zero), (file.Get<float>("a"), file.GetDouble("a"), XUtil.String2Vector3("1,5")));
        Assert.Equal(3, log.Lines.Count);
    }

    [Fact]
    public void Missing_columns_and_short_rows_are_reported_by_what_is_missing()
    {
        using var log = new CapturedLog();
        var file = new TabFile("t", "a\tb\r\n1");
        file.Next();

        Assert.False(file.HasKey<uint>("b"));
        Assert.Null(file.Get<string>("b"));
        Assert.Equal(0u, file.Get<uint>("b"));
        Assert.Equal(0f, file.Get<float>("c"));
        Assert.Equal(0, file.GetInt32("c"));
        // Column b has index 1 but the row has one cell; c is no column at all, hence -1. Rows are
        // counted from 0 without the header.
        Assert.Equal(
        [
            "TabFile:t Wrong ColIndex: 1 At Line: 0",
            "TabFile:t Wrong ColIndex: 1 At Line: 0",
            "TabFile: t Wrong Format: 1:0",
            "TabFile: read data error, file:t, colName:c",
            "TabFile:t Wrong ColIndex: -1 At Line: 0",
        ], log.Lines);
    }
}
