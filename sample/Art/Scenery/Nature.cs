/*
 * Colours the ground and scatters plants and stepping stones over a Land. Colours depend on the
 * position alone, through noise, while the scattering draws from a Random made from the caller's
 * seed, so equal inputs give an equal layout. Callers pass a function that tells the distance from
 * what must stay clear, below zero on it. Grow also looks at the land's blocks, so buildings and
 * props have to be added before it runs.
 */
namespace Sample.Art;

/// <summary>The colours of the ground and the plants that grow on it.</summary>
internal static class Nature
{
    private static readonly Color Grass = Palette.Of("86B656");
    private static readonly Color Earth = Palette.Of("D0AC7A");

    public static Color Meadow(float x, float z)
    {
        var place = new Vector3(x, 0, z);
        // Noise up to 0.34 leaves plain grass and from about 0.8 the second colour is full; 0.5
        // mixes in 35 percent.
        var color = Color.Lerp(Grass, Palette.Of("ADC35F"), Math.Clamp(Noise.Layered(place * 0.16f, 3) * 2.2f - 0.75f, 0, 1));
        // Shifted by 31 so that these patches don't follow the first ones.
        return Color.Lerp(color, Palette.Of("639F5E"), Math.Clamp(Noise.Layered(place * 0.11f + Vector3.One * 31, 3) * 2.4f - 0.95f, 0, 1));
    }

    public static Color Cobbles(float x, float z) => Color.Lerp(Earth, Palette.Of("C9A27A"), Noise.At(new Vector3(x, 1, z) * 1.9f));

    /// <summary>
    /// Distance to a road of straight pieces. Clamping keeps the foot point on its piece: for (0,
    /// 0) to (10, 0) and the point (12, 0), part is 1.2, cut to 1, and the distance 2. Neighbouring
    /// points have to differ, as their squared distance divides; fewer than two points give
    /// float.MaxValue.
    /// </summary>
    public static float Distance(Vector2[] road, float x, float z)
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

    /// <summary>The place on any of the roads that is nearest.</summary>
    public static Vector2 Nearest(Vector2[][] roads, Vector2 from) =>
        (from road in roads from i in Enumerable.Range(1, road.Length - 1) from part in Enumerable.Range(0, 21) select Vector2.Lerp(road[i - 1], road[i], part / 20f))
            .MinBy(place => Vector2.Distance(place, from));

    /// <summary>Trodden earth with a worn verge, and the longer grass beside it.</summary>
    /// <param name="way">The distance from the path, below zero on it.</param>
    /// <param name="meadow">The colour of the bare ground around it.</param>
    public static Cover[] Path(Func<float, float, float> way, Func<float, float, Color> meadow)
    {
        // Noise shifts the border: 0.7 there adds 0.18 m. Cobbles and verge share it, so their
        // edges wind together, 0.24 m apart.
        float Frayed(float x, float z) => way(x, z) + (Noise.At(new Vector3(x, 0, z) * 0.8f) - 0.5f) * 0.9f;
        return
        [
            new((x, z) => Frayed(x, z) + 0.24f, Cobbles), new(Frayed, (x, z) => Color.Lerp(Cobbles(x, z), meadow(x, z).Darker(0.12f), 0.55f)),
            // The grass grows in two lengths.
            new(static (x, z) => 0.56f - Noise.Layered(new Vector3(x, 12, z) * 0.17f, 2), (x, z) => meadow(x, z).Darker(0.07f)),
        ];
    }

    /// <summary>Lets woods, bushes and grass grow where there is room.</summary>
    /// <param name="free">Distance from everything that must stay clear.</param>
    /// <param name="density">How many trees stand in the middle, from 0 to 1; towards the border the woods close everywhere.</param>
    /// <param name="blossoming">The share of trees in bloom.</param>
    public static void Grow(this Land land, int seed, Rect area, Func<float, float, float> free, int trees, int undergrowth, float density = 0.04f,
        float blossoming = 0.2f, Color? flowers = null)
    {
        // One sequence serves trees and undergrowth alike, so an added or skipped draw moves
        // everything after it.
        var chance = new Random(seed);
        // The blossoming tree must stay last: index 4 is picked by its share, the other four by
        // lot.
        Model[] kinds = [Plants.Oak(seed, Palette.Leaf), Plants.Oak(seed + 1, Palette.Moss.Lighter(0.15f), 4.8f), Plants.Fir(seed),
            Plants.Fir(seed + 4, 5.4f), Plants.Oak(seed + 2, Palette.Rose.Lighter(0.15f), 3.9f)];
        var placed = new List<Vector2>();
        // Forty tries a tree at most, so a crowded area ends up with fewer trees instead of
        // looping on.
        for (var tries = 0; placed.Count < trees && tries < trees * 40; tries++)
        {
            var place = Pick(chance, area, 13);
            // 0 in the middle, 1 on the area's border and more in the margin beyond it. To the
            // fifth power that makes 3 percent halfway out, plus density, and certainty from the
            // border on.
            var edge = Math.Max(MathF.Abs(place.x - area.Center.x) / area.width, MathF.Abs(place.y - area.Center.y) / area.height) * 2;
            if (free(place.x, place.y) < 2.6f || chance.NextSingle() > MathF.Pow(edge, 5) + density
                || placed.Exists(other => Vector2.Distance(other, place) < 2.6f) || IsTaken(land, place, 1.8f))
                continue;
            placed.Add(place);
            land.Add(kinds[chance.NextSingle() < blossoming ? 4 : chance.Next(4)], place.x, place.y, chance.Next(360), 0.85f + chance.NextSingle() * 0.35f,
                new(0.9f, 0.9f), Land.Opening);
        }

        var color = flowers ?? Palette.Lilac;
        Model[] bushes = [Plants.Bush(seed, Palette.Leaf), Plants.Bush(seed + 1, Palette.Moss.Lighter(0.2f)), Props.Rock(seed, 0.55f),
            Props.Rock(seed + 1, 0.4f)];
        // Three grasses, then three flowers: the index below is i % 3, with 3 added where the
        // noise is high.
        Model[] blades = [Plants.Grass(seed, Grass), Plants.Grass(seed + 1, Palette.Leaf), Plants.Grass(seed + 2, Palette.Of("ADC35F")),
            Plants.Flowers(seed, Palette.Cream), Plants.Flowers(seed + 1, color), Plants.Flowers(seed + 2, Color.Lerp(color, Palette.Rose, 0.7f))];
        // Counts tries, not plants; places without room are lost.
        for (var i = 0; i < undergrowth; i++)
        {
            var place = Pick(chance, area, 4);
            var room = free(place.x, place.y);
            if (room < 0.3f || IsTaken(land, place, 0.45f))
                continue;
            // Every sixteenth try may become a bush or rock. Where room is short, grass or flowers
            // take its place.
            if (i % 16 == 0 && room > 2 && !IsTaken(land, place, 1))
                land.Add(bushes[chance.Next(bushes.Length)], place.x, place.y, chance.Next(360), 0.9f + chance.NextSingle() * 0.4f, new(1, 0.8f));
            else // flowers grow in company
                land.Add(blades[Noise.At(new Vector3(place.x, 5, place.y) * 0.3f) > 0.55f ? 3 + i % 3 : i % 3], place.x, place.y, chance.Next(360),
                    1 + chance.NextSingle() * 0.9f, material: Land.Swaying);
        }
    }

    /// <summary>Stepping stones, sunk into the ground.</summary>
    public static void Pave(this Land land, int seed, Rect area, Func<float, float, float> distance, int count)
    {
        var chance = new Random(seed);
        var laid = new List<Vector2>();
        Color[] colors = [Color.Lerp(Palette.Stone, Earth, 0.55f), Color.Lerp(Palette.Sand, Earth, 0.5f), Earth.Darker(0.1f), Color.Lerp(Palette.Stone, Earth, 0.3f)];
        for (var i = 0; i < count; i++)
        {
            var place = Pick(chance, area, 0);
            // Stones keep 0.2 m inside the border and their middles 0.85 m apart.
            if (distance(place.x, place.y) > -0.2f || laid.Exists(other => Vector2.Distance(other, place) < 0.85f))
                continue;
            laid.Add(place);
            var size = 0.16f + chance.NextSingle() * 0.2f;
            // Starts 2 cm under the ground, so of its 5.5 cm the stone shows 3.5.
            land.Add(new Model().Lathe(0, new(0, -0.02f, 0), 5, colors[i % colors.Length],
                new(size * 1.1f, 0), new(size, 0.05f), new(0, 0.055f)), place.x, place.y, chance.Next(360));
        }
    }

    /// <summary>
    /// The margin widens the area on all four sides: x from -36, 72 wide, with margin 13 gives -49
    /// to 49. The vector's y is the land's z.
    /// </summary>
    private static Vector2 Pick(Random chance, Rect area, float margin) =>
        new(area.x - margin + chance.NextSingle() * (area.width + margin * 2), area.y - margin + chance.NextSingle() * (area.height + margin * 2));

    private static bool IsTaken(Land land, Vector2 place, float margin) => land.Blocks.Exists(block => block.DistanceTo(place) < margin);
}
