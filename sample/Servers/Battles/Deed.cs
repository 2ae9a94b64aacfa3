namespace Sample.Servers;

/// <summary>What one combatant does, or what happens between the deeds, in the order in which clients show it.</summary>
public sealed class Deed(int round, OrderKind kind, uint actor, uint target = 0, uint skill = 0)
{
    public int Round { get; } = round;

    public OrderKind Kind { get; } = kind;

    public uint Actor { get; } = actor;

    /// <summary>0 for none.</summary>
    public uint Target { get; } = target;

    /// <summary>The skill, or the kind of item.</summary>
    public uint Skill { get; } = skill;

    public List<Record> Before { get; } = [];

    public List<Record> Start { get; } = [];

    /// <summary>One list for each strike.</summary>
    public List<List<Record>> Strikes { get; } = [];

    public List<Record> After { get; } = [];
}
