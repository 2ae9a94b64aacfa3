/*
 * Checks how marked-up text becomes runs on a label, how placeholders and foreign text are
 * treated, and what a hyperlink's data and cursor lead to. The parsing tests go through Runs,
 * which feeds a string to the shared ParseStringMgr and writes the resulting runs back as one
 * readable string. ParseStringMgr, GameInstance and CursorMgr are shared instances, so the name,
 * the ID and the Encoding switch are set before the call that depends on them.
 */
using Sample.Builder;

namespace Game.Tests;

public class RichTextTests
{
    /// <summary>
    /// Runs of a line are joined by "|" and lines by " / ", so "a\n\nb\n" reads "a /  / b / ": an
    /// empty line still counts, also the one after a final line break.
    /// </summary>
    private static string Runs(string text, bool markup = true)
    {
        var layout = new RenderStr(new SceneObject("Label").AddComponent<UILabel>());
        ParseStringMgr.instance.Encoding = markup;
        ParseStringMgr.instance.Parse(text, Font.Default, layout, 0, Color.White, Color.Black, Vector2.One);
        return string.Join(" / ", Enumerable.Range(0, layout.GetLineCount()).Select(line => string.Join("|", layout.Runs(line).Select(Describe))));

        // White is the base colour handed to Parse, so a run gets a "#" suffix only if a tag
        // changed its colour. The link case must precede the plain text case, which would match
        // links as well.
        static string Describe(RenderStrComponent run) => run switch
        {
            RenderStrSpriteComponent picture => $"<{picture.AtlasID}.{picture.SpriteName}>",
            RenderStrTextComponent { IsEnableHyperLink: true } link => $"{link.GetText()}>{link.HyperLinkData}",
            RenderStrTextComponent letters => letters.GetText() + (letters.FontColor == Color.White ? "" : "#" + letters.FontColor.Hex),
            _ => "?",
        };
    }

    /// <summary>
    /// A closed bracket that is no valid tag loses its "[" and starts a new run, so "a[b]c" gives
    /// "a|b]c"; a bracket that is not closed keeps it. Five digits or a "G" make a colour invalid.
    /// </summary>
    [Theory]
    [InlineData("Hi [color=ff0000]red[color=FFFFFF] end", "Hi |red#FF0000| end")]
    [InlineData("a[b]c", "a|b]c")]
    [InlineData("[color=12345]x [color=GG0000]y", "color=12345]x |color=GG0000]y")]
    [InlineData("[a=b=c]", "a=b=c]")]
    [InlineData("text [unclosed", "text [unclosed")]
    [InlineData("[link=1][linkdata=T(2)N(Ann)D(7)]Ann[link=0] waves", "Ann>T(2)N(Ann)D(7)| waves")]
    [InlineData("[link=1][linkdata=d]long\nname[link=0]", "long>d / name>d")]
    [InlineData("x[sprite=3.icon.32.32]y[sprite=3.icon.a.b]", "x|<3.icon>|y|sprite=3.icon.a.b]")]
    [InlineData("a\n\nb\n", "a /  / b / ")]
    public void Tags_make_runs_and_what_is_no_tag_stays_text(string text, string runs)
    {
        using var folders = new DataFolders();
        Assert.Equal(runs, Runs(text));
    }

    [Fact]
    public void What_others_write_is_shown_with_its_brackets()
    {
        using var folders = new DataFolders();
        Assert.Equal("[color=FF0000]x [hi] [player]", Runs(ForeignText.Plain("[color=FF0000]x [hi] [player]")));
    }

    [Fact]
    public void The_hero_stands_in_for_his_placeholder()
    {
        using var folders = new DataFolders();
        GameInstance.hero.Name = "Rowan";
        // The replacements are built from the hero's name, hence the call after each change of it.
        ParseStringMgr.instance.InitReplaceDict();
        Assert.Equal("Hello Rowan, Rowan!", Runs("Hello [player], [player]!"));
        Assert.Equal("[color=FF0000]Rowan", Runs("[color=FF0000][player]", markup: false));

        // A long name makes a long line, which wraps like any other.
        GameInstance.hero.Name = "Rowan of the Old Lighthouse beyond the Northern Pier";
        ParseStringMgr.instance.InitReplaceDict();
        // Both texts must come out equally high at a width of 200, which fails if the line is
        // wrapped by the length of "[player]" and not of the name.
        Assert.Equal(HeightOf($"Hello {GameInstance.hero.Name}!"), HeightOf("Hello [player]!"));

        static int HeightOf(string text)
        {
            var line = new SceneObject("Line").AddComponent<ChatLine>();
            (line.Width, line.RichText) = (200, text);
            Host.Step(2);
            return line.Height;
        }
    }

    /// <summary>
    /// The parts may come in any order. No menu is expected for the hero's own ID, for T(9), for
    /// data without T and D, or for seven numbers in D.
    /// </summary>
    [Theory]
    [InlineData("D(5)T(2)N(Kim)", "Kim 5")]
    [InlineData("T(2)N(Me)D(1)", "")] // the hero himself
    [InlineData("T(9)N(Kim)D(5)", "")]
    [InlineData("N(Kim)", "")]
    [InlineData("T(3)D(6,0,1,2,3,4,5)", "")]
    public void A_name_leads_to_the_menu_of_its_player(string data, string menu)
    {
        using var folders = new DataFolders();
        GameInstance.hero.ID = 1;
        // Stays empty unless the event fires, which is how the rows without a menu are told apart.
        var shown = "";
        EventManager.instance.AddHandler((_, values) => shown = string.Join(' ', values!), EEvent.PopMenu_NameData);
        HyperLinkMgr.instance.Process(data);
        Assert.Equal(menu, shown);
    }

    [Fact]
    public void A_link_shows_the_hand_once_it_is_loaded_unless_the_pointer_has_left()
    {
        // The table knows cursors 1 and 2, so asking for 3 at the end must leave the type at 1.
        using var client = new SampleClient("Cursor\n  1  Art/Interface/hand\n  2  Art/Interface/hand\n", [new CursorMaker()]);
        CursorMgr.instance.SetCurSor(2);
        CursorMgr.instance.SetCurSor(0);
        client.Load(ResourceCursor.ResTypeName, 2);
        Assert.Null(Input.CursorPicture);
        CursorMgr.instance.SetCurSor(1);
        client.Load(ResourceCursor.ResTypeName, 1);
        Assert.NotNull(Input.CursorPicture);
        CursorMgr.instance.SetCurSor(3);
        Assert.Equal(1, CursorMgr.instance.CurType);
    }
}
