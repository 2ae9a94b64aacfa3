namespace Game.Road;

/// <summary>From place to place in the sample world.</summary>
public sealed class SceneTests : IDisposable
{
    private const uint Card = 170;
    private const uint Town = 1010600, Meadow = 1010700, Nowhere = 77, Battleground = 1010800;

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Every_switch_leaves_the_world_as_full_as_before() => FreshStart.Run(installation, GoToAndFro);

    [Fact]
    public void A_place_that_can_not_be_had_leads_back_to_the_login() => FreshStart.Run(installation, GoNowhere);

    [Fact]
    public void A_line_that_breaks_on_the_way_mends_and_the_hero_arrives() => FreshStart.Run(installation, BreakOnTheWay);

    private static void BreakOnTheWay(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        GameInstance.signals.scene.switchScene.Dispatch(Meadow, false);
        Host.Step(5);
        client.Servers.Game.GoAway(8);
        client.Await(() => client.Count("<- 1087") > 0, "The resumed session", 60);
        // The server knows nothing of the meadow.
        client.Await(static () => GameInstance.scene is { sceneId: Town, IsLoading: false }, "The town");
        Host.Step(120);
        Assert.True(GameInstance.scene.IsCellWalkable(GameInstance.hero.Position.x, GameInstance.hero.Position.z));
        Assert.True(GameInstance.hero.IsAppear);
        Assert.False(HardWareManager.instance.LockMouse);
        Assert.Equal([Card], player.Settled());
    }

    private static void GoToAndFro(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        Assert.Equal(Town, GameInstance.scene.sceneId);
        Assert.True(GameInstance.scene.IsCellWalkable(50f, 45f));
        Assert.Equal(HeightOfGround(50.3f, 15.6f), GameInstance.scene.GetExactHeightAt(50.3f, 15.6f), 0.02f);
        var counts = new List<int>();
        for (var round = 0; round < 6; round++)
        {
            // Two at once: the second waits for the first.
            GameInstance.signals.scene.switchScene.Dispatch(Meadow, false);
            GameInstance.signals.scene.switchScene.Dispatch(Town, false);
            client.Await(static () => GameInstance.scene is { sceneId: Town, IsLoading: false }, "The way back");
            Host.Step(30);
            counts.Add(Count(LogicApp.instance!.Owner) + Count(SceneObject.FindActive("CJ")!));
        }
        Assert.Equal(13, client.Count("<- 1010 step=105"));
        Assert.Equal(1, client.Count("<- 1010 step=140"));
        Assert.InRange(counts[^1], 0, counts[1]);
        Assert.False(HardWareManager.instance.LockMouse);
    }

    private static void GoNowhere(string folder)
    {
        // A scene without a row, and one whose package is damaged.
        File.Delete(folder + "/packaged/Resource/Scene/ringofstones.asset");
        File.WriteAllText(folder + "/packaged/Resource/Scene/ringofstones.asset", "no package");
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        foreach (var scene in new[] { Nowhere, Battleground })
        {
            GameInstance.signals.scene.switchScene.Dispatch(scene, false);
            player.Click(EUIPanel.eMessageBox, "Window/Confirm");
            client.Await(static () => GameInstance.scene is { sceneId: 6, IsLoading: false }, "The login scene");
            Assert.Equal([EUIPanel.eLoginUI], player.Settled());
            Assert.False(HardWareManager.instance.LockMouse);
            player.Click(EUIPanel.eLoginUI, "Enter");
            player.Await(Card);
            client.Await(static () => !GameInstance.scene.IsLoading, "The town");
        }
    }

    private static int Count(SceneObject part) => 1 + part.Children.Sum(Count);

    private static float HeightOfGround(float x, float z) =>
        Physics.CastAll(new Ray(new Vector3(x, 100, z), -Vector3.Up)).Where(static hit => hit.Collider.Owner.Tag == ETags.Tag_Road).Max(static hit => hit.Point.y);
}
