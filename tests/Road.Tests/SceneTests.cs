/*
 * Sends the hero between scenes of the sample world, by signal, by packet and on foot, and checks
 * what is left standing after each switch. Each fact hands a scenario to FreshStart.Run, which
 * calls it with a folder; the scenario starts a RunningClient there and enters the town through
 * Player. A switch takes many steps of the host, so the scenarios act in the middle of one by
 * stepping a little, or wait with client.Await until the scene id and IsLoading show the arrival.
 */
namespace Game.Road;

/// <summary>From place to place in the sample world.</summary>
public sealed class SceneTests : IDisposable
{
    private const uint Card = 170, NoticeBoard = 1201, TownMusic = 5101;
    private const uint Town = 1010600, Meadow = 1010700, Nowhere = 77, Battleground = 1010800;

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Every_switch_leaves_the_world_as_full_as_before() => FreshStart.Run(installation, GoToAndFro);

    [Fact]
    public void A_place_that_can_not_be_had_leads_back_to_the_login() => FreshStart.Run(installation, GoNowhere);

    [Fact]
    public void Who_leaves_on_the_way_leaves_nobody_behind() => FreshStart.Run(installation, LeaveOnTheWay);

    [Fact]
    public void A_line_that_breaks_on_the_way_mends_and_the_hero_arrives() => FreshStart.Run(installation, BreakOnTheWay);

    /// <summary>
    /// Leaves for the login at two moments: five steps after a switch was asked for, and later when
    /// the new scene id is set but the mouse is still locked. In both cases the scene on its way
    /// finishes loading first, and only then does the login follow.
    /// </summary>
    private static void LeaveOnTheWay(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        GameInstance.signals.scene.switchScene.Dispatch(Meadow, false);
        Host.Step(5);
        // The listener is added after the town has been reached, so the list holds just what
        // completes from here on: the meadow, then the login scene with id 6.
        var loaded = new List<uint>();
        GameInstance.signals.scene.switchComplete.AddListener((id, _, _) => loaded.Add(id));
        GameInstance.net.ReturnLoginScene();
        Host.Step(5);
        // Nothing has happened yet, so he asks again.
        GameInstance.net.ReturnLoginScene();
        client.Await(static () => GameInstance.scene is { sceneId: 6, IsLoading: false }, "The login scene");
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
        Assert.Equal([Meadow, 6], loaded);
        Assert.Empty(GameInstance.objectManager.GetAllObjects());
        Assert.False(GameInstance.hero.IsAppear);
        // The client sends 1087 to resume a session after a broken line, as BreakOnTheWay shows.
        // Leaving on purpose must not look like such a break.
        Assert.Equal(0, client.Count("<- 1087"));

        // What is loading still arrives, but opens no window for who has gone. Nor does what goes with a scene, and would have shown him the next.
        GameInstance.signals.scene.levelScene.AddListener(static (_, _, _) => QVQueue.DefaultQueue.Add(new WaitSwitchCompleteOper(Meadow)));
        // The town is reached by the client's own signal, the battleground through a match
        // requested from the server, so both ways of starting a switch are interrupted.
        foreach (var scene in new[] { Town, Battleground })
        {
            player.Click(EUIPanel.eLoginUI, "Enter");
            player.Await(Card);
            if (scene == Town)
                GameInstance.signals.scene.switchScene.Dispatch(Town, false);
            else
                GameClient.SendMatch(0, 1011);
            // The id already names the new scene while the lock shows that the switch is still
            // under way. Waiting for the id alone could let the departure come too late to
            // interrupt anything.
            client.Await(() => GameInstance.scene.sceneId == scene && HardWareManager.instance.LockMouse, "The middle of the way");
            GameInstance.net.ReturnLoginScene();
            client.Await(static () => !GameInstance.scene.IsLoading, "The arrival");
            Assert.Empty(player.Settled());
            player.Click(EUIPanel.eLoginUI, "Server");
            player.Click(EUIPanel.eServerListUI, "Close");
            // The listener above queues an operation that waits for the meadow, which is not
            // entered in this loop. Left in the queue, it would still be the current one here.
            Assert.Null(QVQueue.DefaultQueue.CurOper());
        }
    }

    private static void BreakOnTheWay(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        // The nonsense comes before the switch, so the rest of the scenario also shows that the
        // client still works after it.
        HearNonsense();
        GameInstance.signals.scene.switchScene.Dispatch(Meadow, false);
        // Five steps start the loading without finishing it, so the line breaks while the client
        // is on its way to the meadow.
        Host.Step(5);
        client.Servers.Game.GoAway(8);
        client.Await(() => client.Count("<- 1087") > 0, "The resumed session", 60);
        // The server knows nothing of the meadow, and a notice says why he stands elsewhere.
        client.Await(static () => GameInstance.scene is { sceneId: Town, IsLoading: false }, "The town");
        Host.Step(120);
        // He must stand on a cell of the town, not at a place that only the meadow has.
        Assert.True(GameInstance.scene.IsCellWalkable(GameInstance.hero.Position.x, GameInstance.hero.Position.z));
        Assert.True(GameInstance.hero.IsAppear);
        Assert.False(HardWareManager.instance.LockMouse);
        Assert.Equal([Card, NoticeBoard], player.Settled().Order());

        // And now on foot, by a click on the passage.
        GameInstance.hero.AutoMoveTo(new Vector3(80, 0, 50), EAnimName.Run, false, null);
        client.Await(static () => ThePassage() != null, "The passage in sight");
        ThePassage()!.WeOnMouseUpAsButton(0);
        client.Await(static () => GameInstance.scene is { sceneId: Meadow, IsLoading: false }, "The meadow");

        // Put right into the gate, he goes through it only when he wants to.
        GameInstance.net.ProcessPacket(new NetPacket(new PacketHead(false, 12, 1110), Convert.FromHexString($"00000001{Meadow:X8}00120064")));
        // The packet's body has twelve bytes, as its head says: 00000001, the meadow's id 1010700
        // as 000F6C0C, then 0012 and 0064.
        client.Await(static () => !GameInstance.scene.IsLoading, "The meadow's gate");
        // StepUntil has to give up: 120 steps pass without a new loading. Only the navigation to
        // the town, asked for next, takes him through.
        Assert.False(Host.StepUntil(static () => GameInstance.scene.IsLoading, 120));
        GameInstance.hero.NavigateTo(new MainPlayerStateNavigate.NavigateInfo(Town, new Vector3(50, 0, 45)));
        client.Await(static () => GameInstance.scene is { sceneId: Town, IsLoading: false }, "The way back");
    }

    /// <summary>What a server says in the world, cut short and with wrong bytes. A missing byte may end the handling of its message, nothing else.</summary>
    private static void HearNonsense()
    {
        const string odo = "000F4242 0003 4F646F 00030D40 00 0007 0014 000A 5A 00000000 00000000 00000000 0000 00000000 3BAA0C42 000493E2 0006 43696E646C65";
        (int Command, string Body)[] messages =
        [
            (1005, "000F4241 00 01 0028 000A"), (1006, "0015 02 00000003 00000004"), (1017, "00 000F4241 00000002 00000006 000005DC 00000004 0000000C"),
            (1110, $"00000001 {Town:X8} 0064 005C"), (ProtocolSettings.Current.PlayerAppear, odo), (ProtocolSettings.Current.NpcAppear, "00002711 0062 0055 00 00033452"),
        ];
        // A fixed seed damages the same bytes in each run, so a failure can be repeated.
        var chance = new Random(7);
        for (var round = 0; round < 60; round++)
        {
            foreach (var (command, body) in messages)
            {
                // Rounds 0, 3, 6 and so on cut nothing, the next ones up to three bytes, the ones
                // after that 0, 2, 4 or 6. The shortest body, that of 1005, has ten bytes, so at
                // least four remain and the index below stays in range.
                var bytes = Convert.FromHexString(body.Replace(" ", ""))[..^(round % 3 * chance.Next(4))];
                for (var i = 0; i < 3; i++)
                    bytes[chance.Next(bytes.Length)] = (byte)chance.Next(256);
                // The head carries the shortened length, so the reader runs out of bytes in the
                // middle of a field. That one exception is accepted; another kind ends the
                // scenario.
                try
                {
                    GameInstance.net.ProcessPacket(new NetPacket(new PacketHead(false, bytes.Length, command), bytes));
                }
                catch (EndOfStreamException)
                {
                }
            }
            Host.Step();
        }
    }

    /// <summary>
    /// Null until the passage has its object with a behaviour in it, so it can be polled while the
    /// scene is still being filled.
    /// </summary>
    private static QVBehaviour? ThePassage() => TransPoint.GetByIndex(101)?.LuaGameObject?.GetComponentInChildren<QVBehaviour>();

    private static void GoToAndFro(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        // Who happens to walk by must not count.
        foreach (var scene in client.Servers.Game.World!.Scenes)
            scene.Residents.Clear();
        new Player(client).EnterTown();
        Assert.Equal(Town, GameInstance.scene.sceneId);
        Assert.True(GameInstance.scene.IsCellWalkable(50f, 45f));
        Assert.True(GameInstance.scene.IsCellWalkable(50f, 70f), "The pier should carry people");
        Assert.False(GameInstance.scene.IsCellWalkable(46f, 70f), "The sea shouldn't");
        Assert.Equal(HeightOfGround(50.3f, 15.6f), GameInstance.scene.GetExactHeightAt(50.3f, 15.6f), 0.02f);
        var counts = new List<int>();
        // Even rounds ask for the town right after the meadow; odd ones wait until the meadow's
        // level stands, which puts the second request at a later point of the first switch.
        for (var round = 0; round < 6; round++)
        {
            // Two at once: the second waits for the first, however early it comes.
            GameInstance.signals.scene.switchScene.Dispatch(Meadow, false);
            if (round % 2 == 1)
                client.Await(static () => GameInstance.scene.sceneId == Meadow && SceneObject.FindActive("CJ") != null, "The level of the meadow");
            GameInstance.signals.scene.switchScene.Dispatch(Town, false);
            client.Await(static () => GameInstance.scene is { sceneId: Town, IsLoading: false }, "The way back");
            Host.Step(30);
            Assert.Equal(AudioManager.AudioNode.AudioState.Play, GameInstance.audioMgr.GetAudio(TownMusic)?.m_audioState);
            // Counts the objects under the application and under the level, once the town has had
            // thirty steps to settle.
            counts.Add(Count(LogicApp.instance!.Owner) + Count(SceneObject.FindActive("CJ")!));
        }
        // One arrival on entering, then two in each of the six rounds: 1 + 6 * 2 = 13. Step 140
        // belongs to the entry alone and is not repeated by a switch.
        Assert.Equal(13, client.Count("<- 1010 step=105"));
        Assert.Equal(1, client.Count("<- 1010 step=140"));
        // The last round is held against the second, so objects that are made once during the
        // first two rounds and then kept do not count as a leak.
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
        // Each pass ends by entering the town again, so the second failure starts from the same
        // state as the first.
        foreach (var scene in new[] { Nowhere, Battleground })
        {
            GameInstance.signals.scene.switchScene.Dispatch(scene, false);
            Assert.StartsWith(scene == Nowhere ? "Nobody knows" : "There is no way", player.Text(EUIPanel.eMessageBox, "Window/Text"));
            player.Click(EUIPanel.eMessageBox, "Window/Confirm");
            client.Await(static () => GameInstance.scene is { sceneId: 6, IsLoading: false }, "The login scene");
            Assert.Equal([EUIPanel.eLoginUI], player.Settled());
            Assert.False(HardWareManager.instance.LockMouse);
            player.Click(EUIPanel.eLoginUI, "Enter");
            player.Await(Card);
            client.Await(static () => !GameInstance.scene.IsLoading, "The town");
        }
    }

    /// <summary>
    /// Counts the part itself and all below it: a part with two childless children gives 3.
    /// </summary>
    private static int Count(SceneObject part) => 1 + part.Children.Sum(Count);

    /// <summary>
    /// Casts a ray straight down from height 100 and takes the highest hit on a road. Without a
    /// road below the point, Max throws.
    /// </summary>
    private static float HeightOfGround(float x, float z) =>
        Physics.CastAll(new Ray(new Vector3(x, 100, z), -Vector3.Up)).Where(static hit => hit.Collider.Owner.Tag == ETags.Tag_Road).Max(static hit => hit.Point.y);
}
