using Sample.Servers;

namespace Game.Road;

/// <summary>A keeper opens lanterns at the stall in the town.</summary>
public sealed class LanternTests : IDisposable
{
    private const uint Answers = 1204, MainInterface = 170, NoticeBoard = 1201;
    private const uint Keeper = 10015;

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Ten_lanterns_bring_strays_an_empty_purse_and_the_way_back_to_the_town() => FreshStart.Run(installation, Draw);

    private static void Draw(string folder)
    {
        Role mira = null!;
        using var client = new RunningClient(folder, servers =>
        {
            Player.AddMira(servers);
            mira = servers.Accounts.Find("mira")!.Roles.Single();
            (mira.Money, mira.Level) = (1099, 3);
        });
        var player = new Player(client);
        player.EnterTown();
        player.Await(MainInterface);
        var place = GameInstance.hero.Position;

        GameInstance.objectManager.signals.Talk.Dispatch(GameInstance.objectManager.GetNpc(Keeper)!);
        player.HearOut(player.Window(Answers).Find("Choice/First")!);
        player.Click(Answers, "Choice/First");
        Assert.Equal("0", player.Text(EUIPanel.eLuckyDraw, "Window/Dust"));
        player.Click(EUIPanel.eLuckyDraw, "Window/Ten");
        client.Await(() => WidgetEvents.IsReachable(player.Window(EUIPanel.eLuckyDraw).Find("GoOn")!), "The last lantern");
        Assert.Equal((99, 99), (mira.Money, GameInstance.hero.GameMoney));
        Assert.Equal(1, client.Count("<- 1708 kind=0 count=10"));
        Assert.Equal(GameInstance.model.luckyDraw.luckyDrawRewards.Count(static one => one.state == LuckyDrawRewardState.kNew), mira.Strays.Count - 3);

        // Whoever was still missing may have woken.
        Assert.Equal(2, client.Count("-> 2107"));

        // Each of these has one button only, which the keys press, too.
        client.Strike(KeyCode.Escape);
        Host.Step(5);
        if (player.Window(EUIPanel.eLuckyDraw).Find("Dust")!.ActiveSelf)
            client.Strike(KeyCode.Return);
        player.Click(EUIPanel.eLuckyDraw, "Window/One");
        Assert.Equal(1, client.Count("<- 1708"));
        player.Await(EUIPanel.eFloatWordUI);
        // A client that asks all the same is refused, and nobody waits for lanterns that stay closed.
        LuckyDrawService.instance.SendLuckyDraw(0, 1);
        client.Await(() => client.Count("-> 1708 kind=255") == 1, "The refusal");
        // The greeting waits its turn, also while the board for the reason is still being fetched.
        client.Servers.Game.Lines.Single().Send(new MessageWriter(2101).U32("number", 1).Text("text", "{502126}"));
        client.Await(() => player.Text(NoticeBoard, "Window/Text") == "{505011}", "The reason");
        Assert.False(GameInstance.ui.GetUIControl(EUIPanel.eWaitUI)!.IsShow());
        Assert.Equal(99, mira.Money);
        // Nor does it cover the cross of the window.
        Host.Step(14 * 60);
        Assert.DoesNotContain(NoticeBoard, Player.Open);

        // Nobody knows whether it happened when the line breaks at that.
        client.Servers.Faults.Add(new Fault(FaultKind.Drop, "game", 1708));
        LuckyDrawService.instance.SendLuckyDraw(0, 1);
        Assert.StartsWith("The line broke.", player.Text(EUIPanel.eMessageBox, "Window/Text"));
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        Assert.Equal(3, client.Count("<- 1708"));
        GameInstance.model.luckyDraw.drawType = LuckyDrawType.kSprite;
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eLuckyDraw, []);

        player.Click(EUIPanel.eLuckyDraw, "Window/Close");
        Assert.DoesNotContain(player.Settled(), static panel => panel is EUIPanel.eLuckyDraw or EUIPanel.eLuckyDrawSelect or EUIPanel.eLoadSceneUI);
        client.Await(() => player.Text(NoticeBoard, "Window/Text") == "{502126}", "The greeting");

        // On the client's stage one chooses anew.
        GameInstance.model.luckyDraw.drawType = LuckyDrawType.kNotType;
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eLuckyDrawSelect, []);
        player.Await(EUIPanel.eLuckyDrawSelect);
        Host.Step(60);
        player.Click(EUIPanel.eLuckyDrawSelect, "Finds");
        Host.Step(60);
        player.Click(EUIPanel.eLuckyDrawSelect, "Top/Bar/Close");
        Host.Step(60);
        player.Click(EUIPanel.eLuckyDrawSelect, "Top/Bar/Close");
        ReturnToTown(client, player, place);

        // The server may call him away while the camera still moves, and while rewards hang there.
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eLuckyDrawSelect, []);
        player.Await(EUIPanel.eLuckyDrawSelect);
        Host.Step(60);
        player.Click(EUIPanel.eLuckyDrawSelect, "Strays");
        GameInstance.signals.luckyDraw.showRewardUi.Dispatch();
        GameClient.SendEnterZhuChengScene();
        ReturnToTown(client, player, null);
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eLuckyDrawSelect, []);
        Host.Step(60);
        Assert.False(player.Window(EUIPanel.eLuckyDrawSelect).GetComponent<LuckyDrawSelectView>()!.rewardNode!.ActiveInHierarchy);
        player.Click(EUIPanel.eLuckyDrawSelect, "Finds");
        Host.Step(90);

        // Who takes the window away while it comes leaves nothing that keeps clicks off.
        GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eLuckyDrawSelect);
        Host.Step(90);
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eLuckyDrawSelect, []);
        Host.Step(5);
        GameInstance.ui.Destory(EUIPanel.eLuckyDrawSelect);
        Host.Step(90);
        Assert.False(player.Window(EUIPanel.eBannedClick).ActiveSelf);
        var faults = string.Join('\n', client.Errors);
        Assert.True(faults == "", faults);
    }

    private static void ReturnToTown(RunningClient client, Player player, Vector3? place)
    {
        client.Await(static () => GameInstance.scene.IsLoading, "The way back");
        player.Await(MainInterface);
        Assert.Equal(place ?? GameInstance.scene.serverPostion, GameInstance.hero.Position);
        Assert.Equal(GameInstance.hero.GetSkeleton(ESkeleton.eCameraBind), QVCamera.instance.mainTransform!.Parent);
        Assert.Null(GameInstance.model.luckyDraw.player);
        Assert.False(GameInstance.ui.GetUIControl(EUIPanel.eLuckyDrawSelect)!.IsShow());
    }
}
