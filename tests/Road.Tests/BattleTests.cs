using System.Globalization;
using Sample.Servers;

namespace Game.Road;

/// <summary>
/// Battles from the first word to the way back, fought by the client itself. A handful in each run of the tests; as many as
/// the variable BATTLES says, from other seeds, otherwise.
/// </summary>
public sealed class BattleTests : IDisposable
{
    private const uint Resident = 900000001;

    /// <summary>One of the wild, one that may be caught, a trainer; a resident, a player, and one who is fighting already.</summary>
    private static readonly Action<BattlePlayer, Neighbour>[] sorts =
    [
        static (fighter, _) => fighter.Fight(0, 1001),
        static (fighter, _) => fighter.Fight(0, 1002),
        static (fighter, _) => fighter.Fight(0, 1011),
        static (fighter, _) => fighter.Fight(Resident, 0),
        static (fighter, neighbour) => fighter.Fight(neighbour.Id, 0),
        static (fighter, neighbour) =>
        {
            neighbour.Fight(1011);
            fighter.Watch(neighbour.Id);
        },
    ];

    private static readonly uint[] sameFights = [1001, 1011];

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Battles_of_every_sort_end_without_a_fault_lead_back_and_end_so_again_in_a_replay() => FreshStart.Run(installation, FightThem);

    [Fact]
    public void Battles_leave_nothing_behind() => FreshStart.Run(installation, FightTheSameTwice);

    [Fact]
    public void At_twice_the_speed_each_phase_is_reported_after_half_the_time() => FreshStart.Run(installation, FightAtTwoSpeeds);

    [Fact]
    public void A_trainer_has_a_scene_of_her_own_before_her_last_stray_enters() => FreshStart.Run(installation, FightToTheLast);

    [Fact]
    public void Who_watches_others_and_leaves_the_replay_fights_on_as_before() => FreshStart.Run(installation, WatchOthers);

    private static void WatchOthers(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        var (fighter, first, second) = (new BattlePlayer(client, 1), new Neighbour(client, 1), new Neighbour(client, 2));
        var (model, near) = (GameInstance.model.battle, new HashSet<uint>());
        GameInstance.signals.battle.battlePhaseStart.AddListener(_ => near.Add(BattleDisplayerMgr.instance.GetBattleObject(model.GetHeroGroup(), model.DefaultPos)?.m_BelongID ?? 0));
        first.Challenge(second);
        client.Await(() => client.Servers.Game.World!.Fights.Find(second.Id) != null, "Their match");
        fighter.Watch(second.Id);
        Assert.Equal([second.Id], near);

        // He sees it again, faster. Its menu is there between two rounds, and does its work in the middle of one.
        BattlePlayer.StartReplay();
        AwaitRound(2, 60);
        // matches between players have no button for it
        model.Speed = 2;
        Choose("Next");
        AwaitRound(3, 1);
        Assert.Equal(2, Clock.Scale);
        Choose("Leave");
        client.Await(static () => GameInstance.scene is { IsLoading: false, CurSceneType: GameSceneType.GameScene }, "The way back");
        Assert.Equal(1, Clock.Scale);

        fighter.Fight(0, 1001);
        Assert.Empty(fighter.Disagreements);

        void AwaitRound(int number, double seconds)
        {
            client.Await(() => model.IsBattleReplay && model.curRoundID == number, $"Round {number}", seconds);
            Host.Step(30);
        }

        void Choose(string what)
        {
            player.Click(SceneObject.FindActive<FightHeadTopLeftView>()!.m_settingBtn!.Owner, "the menu's button");
            Host.Step(60);
            player.Click(BattleDefine.SettingsPanel, "Sheet/Choices/" + what);
        }
    }

    private static void FightToTheLast(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        var fighter = new BattlePlayer(client, 1);
        Prepare(client);
        client.Servers.Game.Playing.Single().CurrentRole!.Strays.ForEach(static stray => stray.Level = 50);
        var (standingAtScenes, paces) = (new List<int>(), new HashSet<float>());
        GameInstance.model.battle.Speed = 2;
        GameInstance.signals.battle.battleShowEnd.AddListener((_, _) => paces.Add(Clock.Scale));
        SequencerModel.instance.signals.BattleAnimationEnd.AddListener(() => standingAtScenes.Add(fighter.Battle!.Sides[1].Fighters.Count(static one => one.Stands)));
        fighter.Fight(0, 1011);
        Assert.Equal([1], standingAtScenes);
        Assert.Equal([2], paces);

        // Who is called away in the middle of it finds the world as it was.
        GameClient.SendMatch(0, 1011);
        client.Await(static () => SequencerModel.instance.isStarted && SceneObject.FindActive("Last stray") != null, "The scene", 600);
        // People take their time, however fast the strays are.
        Assert.Equal(1, Clock.Scale);
        LuaScriptMgr.Instance.lua.Run("require('Features.Battles').leave()");
        client.Await(static () => GameInstance.scene is { IsLoading: false, CurSceneType: GameSceneType.GameScene }, "The way back");
        Assert.Single(standingAtScenes);
        Assert.Equal(1, Clock.Scale);
        Assert.False(SequencerModel.instance.isStarted);
        Assert.True(QVCamera.instance.mainCamera!.Owner.ActiveInHierarchy);
        Assert.Null(SceneObject.FindActive("Last stray"));
    }

    private static void FightAtTwoSpeeds(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        var fighter = new BattlePlayer(client, 1);
        var (begun, shown) = (0f, 0f);
        var signals = GameInstance.signals.battle;
        signals.battlePhasePlay.AddListener(() => begun = Clock.UnscaledNow);
        signals.battleShowEnd.AddListener((phase, _) => shown += phase == (short)EBattlePhase.eSPhase_Play ? Clock.UnscaledNow - begun : 0);

        var slow = FightAt(1);
        Assert.InRange(FightAt(2) / slow, 0.45f, 0.6f);

        float FightAt(float speed)
        {
            Prepare(client);
            GameInstance.model.battle.Speed = speed;
            fighter.Begin(1);
            shown = 0;
            fighter.Fight(0, 1001);
            return shown;
        }
    }

    /// <summary>The next fights will be decided as those after the last call were.</summary>
    private static void Prepare(RunningClient client)
    {
        Host.Step(60);
        var role = client.Servers.Game.Playing.Single().CurrentRole!;
        role.Strays.Clear();
        SideMaker.Equip(role, GameInstance.confgis);
        client.Servers.Game.World!.Fights = new Fights(GameInstance.confgis, 1);
    }

    private static void FightThem(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();

        var count = int.TryParse(Environment.GetEnvironmentVariable("BATTLES"), CultureInfo.InvariantCulture, out var wanted) ? wanted : sorts.Length;
        var (fighter, neighbour) = (new BattlePlayer(client, count), new Neighbour(client, count));
        for (var i = 0; i < count; i++)
        {
            sorts[i % sorts.Length](fighter, neighbour);
            fighter.WatchAgain(true);
            if (i == 0)
                Assert.Equal(File.ReadAllBytes(BattlePlayer.Latest), fighter.WatchFromAfar());
            if (i < sorts.Length)
                fighter.WatchAgain(false);
            Assert.All(fighter.Endings, ending => Assert.Equal(fighter.Endings[0], ending));
            fighter.Endings.Clear();
        }
        Assert.Empty(fighter.Disagreements);
        // No order was out of place, and no report came before its phase.
        Assert.Equal(0, client.Count("refused: 1041"));
        // The client marks each match with this line, at the level of errors.
        Assert.DoesNotContain(client.Errors, static line => !line.Contains("主角ID"));

        // A battle that comes from the storage after he has signed out doesn't begin under the login.
        GameInstance.net.ReturnLoginScene();
        LuaScriptMgr.Instance.lua.Run("Matches.fetched(true, '', GameInstance.model.battleReplayManager.Recorder.Latest)");
        Host.Step(60);
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
    }

    private static void FightTheSameTwice(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        // Who happens to walk by must not count.
        foreach (var scene in client.Servers.Game.World!.Scenes)
            scene.Residents.Clear();
        new Player(client).EnterTown();
        var fighter = new BattlePlayer(client, 0);
        GameInstance.model.battle.Speed = 6;
        // The two newest notices stay for the next one.
        for (var notice = 0; notice < 2; notice++)
        {
            PopupHelper.FloatWord("Ready");
            Host.Step(60);
        }
        var (first, firstMemory) = FightTheSame();
        var (second, secondMemory) = FightTheSame();
        Assert.Equal(first, second);
        Assert.InRange(secondMemory, 0, firstMemory * 1.02);

        (Census, long) FightTheSame()
        {
            Prepare(client);
            for (var seed = 0; seed < 10; seed++)
            {
                fighter.Begin(seed);
                fighter.Fight(0, sameFights[seed % 2]);
            }
            Host.Step(600);
            client.Servers.Transcript.Lines.Clear();
            return (Census.Take(), GC.GetTotalMemory(true));
        }
    }
}
