/*
 * Plays the story scenes through a running client and its servers, and checks what the player sees
 * and what is left behind. Each fact hands a private scenario to FreshStart.Run, which gives it
 * the folder that the client is started in. A scenario signs in, sets the role's progress directly
 * on the server where playing it would take long, and then drives the panels by clicks while
 * Host.Step moves the game on. The server's state has to be set before the step that reads it, and
 * values meant for comparison are taken before the scene begins. Arrive, ClickUntil, BreakTheLine
 * and SignInAnew carry the parts that several scenarios share.
 */
namespace Game.Road;

/// <summary>A new keeper's first evening, from his arrival to his bag.</summary>
public sealed class StoryTests : IDisposable
{
    private const uint Story = 1211;
    /// <summary>
    /// One panel serves several cards: Greet finds a stray's name in it, the end of ComeHome the
    /// hero's. Only the text of Window/Name tells which card is up.
    /// </summary>
    private const uint Opening = 1212;
    private const uint MainInterface = 170;
    private const uint Town = 1010600;
    private const uint Meadow = 1010700;
    private const uint Ring = 1010800;
    private const uint Answers = 1204;
    private const uint OldSill = 10021;
    private const uint Wishmote = 10056;
    private const uint Lantern = 610002;
    private const string LighthouseLight = "Lighthouse halo";

    /// <summary>
    /// xUnit creates the class anew for each test, so no two tests share an installation, and
    /// Dispose ends it after each.
    /// </summary>
    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Who_watches_the_story_gets_a_stray_a_match_and_a_bag() => FreshStart.Run(installation, Watch);

    [Fact]
    public void Who_skips_the_story_gets_the_same() => FreshStart.Run(installation, Skip);

    [Fact]
    public void A_broken_line_leaves_the_story_and_the_hero_can_walk_afterwards() => FreshStart.Run(installation, LoseTheLine);

    [Fact]
    public void Who_signs_in_after_somebody_else_sees_the_story_from_its_beginning() => FreshStart.Run(installation, ChangePlaces);

    [Fact]
    public void Who_takes_in_the_stray_of_the_lighthouse_sees_its_light_again() => FreshStart.Run(installation, LightTheLighthouse);

    [Fact]
    public void Who_has_celebrated_in_the_meadow_is_led_home_to_the_night_ferry() => FreshStart.Run(installation, ComeHome);

    private static void ComeHome(string folder)
    {
        // The role is put into the meadow in the setup given to the constructor, ahead of the
        // entry, since Enter then waits for that scene and not for the town.
        using var client = new RunningClient(folder, static servers =>
        {
            Player.AddMira(servers);
            var role = servers.Accounts.Find("mira")!.Roles[0];
            (role.Scene, role.X, role.Z) = (Meadow, 24, 100);
        });
        var player = new Player(client);
        player.Enter(Meadow);
        player.Await(MainInterface);
        var role = client.Servers.Game.Playing.Single().CurrentRole!;
        // Progress is written straight into the server's role. It must stand there before the
        // fight, because what follows the match depends on it.
        role.HasTakenIn = true;
        role.Won.UnionWith([1011, 1220, 1225, 1230, 1235, 1240, 1245]);
        new BattlePlayer(client, 1).Fight(0, 1001);
        player.HearOut();
        player.Await(MainInterface);
        var scenes = 0;
        // The listener is added before the click that leads home, so that the first showing of the
        // scene is counted as well.
        GameInstance.signals.commanUI.OnShow.AddListener((view, _) => scenes += view.PanelKey == Story ? 1 : 0);
        player.Click(MainInterface, "Place/Goal");
        client.Await(static () => GameInstance.scene is { sceneId: Town, IsLoading: false }, "The way home", 200);
        player.Await(Story);
        // He was on his way to somebody, who doesn't speak into the scene.
        for (var second = 0; second < 10; second++)
        {
            // Ten checks, 60 steps apart: a panel with answers that opens anywhere in this stretch
            // and stays open fails the test at the next check.
            Host.Step(60);
            Assert.False(IsShown(Answers));
        }
        // A broken line ends it, and doesn't keep him from its end.
        BreakTheLine(client);
        player.Await(Story);
        ClickUntil(client, "Shield", static () => GameInstance.ui.GetUIControl(MainInterface)!.IsShow());
        // A last card says that this was the end of the road.
        player.Await(Opening);
        Assert.Contains(GameInstance.hero.Name, player.Text(Opening, "Window/Name"));
        // One time the line broke, and one time she saw all of it.
        Assert.Equal(2, scenes);
        Assert.DoesNotContain(client.Errors, static line => !line.Contains("主角ID"));
    }

    private static void LightTheLighthouse(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        player.Await(MainInterface);
        // Neither the light nor the stray is there at the start. Without this check, finding the
        // light at the end would prove nothing.
        Assert.Null(SceneObject.FindActive(LighthouseLight));
        Assert.Null(GameInstance.objectManager.GetObject(Wishmote));

        // She has just beaten Old Sill. Now somebody answers the door.
        var day = Ambience.FogColor;
        var role = client.Servers.Game.Playing.Single().CurrentRole!;
        role.HasTakenIn = true;
        role.Won.UnionWith([1011, 1220, 1225, 1230, 1235]);
        role.Keep(Lantern, 90);
        // Her strays are about to learn something, which the result tells.
        role.Strays.ForEach(static stray => (stray.Level, stray.Experience) = (8, 2550));
        var fighter = new BattlePlayer(client, 1) { Favourite = Lantern };
        // The match is sent and its result awaited, but not read here, as the sign-in that follows
        // interrupts her first.
        GameClient.SendMatch(0, 1001);
        fighter.AwaitResult();
        // She stops before she has heard what follows, and then in the middle of it.
        SignInAnew(player);
        // The talk has to come up again after the first sign-in. It is cut short once more, then
        // heard out, and after the third sign-in the main interface must come without it.
        player.Await(EUIPanel.eDialogPlot1);
        SignInAnew(player);
        player.HearOut();
        SignInAnew(player);
        player.Await(MainInterface);

        // She is led there, sees nobody, and knocks. Only the first time is a scene of its own, and it leaves everybody where he was.
        player.Click(MainInterface, "Place/Goal");
        player.Await(Story);
        // A scene cut short doesn't count as seen: the second click on the goal has to bring the
        // same panel again.
        BreakTheLine(client);
        player.Await(MainInterface);
        player.Click(MainInterface, "Place/Goal");
        client.Await(static () => Npc.GetByKindIndex(Wishmote) != null, "The lighthouse");
        var stray = Npc.GetByKindIndex(Wishmote)!;
        Host.Step(30);
        // The stray already exists as an object but is hidden. It must stay so before and during
        // the scene, until the answers appear.
        Assert.False(stray.visible);
        player.Await(Story);
        // Noted while the scene runs, to show afterwards that the hero was not moved by it.
        var place = GameInstance.hero.Position;
        Host.Step(200);
        Assert.False(stray.visible);
        ClickUntil(client, "Shield", static () => IsShown(Answers));
        Assert.True(stray.visible);
        Assert.Equal(place, GameInstance.hero.Position);
        // The second answer puts the battle off. The goal then names the stray, and a click on the
        // stray itself leads back to the answers without the scene, where the first answer begins
        // the battle.
        player.Click(Answers, "Choice/Second");
        Assert.Contains(stray.Name, player.Text(MainInterface, "Place/Goal/Words"));
        client.Click(stray.LuaGameObject!);
        player.HearOut();
        Assert.False(IsShown(Story));
        player.Click(Answers, "Choice/First");
        client.Await(static () => GameInstance.model.battle.IsBattleIng, "The battle's begin");
        fighter.ReadResult();
        // She has grown on the way, and hears first what that opens.
        for (var steps = 0; !IsShown(Story); steps++)
        {
            // Bounds the wait: steps may run from 0 to 100, so the test fails once 101 rounds of
            // 60 steps have passed without the scene.
            Assert.InRange(steps, 0, 100);
            Host.Step(60);
            if (IsShown(Opening))
                player.Click(Opening, "Shield");
        }
        // The scene lights it, and nothing before.
        Assert.Null(SceneObject.FindActive(LighthouseLight));
        Assert.Null(GameInstance.objectManager.GetObject(Wishmote));
        // The camera before the scene's clicks; it must be back at exactly these values when the
        // main interface returns.
        var view = View;
        ClickUntil(client, "Shield", static () => GameInstance.ui.GetUIControl(MainInterface)!.IsShow());
        Assert.NotNull(SceneObject.FindActive(LighthouseLight));
        Assert.Equal(view, View);
        // It is night, and stays so for a while.
        Assert.NotEqual(day, Ambience.FogColor);
        // 5700 steps, or 95 seconds at the 60 steps to a second used above. By then the night must
        // have ended without any further action.
        Host.Step(95 * 60);
        Assert.Equal(day, Ambience.FogColor);

        // Everybody has celebrated, and the night ferry comes. Who doesn't want to see all of it has the day back, too.
        role.Won.Add(1245);
        fighter.Fight(0, 1001);
        player.Await(Story);
        Host.Step(300);
        Assert.NotEqual(day, Ambience.FogColor);
        ClickUntil(client, "Skip", static () => GameInstance.ui.GetUIControl(MainInterface)!.IsShow());
        Assert.Equal(day, Ambience.FogColor);
        // Skipping must end the scene for good, so some time passes before the check that it
        // hasn't come up again.
        Host.Step(120);
        Assert.False(IsShown(Story));
        Assert.DoesNotContain(client.Errors, static line => !line.Contains("主角ID"));
    }

    private static void SignInAnew(Player player)
    {
        GameInstance.net.ReturnLoginScene();
        // One click is enough, as the account is kept from before; ChangePlaces has to go through
        // the account button to sign in as somebody else.
        player.Click(EUIPanel.eLoginUI, "Enter");
    }

    private static void BreakTheLine(RunningClient client)
    {
        // Counted before the break, so that only a session begun afterwards ends the wait. With
        // one session so far, it waits for the second.
        var sessions = client.Count("-> 1010 step=140");
        client.Servers.Game.GoAway(10);
        client.Await(() => client.Count("-> 1010 step=140") > sessions, "The resumed session");
        // The start of loading is awaited before its end. Waiting only for the end would succeed
        // at once, before the scene has begun to change.
        client.Await(static () => GameInstance.scene.IsLoading, "The way back to the town");
        client.Await(static () => !GameInstance.scene.IsLoading, "The town anew");
    }

    /// <summary>
    /// A panel that was never created gives null, which counts as not shown.
    /// </summary>
    private static bool IsShown(uint panel) => GameInstance.ui.GetUIControl(panel)?.IsShow() == true;

    private static void Watch(string folder) => Play(folder, "Shield", 2);

    private static void Skip(string folder) => Play(folder, "Skip", 1);

    private static void LoseTheLine(string folder)
    {
        using var client = Arrive(folder, out var player);
        Host.Step(200);
        client.Servers.Game.GoAway(10);
        Host.Step(300);
        // The scene's sequence must still exist after the line has gone; it is the resumed session
        // that brings the town anew.
        Assert.NotNull(SceneObject.FindActive<TimelineSequence>());
        // Exactly two: one from the first sign-in and one from the resumption.
        client.Await(() => client.Count("-> 1010 step=140") == 2, "The resumed session");
        client.Await(static () => GameInstance.scene.IsLoading, "The town anew");
        player.Await(Story);
        ClickUntil(client, "Skip", static () => GameInstance.scene is { sceneId: Ring, IsLoading: false });
        Host.Step(900);
        GameClient.SendExitFightScene(0);
        ClickUntil(client, "Skip", static () => GameInstance.ui.GetUIControl(MainInterface)!.IsShow());
        Greet(client, player);
        var start = GameInstance.hero.Position;
        client.Hold(KeyCode.W, 0.5);
        Assert.NotEqual(start, GameInstance.hero.Position);
    }

    /// <summary>Two more strays have joined.</summary>
    private static void Greet(RunningClient client, Player player)
    {
        // The first stray gets no card here. The others are expected in the order in which the
        // role holds them, so a different order fails on the name.
        foreach (var stray in client.Servers.Game.Playing.Single().CurrentRole!.Strays.Skip(1))
        {
            player.Await(Opening);
            Assert.Equal(GameInstance.confgis.cfgEudemonBaseMgr[stray.Kind]!.name, player.Text(Opening, "Window/Name"));
            // It takes no click that was still meant for the world.
            Host.Step(30);
            client.Strike(KeyCode.Space);
            Host.Step(60);
        }
    }

    private static void ChangePlaces(string folder)
    {
        using var client = Arrive(folder, out var player);
        var nora = client.Servers.Accounts.Create("nora", "wet stone")!;
        nora.StartSession("s25");
        client.Servers.Accounts.CreateRole(nora, "Nora", 111010);
        // Mira's story is left running, so that something of it could be carried over into Nora's.
        Host.Step(200);
        GameInstance.net.ReturnLoginScene();
        player.Click(EUIPanel.eLoginUI, "Account");
        player.SignIn("nora", "wet stone");
        player.Await(Story);
        // Longer than the client waits before it repeats a report.
        Host.Step(300);
        Assert.Equal("Nora", GameInstance.hero.Name);
        // No stray follows yet and Old Sill is still there, which is how the story begins. At its
        // end, Play finds both the other way round.
        Assert.Equal(0u, GameInstance.hero.idFollowEudemon);
        Assert.NotNull(GameInstance.objectManager.GetObject(OldSill));
    }

    /// <summary>
    /// Returns with the story's panel open. The caller owns the client and has to dispose of it.
    /// </summary>
    private static RunningClient Arrive(string folder, out Player player)
    {
        var client = new RunningClient(folder, static servers =>
        {
            servers.Game.World!.TellsStory = true;
            Player.AddMira(servers);
        });
        player = new Player(client);
        player.EnterTown();
        player.Await(Story);
        return client;
    }

    private static void ClickUntil(RunningClient client, string touched, Func<bool> isReached)
    {
        // The goal is tested before every click, so nothing is clicked once it is reached. It
        // gives up after 200 rounds of 30 steps, 6000 in all, and then fails at the assertion.
        for (var i = 0; i < 200 && !isReached(); i++)
        {
            // Between scenes the panel may be missing or hidden, as while the ring loads. Then the
            // round only lets time pass.
            if (GameInstance.ui.GetUIControl(Story) is UITemplateMediator { m_view.activeSelf: true } story && story.IsShow())
                client.Click(story.m_view!.Owner.Find(touched)!);
            Host.Step(30);
        }
        Assert.True(isReached());
    }

    /// <summary>
    /// The position is relative to the camera's parent, so two views are equal wherever the hero
    /// stands. Play checks the parent separately.
    /// </summary>
    private static (Vector3 Place, float Angle) View => (QVCamera.instance.mainTransform!.LocalPosition, QVCamera.instance.mainCamera!.FieldOfView);

    /// <param name="touched">What the player clicks all the time.</param>
    private static void Play(string folder, string touched, float speed)
    {
        using var client = Arrive(folder, out var player);
        GameSpeed.instance.Chosen = speed;
        Assert.Equal(0u, GameInstance.hero.idFollowEudemon);
        var start = GameInstance.hero.Position;
        var view = View;
        // The key is held while the story runs. It must leave no trace, as the hero is later
        // expected at exactly his starting position.
        client.Hold(KeyCode.W, 0.5);
        // The first stray comes up behind him, and isn't hidden there.
        ClickUntil(client, touched, static () => GameInstance.hero.idFollowEudemon != 0);
        Host.Step(2);
        // Behind him means towards greater x here: from a start at x = 10, the stray has to be
        // beyond 11.
        Assert.True(GameInstance.objectManager.GetObject(GameInstance.hero.idFollowEudemon)!.Position.x - start.x > 1);
        ClickUntil(client, touched, static () => GameInstance.scene is { sceneId: Ring, IsLoading: false });

        // He looks around and runs away: that is a match, too.
        Host.Step(900);
        GameClient.SendExitFightScene(0);
        client.Await(static () => GameInstance.scene is { sceneId: Town, IsLoading: false }, "The way back");
        ClickUntil(client, touched, static () => GameInstance.ui.GetUIControl(MainInterface)!.IsShow());
        Assert.Equal(start, GameInstance.hero.Position);
        Assert.NotEqual(0u, GameInstance.hero.idFollowEudemon);
        Assert.Null(GameInstance.objectManager.GetObject(OldSill));
        Assert.Null(SceneObject.FindActive<TimelineSequence>());
        // Besides having its old values, the camera must hang on the hero again, or it would not
        // follow him after the story.
        Assert.Equal(GameInstance.hero.GetSkeleton(ESkeleton.eCameraBind), QVCamera.instance.mainTransform!.Parent);
        Assert.Equal(view, View);

        Greet(client, player);
        player.Click(MainInterface, "Ways/Bag");
        player.Await(130);
        // The client notes at this level which role takes part.
        var faults = string.Join('\n', client.Errors.Where(static line => !line.Contains("主角ID")));
        // The joined lines are also the message, so a failure shows what the client complained
        // about.
        Assert.True(faults == "", faults);
    }
}
