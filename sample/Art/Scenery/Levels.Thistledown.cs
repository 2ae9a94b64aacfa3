/*
 * Builds the wild meadow round three centres: a pond, a ring of stones and a sleeper. Way, Shore
 * and Free are distances that shape the covers, dig the pond, and keep plants off paths, water and
 * the two resting places. The relief is levelled first, then the water level is read from it and
 * the land is made, and things are placed on that. Drifts, paving and other plants come last and
 * use the same functions.
 */
namespace Sample.Art;

public static partial class Levels
{
    /// <summary>The wild meadow: thistles as high as a child, a pond with a jetty, and stones beside somebody very large who sleeps.</summary>
    private static Level Thistledown()
    {
        var area = new Rect(0, 0, 80, 84);
        Vector2[] road = [new(9, 50), new(18, 48.5f), new(30, 51), new(40, 62), new(50, 68), new(64, 69)];
        Vector2[] side = [new(30, 51), new(41, 42.6f), new(52, 27), new(50, 9)];
        // The relief, the distances and the things placed there share these centres, but boat,
        // jetty and easel have their own numbers.
        var (pond, stones, sleeper) = (new Vector2(48, 56.5f), new Vector2(65, 68), new Vector2(66, 58));
        float Way(float x, float z) => Math.Min(Nature.Distance(road, x, z), Nature.Distance(side, x, z)) - 1.1f;
        // Water lies where this is below zero.
        float Shore(float x, float z) => Vector2.Distance(new Vector2((x - pond.x) * 0.72f, z - pond.y), Vector2.Zero) - 4.4f
            + Noise.At(new Vector3(x, 6, z) * 0.45f) * 1.2f;
        // The smallest clearance decides, and plants need it above zero. The stones stand 4.3 from
        // their centre and plants begin at 5.4, so the ring stays open.
        float Free(float x, float z) => Math.Min(Math.Min(Math.Min(Way(x, z), Shore(x, z) - 1.6f), Vector2.Distance(new(x, z), stones) - 5.4f),
            Math.Min(Vector2.Distance(new(x, z), sleeper) - 6.4f, Spot(x, z, (9, 50), (10.4f, 50), (7.6f, 50), (50, 10), (51.4f, 10), (48.6f, 10), (12, 47.4f), (33.8f, 51.4f), (47.2f, 12.4f), (24, 28), (24, 30), (70, 37), (70, 39), (22, 50.5f), (20, 46), (36, 45), (25, 45), (43, 35), (58, 30), (52, 63.5f), (70, 66))));
        // The first term sinks the ground by 1.6 in front of z 66, fully within 9 metres of the
        // sleeper's x and not at all from 18, so it is gone at the pond's x of 48. The bumps round
        // (30, 30) grow from nothing at that point to full strength nine metres out.
        var relief = new Relief((x, z) => -1.6f * Relief.Rise(66 - z, 0, 10) * (1 - Relief.Rise(MathF.Abs(x - sleeper.x), 9, 18))
            - 1.8f * Relief.Rise(44 - z, 0, 24) + 1.1f * Relief.Rise(Vector2.Distance(new(x, z), new(30, 30)), 0, 9) * Noise.At(new Vector3(x, 3, z) * 0.08f) + Hills(area, x, z))
            .Level(sleeper.x, sleeper.y, 4.5f).Level(pond.x, pond.y, 6.5f);
        // A quarter of a metre below the levelled bank, read from the relief, which does not have
        // the bed dug into it.
        var water = relief.HeightAt(pond.x, pond.y) - 0.25f;
        // The bed sinks by 0.6 for each unit inside the shore, to 1.2 at most. Sand reaches 1.2
        // past the water, and plants keep 1.6 off, so a bare rim is left.
        var land = new Land(new(-32, -32), new(112, 112),
            (x, z) => relief.HeightAt(x, z) - Math.Clamp(-Shore(x, z) * 0.6f, 0, 1.2f), Meadow,
            [new Cover((x, z) => Shore(x, z) - 1.2f, static (x, z) => Palette.Sand.Lighter(Noise.At(new Vector3(x, 0, z)) * 0.2f)), .. Nature.Path(Way, Meadow)]).AddGround();

        // The boat's height is counted from the bed below it, so the bed is taken off the water's
        // level. Its tween swings round the same turn of 30. The block keeps players out of the
        // sleeper, whose scale is what moves.
        land.AddPond(pond, water, Shore).Add(Landmarks.Jetty(), 52.6f, 61.6f, 200)
            .AddMoving(Furnishings.RowBoat(Palette.Rose), new(50.2f, water - 0.12f - land.HeightAt(50.2f, 58.6f), 58.6f), 30, "[RotationTween] from: -1 30 2, to: 1 34 -2, duration: 2.6, ease: InOutSine, style: PingPong")
            .AddMoving(Landmarks.Sleeper(), new(sleeper.x, -0.15f, sleeper.y), -8,
                "[ScaleTween] from: 1 1 1, to: 1.012 1.05 1.015, duration: 2.8, ease: InOutSine, style: PingPong")
            .Block(sleeper.x, sleeper.y, 0, new(11, 5.5f)).AddEffect("deep_sleep", new(69.4f, 2.4f, 59.4f)).AddEffect("campfire", new(19.2f, 0, 52.6f)).AddEffect("drifting_seeds", new(44, 0, 42))
            .AddGate(9, 50).AddGate(50, 10);
        foreach (var (x, z) in new[] { (pond.x, pond.y), (stones.x, stones.y), (20f, 47f), (41f, 38f), (51f, 20f), (24f, 29f), (70f, 38f) })
            land.AddEffect("fireflies", new(x, 0, z));
        // Stones stand at 240, 288, 336, 24 and 72 degrees, which leaves a gap of 168 degrees
        // between the last and the first.
        for (var i = 0; i < 5; i++)
        {
            // Open to the one who sleeps, and to her who paints it.
            var way = Quaternion.Euler(0, 240 + i * 48, 0) * new Vector3(0, 0, 4.3f);
            land.Add(Landmarks.StandingStone(i), stones.x + way.x, stones.y + way.z, i * 51 + 20, 0.7f, new(0.9f, 0.9f), Land.Opening);
        }
        // Where the harbour guard guards.
        land.Add(Landmarks.SentryBox(), 24.6f, 47.2f, -12, 1, new(1.6f, 1.6f), Land.Opening).Add(Landmarks.Campfire(), 19.2f, 52.6f, 0, 1, new(1, 1))
            .Add(Furnishings.Easel(), 69, 64.4f, 30, 1, new(0.8f, 0.6f)).Add(Props.Barrel(), 26.2f, 48, 0, 1, new(0.7f, 0.7f));
        // The whole part of x serves as the seed, so moving crystals may change their shape.
        foreach (var (x, z, color) in new[] { (41f, 32.5f, Palette.Sky), (54.4f, 12f, Palette.Rose), (45f, 34f, Palette.Lantern) })
            land.Add(Props.Crystals((int)x, color), x, z, x * 7, 1, new(1.2f, 1.2f));
        foreach (var (x, z, turn) in new[] { (33.4f, 47.6f, 200f), (44.6f, 63f, 10f), (17.4f, 53.4f, 120f) })
            land.Add(Furnishings.Bench(), x, z, turn, 1, new(1.5f, 0.7f));
        // The first two glints repeat the places of the picnic and the second ring, and Free has
        // points on either side of both rings; move them together.
        land.Add(Traces.MushroomRing(Palette.Lilac), 24, 29).Add(Traces.MushroomRing(Palette.Sky), 70, 38).Add(Traces.Picnic(), 26, 67, 30, 1, new(2.1f, 2.1f)).AddGlints((26, 67), (70, 38), (52, 62))
            .AddPosts((12, 47.5f), (33.5f, 51.5f), (47, 12.5f), (20, 46));
        foreach (var (x, z) in new[] { (16.4f, 46.8f), (35.6f, 55.4f), (45f, 37f), (54.6f, 22f), (57f, 66.4f) })
            land.Add(Props.Lamp(), x, z, x * 13, 1, new(0.4f, 0.4f));
        for (var i = 0; i < 5; i++)
            land.Add(Props.Fence(i), 4f + i * 2.05f, 45.4f, 0, 1, new(2, 0.3f));
        // Free keeps the drifts off the ways that are paved here.
        land.AddDrifts(area, Free, 0.6f, Plants.Thistle(1, Palette.Of("B06BD6")), Plants.Thistle(2, Palette.Of("D86FB4")), Plants.Clock(3), Plants.Thistle(4, Palette.Of("8F7BE6")), Plants.Clock(5))
            .Pave(2, area, Way, 3500);
        land.Grow(2, area, Free, 210, 5000, 0.12f, 0.14f, Palette.Of("A77BD0"));
        return new Level(land, area, Mood.Sundown);

        // Lilac comes in patches: noise up to about 0.43 adds none, 0.6 gives half, a blend of
        // 0.14, and from about 0.77 it stays at 0.28.
        static Color Meadow(float x, float z) =>
            Color.Lerp(Nature.Meadow(x, z), Palette.Lilac, 0.28f * Math.Clamp(Noise.Layered(new Vector3(x, 2, z) * 0.12f, 3) * 3 - 1.3f, 0, 1));
    }
}
