namespace Sample.Art;

/// <summary>
/// The places of the sample world. Distances are metres; the game's cells are half a metre wide. The camera looks north
/// (-z) and down: land that falls away from it shows houses with their roofs, land that rises hides them.
/// </summary>
public static partial class Levels
{
    public static IReadOnlyDictionary<string, Func<Level>> All { get; } = new Dictionary<string, Func<Level>>
    {
        ["Lanternwick"] = Lanternwick,
        ["Thistledown"] = Thistledown,
        ["Larkspur"] = Larkspur,
        ["RingOfStones"] = () => Ring(Mood.Evening with { Sun = new(38, 180, 0), FogStart = 16, FogEnd = 75 }, Palette.Sky, Palette.Rose),
        ["RingOnHeights"] = () => Ring(Mood.Morning with { Sun = new(40, 170, 0), FogStart = 18, FogEnd = 80 }, Palette.Lilac, Palette.Plum),
        // Its lanterns give more light than the moon: strays keep their colours.
        ["RingAtDusk"] = () => Ring(
            Mood.Night with { Sun = new(44, 185, 0), Light = Palette.Of("FFD6A0"), Strength = 0.48f, Below = new(0.42f, 0.32f, 0.44f), FogStart = 18, FogEnd = 80 }, Palette.Ember, Palette.Cream),
        ["NightFerry"] = NightFerry,
        ["FerryLanding"] = FerryLanding,
    };

    /// <summary>An old stage where strays meet, round the middle of its world: a laid floor among standing stones.</summary>
    private static Level Ring(Mood mood, Color crystals, Color flowers)
    {
        const float floor = 8.7f;
        float Way(float x, float z) => MathF.Sqrt(x * x + z * z);
        Color Ground(float x, float z) => Nature.Meadow(x + 90, z);
        float Height(float x, float z) => Math.Clamp((Way(x, z) - 15) * 0.22f, 0, 6)
            + 0.5f * Noise.At(new Vector3(x, 9, z) * 0.2f) * Math.Clamp((Way(x, z) - 12) / 6, 0, 1);
        var land = new Land(new(-48, -48), new(48, 48), Height, Ground, new Cover((x, z) => Way(x, z) - floor, static (_, _) => Palette.Slate.Darker(0.75f)))
            .AddGround(1).AddFloor(floor);
        for (var i = 0; i < 12; i++)
        {
            var way = Quaternion.Euler(0, i * 30, 0) * Vector3.Forward;
            var place = way * (i % 3 == 0 ? 10.9f : 10.5f);
            land.Add(i % 3 == 0 ? Props.Crystals(i, crystals) : Landmarks.StandingStone(i), place.x, place.z, i * 30, i % 3 == 0 ? 1.35f : 1.1f);
            var between = Quaternion.Euler(0, i * 30 + 15, 0) * Vector3.Forward * 9.5f;
            if (i % 2 == 1)
                land.Add(Props.Lamp(), between.x, between.z, i * 30 + 105, 0.95f);
            else
                land.Add(Furnishings.FlowerBed(i, 0.8f, i % 4 == 0 ? Palette.Lilac : flowers), between.x * 1.05f, between.z * 1.05f, 0);
        }
        land.Grow(3, new(-34, -34, 68, 68), (x, z) => Way(x, z) - 12.4f, 190, 900, 0.3f, 0.3f);
        return new Level(land, new(-16, -16, 32, 32), mood, true);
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

    /// <summary>The distance from where somebody stands or something is to be seen: nothing grows there.</summary>
    private static float Spot(float x, float z, params ReadOnlySpan<(float X, float Z)> places)
    {
        var nearest = float.MaxValue;
        foreach (var place in places)
            nearest = Math.Min(nearest, Vector2.Distance(new(x, z), new(place.X, place.Z)) - 1.6f);
        return nearest;
    }

    /// <summary>Tall plants that stand in company, each kind by itself, near the ways and not on them.</summary>
    /// <param name="gaps">How much of the ground they leave free.</param>
    private static Land AddDrifts(this Land land, Rect area, Func<float, float, float> free, float gaps, params Model[] kinds)
    {
        var chance = new Random(11);
        for (var i = 0; i < 1500; i++)
        {
            var (x, z) = (area.x + chance.NextSingle() * area.width, area.y + chance.NextSingle() * area.height);
            var room = free(x, z);
            if (room is < 0.5f or > 5 || Noise.At(new Vector3(x, 8, z) * 0.22f) < gaps || land.Blocks.Exists(block => block.DistanceTo(new(x, z)) < 0.5f))
                continue;
            var turn = chance.Next(360);
            land.Add(kinds[(int)(Noise.At(new Vector3(x, 4, z) * 0.15f) * 5) % kinds.Length], x, z, turn, 0.8f + chance.NextSingle() * 0.5f, material: Land.Swaying)
                .Blocks.Add(new Block(new(x, z), land.HeightAt(x, z), turn, new(0.25f, 0.25f), true));
        }
        return land;
    }

    /// <summary>Shows from afar that there is something to be found.</summary>
    private static Land AddGlints(this Land land, params ReadOnlySpan<(float X, float Z)> places)
    {
        foreach (var (x, z) in places)
            land.AddEffect("glint", new(x, 0, z));
        return land;
    }

    /// <summary>Walkers go round signposts and the like, which the game itself sets there.</summary>
    private static Land AddPosts(this Land land, params ReadOnlySpan<(float X, float Z)> places)
    {
        foreach (var (x, z) in places)
            land.Block(x, z, 0, new(0.3f, 0.3f));
        return land;
    }

    /// <summary>The colour of deep water, with the odd glint.</summary>
    private static Color Sea(float x, float z, float dark)
    {
        var waves = Noise.Layered(new Vector3(x * 0.14f, 0, z * 0.3f), 3);
        return Color.Lerp(Color.Lerp(Palette.Lagoon, Palette.Sky, waves), Palette.Night, dark).Glowing(0.12f);
    }

    /// <summary>Bright lines on the waves.</summary>
    /// <param name="level">The height at which they swim.</param>
    private static Land AddFoam(this Land land, int count, Vector2 from, Vector2 to, float level)
    {
        for (var i = 0; i < count; i++)
        {
            var (x, z, wide) = (from.x + Noise.Hash(i, 1, 5) * (to.x - from.x), from.y + Noise.Hash(i, 2, 5) * (to.y - from.y), 0.5f + Noise.Hash(i, 3, 5));
            var up = level - land.HeightAt(x, z);
            land.Add(new Model().Outward(0, Palette.Cream.Glowing(0.5f), new(0, -99, 0), new(-wide, up, 0), new(0, up, 0.16f), new(wide, up, 0), new(0, up, -0.08f)), x, z);
        }
        return land;
    }

    /// <summary>What shows from afar that a ring of stones leads elsewhere. The ring itself is the game's, which stands in its middle.</summary>
    private static Land AddGate(this Land land, float x, float z) => land.AddEffect("gate", new(x, 0, z));

    private static Land AddSea(this Land land, Vector2 from, Vector2 to, float height, float size = 8)
    {
        for (var z = from.y; z < to.y; z += size)
        {
            for (var x = from.x; x < to.x; x += size)
                land.AddFlat(x, z, size, height, (px, pz) => Sea(px, pz, 0));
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
