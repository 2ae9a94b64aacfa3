namespace Sample.Servers;

/// <summary>What a side does in a round: its choice is a skill, a combatant or a kind of item.</summary>
public readonly record struct Order(OrderKind Kind, uint Choice);
