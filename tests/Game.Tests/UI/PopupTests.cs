/*
 * Asks `PopupHelper` for message boxes, floating words, battle tips and story lines and looks at
 * what reaches the view or the plot models. Tests that need a view hand the client a text
 * template, `Box` or `Words`, whose node names are what the view's fields refer to; the plot tests
 * run on a client without panels. Messages and words need frames before they can be read, while
 * the plot models are read at once.
 */
namespace Game.Tests;

public class PopupTests
{
    private const string Box = """
        MessageBox
          [MessageBoxView] LabelContent: Text, ButtonConfirm: Yes, ButtonCancel: No, LeftLabel: Yes/Label, RightLabel: No/Label
          [DrawPanel]
          Text
            [Label]
          Yes
            position: -120 0
            [Button]
            [BoxCollider]
            Label
              [Label] text: OK
          No
            position: 120 0
            [Button]
            [BoxCollider]
            Label
              [Label] text: Cancel
        """;

    private const string Words = """
        Words
          [FloatWordView] mWordLab: Word, parentObj: Words
          [DrawPanel]
          Word
            active: no
            scale: 0.2
            [Label]
        """;

    [Fact]
    public void A_new_message_takes_the_place_of_the_old_one()
    {
        using var client = new PanelClient((EUIPanel.eMessageBox, Box));
        var heard = new List<string>();
        PopupHelper.AlertWithText("first", "A", "B", _ => heard.Add("first"), null, false);
        client.Settle();
        // The first box is open and unanswered. Its callback must go with it, and so must its
        // captions: the left label reads OK, not A. With `true` as the last argument confirm
        // stands alone at 0; with `false`, as in the third message, it stands at -120 beside
        // cancel.
        PopupHelper.Alert("second", _ => heard.Add("yes"), _ => heard.Add("no"), true);
        client.Settle();

        var view = ((MessageBoxMediator)PanelClient.Ui.GetUIControl(EUIPanel.eMessageBox)!).View!;
        Assert.Equal(("second", "OK", 0f, false), (view.LabelContent.Text, view.LeftLabel!.Text, Place(), view.ButtonCancel.Owner.ActiveSelf));
        Click(view.ButtonConfirm);
        client.Settle();
        Assert.Equal(["yes"], heard);
        Assert.False(view.activeSelf);
        Assert.Empty(PanelClient.Ui.GetAllIsShowUI());

        PopupHelper.Alert("third", null, _ => heard.Add("no"), false);
        client.Settle();
        Assert.Equal((-120f, true), (Place(), view.ButtonCancel.Owner.ActiveSelf));
        Click(view.ButtonCancel);
        Assert.Equal(["yes", "no"], heard);

        // A script has found no words for it.
        PopupHelper.Alert(null!, null, null, true);
        client.Settle();
        // Both buttons are pressed although neither has a callback now; the clicks must not throw
        // or reach the callbacks of the message before.
        Click(view.ButtonConfirm);
        Click(view.ButtonCancel);
        Assert.Equal(["yes", "no"], heard);
        Assert.Equal("", view.LabelContent.Text);

        float Place() => view.ButtonConfirm.Owner.LocalPosition.x;
        // Calls the listener directly, so it also works on the cancel button while that is
        // inactive.
        static void Click(Button button) => UIEventListener.Get(button.Owner).Clicked!(button.Owner);
    }

    [Fact]
    public void Whoever_writes_in_a_message_box_keeps_the_keys()
    {
        // The replacement keeps the property list that follows the component name, so buttons and
        // labels stay bound and `InputContent` is added. The appended text begins with an empty
        // line because `Box` ends without a line break, and its indentation makes `Amount` a child
        // of the box.
        using var client = new PanelClient((EUIPanel.eMessageBox, Box.Replace("[MessageBoxView]", "[InputMessageBox] InputContent: Amount,") + """

              Amount
                [InputField]
                Shown
                  [Label]
                  [BoxCollider]
            """));
        PopupHelper.Alert("How many?", null, null, false);
        client.Settle();
        var amount = ((InputMessageBox)((MessageBoxMediator)PanelClient.Ui.GetUIControl(EUIPanel.eMessageBox)!).View!).InputContent;
        amount.IsSelected = true;
        client.Settle();
        Assert.True(amount.IsSelected);
    }

    [Fact]
    public void Words_rise_together_and_do_not_pile_up()
    {
        using var client = new PanelClient((EUIPanel.eFloatWordUI, Words));
        foreach (var word in (string[])["one", "two", "three", "four"])
        {
            PopupHelper.FloatWord(word, Color.Red);
            client.Settle();
        }
        // The words come 12 frames apart and then get 60 more. By then the first two are gone, and
        // the older of the others stands higher, at 500 against 220. The template `Word` is
        // inactive, so the `false` below leaves it out.
        Host.Step(60);
        var words = PanelClient.Ui.GetUIControl(EUIPanel.eFloatWordUI)!;
        var left = ((FloatWordMediator)words).View!.parentObj.GetComponentsInChildren<Label>(false);
        Assert.Equal([("three", 500f), ("four", 220f)], left.Select(static label => (label.Text, MathF.Round(label.Owner.Position.y))));
    }

    [Theory]
    [InlineData(PlotExcuteType.kAuto, false)]
    [InlineData(PlotExcuteType.kManual, true)]
    public void Only_tips_that_wait_for_a_tap_take_it_from_the_buttons_behind(PlotExcuteType play, bool takesTaps)
    {
        using var client = new PanelClient();
        PopupHelper.ShowBattleTip("It missed.", null, play);
        Assert.Equal(takesTaps, ((PlotDialog)PlotManage.ModelOf(PlotUIType.kNormal)!.PlotList[0]).bEnableSreenCollider);
    }

    [Fact]
    public void Story_lines_go_to_their_panel_with_what_follows_them()
    {
        using var client = new PanelClient();
        var tables = new DBConfigManager();
        CfgPlotDiaog[] rows = [new() { name = "NULL", dialog = "a", trigger_type = 3 }, new() { name = "Odo", dialog = "b", trigger_type = 4 }];
        tables.cfgPlotDiaogMgr.ItemTable.Add(7, [.. rows]);
        var model = GameInstance.model.plot1;
        GameInstance.confgis = tables;
        var shown = new List<uint>();
        GameInstance.signals.commanUI.Show.AddListener((panel, _) => shown.Add(panel));

        // No row under 7 has trigger 5, so nothing is shown. Trigger 4 picks the second row alone,
        // and the callback becomes the event entry behind the line and an idle entry.
        Assert.False(PopupHelper.ShowBattleDialog(7, PlotUIType.kPlot1, 5, null));
        Assert.True(PopupHelper.ShowBattleDialog(7, PlotUIType.kPlot1, 4, static () => { }));
        Assert.Equal([EUIPanel.eDialogPlot1], shown);
        Assert.Equal([PlotType.kDialog, PlotType.kIdle, PlotType.kEvent], model.PlotList.Select(static plot => plot.plotType));
        Assert.Equal("b", ((PlotDialog)model.PlotList[0]).Content);
        Assert.Equal((PlotExcuteType.kManual, 1f, 35), (model.ExcuteType, model.IntervalTime, model.WriterNumPerSecond));
    }
}
