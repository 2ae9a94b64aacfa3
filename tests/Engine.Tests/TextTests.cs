/*
 * Checks text display from markup to glyph images: stripping of tags, line breaks and caret places
 * in TextLayout, and the refilling of a GlyphSheet. The layout tests call Shape, then Arrange, and
 * read LineCount or CaretAt, where a greater y means a higher line. Carets are compared with each
 * other, and the wrapping widths are measured with the same font, so its real sizes need not be
 * known.
 */
namespace Engine.Tests;

public class TextTests
{
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("[FF0000]red[-] and [00ff0080]glass[-]", "red and glass")]
    [InlineData("[b]bold[/b] [i]x[/i]", "bold x")]
    [InlineData("[player] [12345] [GG0000] [", "[player] [12345] [GG0000] [")]
    public void Tags_are_taken_out_and_other_brackets_stay(string text, string shown) => Assert.Equal(shown, Markup.Strip(text));

    [Fact]
    public void Lines_break_at_blanks_between_ideographs_and_never_before_a_full_stop()
    {
        var layout = new TextLayout();
        var width = TextLayout.Measure("一二三四", Font.Default, 20).x;
        layout.Shape("一二三四。五六", Font.Default, FontStyle.Normal, true);
        layout.Arrange(20, new TextFrame(width + 1, Wrap: true));
        Assert.Equal(2, layout.LineCount);
        Assert.True(layout.CaretAt(2).y > layout.CaretAt(3).y, "the fourth sign goes down together with the full stop");

        // "one tw" is narrower than "one two", so the first line breaks at the blank; the newline
        // makes the third.
        layout.Shape("one two\nthree", Font.Default, FontStyle.Normal, true);
        layout.Arrange(20, new TextFrame(TextLayout.Measure("one tw", Font.Default, 20).x, Wrap: true));
        Assert.Equal(3, layout.LineCount);
    }

    [Fact]
    public void A_full_sheet_of_letters_starts_anew_and_larger()
    {
        var sheet = new GlyphSheet(64, 128);
        var face = Font.Default.FaceFor('m', false, out _);
        var first = sheet.Find(face, 20, 24, 0, 0, false, false);
        Assert.Equal(first, sheet.Find(face, 20, 24, 0, 0, false, false));
        // Thirty-nine further glyphs overfill the sheet. Each returned image must lie within the
        // texture as it is at that moment.
        for (ushort glyph = 21; glyph < 60; glyph++)
        {
            var image = sheet.Find(face, glyph, 24, 0, 0, false, false);
            Assert.InRange(image.X + image.Width, 0, sheet.Texture.Width);
            Assert.InRange(image.Y + image.Height, 0, sheet.Texture.Height);
        }
        Assert.True(sheet.Generation > 1);
        Assert.Equal(128, sheet.Texture.Width);
    }

    [Fact]
    public void Arabic_runs_to_the_left_and_its_numbers_to_the_right()
    {
        var layout = new TextLayout();
        layout.Shape("مرحبا 12", Font.Default, FontStyle.Normal, true);
        layout.Arrange(20, new TextFrame());
        Assert.True(layout.CaretAt(0).x > layout.CaretAt(4).x, "the first letter stands furthest right");
        // Five letters at 0 to 4 and a blank come first, so the digits are at 6 and 7.
        Assert.True(layout.CaretAt(7).x > layout.CaretAt(6).x, "the digits keep their order");
        Assert.True(layout.CaretAt(6).x < layout.CaretAt(4).x, "the number stands at the left end");
    }
}
