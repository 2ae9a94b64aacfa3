using System.Globalization;

namespace Game.Road;

/// <summary>
/// Battles from the first word to the way back, fought by the client itself. A handful in each run of the tests; as many as
/// the variable BATTLES says, from other seeds, otherwise.
/// </summary>
public sealed class BattleTests : IDisposable
{
    private const uint Resident = 900000001;

    /// <summary>Whom to ask and for which fight: one of the wild, one that may be caught, a trainer, a resident.</summary>
    private static readonly (uint Person, uint Fight)[] sorts = [(0, 1001), (0, 1002), (0, 1011), (Resident, 0)];

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Battles_of_every_sort_end_without_a_fault_and_lead_back() => FreshStart.Run(installation, FightThem);

    [Fact]
    public void A_battle_seen_again_ends_as_it_did_and_reports_nothing() => FreshStart.Run(installation, WatchOne);

    private static void WatchOne(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        var (fought, watched) = new BattlePlayer(client, 1).FightAndWatch(1001);
        Assert.Equal(fought, watched);
    }

    private static void FightThem(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();

        var count = int.TryParse(Environment.GetEnvironmentVariable("BATTLES"), CultureInfo.InvariantCulture, out var wanted) ? wanted : sorts.Length;
        var fighter = new BattlePlayer(client, count);
        for (var i = 0; i < count; i++)
        {
            var (person, fight) = sorts[i % sorts.Length];
            fighter.Fight(person, fight);
        }
        Assert.Empty(fighter.Disagreements);
        // The client marks each match with this line, at the level of errors.
        Assert.DoesNotContain(client.Errors, static line => !line.Contains("主角ID"));
    }
}
