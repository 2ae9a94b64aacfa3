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

    private static void FightThem(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();

        var count = int.TryParse(Environment.GetEnvironmentVariable("BATTLES"), CultureInfo.InvariantCulture, out var wanted) ? wanted : sorts.Length;
        var (fighter, neighbour) = (new BattlePlayer(client, count), new Neighbour(client, count));
        for (var i = 0; i < count; i++)
        {
            sorts[i % sorts.Length](fighter, neighbour);
            fighter.WatchAgain(true);
            if (i == 0)
                fighter.WatchFromAfar();
            if (i < sorts.Length)
                fighter.WatchAgain(false);
            Assert.All(fighter.Endings, ending => Assert.Equal(fighter.Endings[0], ending));
            fighter.Endings.Clear();
        }
        Assert.Empty(fighter.Disagreements);
        // The client marks each match with this line, at the level of errors.
        Assert.DoesNotContain(client.Errors, static line => !line.Contains("主角ID"));
    }

    private static void FightTheSameTwice(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        // Who happens to walk by must not count.
        foreach (var scene in client.Servers.Game.World!.Scenes)
            scene.Residents.Clear();
        new Player(client).EnterTown();
        Host.Step(60);
        var role = client.Servers.Game.Playing.Single().CurrentRole!;
        var fighter = new BattlePlayer(client, 0);
        GameInstance.model.battle.Speed = 6;
        var (first, firstMemory) = FightTheSame();
        var (second, secondMemory) = FightTheSame();
        Assert.Equal(first, second);
        Assert.InRange(secondMemory, 0, firstMemory * 1.02);

        (Census, long) FightTheSame()
        {
            client.Servers.Game.World!.Fights = new Fights(GameInstance.confgis, 1);
            role.Strays.Clear();
            SideMaker.Equip(role, GameInstance.confgis);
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
