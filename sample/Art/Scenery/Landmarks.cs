namespace Sample.Art;

/// <summary>Things that a place is known by.</summary>
public static class Landmarks
{
    private static readonly Color Wood = Palette.Bark.Lighter(0.12f);

    /// <summary>The old tree of the square, with a lantern for everyone who ever arrived.</summary>
    public static Model LanternTree()
    {
        var tree = new Model().Add(Plants.Oak(77, Palette.Honey, 7.4f), Vector3.Zero, 40);
        var chance = new Random(3);
        for (var i = 0; i < 15; i++)
        {
            var way = Quaternion.Euler(0, i * 51, 0) * new Vector3(0, 0, 1.3f + chance.NextSingle() * 1.4f);
            var hang = new Vector3(way.x, 3.0f + chance.NextSingle() * 0.7f, way.z);
            tree.Block(0, hang + Vector3.Up * 0.6f, new(0.02f, 0.9f, 0.02f), Palette.Bark)
                .Ball(0, hang, new Vector3(0.17f, 0.2f, 0.17f), Quaternion.Identity,
                    _ => (i % 4 == 0 ? Palette.Rose : i % 4 == 2 ? Palette.Ember.Lighter(0.2f) : Palette.Lantern).Glowing(0.9f), 5)
                .Block(0, hang + Vector3.Up * 0.2f, new(0.14f, 0.05f, 0.14f), Palette.Plum)
                .Block(0, hang - Vector3.Up * 0.2f, new(0.14f, 0.05f, 0.14f), Palette.Plum);
        }
        return tree.Lathe(0, Vector3.Zero, 16, Palette.Stone, new(2.1f, 0), new(2.05f, 0.34f), new(1.7f, 0.36f), new(1.65f, 0.24f), new(0, 0.25f));
    }

    public static Model StandingStone(int seed) => new Model().Add(Props.Rock(seed, 0.8f, false), new(0.2f, 0, 0.1f))
        .Block(0, new(0, 1.2f, 0), new(0.95f, 2.6f + seed % 3 * 0.5f, 0.6f), Palette.Stone, 0.72f, new(0, 0, seed % 5 * 3 - 6))
        .Block(0, new(0, 1.55f, -0.3f), new(0.14f, 0.7f, 0.06f), Palette.Lantern.Glowing(0.8f), 1, new(0, 0, 30))
        .Block(0, new(0, 1.55f, -0.3f), new(0.14f, 0.7f, 0.06f), Palette.Lantern.Glowing(0.8f), 1, new(0, 0, -30));

    public static Model Lighthouse()
    {
        var model = new Model().Add(Props.Rock(3, 1.6f), new(1.6f, 0, 0.6f)).Add(Props.Rock(4, 1.3f), new(-1.7f, 0, -0.2f))
            .Lathe(0, Vector3.Zero, 14, Palette.Stone, new(2, 0), new(1.9f, 0.5f), new(0, 0.51f));
        for (var i = 0; i < 6; i++)
            model.Lathe(0, new(0, 0.5f + i * 1.25f, 0), 14, i % 2 == 0 ? Palette.Cream : Palette.Ember, new(1.35f - i * 0.09f, 0),
                new(1.26f - i * 0.09f, 1.25f));
        return model.Lathe(0, new(0, 8, 0), 14, Palette.Plum, new(0, 0), new(1.15f, 0.02f), new(1.2f, 0.2f), new(0, 0.21f))
            .Lathe(0, new(0, 8.2f, 0), 10, Palette.Lantern.Glowing(), new(0.55f, 0), new(0.6f, 0.5f), new(0.55f, 1))
            .Lathe(0, new(0, 9.2f, 0), 12, Palette.Ember, new(0.95f, 0), new(0.35f, 0.6f), new(0, 0.95f))
            .Block(0, new(0, 1.3f, 1.3f), new(0.8f, 1.5f, 0.2f), Wood).Ball(0, new(0, 10.2f, 0), 0.12f, Palette.Lantern.Glowing(0.6f), 5);
    }

    /// <summary>A landing stage that leads out along +z.</summary>
    public static Model Pier()
    {
        var model = new Model();
        for (var i = 0; i < 14; i++)
            model.Block(0, new(0, 0.02f, i * 0.5f), new(2.7f, 0.12f, 0.46f), i % 3 == 0 ? Wood : i % 3 == 1 ? Wood.Lighter(0.12f) : Wood.Lighter(0.2f), 1,
                new(0, Noise.Hash(i, 1, 1) * 3 - 1.5f, 0));
        foreach (var side in (ReadOnlySpan<float>)[1.3f, -1.3f])
        {
            for (var i = 0; i < 4; i++)
                model.Lathe(0, new(side, -1.6f, i * 2.1f + 0.1f), 7, Palette.Bark, new(0.16f, 0), new(0.14f, 2.3f), new(0, 2.32f));
        }
        return model;
    }

    /// <summary>The ferry: round as a nutshell, with a lantern at the bow (+z).</summary>
    public static Model Ferry()
    {
        var hull = new Sculpt(0.15f) { Softness = 0.1f }.Ball(0, new(0, 0.5f, 0), new(1.25f, 0.95f, 2.7f), Palette.Wine)
            .Cut(new(0, 1.35f, 0), new(1.2f, 0.95f, 2.45f), Wood.Lighter(0.2f)).Cut(new(0, 2.2f, 0), new(3, 1.25f, 4), Palette.Cream)
            .Paint(p => 0.72f - p.y, Palette.Cream, 0.08f);
        var model = new Model().Add(hull).Block(0, new(0, 0.62f, -0.2f), new(1.9f, 0.1f, 0.35f), Wood)
            .Block(0, new(0, 0.62f, -1.3f), new(1.5f, 0.1f, 0.35f), Wood)
            .Block(0, new(0, 1.9f, 0.35f), new(0.13f, 3.2f, 0.13f), Wood).Block(0, new(0, 1.2f, 2.35f), new(0.1f, 1.6f, 0.1f), Wood, 1, new(18, 0, 0));
        // A furled sail and a string of small lights.
        model.Add(new Sculpt(0.09f) { Softness = 0.05f }.Limb(0, new(-1.15f, 3.0f, 0.35f), new(1.15f, 3.1f, 0.35f), 0.15f, 0.12f, Palette.Cream));
        for (var i = 0; i < 9; i++)
        {
            var part = i / 8f;
            model.Ball(0, new(0, 3.4f - part * 1.5f - MathF.Sin(part * MathF.PI) * 0.3f, 0.45f + part * 2.1f), 0.065f,
                (i % 3 == 0 ? Palette.Rose : Palette.Lantern).Glowing(), 4);
        }
        return model.Ball(0, new(0, 1.75f, 2.75f), new Vector3(0.22f, 0.26f, 0.22f), Quaternion.Identity, _ => Palette.Lantern.Glowing(), 6)
            .Block(0, new(0, 2.03f, 2.75f), new(0.24f, 0.07f, 0.24f), Palette.Plum).Block(0, new(0, 1.48f, 2.75f), new(0.24f, 0.07f, 0.24f), Palette.Plum);
    }

    /// <summary>A rock in the sea with a light in a window.</summary>
    public static Model Islet(int seed) => new Model().Add(Props.Rock(seed, 2.2f), Vector3.Zero).Add(Plants.Fir(seed, 3.2f), new(0.7f, 1.4f, 0))
        .Block(0, new(-0.5f, 2, 0.5f), new(0.9f, 0.9f, 0.9f), Palette.Slate)
        .Lathe(0, new(-0.5f, 2.45f, 0.5f), 4, Palette.Wine, new(0.85f, 0), new(0, 0.7f))
        .Block(0, new(-0.5f, 2, 0.97f), new(0.28f, 0.34f, 0.04f), Palette.Lantern.Glowing());

    public static Land AddPond(this Land land, Vector2 place, float radius)
    {
        var water = new Model();
        for (var ring = 3; ring > 0; ring--)
            water.Lathe(0, new(0, 0.62f - ring * 0.006f, 0), 20, Color.Lerp(Palette.Lagoon, Palette.Sky.Lighter(0.35f), (ring - 1) / 2f)
                .Glowing(0.25f), new(radius * ring / 3, 0), new(0, 0.002f));
        for (var i = 0; i < 5; i++)
            water.Lathe(0, Quaternion.Euler(0, i * 67, 0) * new Vector3(0, 0, 1.1f + i * 0.42f) + Vector3.Up * 0.63f, 8,
                i % 2 == 0 ? Palette.Leaf : Palette.Moss, new(0.34f, 0), new(0, 0.012f));
        land.Add(water, place.x, place.y, 0, 1, new(radius * 2 - 0.6f, radius * 2 - 0.6f));
        for (var i = 0; i < 9; i++)
        {
            var way = Quaternion.Euler(0, i * 40, 0) * new Vector3(0, 0, radius + 0.55f);
            land.Add(Props.Rock(i, 0.32f + i % 3 * 0.1f, i % 2 == 0), place.x + way.x, place.y + way.z, i * 70);
        }
        return land;
    }
}
