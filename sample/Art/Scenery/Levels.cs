namespace Sample.Art;

/// <summary>The places of the sample world.</summary>
public static class Levels
{
    private static readonly Color Grass = Palette.Of("86B656");
    private static readonly Color Path = Palette.Of("D0AC7A");

    public static IReadOnlyDictionary<string, Func<Level>> All { get; } = new Dictionary<string, Func<Level>>
    {
        ["Lanternmere"] = Lanternmere,
        ["Whisperwood"] = Whisperwood,
        ["Moonring"] = Moonring,
    };

    /// <summary>The first town: a square under a tree full of lanterns, cottages round it, a pond and the woods.</summary>
    public static Level Lanternmere()
    {
        Vector2[][] roads =
        [
            [new(32, 66), new(31, 52), new(33, 44), new(32, 35)],
            [new(32, 33), new(20, 35), new(9, 32), new(-2, 34)],
            [new(32, 33), new(44, 31), new(53, 33), new(58, 30)],
            [new(32, 30), new(30, 18), new(33, 8)],
        ];
        var pond = new Vector2(49, 51);
        float Road(float x, float z) => Math.Min(roads.Min(road => Distance(road, x, z)) - 1.25f, Vector2.Distance(new(x, z), new(32, 32)) - 6.2f);
        float Height(float x, float z)
        {
            var hollow = Math.Clamp(1 - Vector2.Distance(new(x, z), pond) / 4.6f, 0, 1);
            return Border(x, z, 64) - hollow * 0.9f;
        }
        Color Ground(float x, float z)
        {
            var meadow = Meadow(x, z);
            var shore = Vector2.Distance(new(x, z), pond) - 4.4f;
            meadow = Color.Lerp(meadow, Palette.Sand, Math.Clamp(0.5f - shore / 0.8f, 0, 1));
            return Color.Lerp(meadow, Cobbles(x, z), Math.Clamp(0.5f - (Road(x, z) + (Noise.At(new(x, 0, z)) - 0.5f) * 0.8f) / 0.7f, 0, 1));
        }
        var land = new Land(new(-16, -16), new(80, 80), Height, Ground).AddGround();
        land.Add(LanternTree(), 32, 28.5f, 0, 1, new(2.2f, 2.2f));
        land.Add(Props.House(1, Palette.Ember), 21.5f, 23.5f, 24, 1, new(4.6f, 3.8f)).Add(Props.House(2, Palette.Wine, 4.8f), 42.5f, 22.5f, -22, 1, new(5.2f, 3.8f))
            .Add(Props.House(3, Palette.Lagoon, 3.8f), 17.5f, 42, 40, 1, new(4.2f, 3.8f)).Add(Props.House(4, Palette.Ember, 4.4f), 45, 41, -38, 1, new(4.6f, 3.8f))
            .Add(Props.House(5, Palette.Honey, 3.6f), 52, 24, -30, 0.95f, new(4, 3.6f));
        land.Add(Props.Well(), 37.5f, 35.5f, 20, 1, new(2.1f, 2.1f)).Add(Props.Signpost(), 29.5f, 39.5f, 10, 1.1f, new(0.5f, 0.5f))
            .Add(Props.Portal(), 58, 29.5f, -35, 1, default).Add(Props.Portal(), 33, 7, 0, 1, default)
            .Add(Props.Barrel(), 24.4f, 26.4f, 0, 1, new(0.7f, 0.7f)).Add(Props.Crate(1), 25.3f, 26.1f, 0, 1, new(0.7f, 0.7f)).Add(Props.Crate(2), 25.1f, 27, 0, 0.8f)
            .Add(Props.Barrel(), 41, 26.2f, 0, 1, new(0.7f, 0.7f)).Add(Props.Crate(4), 40.2f, 26.6f, 30, 0.9f, new(0.6f, 0.6f));
        foreach (var (x, z, turn) in new[] { (26.6f, 37.6f, 200f), (37.4f, 27.4f, 30f), (29.2f, 48f, 180f), (35.3f, 55f, 0f), (14f, 36f, 90f), (50f, 34.6f, 90f), (34.6f, 14.5f, 0f), (26.2f, 28.6f, 150f) })
            land.Add(Props.Lamp(), x, z, turn, 1, new(0.5f, 0.5f));
        for (var i = 0; i < 5; i++)
            land.Add(Props.Fence(i), 11.5f + i * 2.05f, 47.6f, 0, 1, new(2, 0.3f)).Add(Props.Fence(i + 9), 39.6f + i * 2.05f, 45.6f, 0, 1, new(2, 0.3f));
        AddPond(land, pond, 3.9f);
        Scatter(land, 1, 64, (x, z) => Math.Min(Road(x, z), Vector2.Distance(new(x, z), pond) - 5), trees: 150, undergrowth: 1700, blossoming: 0.22f);
        return new Level("Lanternmere", land, new Rect(0, 0, 64, 64), new(47, 212, 0));
    }

    /// <summary>The wild wood: one winding path, old stones and singing crystals.</summary>
    public static Level Whisperwood()
    {
        Vector2[] road = [new(6, 50), new(16, 42), new(20, 30), new(32, 26), new(42, 32), new(50, 24), new(54, 10)];
        Vector2[] glades = [new(20, 32), new(43, 31), new(30, 48)];
        float Free(float x, float z) => Math.Min(Distance(road, x, z) - 1.1f, glades.Min(glade => Vector2.Distance(new(x, z), glade)) - 5);
        Color Ground(float x, float z)
        {
            var floor = Color.Lerp(Meadow(x, z), Palette.Moss, 0.4f + 0.3f * Noise.At(new Vector3(x, 3, z) * 0.2f));
            return Color.Lerp(floor, Path.Darker(0.12f), Math.Clamp(0.4f - (Distance(road, x, z) - 0.9f + (Noise.At(new(x, 0, z)) - 0.5f)) / 0.8f, 0, 1));
        }
        var land = new Land(new(-16, -16), new(80, 80), (x, z) => Border(x, z, 64), Ground).AddGround();
        land.Add(Props.Portal(), 6.5f, 50, 60, 1, default).Add(Props.Portal(), 54, 9.5f, 0, 1, default).Add(Props.Signpost(), 9, 46, 30, 1, new(0.5f, 0.5f));
        for (var i = 0; i < glades.Length; i++)
        {
            for (var k = 0; k < 6; k++)
            {
                var way = Quaternion.Euler(0, k * 60 + i * 25, 0) * Vector3.Forward;
                var place = new Vector2(glades[i].x + way.x * 5.2f, glades[i].y + way.z * 5.2f);
                if (Distance(road, place.x, place.y) < 2)
                    continue;
                land.Add(k % 2 == 0 ? Props.Crystals(k + i, i == 1 ? Palette.Rose : Palette.Sky) : Props.Rock(k + i * 7, 0.9f), place.x, place.y, k * 40, 1.1f, new(1.2f, 1.2f));
            }
        }
        Scatter(land, 2, 64, Free, trees: 330, undergrowth: 1500, blossoming: 0.05f);
        return new Level("Whisperwood", land, new Rect(0, 0, 64, 64), new(52, 205, 0));
    }

    /// <summary>The old stage of stone where creatures meet, round the middle of its world.</summary>
    public static Level Moonring()
    {
        Color Ground(float x, float z)
        {
            var way = MathF.Sqrt(x * x + z * z);
            var stage = Cobbles(x, z);
            stage = Color.Lerp(stage, Palette.Lilac.Lighter(0.3f), Math.Clamp(1 - MathF.Abs(way - 6.4f) / 0.55f, 0, 1) * 0.8f);
            return Color.Lerp(Meadow(x + 90, z), stage, Math.Clamp(0.5f - (way - 8.6f + (Noise.At(new(x, 0, z)) - 0.5f)) / 0.7f, 0, 1));
        }
        float Height(float x, float z) => Math.Clamp((MathF.Sqrt(x * x + z * z) - 15) * 0.22f, 0, 6) + 0.5f * Noise.At(new Vector3(x, 9, z) * 0.2f) * Math.Clamp((MathF.Sqrt(x * x + z * z) - 12) / 6, 0, 1);
        var land = new Land(new(-48, -48), new(48, 48), Height, Ground).AddGround(1);
        for (var i = 0; i < 12; i++)
        {
            var way = Quaternion.Euler(0, i * 30 + 15, 0) * Vector3.Forward * 10.4f;
            if (i % 3 == 0)
                land.Add(Props.Crystals(i, Palette.Sky), way.x, way.z, i * 30, 1.35f);
            else
                land.Add(Standing(i), way.x, way.z, i * 30 + 15);
        }
        Scatter(land, 3, 48, (x, z) => MathF.Sqrt(x * x + z * z) - 11.6f, trees: 190, undergrowth: 420, blossoming: 0.35f, from: -48);
        return new Level("Moonring", land, new Rect(-16, -16, 32, 32), new(44, 218, 0), true);
    }

    // Flat where people walk, hills around.
    private static float Border(float x, float z, float size)
    {
        var outside = Math.Max(Math.Max(-x, x - size), Math.Max(-z, z - size));
        return outside <= 0 ? 0 : MathF.Pow(outside / 16, 1.4f) * (3 + 3.5f * Noise.At(new Vector3(x, 0, z) * 0.09f));
    }

    private static Color Meadow(float x, float z)
    {
        var place = new Vector3(x, 0, z);
        var color = Color.Lerp(Grass, Palette.Of("ADC35F"), Math.Clamp(Noise.Layered(place * 0.16f, 3) * 2.2f - 0.75f, 0, 1));
        return Color.Lerp(color, Palette.Of("639F5E"), Math.Clamp(Noise.Layered(place * 0.11f + Vector3.One * 31, 3) * 2.4f - 0.95f, 0, 1));
    }

    private static Color Cobbles(float x, float z) => Color.Lerp(Path, Palette.Of("C9A27A"), Noise.At(new Vector3(x, 1, z) * 1.9f));

    private static float Distance(Vector2[] road, float x, float z)
    {
        var nearest = float.MaxValue;
        for (var i = 1; i < road.Length; i++)
        {
            var (start, way) = (road[i - 1], road[i] - road[i - 1]);
            var part = Math.Clamp(Vector2.Dot(new Vector2(x, z) - start, way) / way.SquaredMagnitude, 0, 1);
            nearest = Math.Min(nearest, Vector2.Distance(new(x, z), start + way * part));
        }
        return nearest;
    }

    private static void Scatter(Land land, int seed, float size, Func<float, float, float> free, int trees, int undergrowth, float blossoming, float from = 0)
    {
        var chance = new Random(seed);
        Model[] kinds = [Plants.Oak(seed, Palette.Leaf), Plants.Oak(seed + 1, Palette.Moss.Lighter(0.15f), 4.8f), Plants.Fir(seed), Plants.Fir(seed + 4, 5.4f), Plants.Oak(seed + 2, Palette.Rose.Lighter(0.15f), 3.9f)];
        Model[] bushes = [Plants.Bush(seed, Palette.Leaf), Plants.Bush(seed + 1, Palette.Moss.Lighter(0.2f)), Props.Rock(seed, 0.55f), Props.Rock(seed + 1, 0.4f)];
        Model[] blades = [Plants.Grass(seed, Grass), Plants.Grass(seed + 1, Palette.Leaf), Plants.Grass(seed + 2, Palette.Of("ADC35F")), Plants.Flowers(seed, Palette.Cream), Plants.Flowers(seed + 1, Palette.Lilac), Plants.Flowers(seed + 2, Palette.Rose)];
        var placed = new List<Vector2>();
        for (var tries = 0; placed.Count < trees && tries < trees * 30; tries++)
        {
            var place = new Vector2(from - 13 + chance.NextSingle() * (size - from + 26), from - 13 + chance.NextSingle() * (size - from + 26));
            var edge = Math.Max(MathF.Abs(place.x - (size + from) / 2), MathF.Abs(place.y - (size + from) / 2)) / ((size - from) / 2);
            // Woods thicken towards the border.
            if (free(place.x, place.y) < 3.2f || chance.NextSingle() > MathF.Pow(edge, 4) + (trees > 300 ? 0.5f : 0.04f) || placed.Exists(other => Vector2.Distance(other, place) < 2.6f)
                || land.Blocks.Exists(block => MathF.Abs(block.Centre.x - place.x) < block.Size.x / 2 + 1.8f && MathF.Abs(block.Centre.z - place.y) < block.Size.z / 2 + 1.8f))
                continue;
            placed.Add(place);
            var kind = chance.NextSingle() < blossoming ? 4 : chance.Next(4);
            land.Add(kinds[kind], place.x, place.y, chance.Next(360), 0.85f + chance.NextSingle() * 0.35f, new(0.9f, 0.9f));
        }
        for (var i = 0; i < undergrowth; i++)
        {
            var (x, z) = (from - 4 + chance.NextSingle() * (size - from + 8), from - 4 + chance.NextSingle() * (size - from + 8));
            var room = free(x, z);
            if (room < 0.5f || land.Blocks.Exists(block => MathF.Abs(block.Centre.x - x) < block.Size.x / 2 + 0.1f && MathF.Abs(block.Centre.z - z) < block.Size.z / 2 + 0.1f))
                continue;
            if (i % 14 == 0 && room > 2)
                land.Add(bushes[chance.Next(bushes.Length)], x, z, chance.Next(360), 0.9f + chance.NextSingle() * 0.4f, new(1, 0.8f));
            else // flowers grow in company
                land.Add(blades[Noise.At(new Vector3(x, 5, z) * 0.3f) > 0.62f ? 3 + i % 3 : i % 3], x, z, chance.Next(360), 0.85f + chance.NextSingle() * 0.5f, material: Land.Swaying);
        }
    }

    private static Model LanternTree()
    {
        var tree = new Model().Add(Plants.Oak(77, Palette.Honey, 7.4f), Vector3.Zero, 40);
        var chance = new Random(3);
        for (var i = 0; i < 15; i++)
        {
            var way = Quaternion.Euler(0, i * 51, 0) * new Vector3(0, 0, 1.3f + chance.NextSingle() * 1.4f);
            var hang = new Vector3(way.x, 3.0f + chance.NextSingle() * 0.7f, way.z);
            tree.Block(0, hang + Vector3.Up * 0.6f, new(0.02f, 0.9f, 0.02f), Palette.Bark)
                .Ball(0, hang, new Vector3(0.17f, 0.2f, 0.17f), Quaternion.Identity, _ => (i % 4 == 0 ? Palette.Rose : i % 4 == 2 ? Palette.Ember.Lighter(0.2f) : Palette.Lantern).Glowing(0.9f), 5)
                .Block(0, hang + Vector3.Up * 0.2f, new(0.14f, 0.05f, 0.14f), Palette.Plum).Block(0, hang - Vector3.Up * 0.2f, new(0.14f, 0.05f, 0.14f), Palette.Plum);
        }
        return tree.Lathe(0, Vector3.Zero, 16, Palette.Stone, new(2.1f, 0), new(2.05f, 0.34f), new(1.7f, 0.36f), new(1.65f, 0.24f), new(0, 0.25f));
    }

    private static Model Standing(int seed) => new Model().Add(Props.Rock(seed, 0.8f, false), new(0.2f, 0, 0.1f))
        .Block(0, new(0, 1.2f, 0), new(0.95f, 2.6f + seed % 3 * 0.5f, 0.6f), Palette.Stone, 0.72f, new(0, 0, seed % 5 * 3 - 6))
        .Block(0, new(0, 1.55f, -0.3f), new(0.14f, 0.7f, 0.06f), Palette.Lantern.Glowing(0.8f), 1, new(0, 0, 30)).Block(0, new(0, 1.55f, -0.3f), new(0.14f, 0.7f, 0.06f), Palette.Lantern.Glowing(0.8f), 1, new(0, 0, -30));

    private static void AddPond(Land land, Vector2 place, float radius)
    {
        var water = new Model();
        for (var ring = 3; ring > 0; ring--)
            water.Lathe(0, new(0, 0.62f - ring * 0.006f, 0), 20, Color.Lerp(Palette.Lagoon, Palette.Sky.Lighter(0.35f), (ring - 1) / 2f).Glowing(0.25f), new(radius * ring / 3, 0), new(0, 0.002f));
        for (var i = 0; i < 5; i++)
            water.Lathe(0, Quaternion.Euler(0, i * 67, 0) * new Vector3(0, 0, 1.1f + i * 0.42f) + Vector3.Up * 0.63f, 8, i % 2 == 0 ? Palette.Leaf : Palette.Moss, new(0.34f, 0), new(0, 0.012f));
        land.Add(water, place.x, place.y, 0, 1, new(radius * 2 - 0.6f, radius * 2 - 0.6f));
        for (var i = 0; i < 9; i++)
        {
            var way = Quaternion.Euler(0, i * 40, 0) * new Vector3(0, 0, radius + 0.55f);
            land.Add(Props.Rock(i, 0.32f + i % 3 * 0.1f, i % 2 == 0), place.x + way.x, place.y + way.z, i * 70);
        }
    }
}
