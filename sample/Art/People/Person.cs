/*
 * Describes the people as Look records and builds a Being from one: a rig, a model hung on it and
 * the motions to go with it. Looks is the fixed cast, and Parts offers bodies and heads made
 * separately from its first two entries. Both ways end in the private Make, which builds the full
 * rig whatever is left off the model, so that separate parts share the same bones.
 */
namespace Sample.Art;

/// <summary>People: large heads, soft coats, and a scarf that follows every move. Heads and clothes can be made apart.</summary>
public static class Person
{
    /// <summary>
    /// The order matters: Parts takes its body and heads from entries 0 and 1, so new people belong
    /// after those two. In the shorter rows the values after the scarf go by position, as width,
    /// skirt, hat and beard: 1.12, true, Plum, true means a stout figure with a skirt, a plum hat
    /// and a beard.
    /// </summary>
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
        new("Hollis", Palette.Of("E3AE86"), Palette.Of("E8DCCB"), HairStyle.Short, Palette.Moss, Palette.Cream, Palette.Soil, Palette.Slate, Palette.Bark,
            Palette.Ember, 1.3f, false, Palette.Cream, true, Shape: HatShape.Cap),
        new("Nan", Palette.Of("B87A54"), Palette.Of("6A3145"), HairStyle.Long, Palette.Moss, Palette.Of("7A6BDA"), Palette.Lantern, Palette.Bark, Palette.Wine,
            Palette.Honey, 1.1f, true, Palette.Sand, Shape: HatShape.Straw),
        new("Ottilie", Palette.Of("F4C9A4"), Palette.Of("E0A04C"), HairStyle.Bun, Palette.Bark, Palette.Cream, Palette.Rose, Palette.Wine, Palette.Bark,
            Palette.Rose, 1.28f, true),
        new("Fen", Palette.Of("A9714E"), Palette.Of("3A2A33"), HairStyle.Short, Palette.Lagoon, Palette.Honey, Palette.Lagoon, Palette.Lagoon, Palette.Moss,
            Palette.Cream, 0.96f, false, Palette.Sand, Shape: HatShape.Straw),
        new("Ada", Palette.Of("E9BF9B"), Palette.Of("B9B3C9"), HairStyle.Long, Palette.Plum, Palette.Moss, Palette.Ember, Palette.Bark, Palette.Night,
            Palette.Ember, 1.05f, true, Palette.Wine, Shape: HatShape.Cap),
        new("Juno", Palette.Of("8C5A40"), Palette.Of("F0E2C0"), HairStyle.Bun, Palette.Sky, Palette.Night.Lighter(0.15f), Palette.Lantern, Palette.Slate, Palette.Bark,
            Palette.Sky, 1, false),
        // Other keepers whom one meets everywhere.
        new("Tamsin", Palette.Of("F3C6A0"), Palette.Of("2F2A4A"), HairStyle.Long, Palette.Moss, Palette.Rose, Palette.Cream, Palette.Slate, Palette.Bark,
            Palette.Lilac, HasSkirt: true, Cape: Palette.Wine),
        new("Corry", Palette.Of("D79C72"), Palette.Of("D9772E"), HairStyle.Short, Palette.Bark, Palette.Sand, Palette.Moss, Palette.Pine, Palette.Bark,
            Palette.Leaf, 1.08f, false, Palette.Pine, Shape: HatShape.Cap, Cape: Palette.Moss),
        new("Ilse", Palette.Of("FBE0C6"), Palette.Of("F2DFA0"), HairStyle.Bun, Palette.Sky, Palette.Of("6C7FC4"), Palette.Cream, Palette.Night, Palette.Slate,
            Palette.Rose, 0.98f, true, Cape: Palette.Plum),
        new("Bramwell", Palette.Of("8F5D42"), Palette.Of("2A2030"), HairStyle.Short, Palette.Honey, Palette.Ember, Palette.Cream, Palette.Bark, Palette.Night,
            Palette.Honey, 1.26f, HasBeard: true, HasPack: true, Cape: Palette.Of("7A3B2E")),
        new("Nessa", Palette.Of("A66E4F"), Palette.Of("7B2E3E"), HairStyle.Long, Palette.Leaf, Palette.Mint, Palette.Honey, Palette.Soil, Palette.Bark,
            Palette.Ember, 1, false, Palette.Honey, Shape: HatShape.Straw, Cape: Palette.Pine),
        new("Holt", Palette.Of("EDBE98"), Palette.Of("C9C2D2"), HairStyle.Tousled, Palette.Slate, Palette.Plum, Palette.Sand, Palette.Slate, Palette.Night,
            Palette.Lantern, 1.1f, HasPack: true, Cape: Palette.Slate),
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

    /// <summary>
    /// Makes a whole person, clothes and head together, with a new rig and model on every call, so
    /// two beings made from one look do not share them.
    /// </summary>
    public static Being Make(Look look) => Make(look, true, true);

    /// <summary>
    /// The flags only choose which meshes go into the model. With both false, as for Nobody, the
    /// model stays empty but the rig still has its bones, cloth included. The looks behind Parts
    /// both have width 1, so their rigs get the same measures and a head made alone fits the body
    /// made alone.
    /// </summary>
    private static Being Make(Look look, bool hasBody, bool hasHead)
    {
        // Width scales only the sideways measures of the rig, never heights or depths. At 1.3 the
        // 0.155 becomes 0.2015 and the 0.34 becomes 0.442, and a stout person stays as tall as a
        // slim one.
        var wide = look.Width;
        var rig = Rigs.Biped(0.56f, new(0.94f, 0.155f * wide), new(0, 1.3f, 0.01f), new(0.34f * wide, 0.62f, 0.03f), 0.095f);
        // These two bones form a chain for loose cloth. Cloth2 names Cloth1 as its parent, so
        // Cloth1 has to be added first, and both must exist before clothes or head are built on
        // the rig.
        rig.Add("Cloth1", "Bip01 Spine1", new(0.05f, 1.0f, -0.17f));
        rig.Add("Cloth2", "Cloth1", new(0.07f, 0.82f, -0.26f));
        var model = new Model();
        // Clothes and head are added to the same model and get the same rig and look, so a change
        // to the bones above concerns both builders.
        if (hasBody)
            PersonClothes.Add(model, rig, look);
        if (hasHead)
            PersonHead.Add(model, rig, look);
        // The 0.56 is the same number that the rig was made with; change both together, or the
        // motions would be made for other measures than the bones have.
        return new Being(look.Name, rig, model, BipedMotions.For(0.56f, 20), 0.35f, 1.8f);
    }
}
