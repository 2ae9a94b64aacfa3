namespace Sample.Art;

/// <summary>A finished creature or person: its bones, its body, how it moves, and the capsule that clicks meet.</summary>
public sealed record Being(string Name, Rig Rig, Model Body, IReadOnlyList<Motion> Motions, float Radius, float Height)
{
    /// <summary>In the order of their first showing.</summary>
    public static IReadOnlyDictionary<string, Func<Being>> Creatures { get; } = new Dictionary<string, Func<Being>>
    {
        ["Cindertail"] = Quadrupeds.Cindertail,
        ["Mosshump"] = Quadrupeds.Mosshump,
        ["Thistleram"] = Quadrupeds.Thistleram,
        ["Puddlin"] = Floaters.Puddlin,
        ["Owlume"] = Floaters.Owlume,
        ["Glimmray"] = Floaters.Glimmray,
        ["Cragling"] = Bipeds.Cragling,
        ["Sproutle"] = Bipeds.Sproutle,
    };
}
