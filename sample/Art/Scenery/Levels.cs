namespace Sample.Art;

/// <summary>The places of the sample world. Distances are metres; the game's cells are half a metre wide.</summary>
public static class Levels
{
    private static readonly Vector2 LanternStage = new(60.5f, 52);

    public static IReadOnlyDictionary<string, Func<Level>> All { get; } = new Dictionary<string, Func<Level>>
    {
        ["Lanternwick"] = Lanternwick,
        ["Thistledown"] = Thistledown,
        ["Larkspur"] = Larkspur,
        ["RingOfStones"] = RingOfStones,
        ["NightFerry"] = NightFerry,
        ["FerryLanding"] = FerryLanding,
    };

    /// <summary>The harbour town: a square under a tree full of lanterns, a market, lanes that climb to the cottages, the ferry in front.</summary>
    private static Level Lanternwick()
    {
        var area = new Rect(0, 0, 96, 66);
        var square = new Vector2(50, 45);
        Vector2[][] roads =
        [
            [new(50, 68), new(50, 56), new(50, 44)],
            [new(50, 45), new(62, 47), new(74, 49), new(88, 50)],
            [new(50, 45), new(38, 49), new(26, 52), new(15, 54)],
            [new(50, 45), new(56.4f, 38), new(55, 29), new(49, 22), new(50, 8)],
            [new(50, 22), new(38, 26), new(28, 33), new(27, 50)],
        ];
        float Road(float x, float z) => Math.Min(Math.Min(roads.Min(road => Nature.Distance(road, x, z)) - 1.35f,
            Vector2.Distance(new(x, z), square) - 7), 61.4f - z);
        Color Ground(float x, float z) => Color.Lerp(Nature.Meadow(x, z), Nature.Cobbles(x, z), Nature.Edge(Road(x, z), x, z));
        var relief = new Relief((x, z) => 4.4f * Relief.Rise(33 - z, 0, 24) + 0.9f * Relief.Rise(MathF.Abs(x - 50), 14, 34) * Relief.Rise(58 - z, 0, 8)
            + Hills(area, x, Math.Min(z, 60)));
        (int Seed, Color Roof, float X, float Z, float Turn, float Width)[] houses =
        [
            (1, Palette.Ember, 39.5f, 35f, 24, 4.2f), (2, Palette.Wine, 61.5f, 34.5f, -22, 4.8f), (3, Palette.Lagoon, 33.5f, 43.5f, 42, 3.8f),
            (4, Palette.Ember, 66.5f, 42.5f, -16, 4.4f), (5, Palette.Honey, 73.5f, 43f, 8, 3.6f), (6, Palette.Wine, 21f, 46f, 12, 4),
            (7, Palette.Lagoon, 41f, 20f, 20, 4), (8, Palette.Honey, 58f, 22f, -14, 4.2f), (9, Palette.Rose, 58.5f, 12f, -8, 3.6f),
            (10, Palette.Ember, 33f, 26f, 34, 3.8f),
        ];
        foreach (var house in houses)
            relief.Level(house.X, house.Z, 3.4f);
        float Height(float x, float z) => z > 64.8f ? -1.6f : relief.HeightAt(x, z);
        var land = new Land(new(-32, -32), new(128, 80), Height, Ground).AddGround();

        land.Add(Landmarks.LanternTree(), 50, 37.5f, 0, 1, new(3.4f, 3.4f), Land.Opening).AddShrubs(50, 35.8f, 5.4f, 4.4f)
            .Add(Landmarks.Lighthouse(), 13, 47, 0, 0.8f, new(3, 3), Land.Opening).AddShrubs(13, 45.4f, 3.2f, 4.4f);
        foreach (var house in houses)
            land.Add(Props.House(house.Seed, house.Roof, house.Width), house.X, house.Z, house.Turn, 1, new(house.Width + 0.3f, 3.7f), Land.Opening)
                .AddShrubs(house.X, house.Z - 2.3f, house.Width, 2.2f);
        land.Add(Props.Well(), 56.5f, 48.8f, 20, 1, new(2, 2), Land.Opening).Add(Props.Signpost(), 53.6f, 52.2f, 10, 1.1f, new(0.5f, 0.5f));
        foreach (var (seed, cloth, x, z, turn) in new[] { (1, Palette.Ember, 44f, 42.4f, 38f), (2, Palette.Lagoon, 55.8f, 41.8f, -40f),
            (3, Palette.Rose, 79f, 47f, -6f), (4, Palette.Honey, 41f, 57.4f, 0f) })
            land.Add(Furnishings.Stall(seed, cloth), x, z, turn, 1, new(2.6f, 1.8f), Land.Opening);
        land.Add(Furnishings.LanternStage(), LanternStage.x, LanternStage.y, 0, 1, new(6, 3.6f));
        foreach (var (x, z, turn) in new[] { (47.2f, 41.2f, 30f), (52.8f, 41.2f, -30f), (43.6f, 51.4f, 140f), (36f, 58.8f, 180f), (64f, 58.8f, 180f), (30f, 50f, 20f) })
            land.Add(Furnishings.Bench(), x, z, turn, 1, new(1.5f, 0.7f));
        foreach (var (seed, x, z, radius, color) in new[] { (1, 43.4f, 47.4f, 0.9f, Palette.Rose), (2, 57.2f, 45f, 0.9f, Palette.Lilac),
            (3, 46.4f, 55.2f, 0.8f, Palette.Honey), (4, 53.8f, 56.6f, 0.8f, Palette.Rose), (5, 70f, 46.4f, 0.8f, Palette.Lilac), (6, 33f, 53.4f, 0.8f, Palette.Honey) })
            land.Add(Furnishings.FlowerBed(seed, radius, color), x, z, 0, 1, new(radius * 1.9f, radius * 1.9f));
        foreach (var (x, z, turn) in new[] { (44.2f, 49.4f, 200f), (55.4f, 39.6f, 30f), (47.6f, 57.5f, 180f), (52.6f, 62.8f, 0f), (47.4f, 62.8f, 180f),
            (31f, 53.2f, 90f), (68f, 50.6f, 90f), (80f, 52f, 90f), (51.6f, 26f, 0f), (20f, 55.8f, 90f), (44.6f, 39f, 150f), (47.6f, 14f, 20f), (30.4f, 36f, 0f) })
            land.Add(Props.Lamp(), x, z, turn, 1, new(0.4f, 0.4f));
        foreach (var (x, z) in new[] { (63.2f, 45.4f), (64f, 46.2f), (43.6f, 62.4f), (56.4f, 62.7f), (57.3f, 62.2f), (70f, 61.8f), (30f, 62.2f) })
            land.Add(Props.Barrel(), x, z, 0, 1, new(0.7f, 0.7f)).Add(Props.Crate((int)x), x + 0.8f, z + 0.4f, 0, 0.9f, new(0.6f, 0.6f));
        for (var i = 0; i < 5; i++)
            land.Add(Props.Fence(i), 14f + i * 2.05f, 41.6f, 0, 1, new(2, 0.3f)).Add(Props.Fence(i + 9), 70f + i * 2.05f, 39.4f, 0, 1, new(2, 0.3f));
        land.AddRings(square, 1.2f, 7).AddQuay(-32, 128, 64.5f).Add(Landmarks.Pier(), 50, 64.8f).Add(Landmarks.Ferry(), 55.5f, 71, 84)
            .Block(48, 65.4f, 0, new(128, 1.4f));
        foreach (var (x, z, turn, color) in new[] { (43f, 66.6f, 80f, Palette.Honey), (37.5f, 67f, 102f, Palette.Lagoon), (66f, 66.8f, 88f, Palette.Ember) })
            land.Add(Furnishings.RowBoat(color), x, z, turn, 1.1f);
        land.Pave(1, area, (x, z) => Math.Max(Road(x, z), 7 - Vector2.Distance(new(x, z), square)), 7000);
        land.Grow(1, new(0, 0, 96, 61), (x, z) => Math.Min(Road(x, z), Spot(x, z, (50, 56), (42, 52), (58, 52), (60, 45), (68, 56), (32, 56), (60.5f, 55), (62, 57), (59, 57))), 150, 5600, blossoming: 0.22f);
        return new Level(land, area, Mood.Afternoon);
    }

    /// <summary>The wild meadow: thistles as high as a child, a pond in a hollow, and stones on a hill that someone listens to.</summary>
    private static Level Thistledown()
    {
        var area = new Rect(0, 0, 80, 112);
        Vector2[] road = [new(7, 50), new(18, 47.5f), new(30, 51), new(38, 62), new(36, 78), new(46, 92), new(60, 99)];
        Vector2[] side = [new(30, 51), new(42, 42), new(52, 27), new(50, 9)];
        var (pond, stones) = (new Vector2(54, 66), new Vector2(60, 99));
        float Way(float x, float z) => Math.Min(Nature.Distance(road, x, z), Nature.Distance(side, x, z)) - 1.1f;
        float Free(float x, float z) => Math.Min(Math.Min(Way(x, z), Vector2.Distance(new(x, z), pond) - 6),
            Math.Min(Math.Min(Vector2.Distance(new(x, z), stones) - 6, Vector2.Distance(new(x, z), new(26, 25)) - 11), Spot(x, z, (22, 50.5f), (36, 45))));
        Color Ground(float x, float z)
        {
            var meadow = Color.Lerp(Nature.Meadow(x, z), Palette.Lilac, 0.28f * Math.Clamp(Noise.Layered(new Vector3(x, 2, z) * 0.12f, 3) * 3 - 1.3f, 0, 1));
            meadow = Color.Lerp(meadow, Palette.Sand, Math.Clamp(0.5f - (Vector2.Distance(new(x, z), pond) - 5.2f) / 0.8f, 0, 1));
            return Color.Lerp(meadow, Nature.Cobbles(x, z), Nature.Edge(Way(x, z), x, z));
        }
        // A hill for the stones, a rise to the north where the path leaves, soft waves between.
        var relief = new Relief((x, z) => 3.2f * (1 - Relief.Rise(Vector2.Distance(new(x, z), stones), 6, 22)) + 3.4f * Relief.Rise(38 - z, 0, 26)
            + 1.6f * Relief.Rise(Vector2.Distance(new(x, z), pond), 8, 20) * Noise.At(new Vector3(x, 3, z) * 0.07f) + Hills(area, x, z)).Level(pond.x, pond.y, 6);
        var land = new Land(new(-32, -32), new(112, 128),
            (x, z) => relief.HeightAt(x, z) - Math.Clamp(1 - Vector2.Distance(new(x, z), pond) / 5.4f, 0, 1) * 0.9f, Ground).AddGround();
        land.Add(Props.Signpost(), 14, 45.4f, 30, 1.1f, new(0.5f, 0.5f)).Add(Props.Signpost(), 47.4f, 16, -20, 1.1f, new(0.5f, 0.5f)).AddPond(pond, 4.7f);
        for (var i = 0; i < 7; i++)
        {
            var way = Quaternion.Euler(0, i * 51 + 20, 0) * new Vector3(0, 0, 4.6f);
            land.Add(Landmarks.StandingStone(i), 60 + way.x, 99 + way.z, i * 51 + 20, 0.95f, new(1.1f, 1.1f));
        }
        foreach (var (x, z, color) in new[] { (57f, 104.6f, Palette.Sky), (67f, 97f, Palette.Lilac), (54.4f, 12f, Palette.Rose), (71f, 30f, Palette.Sky),
            (14f, 84f, Palette.Lilac), (33.4f, 70f, Palette.Sky) })
            land.Add(Props.Crystals((int)x, color), x, z, x * 7, 1.1f, new(1.2f, 1.2f));
        foreach (var (x, z, turn) in new[] { (33.4f, 48.4f, 200f), (47.4f, 61.4f, -50f) })
            land.Add(Furnishings.Bench(), x, z, turn, 1, new(1.5f, 0.7f));
        foreach (var (x, z) in new[] { (21f, 45.6f), (35.6f, 55.4f), (38.8f, 72f), (45f, 36f), (53.6f, 22f), (41f, 88f) })
            land.Add(Props.Lamp(), x, z, x * 13, 1, new(0.4f, 0.4f));
        for (var i = 0; i < 6; i++)
            land.Add(Props.Fence(i), 16f + i * 2.05f, 43.4f, 0, 1, new(2, 0.3f));
        land.AddRings(stones, 0.9f, 3.6f).Pave(2, area, Way, 9000);
        land.Grow(2, area, Free, 190, 6400, 0.06f, 0.12f, Palette.Of("A77BD0"));
        return new Level(land, area, Mood.Evening);
    }

    /// <summary>The heights above the meadow: terraces of larkspur in rows, bees, and a mill that sees the sea.</summary>
    private static Level Larkspur()
    {
        var area = new Rect(0, 0, 72, 88);
        Vector2[] road = [new(36, 84), new(35, 70), new(44, 58), new(40, 44), new(28, 36), new(30, 24), new(38, 19)];
        Vector2[] side = [new(44, 58), new(56, 52)];
        float Way(float x, float z) => Math.Min(Math.Min(Nature.Distance(road, x, z), Nature.Distance(side, x, z)) - 1.2f, Vector2.Distance(new(x, z), new(40, 16)) - 6);
        Rect[] fields = [new(10, 58, 18, 13), new(50, 60, 14, 12), new(8, 42, 14, 9), new(48, 34, 15, 11)];
        bool IsField(float x, float z) => fields.Any(field => field.Contains(new Vector2(x, z)));
        float Free(float x, float z) => IsField(x, z) ? 0 : Math.Min(Way(x, z), Spot(x, z, (42, 20), (28, 51)));
        // Each row of earth between the flowers is a metre and a half wide.
        Color Ground(float x, float z) => IsField(x, z)
            ? Color.Lerp(Palette.Soil, Palette.Leaf, 0.35f + 0.3f * MathF.Cos(z * MathF.Tau / 1.5f))
            : Color.Lerp(Nature.Meadow(x + 40, z), Nature.Cobbles(x, z), Nature.Edge(Way(x, z), x, z));
        var relief = new Relief((x, z) => 2.2f * Relief.Rise(78 - z, 0, 12) + 2.4f * Relief.Rise(57 - z, 0, 10) + 3 * Relief.Rise(38 - z, 0, 16) + Hills(area, x, z))
            .Level(40, 14, 5).Level(58, 51, 3.6f);
        var land = new Land(new(-32, -32), new(112, 112), relief.HeightAt, Ground).AddGround();
        land.Add(Furnishings.Windmill(), 40, 12, 8, 0.95f, new(3.6f, 3.6f), Land.Opening).AddShrubs(40, 10.2f, 4.4f, 4.4f)
            .Add(Props.House(12, Palette.Lagoon, 4.4f), 58, 49.4f, -10, 1, new(4.7f, 3.7f), Land.Opening).AddShrubs(58, 47.1f, 4.4f, 2.2f)
            .Add(Props.Signpost(), 38.4f, 80, 10, 1.1f, new(0.5f, 0.5f)).Add(Props.Well(), 62.4f, 54, 0, 0.9f, new(1.8f, 1.8f), Land.Opening);
        for (var i = 0; i < 6; i++)
            land.Add(Furnishings.BeeHive(i % 3 == 0 ? Palette.Honey : i % 3 == 1 ? Palette.Sky : Palette.Rose), 24.4f - i % 2 * 1.6f, 47 + i * 1.5f, 70 + i * 9, 1.1f,
                new(0.8f, 0.8f));
        foreach (var (x, z, turn) in new[] { (33f, 74f, 100f), (46.6f, 60f, 0f), (42.4f, 47f, 60f), (26f, 33.6f, 10f), (34f, 20f, 130f), (45.6f, 18f, 0f), (54f, 54f, 90f) })
            land.Add(Props.Lamp(), x, z, turn, 1, new(0.4f, 0.4f));
        foreach (var (x, z, turn) in new[] { (35.4f, 14.4f, 60f), (45.4f, 13.4f, -50f), (38.6f, 65f, -70f) })
            land.Add(Furnishings.Bench(), x, z, turn, 1, new(1.5f, 0.7f));
        foreach (var (x, z) in new[] { (43.6f, 10f), (44.5f, 10.6f), (53.8f, 48f) })
            land.Add(Props.Barrel(), x, z, 0, 1, new(0.7f, 0.7f));
        for (var i = 0; i < 7; i++)
            land.Add(Props.Fence(i), 11f + i * 2.05f, 57.2f, 0, 1, new(2, 0.3f)).Add(Props.Fence(i + 3), 50f + i * 2.05f, 59.2f, 0, 1, new(2, 0.3f));
        Model[] plants = [Plants.Larkspur(31, Palette.Of("6E62D8")), Plants.Larkspur(32, Palette.Of("A37BE0")), Plants.Larkspur(33, Palette.Of("8468E0"))];
        foreach (var field in fields)
        {
            for (var z = field.y + 0.6f; z < field.YMax; z += 1.5f)
            {
                for (var x = field.x + 0.3f; x < field.XMax; x += 0.62f)
                    land.Add(plants[(int)(x * 7 + z) % 3], x, z + Noise.Hash((int)(x * 9), (int)z, 1) * 0.16f, x * 97, 1.15f);
            }
        }
        land.Pave(4, area, Way, 7000);
        land.Grow(4, area, Free, 120, 4400, 0.03f, 0.2f, Palette.Sky);
        return new Level(land, area, Mood.Morning);
    }

    /// <summary>The old stage where strays meet, round the middle of its world: a laid floor among standing stones, lit for the evening.</summary>
    private static Level RingOfStones()
    {
        const float floor = 8.7f;
        float Way(float x, float z) => MathF.Sqrt(x * x + z * z);
        Color Ground(float x, float z) => Color.Lerp(Nature.Meadow(x + 90, z), Palette.Slate.Lighter(0.12f), Nature.Edge(Way(x, z) - floor, x, z));
        float Height(float x, float z) => Math.Clamp((Way(x, z) - 15) * 0.22f, 0, 6)
            + 0.5f * Noise.At(new Vector3(x, 9, z) * 0.2f) * Math.Clamp((Way(x, z) - 12) / 6, 0, 1);
        var land = new Land(new(-48, -48), new(48, 48), Height, Ground).AddGround(1).AddFloor(floor);
        for (var i = 0; i < 12; i++)
        {
            var way = Quaternion.Euler(0, i * 30 + 15, 0) * Vector3.Forward;
            var place = way * (i % 3 == 0 ? 10.9f : 10.5f);
            land.Add(i % 3 == 0 ? Props.Crystals(i, Palette.Sky) : Landmarks.StandingStone(i), place.x, place.z, i * 30 + 15, i % 3 == 0 ? 1.35f : 1.1f);
            var between = Quaternion.Euler(0, i * 30, 0) * Vector3.Forward * 9.5f;
            if (i % 2 == 0)
                land.Add(Props.Lamp(), between.x, between.z, i * 30 + 90, 0.95f);
            else
                land.Add(Furnishings.FlowerBed(i, 0.8f, i % 4 == 1 ? Palette.Lilac : Palette.Rose), between.x * 1.05f, between.z * 1.05f, 0);
        }
        land.Grow(3, new(-34, -34, 68, 68), (x, z) => Way(x, z) - 12.4f, 190, 900, 0.3f, 0.3f);
        return new Level(land, new(-16, -16, 32, 32), Mood.Evening with { Sun = new(38, 180, 0) }, true);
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

    /// <summary>The distance from where people stand: nothing grows at their feet.</summary>
    private static float Spot(float x, float z, params ReadOnlySpan<(float X, float Z)> places)
    {
        var nearest = float.MaxValue;
        foreach (var place in places)
            nearest = Math.Min(nearest, Vector2.Distance(new(x, z), new(place.X, place.Z)) - 1.6f);
        return nearest;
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

    // Nothing where people walk, higher and higher around.
    private static float Hills(Rect area, float x, float z)
    {
        var outside = Math.Max(Math.Max(area.x - x, x - area.XMax), Math.Max(area.y - z, z - area.YMax));
        return outside <= 0 ? 0 : MathF.Pow(outside / 16, 1.4f) * (3 + 3.5f * Noise.At(new Vector3(x, 0, z) * 0.09f));
    }
}
