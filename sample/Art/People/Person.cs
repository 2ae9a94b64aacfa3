namespace Sample.Art;

/// <summary>People: large heads, soft coats, and a scarf that follows every move. Heads and clothes can be made apart.</summary>
public static class Person
{
    public static IReadOnlyList<Look> Looks { get; } =
    [
        // The two looks that players choose from.
        new("Rowan", Palette.Of("F7CFA8"), Palette.Of("7A4630"), HairStyle.Tousled, Palette.Lagoon, Palette.Lagoon, Palette.Cream, Palette.Plum, Palette.Bark,
            Palette.Ember, HasPack: true, Cape: Palette.Of("2F5F86")),
        new("Linnea", Palette.Of("F9D8B8"), Palette.Of("C85A4E"), HairStyle.Long, Palette.Moss, Palette.Cream, Palette.Honey, Palette.Plum, Palette.Wine,
            Palette.Mint, HasSkirt: true, Cape: Palette.Of("3F8F7C")),
        // The people of the island.
        new("Pell", Palette.Of("C98A5F"), Palette.Of("D9D0DC"), HairStyle.Bun, Palette.Bark, Palette.Of("3F5F93"), Palette.Sand, Palette.Night, Palette.Bark,
            Palette.Honey, 1.2f, true),
        new("Odo", Palette.Of("F7D2B2"), Palette.Honey, HairStyle.Short, Palette.Sky, Palette.Honey, Palette.Cream, Palette.Moss, Palette.Bark, Palette.Rose,
            1, false, Palette.Moss),
        new("Wren", Palette.Of("9C6547"), Palette.Of("2E2238"), HairStyle.Tousled, Palette.Honey, Palette.Lilac, Palette.Cream, Palette.Plum, Palette.Bark,
            Palette.Lantern, HasPack: true),
        new("Marrow", Palette.Of("E8B88E"), Palette.Of("4A3038"), HairStyle.Short, Palette.Moss, Palette.Leaf, Palette.Cream, Palette.Bark, Palette.Bark,
            Palette.Ember, 1.3f, true),
        new("Bricket", Palette.Of("F0C09A"), Palette.Of("A8552E"), HairStyle.Short, Palette.Slate, Palette.Wine, Palette.Lantern, Palette.Night,
            Palette.Night, Palette.Cream, 1.12f),
        new("Sill", Palette.Of("D9A67C"), Palette.Of("EDE6EE"), HairStyle.Short, Palette.Slate, Palette.Plum, Palette.Lantern, Palette.Night, Palette.Bark,
            Palette.Lilac, 1.12f, true, Palette.Plum, true),
        new("Tibb", Palette.Of("E9B48C"), Palette.Of("6B4A8C"), HairStyle.Long, Palette.Lagoon, Palette.Wine, Palette.Lantern, Palette.Plum, Palette.Bark,
            Palette.Honey, 1.08f, true, Palette.Honey),
        new("Hollis", Palette.Of("E3AE86"), Palette.Of("8A4B32"), HairStyle.Tousled, Palette.Moss, Palette.Cream, Palette.Soil, Palette.Lagoon, Palette.Bark,
            Palette.Ember, 1.24f, HasBeard: true),
        new("Nan", Palette.Of("B87A54"), Palette.Of("6A3145"), HairStyle.Long, Palette.Moss, Palette.Of("7A6BDA"), Palette.Lantern, Palette.Bark, Palette.Wine,
            Palette.Honey, 1.1f, true, Palette.Sand),
    ];

    /// <summary>Clothes that wait for a head, and heads that fit any of them: the game puts them together.</summary>
    public static IReadOnlyDictionary<string, Func<Being>> Parts { get; } = new Dictionary<string, Func<Being>>
    {
        ["Keeper_body"] = static () => Make(Looks[0] with { Name = "Keeper" }, true, false),
        ["Rowan_head"] = static () => Make(Looks[0], false, true),
        ["Linnea_head"] = static () => Make(Looks[1], false, true),
        // Stands in for anyone who is hidden: what they wear keeps its places.
        ["Nobody"] = static () => Make(Looks[0] with { Name = "Nobody" }, false, false),
    };

    public static Being Make(Look look) => Make(look, true, true);

    private static Being Make(Look look, bool hasBody, bool hasHead)
    {
        var wide = look.Width;
        var rig = Rigs.Biped(0.56f, new(0.94f, 0.155f * wide), new(0, 1.3f, 0.01f), new(0.34f * wide, 0.62f, 0.03f), 0.095f);
        rig.Add("Cloth1", "Bip01 Spine1", new(0.05f, 1.0f, -0.17f));
        rig.Add("Cloth2", "Cloth1", new(0.07f, 0.82f, -0.26f));
        var model = new Model();
        if (hasBody)
            PersonClothes.Add(model, rig, look);
        if (hasHead)
            PersonHead.Add(model, rig, look);
        return new Being(look.Name, rig, model, BipedMotions.For(0.56f, 20), 0.35f, 1.8f);
    }
}
