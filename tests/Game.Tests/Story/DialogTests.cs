/*
 * Follows talks from their start to their end: through story queues, through PlotManage and its
 * tips, from Lua scripts and from sequencer events. The constructor sets up a scripted input, the
 * panels and a plot with id 7, and Run then drives both the host and the ui. What finishes is
 * noted in `done` or, for scripts, in a Lua table that Heard reads. Most tests break a talk off in
 * some way and check that the waiting party goes on exactly when it should.
 */
namespace Game.Tests;

public sealed class DialogTests : IDisposable
{
    private const uint MainInterface = 170;
    private const string Window = "Window\n  [UIBaseView]\n  [DrawPanel]\n";

    private const string Talk = """
        Talk
          [DrawPanel]
          [DialogView] writer: Text, nameLabel: Plate/Name
          Text
            [Label]
            [Typewriter]
          Plate
            Name
              [Label]

        """;

    private readonly PanelClient client = new((EUIPanel.eDialog, Talk), (EUIPanel.eDialogPlot1, Talk), (MainInterface, Window));
    private readonly ScriptedInput input = new();
    private readonly List<string> done = [];

    public DialogTests()
    {
        Input.Source = input;
        new DialogFacade().Startup();
        client.Register(MainInterface);
        GameInstance.confgis = new DBConfigManager();
        // The first line waits for a tap. The second goes on by itself, and its name "NULL" stands
        // for no speaker, so the name plate is hidden.
        GameInstance.confgis.cfgPlotDiaogMgr.ItemTable.Add(7,
        [
            new() { name = "Odo", dialog = "ten letters", charPerSecond = 10, intervalTime = 5, trigger_type = 1 },
            new() { name = "NULL", dialog = "nobody", charPerSecond = 60, trigger_type = 2 },
        ]);
        Run(5);
    }

    private static DialogView View => ((DialogMediator)GameInstance.ui.GetUIControl(EUIPanel.eDialogPlot1)!).View!;

    public void Dispose()
    {
        Input.Source = null;
        client.Dispose();
    }

    /// <summary>
    /// The ui is driven by its own Breathe, called here after each frame; stepping the host alone
    /// would leave that part out.
    /// </summary>
    private static void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Host.Step();
            GameInstance.ui.Breathe();
        }
    }

    /// <summary>
    /// The press lasts one frame and the release gets three, so the tap is complete and dealt with
    /// before the caller looks.
    /// </summary>
    private void Tap()
    {
        input.Press();
        Run(1);
        input.Release();
        Run(3);
    }

    /// <summary>
    /// Appends a step that notes "end", so `done` shows whether the queue got past the steps before
    /// it.
    /// </summary>
    private void Queue(params Oper[] steps)
    {
        var queue = new QVQueue("story");
        foreach (var step in steps)
            queue.Add(step);
        queue.Add(new EventOper(() => done.Add("end")));
        queue.Start();
        Run(15);
    }

    /// <summary>
    /// Starts an empty list in Lua and defines each function to add its own name to it. It must run
    /// before Heard, which calls the function defined here.
    /// </summary>
    private static void ListenFor(params string[] functions) => LuaScriptMgr.Instance.lua.Run(
        "heard = {} function Heard() return table.concat(heard, ' ') end " + string.Concat(functions.Select(static name => $"function {name}() heard[#heard + 1] = '{name}' end ")));

    private static string Heard() => (string)LuaScriptMgr.Instance.CallLuaFunction("Heard", [])![0]!;

    [Fact]
    public void A_tap_completes_the_line_the_next_one_goes_on_and_the_main_interface_returns()
    {
        client.Show(MainInterface);
        // The text has 11 characters at 10 a second and so takes about 1.1 seconds; after the
        // queue's 15 frames it is still being typed, and the first tap has something to complete.
        Queue(new DialogOper(7), new UIPanelOper(MainInterface, null));
        Assert.Equal([EUIPanel.eDialogPlot1], GameInstance.ui.GetAllIsShowUI());
        Assert.Equal(("Odo", false), (View.nameLabel!.Text, View.IsWriteFinished));
        Tap();
        Assert.Equal(("Odo", true), (View.nameLabel.Text, View.IsWriteFinished));
        Tap();
        Assert.Equal("nobody", View.writer!.Owner.GetComponent<Label>()!.Text);
        Assert.False(View.nameLabel.Owner.ActiveInHierarchy);

        // Nobody taps: the line types itself, and the queue's own pause of two seconds follows.
        Run(100);
        Assert.Empty(done);
        Run(60);
        Assert.Equal([MainInterface], GameInstance.ui.GetAllIsShowUI());
        // The second step has opened the main interface and waits until that is hidden again,
        // which is why the queue ends only after the Hide below.
        Assert.Empty(done);
        PanelClient.Ui.Hide(MainInterface);
        Run(15);
        Assert.Equal(["end"], done);
    }

    [Theory]
    [InlineData("another dialog")]
    [InlineData("closed")]
    [InlineData("cleared")]
    [InlineData("closed by the sign-in")]
    [InlineData("unknown lines")]
    [InlineData("broken panel")]
    [InlineData("panel nobody knows")]
    [InlineData("awaited panel nobody knows")]
    public void A_queue_goes_on_however_its_step_ends(string why)
    {
        using var log = new CapturedLog();
        client.Show(MainInterface);
        // Overwrites the dialog's package before the queue asks for it, so that the panel fails to
        // load.
        if (why == "broken panel")
            File.WriteAllBytes($"{Folders.Packaged}/Resource/UIPanel/P{EUIPanel.eDialogPlot1}.asset", new byte[10]);
        GameInstance.scene.CurSceneType = GameSceneType.LoginScene;
        // Plot 8 and panel 999 exist nowhere. These cases and the broken panel must end by
        // themselves; the others open the dialog and are ended by the branches below.
        Queue(why switch
        {
            "unknown lines" => new DialogOper(8),
            "panel nobody knows" => new UIPanelOper(999, null),
            "awaited panel nobody knows" => new WaitUIPanelHideOper(999),
            _ => new DialogOper(7),
        });
        if (why == "another dialog")
            PopupHelper.ShowBattleTip("look");
        else if (why == "closed")
            PlotManage.ClosePlot();
        else if (why == "closed by the sign-in")
        {
            GameDataHelper.Clear();
            PlotManage.ClosePlot();
        }
        else if (why == "cleared")
            GameInstance.signals.plot.clearDialog.Dispatch();
        Run(15);
        Assert.Equal(["end"], done);
        Assert.True(GameInstance.ui.GetUIControl(MainInterface)!.IsShow());
        Assert.Empty(GameInstance.model.plot1.PlotList);
    }

    [Theory]
    [InlineData("login")]
    [InlineData("battle")]
    public void A_talk_that_is_broken_off_brings_no_main_interface_there(string by)
    {
        GameInstance.scene.CurSceneType = GameSceneType.GameScene;
        client.Show(MainInterface);
        Queue(new DialogOper(7));
        if (by == "login")
            GameDataHelper.Clear();
        else
            GameInstance.scene.CurSceneType = GameSceneType.FightScene;
        PanelClient.Ui.HideAllUI();
        Run(15);
        Assert.Empty(GameInstance.ui.GetAllIsShowUI());
        Assert.Empty(done);
        GameInstance.scene.CurSceneType = GameSceneType.GameScene;
        Run(15);
        // Back in the game scene the talk broken off by a battle lets its queue finish, whereas
        // signing out has dropped the queue, so its end doesn't come.
        Assert.Equal(by == "battle", done.Count == 1);
    }

    [Fact]
    public void A_battle_tip_that_another_waits_for_makes_room()
    {
        PopupHelper.ShowBattleTip("one", () => done.Add("one"), PlotExcuteType.kAuto);
        Run(40);
        Assert.Empty(done);
        // The first tip is still up after 40 frames. The second one ends it early and calls its
        // callback, while its own remains open.
        PopupHelper.ShowBattleTip("two", () => done.Add("two"), PlotExcuteType.kAuto);
        Run(5);
        Assert.Equal(["one"], done);
    }

    [Fact]
    public void A_dialog_led_by_taps_waits_for_each_and_its_events_run_in_their_place()
    {
        PlotManage.AddPlot(new PlotDialog("Wren", "one", 0, Pivot.TopLeft), PlotUIType.kPlot1);
        PlotManage.AddPlot(new PlotIdle(), PlotUIType.kPlot1);
        PlotManage.AddPlot(new PlotEvent(() => done.Add("event")), PlotUIType.kPlot1);
        PlotManage.Excute(PlotExcuteType.kManual, PlotUIType.kPlot1, 0, 60, true, true);
        // No amount of waiting moves a manual dialog on: the words are complete, but the line
        // stays.
        Run(200);
        Assert.True(View.IsWriteFinished);
        // This tap leads from the line to the idle step, where the event must not have run yet;
        // the next one passes the idle step, runs the event and closes the panel.
        Tap();
        Assert.Empty(done);
        Tap();
        Run(10);
        Assert.Equal(["event"], done);
        Assert.Empty(GameInstance.ui.GetAllIsShowUI());
    }

    [Theory]
    [InlineData("Wren", "[b][i]Wren[/b][/i]:look")]
    [InlineData("", "look")]
    public void A_script_types_words_of_its_own_into_an_open_dialog(string name, string typed)
    {
        Queue(new DialogOper(7));
        var lua = LuaScriptMgr.Instance.lua;
        lua.SetGlobal("dialog", GameInstance.ui.GetUIControl(EUIPanel.eDialogPlot1));
        // The script's name goes in front of the words in the text itself, and without a name the
        // colon is left out as well. The name plate keeps "Odo", and OverTypeWriter shows the
        // words at once, so no frames are needed.
        lua.Run($"dialog:SetTypeWriter('{name}', 'look', 3, 'face', 0) dialog:OverTypeWriter()");
        Assert.Equal((typed, "Odo"), (View.writer!.Owner.GetComponent<Label>()!.Text, View.nameLabel!.Text));
    }

    [Fact]
    public void A_dialog_that_was_closed_before_its_panel_was_made_leaves_nothing_to_the_next()
    {
        Say("old");
        // No frame has run since the first line was added, so its panel isn't there yet. The
        // closing must also discard the words that were waiting for it.
        PlotManage.ClosePlot();
        Say("new");
        Run(15);
        Assert.Equal("new", View.writer!.Owner.GetComponent<Label>()!.Text);

        static void Say(string words)
        {
            PlotManage.AddPlot(new PlotDialog("Wren", words, 0, Pivot.TopLeft), PlotUIType.kPlot1);
            PlotManage.Excute(PlotExcuteType.kManual, PlotUIType.kPlot1, 0, 60, true, true);
        }
    }

    [Theory]
    [InlineData("nobody speaks")]
    [InlineData("a tip stands there")]
    [InlineData("a tip comes")]
    public void A_story_hears_of_the_end_of_its_talk_not_of_what_made_room_for_it(string before)
    {
        ListenFor("Ended");
        if (before != "nobody speaks")
            PopupHelper.ShowBattleTip("look");
        if (before == "a tip stands there")
            Run(20);
        var talk = new SceneObject("Talk").AddComponent<SeqPlotDialog>();
        (talk.contentIds, talk.luaPlotDialogEndCallBack) = ([7], "Ended");
        talk.FireEvent();
        Run(20);
        Assert.Empty(Heard());
        PlotManage.ClosePlot();
        Run(20);
        Assert.Equal("Ended", Heard());
    }

    [Fact]
    public void A_talk_without_lines_opens_nothing_and_the_story_goes_on()
    {
        ListenFor("Before", "After", "Ended");
        // Without contentIds there is nothing to show, yet the callbacks must still come in the
        // order before, after, ended, and no panel may be reported.
        var talk = new SceneObject("Talk").AddComponent<SeqPlotDialog>();
        (talk.plotEventFrontIdle, talk.plotEventAfterIdle, talk.luaPlotDialogEndCallBack) = ("Before", "After", "Ended");
        talk.FireEvent();
        Run(20);
        Assert.Empty(client.Reports);
        Assert.Equal("Before After Ended", Heard());
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 1)]
    public void A_voice_holds_the_normal_speed_until_it_ends_or_the_battle_is_left(bool isLeft, float afterwards)
    {
        Tools.SetTimeScale(2);
        var line = new PlotDialog(new CfgPlotDiaog());
        // A voiced line sets the speed to 1 and keeps the wanted one aside. A choice of 3 made
        // meanwhile replaces the earlier 2 and is what RecoverTimeScale restores, unless leaving
        // the fight has dropped it; then the speed remains 1.
        line.ResetTimeSale();
        Assert.Equal(1, Tools.GetTimeScale());
        // The player's choice counts once the voice is over.
        Tools.SetTimeScale(3);
        line.ResetTimeSale();
        Assert.Equal(1, Tools.GetTimeScale());
        if (isLeft)
            GameInstance.model.battle.LeaveFight();
        PlotDialog.RecoverTimeScale();
        Assert.Equal(afterwards, Tools.GetTimeScale());
    }
}
