/*
 * Drives the panel manager through `PanelClient` and checks which panels are open after they were
 * shown, hidden, replaced, lined up or destroyed. The panels come from small text templates, and
 * `GetAllIsShowUI` or the recorded announcements give the outcome. Loading and closing take
 * frames, so requests without a `Settle` between them meet a panel that is still on its way in or
 * out. Where a test looks without settling, the effect has to be there at once.
 */
namespace Game.Tests;

public class PanelManagerTests
{
    private const string Plain = "Window\n  [UIBaseView]\n  [DrawPanel]\n";

    private static string Background(int depth) => $"Window\n  [UIBaseView] isBackground: yes, mLogicDepth: {depth}\n  [DrawPanel]\n";

    [Fact]
    public void Leaving_a_panel_brings_back_what_it_displaced_and_closing_it_does_not()
    {
        using var client = new PanelClient((201, Plain), (202, Plain), (203, Plain));
        foreach (var panel in (uint[])[201, 202, 203])
            client.Register(panel);
        var signals = GameInstance.signals.commanUI;
        client.Show(201);
        client.Show(202);

        Replace();
        Assert.Equal([203u], PanelClient.Ui.GetAllIsShowUI());
        signals.Hide.Dispatch(203);
        client.Settle();
        Assert.Equal([201u, 202u], PanelClient.Ui.GetAllIsShowUI());

        // If a repeated request recorded what is open at that moment, it would remember 203, or
        // nothing, in place of 201 and 202, and the `Hide` below would not bring them back.
        signals.HideAndLoad.Dispatch(0, 203, null);
        Replace(); // asked for twice at once
        Replace(); // while it is shown: it must not displace itself
        signals.Hide.Dispatch(203);
        client.Settle();
        Assert.Equal([201u, 202u], PanelClient.Ui.GetAllIsShowUI());

        Replace();
        // Unlike `Hide`, closing forgets the displaced panels, so nothing is open afterwards.
        signals.Close.Dispatch(203, true);
        client.Settle();
        Assert.Empty(PanelClient.Ui.GetAllIsShowUI());

        void Replace()
        {
            signals.HideAndLoad.Dispatch(0, 203, null);
            client.Settle();
        }
    }

    [Fact]
    public void A_template_that_could_not_be_had_is_asked_for_again_at_the_next_need()
    {
        using var log = new CapturedLog();
        using var client = new PanelClient((201, Plain));
        var board = client.Register(201);
        var file = Folders.Packaged + "/Resource/UIPanel/P201.asset";
        // With the file away the load fails and `m_originalUI` stays null. The second request must
        // go to the file again and not keep the failure.
        File.Move(file, file + ".away");
        Ask();
        Assert.Null(board.m_originalUI);
        File.Move(file + ".away", file);
        Ask();
        Assert.NotNull(board.m_originalUI);

        void Ask()
        {
            PanelClient.Ui.ReqOriginal(201, null);
            client.Settle();
        }
    }

    /// <summary>
    /// 201 is folding up before 203 is asked for, and 202 starts to while 203 loads, so neither may
    /// return. 204 was open and unanswered, and it alone comes back.
    /// </summary>
    [Fact]
    public void A_window_that_has_been_answered_does_not_come_back_with_those_that_were_displaced()
    {
        using var client = new PanelClient((201, Plain), (202, Plain), (203, Plain), (204, Plain));
        var (question, other) = (client.Register(201), client.Register(202));
        client.Register(203);
        client.Register(204);
        foreach (var panel in (uint[])[201, 202, 204])
            client.Show(panel);
        // One folds up already, one while the new panel loads.
        question.m_view!.Hide(EHideType.eReturn, false);
        PanelClient.Ui.HideAndLoad(0, 203, null);
        other.m_view!.Hide(EHideType.eReturn, false);
        client.Settle();
        PanelClient.Ui.Hide(203);
        client.Settle();
        Assert.Equal([204u], PanelClient.Ui.GetAllIsShowUI());
    }

    /// <summary>
    /// `how` is what happens before the first frame after the request, while 203 still loads;
    /// `open` is what remains. Calling 203 off leaves 201 in place, hiding everything leaves
    /// nothing, and a new request after a `Hide` counts afresh.
    /// </summary>
    [Theory]
    [InlineData("hidden", "201")]
    [InlineData("all hidden", "")]
    [InlineData("hidden and wanted again", "203")]
    [InlineData("closed by the one whose place it takes", "203")]
    public void A_panel_that_takes_the_place_of_others_can_be_taken_back_while_it_loads(string how, string open)
    {
        using var client = new PanelClient((201, Plain), (203, Plain));
        // Registered by name and not with a mediator, so that the Lua table `First` can answer for
        // 201.
        PanelClient.Ui.RegiestUI(201, "First", EUIAnchor.eCenter, 0);
        client.Register(203);
        client.Show(201);
        client.Reports.Clear();
        LuaScriptMgr.Instance.lua.SetGlobal("ui", PanelClient.Ui);
        // As 201 gives way, its `Hide` in Lua asks to hide 203, the very panel that takes its
        // place; 203 has to open all the same.
        if (how.StartsWith("closed"))
            LuaScriptMgr.Instance.lua.Run("First = { Hide = function() ui:Hide(203) end }");
        PanelClient.Ui.HideAndLoad(0, 203, null);
        if (how == "all hidden")
            PanelClient.Ui.HideAllUI();
        else if (how.StartsWith("hidden"))
            PanelClient.Ui.Hide(203);
        if (how == "hidden and wanted again")
            PanelClient.Ui.HideAndLoad(0, 203, null);
        client.Settle();
        Assert.Equal(open, string.Join(' ', PanelClient.Ui.GetAllIsShowUI()));
        // A queued step waits for the end.
        Assert.Contains(open == "203" ? "203 on" : "203 off", client.Reports);
        if (open != "203")
            return;
        PanelClient.Ui.Hide(203);
        client.Settle();
        Assert.Equal([201u], PanelClient.Ui.GetAllIsShowUI());
    }

    [Fact]
    public void A_panel_that_cannot_be_loaded_displaces_nothing()
    {
        using var client = new PanelClient((201, Plain), (203, Plain));
        var file = Folders.Packaged + "/Resource/UIPanel/P203.asset";
        var content = File.ReadAllBytes(file);
        // These bytes cannot be loaded as a panel, so the replacement and the separate copy both
        // fail and 201 must stay open. Once the kept content is back, the same panel loads, so the
        // failure is not remembered.
        File.WriteAllBytes(file, new byte[100]);
        using var log = new CapturedLog();
        client.Register(201);
        client.Register(203);
        client.Show(201);
        PanelClient.Ui.HideAndLoad(0, 203, null);
        PanelClient.Ui.CreateUI(203, 77, null); // a copy of its own
        client.Settle();
        Assert.Equal([201u], PanelClient.Ui.GetAllIsShowUI());

        File.WriteAllBytes(file, content);
        client.Show(203);
        Assert.Equal([201u, 203u], PanelClient.Ui.GetAllIsShowUI());

        // 205 has a mediator but no row in the panel table, so its lookup fails and is logged.
        client.Register(205);
        client.Show(205);
        Assert.Contains("not find PanelID is 205 panel", log.Lines);
    }

    [Fact]
    public void Requests_may_overtake_the_loading_of_a_panel()
    {
        using var client = new PanelClient((201, Plain), (202, Plain));
        var first = client.Register(201);
        client.Register(202);
        var shown = new List<object?>();
        GameInstance.signals.commanUI.OnShow.AddListener((_, args) => shown.Add(args![0]));

        // Nothing has loaded yet, so "late" takes the place of "early" and 201 is announced once.
        // 202 is hidden before it was there, yet its arguments still arrive and it is announced
        // both on and off.
        PanelClient.Ui.Show(201, ["early"]);
        PanelClient.Ui.Show(201, ["late"]);
        PanelClient.Ui.Show(202, ["gone"]);
        PanelClient.Ui.Hide(202);
        Assert.Empty(shown);
        client.Settle();

        Assert.Equal(["gone", "late"], shown.Order());
        Assert.Equal(["201 on", "202 off", "202 on"], client.Reports.Order());
        Assert.Equal(Vector3.Zero, first.GetPos());
        Assert.Equal(QVAdapt.instance.SourceScale, first.m_view!.Owner.LocalScale.x);

        // Shown again before it was gone: it stays.
        client.Reports.Clear();
        PanelClient.Ui.Hide(201);
        PanelClient.Ui.Show(201, [1]);
        client.Settle();
        Assert.True(first.m_view.Owner.ActiveInHierarchy);
        Assert.Equal(["201 on"], client.Reports);

        // The destroyed view cannot be shown again, so `m_view` must hold a living one after the
        // next `Show`.
        PanelClient.Ui.Destory(201);
        client.Show(201, 2);
        Assert.True(first.m_view.Alive()!.activeSelf);
    }

    [Fact]
    public void Panels_that_share_a_template_open_beside_each_other()
    {
        using var client = new PanelClient((201, Plain), (202, "P201"), (203, "P201"));
        UITemplateMediator[] mediators = [client.Register(201), client.Register(202), client.Register(203)];
        var shown = new List<(uint, object?)>();
        GameInstance.signals.commanUI.OnShow.AddListener((view, args) => shown.Add((view.PanelKey, args![0])));
        // 201 and 202 each need the one shared file twice, as template and as panel, before a
        // frame has passed, and each must get its own answer. 203 is shown without a
        // `ReqOriginal`, so its `m_originalUI` stays null.
        PanelClient.Ui.ReqOriginal(201, null);
        PanelClient.Ui.ReqOriginal(202, null);
        PanelClient.Ui.Show(201, ["first"]);
        PanelClient.Ui.Show(202, ["second"]);
        client.Settle();
        client.Show(203, "third");
        Assert.Equal([(201u, "first"), (202u, "second"), (203u, "third")], shown);
        Assert.Equal([true, true, false], mediators.Select(static mediator => mediator.m_originalUI != null));
    }

    [Fact]
    public void The_mask_lies_under_the_top_window_that_wants_one()
    {
        using var client = new PanelClient((201, Background(3)), (202, Background(5)), (203, Plain));
        foreach (var panel in (uint[])[201, 202, 203])
            client.Register(panel);
        var mask = client.Root.windowMaskTra!;
        var seen = new List<int>();
        void Look() => seen.Add(mask.Owner.ActiveSelf ? mask.SortingOrder : 0);

        // The mask's order is ten times the logic depth. 201 at depth 3 opens after 202 at depth
        // 5, but the mask stays at 50; it drops to 30 when 202 goes and is off without 201. The
        // last two looks follow without a frame between, so `Hide` and `Destory` must move the
        // mask at once.
        client.Show(203);
        Look();
        client.Show(202);
        Look();
        client.Show(201);
        Look();
        PanelClient.Ui.Hide(202);
        Look();
        PanelClient.Ui.Destory(201);
        Look();
        Assert.Equal([0, 50, 50, 30, 0], seen);
    }

    [Fact]
    public void Panels_wait_for_each_other_and_the_lowest_comes_next()
    {
        using var client = new PanelClient((230, Plain), (250, Plain), (270, Plain));
        var order = new List<uint>();
        GameInstance.signals.commanUI.OnShow.AddListener((view, _) => order.Add(view.PanelKey));
        // 250 is asked for first and opens first. Of the two that wait, 230 is next because its
        // number is lower, although 270 was asked for earlier.
        foreach (var panel in (uint[])[250, 270, 230])
        {
            client.Register(panel);
            PanelClient.Ui.ShowOneByOne(panel, []);
        }
        for (var i = 0; i < 3; i++)
        {
            client.Settle();
            PanelClient.Ui.Hide(order[^1]);
        }
        Assert.Equal([250u, 230, 270], order);
    }

    [Fact]
    public void The_row_of_waiting_panels_never_stands_still()
    {
        using var client = new PanelClient((230, Plain), (240, "Window without a view\n"), (250, Plain), (270, Plain));
        using var log = new CapturedLog();
        foreach (var panel in (uint[])[230, 240, 250, 270])
            client.Register(panel);
        PanelClient.Ui.ShowOneByOne(250, ["first"]);
        // The lowest waiting number comes next, so 210, which has no mediator, and 240, whose
        // template has no view, both get their turn and must be passed over.
        foreach (var panel in (uint[])[210, 230, 240, 270])
            PanelClient.Ui.ShowOneByOne(panel, null);
        client.Settle();
        Assert.Equal([250u], PanelClient.Ui.GetAllIsShowUI());

        // It closes by itself and is asked for again on its way out; 210 is registered nowhere.
        ((UITemplateMediator)PanelClient.Ui.GetUIControl(250)!).m_view!.Hide(EHideType.eClose, false);
        PanelClient.Ui.ShowOneByOne(250, ["again"]);
        var seen = new List<uint>();
        for (var i = 0; i < 3; i++)
        {
            client.Settle();
            // `Single` throws when no panel or more than one is open, so a row that stands still
            // fails here.
            seen.Add(PanelClient.Ui.GetAllIsShowUI().Single());
            PanelClient.Ui.Hide(seen[^1]);
        }
        client.Settle();
        Assert.Equal([230u, 250, 270], seen);
        Assert.Empty(PanelClient.Ui.GetAllIsShowUI());
    }

    [Fact]
    public void A_panel_takes_the_place_of_others_also_when_only_its_template_was_unloaded()
    {
        using var client = new PanelClient((201, Plain), (203, Plain));
        client.Register(201);
        client.Register(203);
        client.Show(203);
        PanelClient.Ui.Hide(203);
        client.Show(201);
        // 203 has been shown once before its template is unloaded, so the replacement meets a
        // panel that was built but whose template has to be loaded again or done without.
        ResourceManager.DisposeAndUnload(ResourcePanel.ResTypeName, 203);
        PanelClient.Ui.HideAndLoad(201, 203, null);
        client.Settle();
        Assert.Equal([203u], PanelClient.Ui.GetAllIsShowUI());
    }

    [Fact]
    public void The_hero_comes_back_when_the_window_that_hid_him_is_destroyed()
    {
        using var client = new PanelClient((201, "Window\n  [UIBaseView] isClearNpc: yes\n  [DrawPanel]\n"));
        client.Register(201);
        client.Show(201);
        Assert.False(GameInstance.hero.visible);
        // No frame passes after this call, so the hero must be visible again by the time it
        // returns.
        PanelClient.Ui.Destory(201);
        Assert.True(GameInstance.hero.visible);
    }

    /// <summary>
    /// Masks 1 and 5 keep the panel in both checks and 8 only in the second. 3 loses it just as 2
    /// does, so the 2 in it outweighs the 1.
    /// </summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(1, true, true)]
    [InlineData(2, false, false)]
    [InlineData(3, false, false)]
    [InlineData(5, true, true)]
    [InlineData(8, false, true)]
    public void The_mode_mask_decides_who_stays(int mask, bool afterHideAll, bool afterBattleBegins)
    {
        using var client = new PanelClient((201, Plain));
        client.Register(201, mask);
        client.Show(201);
        PanelClient.Ui.HideAllUI();
        client.Settle();
        Assert.Equal(afterHideAll, PanelClient.Ui.GetAllIsShowUI().Count == 1);

        // Masks that lost the panel to `HideAllUI` need it opened again, so that the second check
        // starts from an open panel in each case.
        client.Show(201);
        PanelClient.Ui.ShowByMode(UI_MODE.UI_MODE_STATIC_BATTLE);
        client.Settle();
        Assert.Equal(afterBattleBegins, PanelClient.Ui.GetAllIsShowUI().Count == 1);
    }
}
