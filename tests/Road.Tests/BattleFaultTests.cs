using System.Buffers.Binary;
using System.Globalization;
using Sample.Servers;

namespace Game.Road;

/// <summary>
/// What goes wrong on the line never keeps a player in a battle. The variable BATTLES asks for more damaged ones than each run
/// of the tests has.
/// </summary>
public sealed class BattleFaultTests : IDisposable
{
    private const uint Results = 1210;
    private const uint Trainer = 1011;

    /// <summary>From here on the start of a round, an action, a match and the teams are cut, one after the other.</summary>
    private const int FirstSeed = 8;

    private static readonly ushort[] damaged = [1041, 1042, 1148, 1310];

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void A_battle_outlives_a_broken_line_in_each_phase() => FreshStart.Run(installation, BreakInEachPhase);

    [Fact]
    public void Damaged_messages_leave_no_battle_standing() => FreshStart.Run(installation, DamageOneInEachBattle);

    [Fact]
    public void A_rival_who_leaves_while_the_ring_loads_has_lost_in_the_open() => FreshStart.Run(installation, WinWhileLoading);

    private static void WinWhileLoading(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        var (fighter, neighbour) = (new BattlePlayer(client, 3), new Neighbour(client, 3));
        GameClient.SendMatch(neighbour.Id, 0);
        client.Await(() => fighter.Battle is { Phase: BattlePhase.Loading }, "The battle's begin");
        fighter.Battle!.Surrender(neighbour.Id);
        Assert.Equal(1, fighter.ReadResult().ucWinFlag);
    }

    private static void BreakInEachPhase(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        var fighter = new BattlePlayer(client, 3);
        var (covered, early) = (0, 0);
        var signals = GameInstance.signals.battle;
        signals.battlePhasePlay.AddListener(() => covered += GameInstance.waitMsg.GetIsFinish() ? 0 : 1);
        signals.battlePhaseFirst.AddListener(() =>
            early += BattleDisplayerMgr.instance.GetBattleObject(GameInstance.model.battle.GetEnemyGroup(), GameInstance.model.battle.DefaultPos) is null ? 0 : 1);

        var battle = Begin(client, fighter);
        foreach (var phase in (ReadOnlySpan<BattlePhase>)
            [BattlePhase.Loading, BattlePhase.ChoosingFirst, BattlePhase.ShowingFirst, BattlePhase.Ordering, BattlePhase.Showing, BattlePhase.Over])
        {
            var wanted = phase;
            client.Await(() => battle.Phase == wanted, $"Phase {phase}", 1000);
            client.Servers.Game.GoAway(3);
        }
        GoBackOnADeadLine(client);
        Assert.Equal(Sample.Servers.BattleEnd.Fallen, battle.End);
        // an order that the broken line swallowed must not shut the screen for good
        Assert.Equal(0, covered);
        // nobody stands in the ring before he is called
        Assert.Equal(0, early);

        SeeAgain(fighter, battle.Round);
        EndReplayOnADeadLine(client);
        BreakReplay(client);
    }

    /// <summary>He reads the result over one more break, and goes when the line carries nothing any more, but nobody knows it yet.</summary>
    private static void GoBackOnADeadLine(RunningClient client)
    {
        client.Await(static () => IsOpen(Results) && !GameInstance.net.IsMending, "The battle's result");
        // What he has spent since, as in the shop of a replay, doesn't come back with the result.
        var role = client.Servers.Game.Playing.Single().CurrentRole!;
        role.Money -= 90;
        client.Servers.Game.GoAway(1);
        Host.Step(300);
        Assert.Equal(role.Money, GameInstance.hero.GameMoney);
        client.Servers.Faults.Add(new Fault(FaultKind.Late, "game", 1010, 126, 60));
        new Player(client).Click(Results, "Window/Buttons/Leave");
        Host.Step(300);
        Assert.False(GameInstance.waitMsg.GetIsFinish());
        client.Servers.Game.GoAway(1);
        client.Await(static () => IsInWorld, "The way back");
        Assert.False(IsOpen(Results));
    }

    /// <summary>The whole battle is there, as he saw it and as the server told it.</summary>
    private static void SeeAgain(BattlePlayer fighter, int length)
    {
        var ending = fighter.Endings[^1];
        foreach (var watch in (Action[])[() => fighter.WatchAgain(false), () => fighter.WatchAgain(true), () => fighter.WatchFromAfar()])
            Assert.Equal((length, ending), (CountRounds(watch), fighter.Endings[^1]));
    }

    /// <summary>Who has seen all of it and isn't led back yet reads that he waits.</summary>
    private static void EndReplayOnADeadLine(RunningClient client)
    {
        client.Servers.Faults.Add(new Fault(FaultKind.Late, "game", 1010, 126, 3));
        BattlePlayer.StartReplay();
        client.Await(static () => !GameInstance.model.battle.IsBattleReplay, "The end of the replay", 600);
        Host.Step(60);
        Assert.False(GameInstance.waitMsg.GetIsFinish());
        client.Await(static () => IsInWorld, "The way back");
    }

    /// <summary>A replay ends with the line, and doesn't go on in the town.</summary>
    private static void BreakReplay(RunningClient client)
    {
        BattlePlayer.StartReplay();
        client.Await(static () => GameInstance.model.battle is { IsBattleIng: true, curRoundID: 2 }, "The second round");
        GameInstance.signals.commanUI.Show.Dispatch(BattleDefine.SettingsPanel, []);
        client.Servers.Game.GoAway(3);
        client.Await(static () => IsInWorld, "The way back");
        Assert.Equal(0, CountRounds(static () => Host.Step(1200)));
        Assert.False(IsOpen(BattleDefine.SettingsPanel));
    }

    private static int CountRounds(Action watch)
    {
        var rounds = new HashSet<byte>();
        var begun = GameInstance.signals.battle.battlePhaseStart;
        begun.AddListener(Note);
        watch();
        begun.RemoveListener(Note);
        return rounds.Count;

        void Note(SC_PhaseStart start) => rounds.Add(start.ucBout);
    }

    private static void DamageOneInEachBattle(string folder)
    {
        // A message that ends too early is given up with this line.
        LoggedFaults.Expect("EndOfStreamException: 读取消息协议");
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        var fighter = new BattlePlayer(client, 3);
        var count = int.TryParse(Environment.GetEnvironmentVariable("BATTLES"), CultureInfo.InvariantCulture, out var wanted) ? wanted : damaged.Length;
        for (var seed = FirstSeed; seed < FirstSeed + count; seed++)
        {
            var faults = client.Errors.Count(static line => line.Contains("Exception"));
            DamageOne(client.Servers.Game, seed);
            Begin(client, fighter);
            client.Await(() => IsOpen(Results) || fighter.Battle == null && IsInWorld, $"The end of battle {seed}", 1000);
            client.Servers.Game.Damage = null;
            if (IsOpen(Results))
                fighter.ReadResult();
            // who was never led into the ring is led back within the same minute
            Host.Step(600);
            Assert.InRange(client.Errors.Count(static line => line.Contains("Exception")) - faults, 0, 1);
        }
        WatchDamaged(client);
    }

    /// <summary>A replay of a damaged record is left like any other.</summary>
    private static void WatchDamaged(RunningClient client)
    {
        var record = File.ReadAllBytes(BattlePlayer.Latest);
        var file = BattlePlayer.Latest + ".damaged";
        foreach (var damaged in (byte[][])[record[..(record.Length / 2)], WithoutTimes(record)])
        {
            File.WriteAllBytes(file, damaged);
            LuaScriptMgr.Instance.lua.Run($"require('Features.Battles').watch('{file}')");
            client.Await(static () => GameInstance.model.battle is { IsBattleReplay: true, IsBattleIng: true }, "The replay");
            client.Await(static () => !GameInstance.model.battle.IsBattleReplay && IsInWorld, "The end of the replay", 600);
        }
    }

    /// <summary>The record with the start of each round cut off after its first number.</summary>
    private static byte[] WithoutTimes(byte[] record)
    {
        const int head = 4, kept = 2;
        var result = new List<byte>();
        for (int at = 0, length; at < record.Length; at += length)
        {
            length = BinaryPrimitives.ReadUInt16BigEndian(record.AsSpan(at));
            var message = record.AsSpan(at, length);
            if (BinaryPrimitives.ReadUInt16BigEndian(message[2..]) == 1041 && BinaryPrimitives.ReadUInt16BigEndian(message[head..]) == (ushort)EBattlePhase.eSPhase_OperStart)
                result.AddRange([0, head + kept, .. message[2..(head + kept)]]);
            else
                result.AddRange(message);
        }
        return [.. result];
    }

    private static bool IsInWorld => GameInstance.scene is { IsLoading: false, CurSceneType: GameSceneType.GameScene };

    private static bool IsOpen(uint panel) => GameInstance.ui.GetUIControl(panel)?.IsShow() == true;

    private static Battle Begin(RunningClient client, BattlePlayer fighter)
    {
        GameClient.SendMatch(0, Trainer);
        client.Await(() => fighter.Battle != null, "The battle's begin");
        return fighter.Battle!;
    }

    /// <summary>Cuts one message short, or changes up to three of its bytes.</summary>
    private static void DamageOne(WireServer server, int seed)
    {
        var chance = new Random(seed);
        var command = damaged[seed % damaged.Length];
        var isCut = seed / damaged.Length % 2 == 0;
        var sound = command switch { 1148 => chance.Next(2), 1310 => 0, _ => chance.Next(20) };
        server.Damage = (number, body) =>
        {
            if (number != command || sound-- != 0)
                return body;
            if (isCut)
                return body[..chance.Next(body.Length)];
            for (var left = 1 + chance.Next(3); left > 0; left--)
                body[chance.Next(body.Length)] = (byte)chance.Next(256);
            return body;
        };
    }
}
