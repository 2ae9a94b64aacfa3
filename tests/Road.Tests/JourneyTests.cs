/*
 * Drives a client against local servers through two journeys and checks them from both ends, by
 * what the client holds and by the messages exchanged. FreshStart calls GoToTheMillAndBack and
 * FollowTheGoal by reflection with only a folder, so each sets up its own client and player. The
 * longer one depends on its order: LetWrenWait puts a second player near the mill before the hero
 * sets off, and Meet uses that traveller and the list of messages once he is there.
 */
using Sample.Servers;

namespace Game.Road;

/// <summary>One player's way through the open world, from the town to its far end and back.</summary>
public sealed class JourneyTests : IDisposable
{
    private const uint Answers = 1204;
    private const uint MainInterface = 170;
    private const uint Odo = 10002, Miller = 10009, Fizzwing = 10013;
    private const uint BeatWren = 1011;
    private const uint Town = 1010600, Meadow = 1010700, Mill = 1010750;

    /// <summary>
    /// Both walks to this place are awaited with exact equality, so it must be a spot where the
    /// hero can come to rest, not just one that he can get near.
    /// </summary>
    private static readonly Vector3 behindHouse = new(40, 0, 47.5f);

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void A_player_walks_talks_travels_to_the_mill_meets_another_and_returns() => FreshStart.Run(installation, GoToTheMillAndBack);

    [Fact]
    public void Who_follows_the_goal_through_a_new_place_looks_round_there_and_goes_on() => FreshStart.Run(installation, FollowTheGoal);

    private static void FollowTheGoal(string folder)
    {
        using var client = new RunningClient(folder, static servers =>
        {
            Player.AddMira(servers);
            var mira = servers.Accounts.Find("mira")!.Roles.Single();
            mira.HasTakenIn = true;
            mira.Won.Add(BeatWren);
        });
        var player = new Player(client);
        player.EnterTown();
        player.Click(MainInterface, "Place/Goal");
        client.Await(static () => GameInstance.scene is { sceneId: Meadow, IsLoading: false }, "The meadow");
        player.Await(MainInterface);
        Host.Step(60);
        // He must stand still while he looks round: places taken 60 steps apart are equal only if
        // he isn't walking. Nothing more is clicked here after the goal, so the talk below shows
        // that he goes on without a second click.
        var view = GameInstance.hero.Position;
        Host.Step(60);
        Assert.Equal(view, GameInstance.hero.Position);
        player.Await(EUIPanel.eDialogPlot1);
        Assert.True(Npc.GetByKindIndex(Fizzwing)!.isNpcCanShowDialog());
    }

    private static void GoToTheMillAndBack(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        var hero = GameInstance.hero;

        // A house stands between the two places, and the server checks each of his steps.
        var start = hero.Position;
        // Samples 40 points of the straight line, from its start to 39/40 of the way. At least one
        // must be blocked, or the walk would prove nothing about finding a way round.
        Assert.Contains(Enumerable.Range(0, 40), step => IsBlocked(Vector3.Lerp(start, behindHouse, step / 40f)));
        foreach (var place in new[] { behindHouse, start })
        {
            hero.AutoMoveTo(place, EAnimName.Run, false, null);
            client.Await(() => hero.Position == place, "The walk round the house");
        }
        Assert.Equal(1, client.Count("-> 1110"));

        // A click on his name reaches him, too.
        client.Click(SceneObject.FindActive($"{Npc.GetByKindIndex(Odo)!.ID}")!.Find("2D/Name")!);
        var face = Npc.GetByKindIndex(Odo)!.LuaGameObject!;
        player.HearOut(face);
        client.Click(face);
        Assert.True(XUtil.IsTrigger(hero.Position, Npc.GetByKindIndex(Odo)!.Position, 3));

        // The line breaks at the first passage, and he goes on all the same.
        var (wren, seen) = LetWrenWait(client.Servers);
        // Has to be in place before the click below, which sets him off.
        client.Servers.Faults.Add(new Fault(FaultKind.Drop, "game", 1010, 130));
        player.Click(Answers, "Choice/First");
        client.Await(static () => GameInstance.scene is { sceneId: Mill, IsLoading: false }, "The place of the mill", 90);
        player.HearOut(Npc.GetByKindIndex(Miller)!.LuaGameObject);
        Assert.True(Npc.GetByKindIndex(Miller)!.isNpcCanShowDialog());
        Assert.Equal(4, client.Count("<- 1010 step=105"));
        Meet(client, wren, seen);

        hero.NavigateTo(new MainPlayerStateNavigate.NavigateInfo(Town, behindHouse));
        client.Await(() => GameInstance.scene is { sceneId: Town, IsLoading: false } && hero.Position == behindHouse, "The way back", 90);
        Assert.Null(GameInstance.objectManager.GetPlayer(wren.Id));
        // Comes last so that it covers the way there, the broken line and the way back.
        Assert.Empty(client.Errors);
    }

    private static bool IsBlocked(Vector3 place) => !GameInstance.scene.IsCellWalkable(place.x, place.z);

    /// <summary>A second player, who stands near the mill and notes what the server tells.</summary>
    private static (Traveller Wren, List<string> Seen) LetWrenWait(LocalServers servers)
    {
        // The callback goes on filling this list after the return, so Meet finds later messages in
        // the same list.
        var seen = new List<string>();
        var role = servers.Accounts.CreateRole(servers.Accounts.Create("wren", "river stone")!, "Wren", 111010)!;
        (role.Scene, role.X, role.Z) = (Mill, 80, 36);
        var wren = servers.Game.World!.Join(role, message => seen.Add(message.ToString()));
        servers.Game.World.Place(wren);
        servers.Game.World.Arrive(wren);
        return (wren, seen);
    }

    /// <summary>Each sees the other, and where the other walks.</summary>
    private static void Meet(RunningClient client, Traveller wren, List<string> seen)
    {
        var (hero, other) = (GameInstance.hero, GameInstance.objectManager.GetPlayer(wren.Id)!);
        Assert.Equal("Wren", other.Name);
        client.Servers.Game.World!.Report(wren, wren.Id, 1, 76, 40);
        // The report uses the server's coordinates. PlaceOf turns 76, 40 into the client's, and
        // the client's copy may still be up to half a unit away.
        client.Await(() => XUtil.CalcDistanceXZ(other.Position, QVScene.PlaceOf(76, 40)) < 0.5f, "Wren's walk", 5);

        // Emptied before he starts, or a line about an earlier walk of his could end the wait
        // below at once.
        seen.Clear();
        hero.AutoMoveTo(other.Position, EAnimName.Run, false, null);
        client.Await(() => seen.Exists(line => line.StartsWith($"1005 player={hero.ID}") && line.Contains("kind=2")), "His arrival at Wren's side", 10);
    }
}
