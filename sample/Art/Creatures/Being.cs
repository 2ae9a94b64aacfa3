namespace Sample.Art;

/// <summary>A finished creature or person: its bones, its body, how it moves, and the capsule that clicks meet.</summary>
public sealed record Being(string Name, Rig Rig, Model Body, IReadOnlyList<Motion> Motions, float Radius, float Height)
{
    /// <summary>The strays of the island, then the mounts, each with the number of its icon: from 8001 on, and from 9001 on.</summary>
    public static IReadOnlyList<(string Name, int Icon, Func<Being> Make)> Creatures { get; } =
    [
        ("Cindle", 8001, Cindle.Make),
        ("Lanternfox", 8002, Lanternfox.Make),
        ("Puddlet", 8003, Puddlet.Make),
        ("Rillotter", 8004, Rillotter.Make),
        ("Mosskin", 8005, Mosskin.Make),
        ("Fernback", 8006, Fernback.Make),
        ("Fizzwing", 8007, Fizzwing.Make),
        ("Drowsel", 8008, Drowsel.Make),
        ("Gustling", 8009, Gustling.Make),
        ("Pebblin", 8010, Pebblin.Make),
        ("Cairnback", 8011, Cairnback.Make),
        ("Hoarhare", 8012, Hoarhare.Make),
        ("Duskit", 8013, Duskit.Make),
        ("Chimebell", 8014, Chimebell.Make),
        ("Wishmote", 8015, Wishmote.Make),
        ("Cloud", 9001, Cloud.Make),
        ("Goat", 9002, Goat.Make),
        ("Kite", 9003, Kite.Make),
        ("Snail", 9004, Chimebell.MakeMount),
    ];
}
