using System.Text.RegularExpressions;
using Sample.Servers;

namespace Game.Tests;

/// <summary>A player who speaks the battle's protocol without a client: loads, shows everything at once, and orders what a seed says.</summary>
internal sealed partial class BattleServerPlayer(uint id, int seed)
{
    private readonly Queue<string> unread = new();
    private readonly OrderChooser chooser = new(seed);

    public uint Id { get; } = id;

    public List<string> Heard { get; } = [];

    /// <summary>Tells that a scene has been loaded; null tells the battle alone.</summary>
    public Action? Load { get; set; }

    /// <summary>Null orders as the seed says; what it answers null to isn't ordered.</summary>
    public Func<Battle, Side, Order?>? Orders { get; set; }

    /// <summary>The phases that this player never reports.</summary>
    public List<string> Silence { get; } = [];

    public void Hear(MessageWriter message)
    {
        Heard.Add(message.ToString());
        unread.Enqueue(message.ToString());
    }

    public bool HasHeard(string start) => Heard.Exists(line => line.StartsWith(start));

    public void Forget() => unread.Clear();

    public void Act(Battle? battle)
    {
        while (unread.TryDequeue(out var line))
        {
            var words = Words().Match(line);
            var (command, step) = (words.Groups[1].Value, unchecked((short)uint.Parse(words.Groups[2].Value)));
            if (Silence.Contains($"{command}/{step}"))
                continue;
            var side = battle?.Sides.FirstOrDefault(one => one.Owner == Id);
            if (command == "1110" || command == "1148" && step != 3)
                (Load ?? (() => Assert.True(battle!.Arrive(Id))))();
            // The other side may have surrendered since.
            else if (battle is null or { Phase: BattlePhase.Over } || side == null || command != "1041" && command != "1148")
                continue;
            else if (command == "1148" && side.Current == null)
                Assert.True(battle.ChooseFirst(Id, chooser.Pick([.. side.Fighters.Select(static one => one.Id)])));
            else if (step is 2 or 5 or 6 or 9)
                Assert.True(battle.Report(Id, step, battle.Round));
            else if (step == 3 && command == "1041" && side.Current!.TakesOrders || step == 8 && side.MustReplace)
                Order(battle, side);
        }
    }

    private void Order(Battle battle, Side side)
    {
        var (skills, others, items) = battle.Choices(side);
        var order = Orders != null ? Orders(battle, side)
            : side.MustReplace ? new Order(OrderKind.CallOut, chooser.Pick(others)) : chooser.Choose(skills, others, items);
        if (order is { } given)
            Assert.True(battle.Take(Id, battle.Round, given), $"{given} was refused");
    }

    [GeneratedRegex(@"^(\d+) \w+=(\d+)")]
    private static partial Regex Words();
}
