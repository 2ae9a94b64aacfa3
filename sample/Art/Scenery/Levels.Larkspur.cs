/*
 * Builds the terraces above the sea from a relief that climbs with z and is cut off at a wavering
 * cliff edge. Way, Field and Free describe paths, flower fields and open ground as distances, and
 * the land's covers, the paving and the plants are steered by them. Buildings and moving things
 * are set on the finished land, whose heights they need. AddLookout then carries boards, rails and
 * a telescope out over the edge, lifting what would otherwise stand on the sea bed.
 */
using static System.FormattableString;

namespace Sample.Art;

public static partial class Levels
{
    /// <summary>The heights above the sea, where the wind never sleeps: terraces of larkspur lead down to a mill and a lookout over the cliffs.</summary>
    private static Level Larkspur()
    {
        const float sea = -7;
        var area = new Rect(0, 0, 72, 88);
        Vector2[] road = [new(36, 84), new(35, 70), new(43, 58), new(40, 44), new(30, 34), new(31, 26), new(38, 20)];
        // Starts at a point of the road, so the two join; the ledge below starts inside the round
        // place at the road's end.
        Vector2[] side = [new(43, 58), new(57.4f, 52.4f)];
        Vector2[] ledge = [new(38, 18), new(24, 13), new(13, 13)];
        // Below zero on the ways, which are 2.4 wide, and within 4.6 metres of (39, 17).
        float Way(float x, float z) => Math.Min(Math.Min(Nature.Distance(road, x, z), Math.Min(Nature.Distance(side, x, z), Nature.Distance(ledge, x, z))) - 1.2f,
            Vector2.Distance(new(x, z), new(39, 17)) - 4.6f);
        // Corner x and z, then width and depth: a Rect's y stands for z here.
        Rect[] fields = [new(12, 58, 19, 13), new(47, 62, 17, 11), new(12, 36, 13, 9), new(45, 34, 17, 11), new(49, 21, 13, 7), new(13, 18, 11, 6)];
        // Inside a field the value is minus the distance to the nearest edge. For (20, 60) in the
        // first field, x gives -8 and z gives -2, so the larger, -2, counts. Over the fields the
        // smallest value wins.
        float Field(float x, float z) => fields.Min(field => Math.Max(Math.Max(field.x - x, x - field.XMax), Math.Max(field.y - z, z - field.YMax)));
        // Zero means no room, so nothing grows on the strip before the cliff. Elsewhere plants
        // keep 0.4 off the fields and clear of the ways and of the places given to Spot.
        float Free(float x, float z) => z < 8 ? 0 : Math.Min(Math.Min(Field(x, z) - 0.4f, Way(x, z)),
            Spot(x, z, (36, 83), (37.4f, 83), (34.6f, 83), (38.6f, 80.4f), (12, 27), (62.4f, 18), (42, 20), (28, 51), (33, 61), (50, 30), (14, 13), (44, 15), (28, 49), (24, 52), (43, 39.6f), (43, 41.4f), (34, 9)));
        // Each row of earth between the flowers is a metre and a half wide.
        static Color Rows(float x, float z) => Color.Lerp(Palette.Soil, Palette.Moss, 0.3f + 0.25f * Noise.At(new Vector3(x, 0, z)));
        // The z at which the land breaks off for this x; the height and the rock cover both use
        // it, so they stay together.
        float Cliff(float x) => 4.6f + 1.8f * Noise.At(new Vector3(x, 0, 7) * 0.16f);
        // Each term is one slope between two terraces. At z 60 the lower three are done, 2.4 + 2.2
        // + 2.9 = 7.5, before the hills are added. Hills are left out below z 8 to keep the edge
        // even, and the two levelled places carry the cottage and the mill.
        var relief = new Relief((x, z) => 2.6f * Relief.Rise(z, 72, 78) + 2.4f * Relief.Rise(z, 50, 57) + 2.2f * Relief.Rise(z, 25, 33) + 2.9f * Relief.Rise(z, 11, 24)
            + (z < 8 ? 0 : Hills(area, x, z))).Level(58, 51, 3.6f).Level(41, 11, 3.4f);
        // Within 1.6 metres past the edge the height blends from the relief to sea - 2, that is
        // -9, so the foot of the cliff is under water. Rock reaches half a metre inland from the
        // edge.
        var land = new Land(new(-32, -16), new(112, 112),
            (x, z) => relief.HeightAt(x, z) + (sea - 2 - relief.HeightAt(x, z)) * Relief.Rise(Cliff(x) - z, 0, 1.6f), Meadow,
            [new Cover((x, z) => z - Cliff(x) - 0.5f, static (x, z) => Palette.Stone.Lighter(Noise.At(new Vector3(x, 0, z) * 0.8f) * 0.3f)), new Cover(Field, Rows), .. Nature.Path(Way, Meadow)])
            .AddGround().AddSea(new(-144, -112), new(208, 16), sea, 16);
        foreach (var (seed, x, z, scale) in new[] { (3, 21f, -11f, 1.5f), (5, 52f, -8f, 1.1f), (8, 63f, -21f, 1.8f), (11, 5f, -17f, 1.3f), (14, 36f, -24f, 2.2f) })
            land.Add(Landmarks.Islet(seed), x, z, seed * 50, scale);
        // The tween moves in world coordinates, and the sea's height of -7 is written out in it; a
        // change to sea has to be made here too.
        land.AddMoving(Landmarks.Ferry(), new(30, 0, -12), 86, "[PositionTween] from: 27 -7 -13, to: 47 -7 -12, duration: 40, style: PingPong, ease: InOutSine");
        land.AddFoam(130, new(-20, -31), new(92, 3), sea + 0.06f)
            .AddMoving(Landmarks.Gulls(), new(34, 2.2f, 9), 0, "[RotationTween] from: 0 0 0, to: 0 360 0, duration: 26, style: Loop");

        // The sails hang from this place, but the relief is levelled at the same point with
        // numbers of its own.
        var mill = new Vector3(41, 0, 11);
        land.Add(Furnishings.Windmill(), mill.x, mill.z, 0, 1, new(3.4f, 3.4f), Land.Opening)
            .AddMoving(Furnishings.Sails(), mill + new Vector3(0, 3.15f, 1.95f), 0, "[RotationTween] from: 0 0 0, to: 0 0 360, duration: 16, style: Loop")
            .Add(Props.House(12, Palette.Lagoon, 4.4f), 58, 49.4f, -10, 1, new(4.7f, 3.7f), Land.Opening)
            .Add(Props.Well(), 62.4f, 54, 0, 0.9f, new(1.8f, 1.8f), Land.Opening)
            .Add(Landmarks.BellArch(), 13, 9.6f, 10, 1, new(3.2f, 0.9f), Land.Opening).AddLookout(34, 8.2f);
        // A cloud that somebody has tied up waters the flowers.
        land.Add(Furnishings.FlowerBed(6, 0.9f, Palette.Rose), 43, 39.6f, 0, 1, new(1.7f, 1.7f)).Add(Furnishings.Post(0.7f), 41.7f, 39.9f).AddEffect("drizzle", new(43, 1.7f, 39.6f))
            .AddMoving(Landmarks.TiedCloud(), new(43, 0, 39.6f), 0, Invariant($"[PositionTween] from: 43 {land.HeightAt(43, 39.6f) - 0.08f} 39.6, to: 43.1 {land.HeightAt(43, 39.6f) + 0.1f} 39.6, duration: 2.4, ease: InOutSine, style: PingPong"));
        // The pinwheel sits at the top of its post, just in front of it. Turns of 2, 3 and 4
        // seconds keep neighbours out of step, and whole numbers need no invariant format.
        foreach (var (i, (x, z)) in new[] { (38.2f, 77f), (32.6f, 70f), (38.6f, 61.6f), (45.8f, 55f), (36.4f, 45.4f), (32.6f, 36.8f), (28.4f, 28.4f) }.Index())
        {
            land.Add(Furnishings.Post(1.3f), x, z, 0, 1, new(0.3f, 0.3f))
                .AddMoving(Furnishings.Pinwheel(i % 2 == 0 ? Palette.Rose : Palette.Honey), new(x, 1.3f, z + 0.12f), 0, $"[RotationTween] from: 0 0 0, to: 0 0 360, duration: {2 + i % 3}, style: Loop");
        }
        foreach (var z in (ReadOnlySpan<int>)[76, 58, 40, 22])
            land.AddEffect("wind", new(36, 0, z));
        // Effects count their height from the ground. There it is the sea bed at -9, so 5.6 is
        // passed to bring the signal to -3.4, which is 3.6 above the sea.
        land.AddEffect("far_signal", new(35, sea + 3.6f - land.HeightAt(35, -20.4f), -20.4f)).AddGlints((60, 16), (12, 27), (13, 9.6f)).AddPosts((38.5f, 80.5f));
        // The hives alternate between x 24.4 and 22.8, and the bees at 23.6 fly between the two
        // rows.
        for (var i = 0; i < 6; i++)
            land.Add(Furnishings.BeeHive(i % 3 == 0 ? Palette.Honey : i % 3 == 1 ? Palette.Sky : Palette.Rose), 24.4f - i % 2 * 1.6f, 46 + i * 1.4f, 70 + i * 9, 1.1f,
                new(0.8f, 0.8f));
        land.AddGate(36, 83).AddEffect("butterflies", new(46, 0, 57)).AddEffect("butterflies", new(31, 0, 66)).AddEffect("butterflies", new(30, 0, 20)).AddEffect("bees", new(23.6f, 0, 48)).AddEffect("bees", new(23.6f, 0, 51.4f)).AddEffect("chimney", new Vector3(58, 0, 49.4f) + Props.ChimneyOf(4.4f));
        foreach (var (x, z, turn) in new[] { (33f, 74f, 100f), (46.6f, 60f, 0f), (42.4f, 47f, 60f), (27f, 32.6f, 10f), (33.6f, 22f, 130f), (45.4f, 19f, 0f), (54f, 54f, 90f) })
            land.Add(Props.Lamp(), x, z, turn, 1, new(0.4f, 0.4f));
        foreach (var (x, z, turn) in new[] { (35.4f, 12.6f, 170f), (46.6f, 13.4f, -160f), (38.6f, 65f, -70f), (22f, 10.4f, 175f) })
            land.Add(Furnishings.Bench(), x, z, turn, 1, new(1.5f, 0.7f));
        foreach (var (x, z) in new[] { (44.4f, 10.4f), (45.1f, 11.2f), (53.8f, 48f) })
            land.Add(Props.Barrel(), x, z, 0, 1, new(0.7f, 0.7f));
        land.Add(Traces.Scarecrow(), 60.6f, 47.6f, 20, 1, new(0.5f, 0.5f)).Add(Traces.Washing(), 64.4f, 47.4f, -8, 1, new(4.2f, 0.5f)).Add(Traces.Picnic(), 60, 16, -20, 1, new(2.1f, 2.1f))
            .Add(Traces.Vegetables(), 51.4f, 47.2f, 4, 1, new(4.6f, 2.8f)).Add(Traces.MushroomRing(Palette.Sky), 12, 27);
        // Leaving out 33 and 35 opens the fence from x 32 to 36, where the lookout at x 34 begins.
        for (var x = 1; x < 72; x += 2)
        {
            if (x is not (33 or 35))
                land.Add(Props.Fence(x), x, 7.5f, 0, 1.02f, new(2, 0.3f));
        }
        Model[] plants = [Plants.Larkspur(31, Palette.Of("6E62D8")), Plants.Larkspur(32, Palette.Of("A37BE0")), Plants.Larkspur(33, Palette.Of("8468E0"))];
        foreach (var field in fields)
        {
            // Rows keep clear of the field's edges. In the first field z runs from 58.7 to 69.2,
            // which makes eight rows.
            for (var z = field.y + 0.7f; z < field.YMax - 0.4f; z += 1.5f)
            {
                // The remainder picks one of the three plants. It is a valid index only while x *
                // 7 + z is not negative, so fields have to stay at positive coordinates. The hash
                // shifts plants a little out of line.
                for (var x = field.x + 0.5f; x < field.XMax - 0.3f; x += 0.8f)
                    land.Add(plants[(int)(x * 7 + z) % 3], x, z + Noise.Hash((int)(x * 9), (int)z, 1) * 0.16f, x * 97, 1.25f, material: Land.Swaying);
            }
        }
        // What the wind has sown between them.
        land.AddDrifts(new(24, 32, 36, 30), Free, 0.5f, plants[0], plants[1], Plants.Clock(3), plants[2], Plants.Clock(5))
            .AddDrifts(new(16, 62, 40, 18), Free, 0.5f, plants).AddDrifts(new(14, 12, 44, 22), Free, 0.5f, plants);
        land.Pave(4, area, Way, 3500);
        land.Grow(4, area, Free, 140, 3800, 0.09f, 0.25f, Palette.Sky);
        return new Level(land, area, Mood.Morning);

        // Salt and wind keep it short and cool.
        static Color Meadow(float x, float z) => Color.Lerp(Nature.Meadow(x + 40, z), Palette.Mint.Darker(0.3f), 0.25f);
    }

    /// <summary>Boards that lead out over the cliff along -z, with a rail round them and a telescope at the end.</summary>
    private static Land AddLookout(this Land land, float x, float z)
    {
        // The pier is turned half round to point along -z, and the deck lies on the same side,
        // 0.08 above the ground at its root.
        land.Add(Landmarks.Pier(), x, z, 180).AddDeck(new(x - 2.1f, z - 7.1f, 4.2f, 7.2f), land.HeightAt(x, z) + 0.08f);
        // The height on land where the boards begin; Lifted measures from it.
        var floor = land.HeightAt(x, z);
        // Three rails on each side, with middles 1.7, 3.7 and 5.7 metres out.
        foreach (var side in (ReadOnlySpan<float>)[-1.95f, 1.95f])
        {
            for (var i = 0; i < 3; i++)
                AddRail(x + side, z - 1.7f - i * 2, 90);
        }
        // Two panels of two metres, side by side, close the far end.
        AddRail(x - 1, z - 6.6f, 0);
        AddRail(x + 1, z - 6.6f, 0);
        return land.Add(Lifted(Furnishings.Telescope(), x + 0.9f, z - 5.6f), x + 0.9f, z - 5.6f, 170, 1, new(0.6f, 0.6f));

        // Things are set on the ground, so Lifted raises the model by floor less that ground: over
        // a bed at -9, a floor at 1 gives 10. The place is passed to both, so that the lift fits
        // the spot.
        void AddRail(float railX, float railZ, float turn) => land.Add(Lifted(Props.Fence((int)(railX + railZ)), railX, railZ), railX, railZ, turn, 1, new(2, 0.3f));

        // The ground below is that of the sea.
        Model Lifted(Model thing, float thingX, float thingZ) => new Model().Add(thing, new Vector3(0, floor - land.HeightAt(thingX, thingZ), 0));
    }
}
