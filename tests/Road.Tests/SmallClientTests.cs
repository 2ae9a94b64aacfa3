/*
 * Checks how a client with a shrunk installation fetches what it lacks: before a scene, around a
 * battle, and on mobile data. Each test hands a static scenario to FreshStart.Run, which passes it
 * the installation's folder. The scenario starts a RunningClient, plans failures in the web
 * server's fault list, plays through Player or BattlePlayer and waits with Await. The fault list
 * lives as long as the client, so leftovers must be cleared before a step that is to succeed.
 */
using Sample.Servers;

namespace Game.Road;

/// <summary>A client that was delivered without the far places and the voices.</summary>
public sealed class SmallClientTests : IDisposable
{
    private const uint Meadow = 1010700, Larkspur = 1010750, Voices = 370, MainInterface = 170;
    private const int ToLarkspur = 103;

    private readonly Installation installation = new();

    /// <summary>
    /// xUnit builds a new instance for each test, so each one shrinks and disposes its own
    /// installation.
    /// </summary>
    public SmallClientTests() => installation.Shrink();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void What_a_scene_needs_is_fetched_before_it_or_the_player_stands_where_he_was() => FreshStart.Run(installation, Travel);

    [Fact]
    public void A_battle_goes_on_whether_its_strays_can_be_fetched_or_not() => FreshStart.Run(installation, MeetCairnback);

    [Fact]
    public void On_mobile_data_the_voices_wait_for_the_player_and_he_walks_into_a_place_that_is_on_its_way() => FreshStart.Run(installation, PayForTheTransfer);

    private static void PayForTheTransfer(string folder)
    {
        using var client = new RunningClient(folder, static servers =>
        {
            Device.Reachability = Reachability.Mobile;
            PutMiraIntoTheGate(servers);
        }, ("LevelRunMode", "true"));
        var player = new Player(client);
        player.ChooseServer("25-Tidegate (new)");
        player.SignIn("mira", "river stone");
        player.Await(Voices);
        // These steps give the client time to ask unbidden; the zero below shows that only the
        // player's consent starts the download.
        Host.Step(300);
        Assert.Equal(0, client.Count("voices.zip"));
        player.Click(Voices, "Window/Agree");
        client.Await(static () => GameInstance.scene is { sceneId: Meadow, IsLoading: false }, "The meadow", 60);

        // They may have arrived just before the window was to tell of them.
        GameInstance.signals.commanUI.Show.Dispatch(Voices, ["LvlPage1", 2]);
        Host.Step(60);
        Assert.False(((UITemplateMediator)GameInstance.ui.GetUIControl(Voices)!).m_view!.activeSelf);

        // The slow answer keeps the heights on their way while the player closes the settings and
        // takes the gate.
        client.Servers.Web.Faults.Add(new WebFault(WebFaultKind.Slow, "larkspur", 1_000_000));
        player.Click(MainInterface, "Ways/Settings");
        player.Click(EUIPanel.eSystemSet, "Sheet/Places/Fetch");
        player.Click(EUIPanel.eSystemSet, "Sheet/Close");
        client.Await(() => client.Count("larkspur") > 0, "The request for the heights");
        PassTheGate();
        client.Await(static () => GameInstance.scene is { sceneId: Larkspur, IsLoading: false }, "The heights", 60);
        // One request in all means that the gate waited for the running download instead of
        // starting a second one.
        Assert.Equal(1, client.Count("/larkspur.asset bytes="));
    }

    private static void MeetCairnback(string folder)
    {
        const uint gustling = 1001;
        using var client = new RunningClient(folder, static servers =>
        {
            Player.AddMira(servers);
            RoleOfMira(servers).Strays.Add(new Stray { Id = 1, Kind = 300011, Level = 9 });
        }, ("LevelRunMode", "true"));
        new Player(client).EnterTown();
        var fighter = new BattlePlayer(client, 4);
        // Far more faults than the fight will use, so the model is still missing when it ends.
        Withhold(client, "Cairnback", 100);
        fighter.Fight(0, gustling);
        Assert.False(File.Exists(folder + "/data/Resource/Model/Cairnback.asset"));
        // Without this the second fight would run into the remaining faults and the model could
        // not arrive.
        client.Servers.Web.Faults.Clear();
        fighter.Fight(0, gustling);
        Assert.True(File.Exists(folder + "/data/Resource/Model/Cairnback.asset"));
        Assert.Empty(fighter.Disagreements);
    }

    private static void Travel(string folder)
    {
        using var client = new RunningClient(folder, PutMiraIntoTheGate, ("LevelRunMode", "true"));
        var player = new Player(client);

        // The voices don't come, and the player would rather go back.
        Withhold(client, "voices", 100);
        player.ChooseServer("25-Tidegate (new)");
        player.SignIn("mira", "river stone");
        player.Click(Voices, "Window/Leave");
        client.Await(static () => GameInstance.scene is { sceneId: 6, IsLoading: false }, "The login scene");
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
        client.Servers.Web.Faults.Clear();
        EnterMeadow();

        // Three attempts for the scene fail.
        Withhold(client, "larkspur", 3);
        PassTheGate();
        client.Await(static () => GameInstance.scene.GetProcessText() == StringHelper.GetCfgStringContent(465039), "A word about the weak line");
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        client.Await(static () => GameInstance.scene is { sceneId: 6, IsLoading: false }, "The login scene");
        EnterMeadow();

        Host.Step(600);
        PassTheGate();
        client.Await(static () => GameInstance.scene is { sceneId: Larkspur, IsLoading: false }, "The heights");
        Assert.True(File.Exists(folder + "/data/Resource/Scene/larkspur.asset"));

        void EnterMeadow()
        {
            player.Click(EUIPanel.eLoginUI, "Enter");
            client.Await(static () => GameInstance.scene is { sceneId: Meadow, IsLoading: false }, "The meadow", 60);
            // A scene that loads and is then left again would pass the wait above, so the state is
            // checked once more a little later.
            Host.Step(60);
            Assert.Equal((Meadow, false), (GameInstance.scene.sceneId, GameInstance.scene.IsLoading));
        }
    }

    private static void PutMiraIntoTheGate(LocalServers servers)
    {
        Player.AddMira(servers);
        var role = RoleOfMira(servers);
        (role.Scene, role.X, role.Z) = (Meadow, 100.5f, 21.5f);
    }

    /// <summary>
    /// Needs AddMira first, and exactly one role: Single throws otherwise.
    /// </summary>
    private static Role RoleOfMira(LocalServers servers) => servers.Accounts.Find("mira")!.Roles.Single();

    /// <summary>
    /// A fault is used up by one request, so three of them fail three attempts and the fourth
    /// succeeds.
    /// </summary>
    private static void Withhold(RunningClient client, string file, int times) =>
        client.Servers.Web.Faults.AddRange(Enumerable.Repeat(new WebFault(WebFaultKind.Missing, file), times));

    /// <summary>
    /// Clicks the gate as the mouse would; it works only in a scene that holds this gate.
    /// </summary>
    private static void PassTheGate() => TransPoint.GetByIndex(ToLarkspur)!.LuaGameObject!.GetComponentInChildren<QVBehaviour>()!.WeOnMouseUpAsButton(0);
}
