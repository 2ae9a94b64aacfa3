namespace Sample.Art;

/// <summary>The places of the sample world. Distances are metres; the game's cells are half a metre wide.</summary>
public static class Levels
{
    public static IReadOnlyDictionary<string, Func<Level>> All { get; } = new Dictionary<string, Func<Level>>
    {
        ["Lanternwick"] = Lanternwick,
        ["Thistledown"] = Thistledown,
        ["RingOfStones"] = RingOfStones,
        ["NightFerry"] = NightFerry,
        ["FerryLanding"] = FerryLanding,
    };

    /// <summary>The harbour town: a square under a tree full of lanterns, cottages round it, the ferry in front.</summary>
    private static Level Lanternwick()
    {
        var area = new Rect(0, 0, 96, 66);
        Vector2[][] roads =
        [
            [new(50, 68), new(50, 56), new(50, 44)],
            [new(50, 45), new(62, 47), new(74, 49), new(88, 50)],
            [new(50, 45), new(38, 49), new(26, 52), new(15, 54)],
            [new(50, 38), new(47, 24), new(50, 8)],
        ];
        float Road(float x, float z) => Math.Min(Math.Min(roads.Min(road => Nature.Distance(road, x, z)) - 1.35f,
            Vector2.Distance(new(x, z), new(50, 45)) - 7), 61.4f - z);
        float Height(float x, float z) => z > 64.8f ? -1.6f : Hills(area, x, Math.Min(z, 60));
        Color Ground(float x, float z) => Color.Lerp(Nature.Meadow(x, z), Nature.Cobbles(x, z), Nature.Edge(Road(x, z), x, z));
        var land = new Land(new(-16, -16), new(112, 80), Height, Ground).AddGround();

        land.Add(Landmarks.LanternTree(), 50, 37.5f, 0, 1, new(2.4f, 2.4f)).Add(Landmarks.Lighthouse(), 13, 52, 0, 1, new(3.6f, 3.6f));
        foreach (var (seed, roof, x, z, turn, width) in new[]
        {
            (1, Palette.Ember, 39.5f, 35f, 24f, 4.2f), (2, Palette.Wine, 61.5f, 34.5f, -22f, 4.8f), (3, Palette.Lagoon, 33.5f, 43.5f, 42f, 3.8f),
            (4, Palette.Ember, 66.5f, 42.5f, -16f, 4.4f), (5, Palette.Honey, 73.5f, 43f, 8f, 3.6f), (6, Palette.Wine, 25f, 46f, 12f, 4f),
            (7, Palette.Lagoon, 41f, 22f, 30f, 4f),
        })
            land.Add(Props.House(seed, roof, width), x, z, turn, 1, new(width + 0.5f, 3.9f));
        land.Add(Props.Well(), 56.5f, 48.8f, 20, 1, new(2.1f, 2.1f)).Add(Props.Signpost(), 53.6f, 52.2f, 10, 1.1f, new(0.5f, 0.5f));
        foreach (var (x, z, turn) in new[] { (44.2f, 50f, 200f), (55.4f, 40.6f, 30f), (47.6f, 57.5f, 180f), (52.6f, 62.8f, 0f), (47.4f, 62.8f, 180f),
            (31f, 53.2f, 90f), (68f, 50.6f, 90f), (80f, 52f, 90f), (46f, 27f, 0f), (20f, 55.8f, 90f), (44f, 40f, 150f) })
            land.Add(Props.Lamp(), x, z, turn, 1, new(0.5f, 0.5f));
        foreach (var (x, z) in new[] { (63.2f, 45.4f), (64f, 45.9f), (43.6f, 62.4f), (56.4f, 62.7f), (57.3f, 62.2f) })
            land.Add(Props.Barrel(), x, z, 0, 1, new(0.7f, 0.7f)).Add(Props.Crate((int)x), x + 0.8f, z + 0.4f, 0, 0.9f, new(0.6f, 0.6f));
        for (var i = 0; i < 5; i++)
            land.Add(Props.Fence(i), 22f + i * 2.05f, 40.6f, 0, 1, new(2, 0.3f)).Add(Props.Fence(i + 9), 70f + i * 2.05f, 39.4f, 0, 1, new(2, 0.3f));
        land.AddQuay(-16, 112, 64.5f).Add(Landmarks.Pier(), 50, 64.8f).Add(Landmarks.Ferry(), 55.5f, 71, 84).Block(48, 65.4f, 0, new(128, 1.4f));
        land.Pave(1, area, Road, 900);
        land.Grow(1, new(0, 0, 96, 61), Road, 150, 2300, blossoming: 0.22f);
        return new Level(land, area, Mood.Afternoon);
    }

    /// <summary>The wild meadow: thistles as high as a child, a pond, and stones that someone listens to.</summary>
    private static Level Thistledown()
    {
        var area = new Rect(0, 0, 80, 112);
        Vector2[] road = [new(7, 50), new(18, 47.5f), new(30, 51), new(38, 62), new(36, 78), new(46, 92), new(60, 99)];
        Vector2[] side = [new(30, 51), new(42, 42), new(52, 27), new(50, 14)];
        var pond = new Vector2(54, 66);
        float Way(float x, float z) => Math.Min(Nature.Distance(road, x, z), Nature.Distance(side, x, z)) - 1.1f;
        float Free(float x, float z) => Math.Min(Math.Min(Way(x, z), Vector2.Distance(new(x, z), pond) - 6),
            Math.Min(Vector2.Distance(new(x, z), new(60, 99)) - 6, Vector2.Distance(new(x, z), new(26, 25)) - 11));
        Color Ground(float x, float z)
        {
            var meadow = Color.Lerp(Nature.Meadow(x, z), Palette.Lilac, 0.28f * Math.Clamp(Noise.Layered(new Vector3(x, 2, z) * 0.12f, 3) * 3 - 1.3f, 0, 1));
            meadow = Color.Lerp(meadow, Palette.Sand, Math.Clamp(0.5f - (Vector2.Distance(new(x, z), pond) - 5.2f) / 0.8f, 0, 1));
            return Color.Lerp(meadow, Nature.Cobbles(x, z), Nature.Edge(Way(x, z), x, z));
        }
        var land = new Land(new(-16, -16), new(96, 128), (x, z) => Hills(area, x, z) - Math.Clamp(1 - Vector2.Distance(new(x, z), pond) / 5.4f, 0, 1) * 0.9f,
            Ground).AddGround();
        land.Add(Props.Signpost(), 14, 45.4f, 30, 1.1f, new(0.5f, 0.5f)).AddPond(pond, 4.7f);
        for (var i = 0; i < 7; i++)
        {
            var way = Quaternion.Euler(0, i * 51 + 20, 0) * new Vector3(0, 0, 4.6f);
            land.Add(Landmarks.StandingStone(i), 60 + way.x, 99 + way.z, i * 51 + 20, 0.95f, new(1.1f, 1.1f));
        }
        foreach (var (x, z, color) in new[] { (57f, 104.6f, Palette.Sky), (67f, 97f, Palette.Lilac), (52f, 12f, Palette.Rose), (71f, 30f, Palette.Sky),
            (14f, 84f, Palette.Lilac) })
            land.Add(Props.Crystals((int)x, color), x, z, x * 7, 1.1f, new(1.2f, 1.2f));
        for (var i = 0; i < 6; i++)
            land.Add(Props.Fence(i), 16f + i * 2.05f, 43.4f, 0, 1, new(2, 0.3f));
        land.Pave(2, area, Way, 1200);
        land.Grow(2, area, Free, 190, 3600, 0.06f, 0.12f, Palette.Of("A77BD0"));
        return new Level(land, area, Mood.Evening);
    }

    /// <summary>The old stage where strays meet, round the middle of its world.</summary>
    private static Level RingOfStones()
    {
        float Way(float x, float z) => MathF.Sqrt(x * x + z * z);
        Color Ground(float x, float z)
        {
            var stage = Color.Lerp(Nature.Cobbles(x, z), Palette.Lilac.Lighter(0.3f), Math.Clamp(1 - MathF.Abs(Way(x, z) - 6.6f) / 0.6f, 0, 1) * 0.8f);
            return Color.Lerp(Nature.Meadow(x + 90, z), stage, Nature.Edge(Way(x, z) - 8.8f, x, z));
        }
        float Height(float x, float z) => Math.Clamp((Way(x, z) - 15) * 0.22f, 0, 6)
            + 0.5f * Noise.At(new Vector3(x, 9, z) * 0.2f) * Math.Clamp((Way(x, z) - 12) / 6, 0, 1);
        var land = new Land(new(-48, -48), new(48, 48), Height, Ground).AddGround(1);
        for (var i = 0; i < 12; i++)
        {
            var way = Quaternion.Euler(0, i * 30 + 15, 0) * Vector3.Forward * 10.6f;
            land.Add(i % 3 == 0 ? Props.Crystals(i, Palette.Sky) : Landmarks.StandingStone(i), way.x, way.z, i * 30 + 15, i % 3 == 0 ? 1.35f : 1);
        }
        land.Pave(3, new(-9, -9, 18, 18), (x, z) => Way(x, z) - 8, 260);
        land.Grow(3, new(-34, -34, 68, 68), (x, z) => Way(x, z) - 11.6f, 190, 900, 0.3f, 0.3f);
        return new Level(land, new(-16, -16, 32, 32), Mood.Evening, true);
    }

    /// <summary>The ferry that brings everyone: a small light on a wide dark sea.</summary>
    private static Level NightFerry()
    {
        var land = new Land(new(-64, -64), new(64, 64), (_, _) => 0, (x, z) => Sea(x, z, 0.5f)).AddGround(2);
        land.Add(Landmarks.Ferry(), 0, 0, 20);
        foreach (var (x, z) in new[] { (-26f, -38f), (-20f, -43f), (22f, -46f), (31f, -41f), (38f, -47f) })
            land.Add(Landmarks.Islet((int)x), x, z, x * 9, 1.6f);
        return new Level(land, new(-8, -8, 16, 16), Mood.Night);
    }

    /// <summary>Where new keepers step ashore, in the first light.</summary>
    private static Level FerryLanding()
    {
        float Shore(float x, float z) => z - 4 - MathF.Sin(x * 0.13f) * 2;
        var land = new Land(new(-48, -48), new(48, 48),
            (x, z) => Shore(x, z) > 0 ? -Math.Min(Shore(x, z) * 0.4f, 1.5f) : Math.Clamp((-z - 16) * 0.16f, 0, 5)
                + Math.Clamp((MathF.Abs(x) - 20) * 0.12f, 0, 4),
            (x, z) => Color.Lerp(Nature.Meadow(x, z), Palette.Sand, Math.Clamp((Shore(x, z) + 4) / 2.5f, 0, 1))).AddGround(1);
        land.AddSea(new(-64, 1), new(64, 64), -0.25f).Add(Landmarks.Pier(), 0, 2.4f).Add(Landmarks.Ferry(), 6.5f, 9.5f, 80)
            .Add(Props.Lamp(), -2.6f, -1.4f, 160).Add(Props.Lamp(), 2.7f, -4, 20).Add(Props.Signpost(), -3.4f, -4.4f, 20, 1.1f)
            .Add(Props.Crate(2), 3.6f, -1.2f).Add(Props.Barrel(), 4.5f, -1.6f)
            .Add(Props.House(3, Palette.Lagoon, 3.8f), -9, -9, 28, 1, new(4.3f, 3.9f)).Add(Landmarks.Lighthouse(), 14, -16, 0, 1, new(3.6f, 3.6f));
        land.Grow(5, new(-36, -40, 72, 38), (x, z) => Math.Min(-5 - Shore(x, z), MathF.Sqrt(x * x + z * z) - 6), 80, 900, 0.12f, 0.3f);
        return new Level(land, new(-12, -12, 24, 16), Mood.Evening);
    }

    /// <summary>The colour of deep water, with the odd glint.</summary>
    private static Color Sea(float x, float z, float dark)
    {
        var waves = Noise.Layered(new Vector3(x * 0.14f, 0, z * 0.3f), 3);
        return Color.Lerp(Color.Lerp(Palette.Lagoon, Palette.Sky, waves), Palette.Night, dark).Glowing(0.12f);
    }

    private static Land AddSea(this Land land, Vector2 from, Vector2 to, float height)
    {
        for (var z = from.y; z < to.y; z += 8)
        {
            for (var x = from.x; x < to.x; x += 8)
                land.AddFlat(x, z, 8, height, (px, pz) => Sea(px, pz, 0));
        }
        return land;
    }

    /// <summary>A harbour wall of large stones along x, and the water behind it.</summary>
    private static Land AddQuay(this Land land, float from, float to, float z)
    {
        land.AddSea(new(from, z), new(to, z + 24), -0.45f);
        for (var x = from; x < to; x += 2)
        {
            var tone = Noise.Hash((int)x, 3, 1);
            land.Add(new Model().Block(0, new(0, -0.35f, 0), new(1.96f, 1.0f, 0.9f), tone < 0.4f ? Palette.Stone : Palette.Slate.Lighter(0.3f + tone * 0.2f)),
                x + 1, z);
            if ((int)x % 8 == 0)
                land.Add(new Model().Lathe(0, Vector3.Zero, 7, Palette.Bark, new(0.17f, 0), new(0.15f, 0.6f), new(0.2f, 0.62f), new(0.18f, 0.74f),
                    new(0, 0.76f)), x, z - 0.1f);
        }
        return land;
    }

    // Flat where people walk, hills around.
    private static float Hills(Rect area, float x, float z)
    {
        var outside = Math.Max(Math.Max(area.x - x, x - area.XMax), Math.Max(area.y - z, z - area.YMax));
        return outside <= 0 ? 0 : MathF.Pow(outside / 16, 1.4f) * (3 + 3.5f * Noise.At(new Vector3(x, 0, z) * 0.09f));
    }
}
