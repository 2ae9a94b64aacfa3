/*
 * Builds the harbour town from functions of x and z: a relief gives the ground's height, while
 * Road and Shore are below zero inside their shapes. The land is made from these, then houses,
 * stalls, lamps and boats are set on it, and paving and plants follow, steered by the same
 * functions. The relief has to be levelled under the houses before the water level is read and the
 * land is made. The helpers for pond, garland and quay add to the land they are given and return
 * it, so that calls can be chained.
 */
using System.Globalization;

namespace Sample.Art;

public static partial class Levels
{
    /// <summary>
    /// The harbour town: a square above the roofs, a tree full of lanterns, lanes that lead down between the cottages, and the
    /// ferry at the quay.
    /// </summary>
    private static Level Lanternwick()
    {
        var area = new Rect(0, 0, 96, 72);
        // The pond's centre feeds the relief, Shore, the water level and the swimming lanterns;
        // the square's feeds Road, the rings and the paving. The houses, trees and benches round
        // them have places of their own and do not follow.
        var (square, pond) = (new Vector2(50, 45), new Vector2(50, 7));
        Vector2[][] roads =
        [
            [new(50, 68), new(50, 56), new(50, 44)],
            [new(50, 45), new(62, 47), new(74, 49), new(88, 50)],
            [new(50, 45), new(38, 49), new(26, 52), new(17, 53), new(13.4f, 50.4f)],
            [new(50, 45), new(56.4f, 38), new(55, 29), new(49, 22), new(50, 13.6f)],
            [new(50, 22), new(38, 26), new(28, 33), new(27, 50)],
        ];
        // As z falls from 42 to 34 the ground drops by 2.6 towards the pond, and from 14 to 34
        // metres either side of x 50 it climbs back by up to 0.9. The hills fade out between z 46
        // and 64, where 64 - z runs from 18 to 0, so the quay stays even. The last call flattens
        // the bed of the pond.
        var relief = new Relief((x, z) => -2.6f * Relief.Rise(42 - z, 0, 8) + 0.9f * Relief.Rise(MathF.Abs(x - 50), 14, 34) * Relief.Rise(58 - z, 0, 8)
            + Hills(area, x, Math.Min(z, 60)) * Relief.Rise(64 - z, 0, 18))
            .Level(pond.x, pond.y, 5);
        (int Seed, Color Roof, float X, float Z, float Turn, float Width)[] houses =
        [
            (1, Palette.Ember, 39.5f, 35f, 24, 4.2f), (2, Palette.Wine, 61.5f, 34.5f, -22, 4.8f), (3, Palette.Lagoon, 33.5f, 43.5f, 42, 3.8f),
            (4, Palette.Ember, 66.5f, 42.5f, -16, 4.4f), (5, Palette.Honey, 73.5f, 43f, 8, 3.6f), (6, Palette.Wine, 21f, 46f, 12, 4),
            (7, Palette.Lagoon, 41f, 20f, 20, 4), (8, Palette.Honey, 58f, 22f, -14, 4.2f), (9, Palette.Rose, 58.5f, 12f, -8, 3.6f),
            (10, Palette.Ember, 33f, 26f, 34, 3.8f), (11, Palette.Honey, 47.4f, 29.4f, 10, 3.6f),
        ];
        // From each door to the nearest road.
        var doorways = houses.Select(house =>
        {
            // The door is 2.2 metres in front of the middle of the house. The way goes one metre
            // straight out, then to the road point nearest to a place two metres out, so it does
            // not start along the wall.
            var ahead = Quaternion.Euler(0, house.Turn, 0) * Vector3.Forward;
            var door = new Vector2(house.X + ahead.x * 2.2f, house.Z + ahead.z * 2.2f);
            return new[] { door, door + new Vector2(ahead.x, ahead.z), Nature.Nearest(roads, door + new Vector2(ahead.x, ahead.z) * 2) };
        }).ToList();
        // Each distance has half the width of its way taken off, so the smallest one is below zero
        // on any of them: 1.35 for roads, 0.85 for doorways, 7 for the square. The last term turns
        // the whole strip beyond z 61.4 into road; at z 64 it gives -2.6.
        float Road(float x, float z) => Math.Min(Math.Min(Math.Min(roads.Min(road => Nature.Distance(road, x, z)) - 1.35f, doorways.Min(way => Nature.Distance(way, x, z)) - 0.85f),
            Vector2.Distance(new(x, z), square) - 7), 61.4f - z);
        // The result is dropped here, so this relies on Level changing the relief itself. It has
        // to come before the land is made, or houses would stand on a slope.
        foreach (var house in houses)
            relief.Level(house.X, house.Z, 3.4f);
        // Water lies where this is below zero.
        float Shore(float x, float z) => new Vector2((x - pond.x) * 0.75f, z - pond.y).Magnitude - 3.7f + Noise.At(new Vector3(x, 6, z) * 0.45f) * 0.8f;
        // Read at the levelled middle of the pond, before Height digs the bed, so the water lies a
        // quarter of a metre below the bank.
        var water = relief.HeightAt(pond.x, pond.y) - 0.25f;
        // The bed sinks by 0.6 for each unit inside the shore, down to 1.2: Shore -1 gives 0.6,
        // and -2 or less gives the full depth. On level ground it goes under the water from about
        // -0.42. Beyond z 64.8 the floor is flat, 0.3 below the sea that AddQuay lays at -0.45.
        float Height(float x, float z) => z > 64.8f ? -0.75f : relief.HeightAt(x, z) - Math.Clamp(-Shore(x, z) * 0.6f, 0, 1.2f);
        // Covers follow the same sign as Road and Shore: slate lies beyond z 64.4, and sand
        // reaches 0.7 past the shore.
        var land = new Land(new(-32, -32), new(128, 80), Height, Nature.Meadow,
            [new Cover(static (_, z) => 64.4f - z, static (_, _) => Palette.Slate), new Cover((x, z) => Shore(x, z) - 0.7f, static (_, _) => Palette.Sand.Lighter(0.1f)),
                .. Nature.Path(Road, Nature.Meadow)]).AddGround();

        land.Add(Landmarks.LanternTree(), 50, 37.5f, 0, 1, new(2.6f, 2.6f), Land.Opening).Add(Landmarks.Lighthouse(true), 13, 47, 0, 0.8f, new(3, 3), Land.Opening);
        foreach (var house in houses)
            land.Add(Props.House(house.Seed, house.Roof, house.Width), house.X, house.Z, house.Turn, 1, new(house.Width + 0.3f, 3.7f), Land.Opening);
        // Seeds 3, 6 and 9 get no smoke, so 8 of the 11 chimneys are lit. The chimney's offset
        // belongs to the unturned house and has to be turned with it.
        foreach (var house in houses.Where(static house => house.Seed % 3 != 0))
            land.AddEffect("chimney", new Vector3(house.X, 0, house.Z) + Quaternion.Euler(0, house.Turn, 0) * Props.ChimneyOf(house.Width));
        land.AddEffect("lighthouse", new(13, 7, 47)).AddEffect("falling_leaves", new(50, 0, 37.5f)).Add(Props.Well(), 56.5f, 48.8f, 20, 1, new(2, 2), Land.Opening);
        land.AddLanternPond(pond, water, Shore);
        land.AddGate(88, 50).AddEffect("butterflies", new(44, 0, 54));
        foreach (var (seed, cloth, x, z, turn) in new[] { (1, Palette.Ember, 44f, 42.4f, 38f), (2, Palette.Lagoon, 55.8f, 41.8f, -40f) })
            land.Add(Furnishings.Stall(seed, cloth), x, z, turn, 1, new(2.6f, 1.8f), Land.Opening);
        land.Add(Furnishings.LanternStage(), 60.5f, 52, 0, 1, new(6, 3.6f), Land.Opening);
        foreach (var (x, z, turn) in new[] { (45.2f, 38.6f, 50f), (54.8f, 38.6f, -50f), (43.6f, 53.4f, 140f), (36f, 58.8f, 180f), (64f, 58.8f, 180f), (30f, 50f, 20f) })
            land.Add(Furnishings.Bench(), x, z, turn, 1, new(1.5f, 0.7f));
        // The footprint is a little smaller than the bed, 1.71 for a bed 1.8 across, so one can
        // brush past the flowers.
        foreach (var (seed, x, z, radius, color) in new[] { (1, 43.4f, 47.4f, 0.9f, Palette.Rose),
            (3, 46.4f, 55.2f, 0.8f, Palette.Honey), (4, 53.8f, 56.6f, 0.8f, Palette.Rose), (5, 70f, 46.4f, 0.8f, Palette.Lilac), (6, 33f, 53.4f, 0.8f, Palette.Honey) })
            land.Add(Furnishings.FlowerBed(seed, radius, color), x, z, 0, 1, new(radius * 1.9f, radius * 1.9f));
        foreach (var (x, z, turn) in new[] { (44.2f, 49.4f, 200f), (47.6f, 57.5f, 180f), (54.8f, 62.8f, 0f), (47.4f, 62.8f, 180f),
            (31f, 53.2f, 90f), (68f, 50.6f, 90f), (80f, 52f, 90f), (51.6f, 26f, 0f), (24f, 55.8f, 90f), (47.6f, 14f, 20f), (30.4f, 36f, 0f) })
            land.Add(Props.Lamp(), x, z, turn, 1, new(0.4f, 0.4f));
        // The glints repeat the places of the scarecrow, the picnic and the mushroom ring; move
        // them together.
        land.Add(Traces.Washing(), 73, 36, -12, 1, new(4.2f, 0.5f)).Add(Traces.Vegetables(), 24, 40.6f, 8, 1, new(4.6f, 2.8f)).Add(Traces.Scarecrow(), 20.6f, 39.6f, 12, 1, new(0.5f, 0.5f))
            .Add(Traces.Picnic(), 74, 21, 25, 1, new(2.1f, 2.1f)).Add(Traces.MushroomRing(Palette.Ember), 20, 23).AddGlints((20.6f, 39.6f), (74, 21), (20, 23))
            .AddPosts((46, 45), (56, 45), (85.5f, 47.5f));
        // Lanterns on strings round the far side of the square.
        Vector2[] posts = [new(58.6f, 46.2f), new(57.8f, 40.4f), new(53.2f, 36.4f), new(46.8f, 36.4f), new(42.2f, 40.4f), new(40f, 43.8f)];
        land.AddGarland(posts);
        foreach (var (x, z) in new[] { (63.2f, 45.4f), (64f, 46.2f), (43.6f, 62.4f), (56.4f, 62.7f), (57.3f, 62.2f), (70f, 61.8f), (30f, 62.2f) })
            land.Add(Props.Barrel(), x, z, 0, 1, new(0.7f, 0.7f)).Add(Props.Crate((int)x), x + 0.8f, z + 0.4f, 0, 0.9f, new(0.6f, 0.6f));
        // Panels two metres wide stand 2.05 apart. The second fence starts its seeds at 9, so it
        // does not repeat the first.
        for (var i = 0; i < 5; i++)
            land.Add(Props.Fence(i), 14f + i * 2.05f, 41.6f, 0, 1, new(2, 0.3f)).Add(Props.Fence(i + 9), 70f + i * 2.05f, 39.4f, 0, 1, new(2, 0.3f));
        // The two blocks close off the water but for a gap at the pier: one ends at x 16.4 + 32.3
        // = 48.7, the other starts at 84 - 32.3 = 51.7. The ferry's tween repeats its turn of 84,
        // because it sets the whole rotation.
        land.AddRings(square, 1.2f, 7).AddQuay(-32, 128, 64.5f).Add(Landmarks.Pier(), 50, 64.8f)
            .AddMoving(Landmarks.Ferry(), new(55.5f, 0, 71), 84, "[RotationTween] from: -1.5 84 0, to: 1.5 84 0, duration: 2.6, ease: InOutSine, style: PingPong")
            .AddDeck(new(47.9f, 64.9f, 4.2f, 7.2f), land.HeightAt(50, 64.8f) + 0.08f).Block(16.4f, 68.5f, 0, new(64.6f, 7.6f)).Block(84, 68.5f, 0, new(64.6f, 7.6f));
        // The tween text needs a point in its fractions whatever the culture, hence the invariant
        // format. The duration grows with x, 2.86 at x 43 and 3.32 at x 66, so the boats do not
        // rock in step.
        foreach (var (x, z, turn, color) in new[] { (43f, 66.6f, 80f, Palette.Honey), (37.5f, 67f, 102f, Palette.Lagoon), (66f, 66.8f, 88f, Palette.Ember) })
            land.AddMoving(Furnishings.RowBoat(color), new(x, 0.2f, z), turn, string.Create(CultureInfo.InvariantCulture,
                $"[RotationTween] from: -2 {turn} 2.5, to: 2 {turn + 3} -2.5, duration: {2 + x * 0.02f}, ease: InOutSine, style: PingPong"));
        // Two hundredths above the sea at -0.45, so that the foam is not hidden in it.
        land.AddFoam(130, new(8, 66.4f), new(92, 80), -0.43f);
        // Taking the larger value cuts the square out of the road: at its centre 7 wins over -7
        // and no stone is laid, while in the middle of a road nine metres away -1.35 wins over -2.
        // The square has the rings instead.
        land.Pave(1, new(0, 0, 96, 64), (x, z) => Math.Max(Road(x, z), 7 - Vector2.Distance(new(x, z), square)), 3000);
        // The story shows the lighthouse from the quay.
        Vector2[] view = [new(20, 62), new(15, 50)];
        // Plants need a value above zero, so the smallest clearance decides. The points given to
        // Spot repeat things placed above, such as the gate at (88, 50) and the ring of mushrooms
        // round (20, 23), and have to move with them.
        land.Grow(1, new(0, 0, 96, 61), (x, z) => Math.Min(Math.Min(Math.Min(Road(x, z), Nature.Distance(view, x, z) - 1.4f), Shore(x, z) - 1),
            Spot(x, z, (20, 22), (20, 24), (88, 50), (89.4f, 50), (86.6f, 50), (56, 45), (85.4f, 47.6f),
                (50, 56), (42, 52), (58, 52), (60, 45), (68, 56), (32, 56), (60.5f, 55), (62, 57), (59, 57), (50, 37))),
            170, 4200, 0.11f, 0.25f);
        // Right behind Tibb's curtain nobody could be seen.
        land.Block(60.5f, 49.4f, 0, new(6, 1.6f));
        // The walkable area runs on to z 72 so that the pier lies within it; the blocks keep
        // players off the water beside it.
        return new Level(land, area, Mood.Afternoon);
    }

    /// <summary>The quiet end of the town: lanterns swim on a pond, under trees that never stop blossoming.</summary>
    private static Land AddLanternPond(this Land land, Vector2 pond, float water, Func<float, float, float> shore)
    {
        // Petals and lanterns follow the pond, but the bench, the butterflies and the trees keep
        // fixed places and must be moved by hand.
        land.AddPond(pond, water, shore).Add(Furnishings.Bench(), 53.4f, 12.4f, 155, 1, new(1.5f, 0.7f))
            .AddEffect("falling_petals", new(pond.x, 0, pond.y)).AddEffect("butterflies", new(47, 0, 13));
        // The seed picks one of two oaks, 31 or 32, and turns it: 31 * 70 is 2170, which is 10
        // degrees past six full turns, and the next ones stand 70 further on. So the pairs do not
        // look alike.
        foreach (var (seed, x, z) in new[] { (31, 44.2f, 8.4f), (32, 46f, 2.4f), (33, 51.6f, 1f), (34, 55.6f, 5f) })
            land.Add(Plants.Oak(seed % 2 + 31, Palette.Rose.Lighter(0.2f), 3.7f), x, z, seed * 70, 1, new(0.9f, 0.9f), Land.Opening);
        for (var i = 0; i < 7; i++)
        {
            // Steps of 137 degrees with a growing radius, from 0.9 to 2.34, spread the lanterns in
            // a spiral without lining them up. The stretch of 1.4 along x follows the pond, which
            // is longer that way.
            var way = Quaternion.Euler(0, i * 137, 0) * new Vector3(0, 0, 0.9f + i * 0.24f);
            var (x, z) = (pond.x + way.x * 1.4f, pond.y + way.z);
            // The height is counted from the ground below, here the bed of the pond, so the bed's
            // height is taken off the water's. The tween starts from the same turn of i * 50.
            land.AddMoving(Furnishings.SwimmingLantern(i % 3 == 0 ? Palette.Rose : i % 3 == 1 ? Palette.Lantern : Palette.Ember.Lighter(0.2f)),
                new(x, water + 0.02f - land.HeightAt(x, z), z), i * 50,
                string.Create(CultureInfo.InvariantCulture, $"[RotationTween] from: -3 {i * 50} -4, to: 4 {i * 50 + 40} 3, duration: {2.4f + i * 0.3f}, ease: InOutSine, style: PingPong"));
        }
        return land;
    }

    /// <summary>Posts with a rope from each to the next, and lanterns on it.</summary>
    private static Land AddGarland(this Land land, ReadOnlySpan<Vector2> posts)
    {
        const float tall = 2.5f;
        Color[] papers = [Palette.Lantern, Palette.Ember, Palette.Rose, Palette.Lantern, Palette.Mint];
        for (var i = 0; i < posts.Length; i++)
        {
            // The first post has no rope behind it, so six posts give five spans, a single post
            // stands alone, and an empty list adds nothing.
            land.Add(Furnishings.Post(tall), posts[i].x, posts[i].y, 0, 1, new(0.3f, 0.3f));
            if (i == 0)
                continue;
            var (from, to) = (posts[i - 1], posts[i]);
            var (start, end) = (land.HeightAt(from.x, from.y) + tall, land.HeightAt(to.x, to.y) + tall);
            const int steps = 7;
            for (var step = 0; step < steps; step++)
            {
                // The rope runs straight from top to top, less a sag that is zero at both ends and
                // half a metre in the middle; a quarter of the way along it is 0.375.
                Vector3 Rope(float part) => new(from.x + (to.x - from.x) * part, start + (end - start) * part - 0.5f * (1 - (2 * part - 1) * (2 * part - 1)), from.y + (to.y - from.y) * part);
                // Each piece stands at its own middle, so both its ends are given relative to that
                // place. The end of one piece is the start of the next, which keeps the rope
                // whole.
                var place = Rope((step + 0.5f) / steps);
                var ground = land.HeightAt(place.x, place.z);
                // Odd steps carry a lantern, the others only rope, which makes three to a span.
                // Colours move on by one with each: the first span takes papers 1, 2 and 3, the
                // next starts at 2.
                land.Add(Furnishings.RopeLantern(Rope((float)step / steps) - place, Rope((step + 1f) / steps) - place, step % 2 == 1 ? papers[(i + step / 2) % papers.Length] : null,
                    place.y - ground), place.x, place.z);
            }
        }
        return land;
    }

    /// <summary>A harbour wall of large stones along x, and the water behind it.</summary>
    private static Land AddQuay(this Land land, float from, float to, float z)
    {
        // The far sheet begins where the near one ends, at z + 24, and at the same height; change
        // one and the other has to follow, or a gap shows.
        land.AddSea(new(from, z), new(to, z + 24), -0.45f).AddSea(new(from - 96, z + 24), new(to + 96, z + 168), -0.45f, 32);
        // Stones 1.96 wide, placed at the middle of each two metres, leave a narrow joint.
        for (var x = from; x < to; x += 2)
        {
            var tone = Noise.Hash((int)x, 3, 1);
            land.Add(new Model().Block(0, new(0, -0.35f, 0), new(1.96f, 1.0f, 0.9f), tone < 0.4f ? Palette.Stone : Palette.Slate.Lighter(0.3f + tone * 0.2f)),
                x + 1, z);
            // This picks x 6, 14, 22 and so on, with 46 and 54 on either side of the pier at 50.
            // Below zero a remainder is not positive, so none stand there.
            if ((int)x % 8 == 6) // beside the pier's own posts
                land.Add(new Model().Lathe(0, Vector3.Zero, 7, Palette.Bark, new(0.17f, 0), new(0.15f, 0.6f), new(0.2f, 0.62f), new(0.18f, 0.74f),
                    new(0, 0.76f)), x, z - 0.1f);
        }
        return land;
    }
}
