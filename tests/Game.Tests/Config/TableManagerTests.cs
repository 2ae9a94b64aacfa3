/*
 * Shows how the table managers index their rows and what each kind does with a repeated key:
 * one-key tables skip the row, two-key tables stop reading, groups and plain lists keep it. Rows
 * arrive either as text through Init or as a stored list through SetList, which needs Analyze
 * before a lookup. The last tests cover array columns, the channel ranges of the logo table and
 * the short words of StringManager. Refused input is reported in the log, which is compared word
 * for word.
 */
namespace Game.Tests;

public class TableManagerTests
{
    /// <summary>
    /// Each space becomes a tab, so a cell can't contain one, and a space at the end of a row makes
    /// an empty last cell.
    /// </summary>
    private static string Text(string header, params string[] rows) => string.Join("\r\n", [header, .. rows]).Replace(' ', '\t');

    [Fact]
    public void One_key_keeps_the_first_row_of_a_key()
    {
        using var log = new CapturedLog();
        var manager = new CfgHeadIconMgr();
        Assert.True(manager.Init("icons", Text("id name icon_id descrip", "7 first 1 x", "9 other 1 x", "3 low 1 x", "7 later 1 x")));

        Assert.Equal("first", manager[7]!.name);
        // ItemTable is sorted by key while list keeps the order of the text. The second row with
        // key 7 is in neither.
        Assert.Equal([3u, 7u, 9u], manager.ItemTable.Keys);
        Assert.Equal([7u, 9u, 3u], manager.list.Select(row => row.id));
        Assert.Null(manager.GetConfig(8));
        // A manager takes a text once; a second Init is refused.
        Assert.False(manager.Init("icons", Text("id", "1")));
        Assert.False(new CfgHeadIconMgr().Init("icons", ""));
        Assert.Equal(
        [
            "[ERROR] Failed to init TabManager:CfgHeadIconMgr, multi key:7, line:3",
            "[ERROR] Failed to init TabManager:CfgHeadIconMgr, already inited",
            "[ERROR] Failed to init TabManager:CfgHeadIconMgr, text is null",
        ], log.Lines);
    }

    [Fact]
    public void A_group_holds_its_rows_in_the_order_of_the_text()
    {
        var manager = new CfgStarAwardMgr();
        Assert.True(manager.Init("stars", Text("area_index type star award_list", "5 0 3 0", "9 0 1 0", "5 0 2 0")));
        Assert.Equal([3u, 2u], manager.GetGroup(5)!.Select(row => row.star));
        Assert.Null(manager[6]);
    }

    [Fact]
    public void Two_keys_stop_at_a_repeated_pair_but_a_stored_list_does_not()
    {
        using var log = new CapturedLog();
        var manager = new CfgModelActionMgr();
        Assert.False(manager.Init("actions", Text("modelID action frame", "1 2 30", "1 -3 40", "1 2 50", "2 2 60")));
        Assert.Equal((30, 40, 2), (manager[1, 2]!.frame, manager.GetConfig(1, -3)!.frame, manager.list.Count));
        Assert.False(manager.Has(2, 2));

        var stored = new CfgModelActionMgr();
        // Actions left out are 0, so the first two rows share the pair 1,0. Analyze reports this,
        // keeps the first and still goes on to model 4.
        stored.SetList(new List<CfgModelAction> { new() { modelID = 1, frame = 1 }, new() { modelID = 1, frame = 2 }, new() { modelID = 4 } });
        Assert.True(stored.Analyze());
        Assert.Equal((1, true), (stored[1, 0]!.frame, stored.Has(4, 0)));
        Assert.Equal(
        [
            "[ERROR] Failed to init TabManager:CfgModelActionMgr, multi key:1,2, line:2",
            "[ERROR] Failed to init TabManager:CfgModelActionMgr, multi key:1,0, line:XXX",
        ], log.Lines);
    }

    [Fact]
    public void A_plain_list_keeps_repeated_rows()
    {
        var manager = new CfgPreloadLoadResMgr();
        Assert.True(manager.Init("preload", Text("type id isPreload", "Audio 1 0", "Audio 1 0")));
        Assert.Equal(2, manager.ItemTable.Count);
        Assert.Same(manager.list, manager.ItemTable);
    }

    [Fact]
    public void Arrays_have_their_length_without_their_columns()
    {
        using var log = new CapturedLog();
        // In position_6_0 the 6 is the length of the array and the 0 the element. The second cell
        // is empty and four more columns are missing, yet all six elements exist.
        var file = new TabFile("t", Text("id position_6_0 position_6_1", "1 1;2 "));
        file.Next();
        var row = new CfgBattlePosFormation();
        Assert.True(row.ReadItem(file));
        Assert.Equal([new Vector3(1, 2, 0), .. new Vector3[5]], row.position);
        // No column names CameraID here, and it has its length all the same.
        Assert.Equal(6, row.CameraID.Length);
    }

    [Theory]
    [InlineData("a 100 200", "150", true)]
    [InlineData("a 100 200", "201", false)]
    [InlineData("a 100 200", "0", false)]
    [InlineData("a 100 200", "many", false)]
    [InlineData("b 100 200|a 0 0", "150", false)] // rows are asked in key order, and an empty one ends the search
    public void A_channel_hides_the_logo_when_it_lies_in_a_range(string rows, string channel, bool hidden)
    {
        var manager = new CfgLogoMgr();
        Assert.True(manager.InitByStr("id", ""));
        // Unlike Init above, InitByStr may be called again, and an empty text is no error.
        Assert.True(manager.InitByStr("id", Text("id start_channelid end_channelid", rows.Split('|'))));
        // A text without the range columns is refused, and the ranges loaded before must survive
        // it, as the next line asks for them.
        Assert.False(manager.InitByStr("id", Text("id", "c")));
        Assert.Equal(hidden, manager.isInLogoInfo(channel));
    }

    [Fact]
    public void Short_words_have_a_dash_until_they_are_loaded()
    {
        using var log = new CapturedLog();
        var words = new StringManager();
        Assert.Equal("-", words.GetString(2));
        // A repeated id is reported but doesn't make Init fail, and the first word stays.
        Assert.True(words.Init(new TextAsset("id\tString\r\n1\ta\r\n1\tb")));
        Assert.Equal(("a", "-"), (words.GetString(1), words.GetString(2)));
        Assert.Equal(["[ERROR] Failed to init XStringManager id is 1"], log.Lines);
    }
}
