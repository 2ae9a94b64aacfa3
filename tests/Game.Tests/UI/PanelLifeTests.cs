/*
 * Checks how long things live around a panel: events held back for its view, work tied to one
 * showing, the stacking of frames, and the queue that shows panels one after another. Where a
 * queue opens panels, the tests compare `Reports`, the announcements in their order. Panels load
 * and leave over several frames, so a `Settle` stands between a request and the look at its
 * result.
 */
namespace Game.Tests;

public class PanelLifeTests
{
    private const uint Ring = 1020100, Town = 1010600;

    [Fact]
    public void Events_wait_for_the_view_that_shows_them()
    {
        using var client = new PanelClient((201, "Window\n  [UIBaseView]\n"));
        var mediator = client.Register(201);
        var heard = new List<string>();
        // The handler reads the view, so a delivery before there is one would throw; the recorded
        // `True` shows that the view is already active when the held events arrive.
        EventManager.GlobalEventHandler handler = (evt, args) => heard.Add($"{evt} {args![0]} {mediator.m_view!.activeSelf}");
        mediator.RegEventAgent_CheckCreated(EEvent.Bag_Update, handler);
        EventManager.instance.SendEvent(EEvent.Bag_Update, 1);
        EventManager.instance.SendEvent(EEvent.Bag_Update, 2);
        Assert.Empty(heard);
        client.Show(201);
        EventManager.instance.SendEvent(EEvent.Bag_Update, 3);
        EventManager.instance.ClearHandler(EEvent.Bag_Update);
        Assert.Equal(["Bag_Update 1 True", "Bag_Update 2 True", "Bag_Update 3 True"], heard);
    }

    [Theory]
    [InlineData("hidden")]
    [InlineData("shown again")]
    [InlineData("destroyed")]
    public void What_a_window_began_ends_with_its_showing(string how)
    {
        using var client = new PanelClient((201, "Window\n  [UIBaseView]\n"));
        var mediator = client.Register(201);
        client.Show(201);
        // Taken beforehand, because showing the panel again may put a new showing into the view.
        // The test follows the old one, whose end has to come exactly once.
        var showing = mediator.m_view!.Showing;
        var ends = 0;
        showing.AtEnd(() => ends++);
        if (how == "hidden")
            PanelClient.Ui.Hide(201);
        else if (how == "destroyed")
            PanelClient.Ui.Destory(201);
        else
            PanelClient.Ui.Show(201, null);
        client.Settle();
        Assert.Equal(1, ends);
        Assert.Empty(showing.Alive);
    }

    [Fact]
    public void Who_hears_an_event_may_add_others_who_hear_the_next()
    {
        var events = new EventManager();
        var heard = new List<string>();
        EventManager.GlobalEventHandler second = (_, args) => heard.Add($"second {args![0]}");
        events.AddHandler((_, args) =>
        {
            heard.Add($"first {args![0]}");
            // This runs while event 1 is being delivered, so `second` misses it. Event 2 adds
            // `second` once more, yet it is heard only once.
            events.AddHandler(second, EEvent.Bag_Update);
        }, EEvent.Bag_Update);
        events.SendEvent(EEvent.Bag_Update, 1);
        events.SendEvent(EEvent.Bag_Update, 2);
        Assert.Equal(["first 1", "first 2", "second 2"], heard);
    }

    [Fact]
    public void Frames_stand_in_the_order_in_which_they_were_shown()
    {
        using var folders = new DataFolders();
        var frames = Enumerable.Range(0, 3).Select(static i => new SceneObject($"Frame {i}").AddComponent<DefaultFrame>()).ToList();
        foreach (var frame in frames)
        {
            frame.Init();
            frame.Show(null);
        }
        // The places start at -200 and go down by 150. `Top` sends frame 0 to -500 and the other
        // two close up; once frames 0 and 1 are gone, frame 2 has moved from -350 to -200.
        Assert.Equal([-200f, -350, -500], Places());
        frames[0].Top();
        Assert.Equal([-500f, -200, -350], Places());
        DefaultFrame.CloseTopFrame();
        frames[1].Owner.DestroyNow();
        Assert.Equal(-200, frames[2].Owner.LocalPosition.z);
        frames[2].Owner.DestroyNow();

        IEnumerable<float> Places() => frames.Select(static frame => frame.Owner.LocalPosition.z);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("Active")]
    [InlineData("OnHide")]
    public void A_queued_panel_holds_the_queue_until_it_has_gone(string? failingListener)
    {
        using var client = new PanelClient((201, "Window\n  [UIBaseView]\n"), (202, "Window\n  [UIBaseView]\n"));
        client.Register(201);
        client.Register(202);
        using var log = new CapturedLog();
        var lua = LuaScriptMgr.Instance.lua;
        lua.SetGlobal("panels", GameInstance.signals.commanUI);
        if (failingListener != null)
            lua.Run($"panels.{failingListener}:AddListener(function() error('careless') end)");
        var queue = new QVQueue("test");
        PopupHelper.PopupPanel(201, queue);
        PopupHelper.PopupPanel(202, queue);
        queue.Start();
        client.Settle();
        Assert.Equal(["201 on"], client.Reports);
        PanelClient.Ui.Hide(201);
        client.Settle();
        Assert.Equal(["201 on", "201 off", "202 on"], client.Reports);
        PanelClient.Ui.Hide(202);
        client.Settle();
        Assert.Equal(QVQueue.State.kComplete, queue.m_state);
        Assert.Equal(failingListener != null, log.Lines.Exists(static line => line.Contains("careless")));
    }

    [Fact]
    public void What_was_queued_ends_with_its_session_and_the_next_one_can_queue()
    {
        using var client = new PanelClient((201, "Window\n  [UIBaseView]\n"), (202, "Window\n  [UIBaseView]\n"));
        client.Register(201);
        client.Register(202);
        // In this mode the queue begins without `Start`, so 201 opens at once and 202 waits behind
        // it.
        var queue = new QVQueue("test") { m_exeModel = QVQueue.ExeModel.kExeImmediate };
        PopupHelper.PopupPanel(201, queue);
        PopupHelper.PopupPanel(202, queue);
        client.Settle();
        // Clearing drops the waiting 202, so neither the closing of 201 nor the explicit
        // `ExeNextOper` may open it.
        GameDataHelper.Clear();
        PanelClient.Ui.HideAllUI();
        // Whoever ends a step himself does so also when there is none.
        queue.ExeNextOper();
        client.Settle();
        Assert.Equal(["201 on", "201 off"], client.Reports);
        PopupHelper.PopupPanel(202, queue);
        client.Settle();
        Assert.Equal(["201 on", "201 off", "202 on"], client.Reports);

        // What is queued at the login for the time after it stays, also when the first sign-in fails.
        client.Reports.Clear();
        // 202 is still open, so the wait for `Town`, 201 and 202 line up behind it. Hiding it lets
        // the wait begin, which outlasts both clears and ends when the switch to `Town` is
        // dispatched.
        queue.Add(new WaitSwitchCompleteOper(Town));
        PopupHelper.PopupPanel(201, queue);
        PopupHelper.PopupPanel(202, queue);
        PanelClient.Ui.Hide(202);
        client.Settle();
        GameDataHelper.Clear();
        GameDataHelper.Clear();
        GameInstance.scene.CurSceneType = GameSceneType.GameScene;
        GameInstance.signals.scene.switchComplete.Dispatch(Town, "", 0);
        client.Settle();
        Assert.Equal(["202 off", "201 on"], client.Reports);
        // From there on it belongs to the session.
        GameDataHelper.Clear();
        // With the wait over, the clear has dropped the 202 behind 201, so hiding 201 opens
        // nothing more.
        PanelClient.Ui.HideAllUI();
        client.Settle();
        Assert.Equal(["202 off", "201 on", "201 off"], client.Reports);
    }

    /// <summary>
    /// `queued` tells when 202 joins the queue and whether a wait for a scene stands beside it;
    /// `inRing` is what is announced before the battle ends. 202 opens in the ring if a wait for
    /// `Ring` stands before or behind it, if it is queued during this battle, or if the queue was
    /// started in battle. Otherwise it opens after the return to `GameScene`.
    /// </summary>
    [Theory]
    [InlineData(GameSceneType.GameScene, "", "201 off")]
    [InlineData(GameSceneType.GameScene, "behind the way there", "201 off, 202 on")]
    [InlineData(GameSceneType.GameScene, "from the ring", "201 off, 202 on")]
    [InlineData(GameSceneType.GameScene, "from the ring behind another", "201 off, 202 on")]
    [InlineData(GameSceneType.GameScene, "before the way there", "201 off, 202 on")]
    [InlineData(GameSceneType.GameScene, "before the way elsewhere", "201 off")]
    [InlineData(GameSceneType.GameScene, "from an earlier ring", "201 off")]
    [InlineData(GameSceneType.FightScene, "", "201 off, 202 on")]
    public void A_queue_that_a_battle_breaks_off_goes_on_after_it_and_one_that_is_meant_for_it_at_once(GameSceneType begun, string queued, string inRing)
    {
        using var client = new PanelClient((201, "Window\n  [UIBaseView]\n"), (202, "Window\n  [UIBaseView]\n"));
        client.Register(201);
        client.Register(202);
        GameInstance.confgis = new DBConfigManager();
        GameInstance.confgis.cfgSceneInfoMgr.ItemTable.Add(Ring, new() { scene_type = 3 });
        // Only with "from an earlier ring" does the scene differ between queueing and starting:
        // 202 is queued in a battle that is over before `Start`, so the next battle holds it back.
        GameInstance.scene.CurSceneType = queued == "from an earlier ring" ? GameSceneType.FightScene : begun;
        var queue = new QVQueue("test");
        PopupHelper.PopupPanel(201, queue);
        if (queued == "behind the way there")
            queue.Add(new WaitSwitchCompleteOper(Ring));
        // With "from the ring behind another" 202 is queued here and again in the ring; the repeat
        // brings no second announcement.
        if (queued != "from the ring")
            PopupHelper.PopupPanel(202, queue);
        if (queued.StartsWith("before the way"))
            queue.Add(new WaitSwitchCompleteOper(queued.EndsWith("there") ? Ring : Town));
        GameInstance.scene.CurSceneType = begun;
        queue.Start();
        client.Settle();
        client.Reports.Clear();
        GameInstance.scene.CurSceneType = GameSceneType.FightScene;
        PanelClient.Ui.Hide(201);
        client.Settle();
        GameInstance.signals.scene.switchComplete.Dispatch(Ring, "", 0);
        if (queued.StartsWith("from the ring"))
            PopupHelper.PopupPanel(202, queue);
        client.Settle();
        Assert.Equal(inRing, string.Join(", ", client.Reports));
        GameInstance.scene.CurSceneType = GameSceneType.GameScene;
        client.Settle();
        Assert.Equal(["201 off", "202 on"], client.Reports);
    }

    [Theory]
    [InlineData(QVQueue.ExeModel.kExeWaitForStart, false)]
    [InlineData(QVQueue.ExeModel.kExeWaitForStart, true)]
    [InlineData(QVQueue.ExeModel.kExeImmediate, false)]
    public void A_queue_goes_on_after_a_step_that_fails(QVQueue.ExeModel mode, bool endsAtOnce)
    {
        using var folders = new DataFolders();
        using var log = new CapturedLog();
        var done = new List<int>();
        var queue = new QVQueue("test") { m_exeModel = mode };
        // In the immediate mode this step throws inside `Add`, otherwise inside `Start`. No frame
        // is stepped, so the second step must have run by the time those calls return.
        queue.Add(new EventOper(static () => throw new InvalidOperationException("no such gate")) { ImmediateComplete = endsAtOnce });
        queue.Add(new EventOper(() => done.Add(1)));
        if (mode == QVQueue.ExeModel.kExeWaitForStart)
            queue.Start();
        Assert.Equal([1], done);
        Assert.Equal(QVQueue.State.kComplete, queue.m_state);
        Assert.Contains(log.Lines, static line => line.Contains("no such gate"));
    }
}
