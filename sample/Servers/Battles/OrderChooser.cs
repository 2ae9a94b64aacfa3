namespace Sample.Servers;

/// <summary>Chooses orders at random, the same ones for the same seed. Strays choose so, and players without a head for it.</summary>
public sealed class OrderChooser(int seed)
{
    /// <summary>What a stray can do when nothing else is left.</summary>
    public const uint LastSkill = 1106401;

    private const double ItemOdds = 0.1;
    private const double CallOutOdds = 0.1;

    private readonly Random chance = new(seed);

    /// <param name="skills">Those that can be used now.</param>
    /// <param name="others">Combatants that could take over.</param>
    /// <param name="items">Kinds of items that can be used now.</param>
    public Order Choose(IReadOnlyList<uint> skills, IReadOnlyList<uint> others, IReadOnlyList<uint> items)
    {
        var roll = chance.NextDouble();
        if (roll < ItemOdds && items.Count > 0)
            return new Order(OrderKind.Item, Pick(items));
        if (roll >= 1 - CallOutOdds && others.Count > 0)
            return new Order(OrderKind.CallOut, Pick(others));
        return new Order(OrderKind.Skill, skills.Count > 0 ? Pick(skills) : LastSkill);
    }

    public uint Pick(IReadOnlyList<uint> choices) => choices[chance.Next(choices.Count)];
}
