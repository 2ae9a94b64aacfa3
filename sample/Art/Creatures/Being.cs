namespace Sample.Art;

/// <summary>A finished creature or person: its bones, its body, how it moves, and the capsule that clicks meet.</summary>
public sealed record Being(string Name, Rig Rig, Model Body, IReadOnlyList<Motion> Motions, float Radius, float Height)
{
    /// <summary>The strays of the island, then the mounts.</summary>
    public static IReadOnlyDictionary<string, Func<Being>> Creatures { get; } = new Dictionary<string, Func<Being>>
    {
        ["Cindle"] = Cindle.Make,
        ["Lanternfox"] = Lanternfox.Make,
        ["Puddlet"] = Puddlet.Make,
        ["Rillotter"] = Rillotter.Make,
        ["Mosskin"] = Mosskin.Make,
        ["Fernback"] = Fernback.Make,
        ["Fizzwing"] = Fizzwing.Make,
        ["Drowsel"] = Drowsel.Make,
        ["Gustling"] = Gustling.Make,
        ["Pebblin"] = Pebblin.Make,
        ["Cairnback"] = Cairnback.Make,
        ["Hoarhare"] = Hoarhare.Make,
        ["Duskit"] = Duskit.Make,
        ["Chimebell"] = Chimebell.Make,
        ["Wishmote"] = Wishmote.Make,
        ["Cloud"] = Cloud.Make,
        ["Goat"] = Goat.Make,
        ["Kite"] = Kite.Make,
        ["Snail"] = Chimebell.MakeMount,
    };
}
