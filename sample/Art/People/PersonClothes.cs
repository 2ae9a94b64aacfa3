/*
 * Dresses a figure by building rounded shapes and flat bands and adding them to a Model, each tied
 * to a bone that the rig finds by name. Add runs the pieces in turn; a cape and a pack come only
 * when the Look has them. Positions are those of the whole standing figure, with y up and +z in
 * front, so pieces on different bones meet by their numbers alone. AddCoat hands its sculpt to
 * AddBelt to be measured, and legs, coat and belt share AddRing for their bands.
 */
namespace Sample.Art;

/// <summary>Everything from the scarf down. Pieces of different cloth are separate, so that their edges stay sharp.</summary>
internal static class PersonClothes
{
    /// <summary>
    /// 1 goes with the R bones and positive x, -1 with the L bones and negative x; an x multiplied
    /// by it is mirrored.
    /// </summary>
    private static readonly int[] sides = [1, -1];

    public static void Add(Model model, Rig rig, Look look)
    {
        AddLegs(model, rig, look);
        AddCoat(model, rig, look);
        AddScarf(model, rig, look);
        if (look.Cape is { } cape)
            AddCape(model, rig, look, cape);
        if (look.HasPack)
            AddPack(model, rig["Bip01 Spine1"], look);
    }

    /// <summary>
    /// Cloth and boot are two sculpts. The cloth's axis runs down to y = 0.2 while the wider boot's
    /// starts at 0.225, and both follow the calf there, so the end of the cloth stays hidden
    /// however the knee bends.
    /// </summary>
    private static void AddLegs(Model model, Rig rig, Look look)
    {
        foreach (var side in sides)
        {
            var mark = side > 0 ? "R" : "L";
            var (thigh, calf, foot) = (rig[$"Bip01 {mark} Thigh"], rig[$"Bip01 {mark} Calf"], rig[$"Bip01 {mark} Foot"]);
            var x = 0.095f * side;
            model.Add(new Sculpt(0.048f) { Softness = 0.03f }
                .Limb(thigh, new(x, 0.56f, 0), new(x, 0.31f, 0.01f), 0.09f * look.Width, 0.072f, look.Legs)
                .Limb(calf, new(x, 0.29f, 0.01f), new(x, 0.2f, 0), 0.07f, 0.066f, look.Legs));
            model.Add(new Sculpt(0.042f) { Softness = 0.03f }
                .Limb(calf, new(x, 0.225f, 0.005f), new(x, 0.1f, 0), 0.082f, 0.078f, look.Boots)
                .Ball(foot, new(x, 0.065f, 0.045f), new(0.084f, 0.066f, 0.13f), look.Boots)
                .Paint(p => p.y - 0.035f, look.Boots.Darker(0.45f), 0.01f));
            // The cuff spans y 0.233 to 0.297. Its radius of 0.086 is more than the boot's 0.082,
            // so it stands out where boot and cloth meet.
            AddRing(model, calf, new(x, 0.265f, 0.006f), new(0.086f, 0.086f), 0.032f, look.Trim, 8);
        }
    }

    private static void AddCoat(Model model, Rig rig, Look look)
    {
        var (hips, waist, chest, wide) = (rig["Bip01"], rig["Bip01 Spine"], rig["Bip01 Spine1"], look.Width);
        // The balls overlap in height (0.48 to 0.72, 0.59 to 0.89, 0.75 to 1.05) and each follows
        // its own bone, so the coat bends without opening.
        var coat = new Sculpt(0.049f) { Softness = 0.07f }
            .Ball(chest, new(0, 0.9f, 0), new(0.168f * wide, 0.15f, 0.135f * wide), look.Coat)
            .Ball(waist, new(0, 0.74f, 0), new(0.158f * wide, 0.15f, 0.134f * wide), look.Coat)
            .Ball(hips, new(0, 0.6f, 0), new(0.2f * wide, 0.12f, 0.175f * wide), look.Coat);
        if (look.HasSkirt)
            coat.Ball(hips, new(0, 0.47f, 0), new(0.25f * wide, 0.13f, 0.225f * wide), look.Coat);
        // The cut reaches up to 0.41 under a skirt and to 0.53 without one. The hem ring is set to
        // these heights, so change them together.
        coat.Cut(new(0, look.HasSkirt ? 0.3f : 0.42f, 0), new(0.25f * wide, 0.11f, 0.22f * wide), look.Coat.Darker(0.4f));
        // The belt takes its size from the coat, so the balls and the cut have to be in the sculpt
        // by now.
        AddBelt(model, rig, look, coat);
        model.Add(coat);
        foreach (var side in sides)
        {
            var mark = side > 0 ? "R" : "L";
            var (shoulder, elbow, hand) = (new Vector3(0.15f * wide * side, 0.95f, 0), new Vector3(0.245f * wide * side, 0.78f, 0.01f),
                new Vector3(0.33f * wide * side, 0.64f, 0.03f));
            var (forearm, palm) = (rig[$"Bip01 {mark} Forearm"], rig[$"Bip01 {mark} Hand"]);
            // A piece of its own: a raised arm would pull at the coat that it hangs beside.
            model.Add(new Sculpt(0.04f) { Softness = 0.035f }
                .Limb(rig[$"Bip01 {mark} UpperArm"], shoulder, elbow, 0.068f, 0.062f, look.Coat)
                .Limb(forearm, elbow, Vector3.Lerp(elbow, hand, 0.7f), 0.06f, 0.066f, look.Coat));
            // The sleeve's axis ends at 0.7 of the way from elbow to hand; the cuff goes on from
            // 0.72 to 0.9 and is a little wider, so it hides the sleeve's end.
            model.Add(new Sculpt(0.036f) { Softness = 0.02f }
                .Limb(forearm, Vector3.Lerp(elbow, hand, 0.72f), Vector3.Lerp(elbow, hand, 0.9f), 0.07f, 0.076f, look.Trim));
            // The smaller ball is the thumb: its offset in x runs against the side, so on both
            // hands it lies towards the body and in front.
            model.Add(new Sculpt(0.038f) { Softness = 0.02f }
                .Ball(palm, hand + new Vector3(0.018f * side, -0.045f, 0.005f), new(0.05f, 0.062f, 0.05f), look.Skin)
                .Ball(palm, hand + new Vector3(-0.012f * side, -0.03f, 0.05f), new(0.022f, 0.032f, 0.024f), look.Skin));
        }
        // The hem: a strip that follows the coat round.
        var hem = look.HasSkirt ? 0.405f : 0.545f;
        // The radii lie outside the coat at that height: the skirt's ball is about 0.217 wide at y
        // = 0.405 for a width of 1, the ring 0.247.
        AddRing(model, hips, new(0, hem, 0), look.HasSkirt ? new(0.247f * wide, 0.223f * wide) : new(0.194f * wide, 0.17f * wide), 0.026f, look.Trim, 20);
    }

    private static void AddBelt(Model model, Rig rig, Look look, Sculpt coat)
    {
        var (waist, wide, middle) = (rig["Bip01 Spine"], look.Width, new Vector3(0, 0.69f, 0));
        // As wide as the coat is there, whoever wears it.
        var radii = new Vector2(coat.Reach(middle, Vector3.Right), coat.Reach(middle, Vector3.Forward)) + new Vector2(0.014f, 0.014f);
        AddRing(model, waist, middle, radii, 0.024f, look.Boots, 20);
        // The buckle's z is the ring's own front radius, so it sits on the belt at whatever width
        // was measured.
        model.Block(waist, middle + new Vector3(0, 0, radii.y), new(0.06f, 0.056f, 0.02f), Palette.Lantern);
        // Buttons at y 0.965, 0.89 and 0.815. The middle one lies farthest forward (0.142 against
        // 0.136), since the chest bulges there.
        for (var i = 0; i < 3; i++)
            model.Ball(rig["Bip01 Spine1"], new(0.045f, 0.965f - i * 0.075f, (0.142f - MathF.Abs(i - 1) * 0.006f) * wide), 0.016f, Palette.Lantern, 4);
        if (look.Cape == null)
            return;
        // A keeper's lantern.
        var hook = new Vector3(-0.185f * wide, 0.6f, 0.09f);
        // Glass, cap, foot and handle are all placed from the hook, so moving that one point moves
        // the whole lantern. In a Lathe each pair is a radius and a height.
        model.Ball(waist, hook, new Vector3(0.04f, 0.048f, 0.04f), Quaternion.Identity, static _ => Palette.Lantern.Glowing(0.9f), 6)
            .Lathe(waist, hook + new Vector3(0, 0.035f, 0), 8, Palette.Bark, new(0.05f, 0), new(0.018f, 0.035f), new(0, 0.035f))
            .Lathe(waist, hook + new Vector3(0, -0.06f, 0), 8, Palette.Bark, new(0, 0), new(0.045f, 0), new(0.045f, 0.02f), new(0, 0.02f))
            .Block(waist, hook + new Vector3(0.005f, 0.082f, -0.005f), new(0.012f, 0.04f, 0.012f), Palette.Bark);
    }

    private static void AddCape(Model model, Rig rig, Look look, Color color)
    {
        var (chest, wide) = (rig["Bip01 Spine1"], look.Width);
        // The lower cut ends the cape at about y = 0.83 and the front one opens it below the neck.
        // The paint's function is negative under 0.868, which leaves a trim of about 0.04 along
        // the hem.
        var cape = new Sculpt(0.043f) { Softness = 0.05f }
            .Ball(chest, new(0, 0.95f, -0.012f), new(0.215f * wide, 0.13f, 0.175f * wide), color)
            .Ball(chest, new(0, 0.87f, -0.03f), new(0.235f * wide, 0.1f, 0.165f * wide), color)
            .Cut(new(0, 0.74f, 0.02f), new(0.34f, 0.09f, 0.34f), color.Darker(0.35f))
            .Cut(new(0, 0.82f, 0.2f), new(0.07f, 0.2f, 0.11f), color.Darker(0.35f))
            .Paint(p => p.y - 0.868f, look.Trim, 0.012f);
        model.Add(cape);
    }

    private static void AddScarf(Model model, Rig rig, Look look)
    {
        var (chest, first, second) = (rig["Bip01 Spine1"], rig["Cloth1"], rig["Cloth2"]);
        var scarf = new Sculpt(0.042f) { Softness = 0.025f, Stretch = 0.06f };
        for (var i = 0; i < 10; i++)
        {
            // Step 0 is in front, and step 10 falls on it again, so the last piece closes the
            // ring. The height swings twice a turn: 1.06 in front and behind, 1.03 at the sides.
            Vector3 Spot(int step)
            {
                var around = step * MathF.Tau / 10;
                return new Vector3(MathF.Sin(around) * 0.125f, 1.045f + 0.015f * MathF.Cos(around * 2), MathF.Cos(around) * 0.115f);
            }
            // Pieces 0, 3, 6 and 9 are light; 9 and 0 are neighbours, so the light stripe in front
            // is twice as long.
            scarf.Limb(chest, Spot(i), Spot(i + 1), 0.048f, 0.048f, i % 3 == 0 ? look.Scarf.Lighter(0.25f) : look.Scarf);
        }
        model.Add(scarf);
        // Two ends that blow behind.
        model.AddRibbon([(chest, new(0.03f, 1.04f, -0.13f)), (first, new(0.05f, 0.97f, -0.2f)), (first, new(0.07f, 0.85f, -0.25f)),
            (second, new(0.09f, 0.72f, -0.3f)), (second, new(0.1f, 0.62f, -0.33f)), (second, new(0.1f, 0.58f, -0.34f))],
            new Vector3(0.98f, 0.05f, 0.1f), 0.1f, look.Scarf, look.Scarf.Lighter(0.5f));
        // Like the first end, it begins on the chest inside the scarf and passes to Cloth1 and
        // Cloth2, so the root stays put while the rest swings. It is shorter, down to 0.72 instead
        // of 0.58.
        model.AddRibbon([(chest, new(-0.02f, 1.04f, -0.13f)), (first, new(-0.035f, 0.95f, -0.19f)), (first, new(-0.05f, 0.85f, -0.22f)),
            (second, new(-0.06f, 0.76f, -0.25f)), (second, new(-0.065f, 0.72f, -0.26f))],
            new Vector3(0.98f, -0.05f, -0.1f), 0.09f, look.Scarf.Darker(0.1f), look.Scarf.Lighter(0.5f));
    }

    private static void AddPack(Model model, int chest, Look look)
    {
        // One bone carries the whole pack, so it stays stiff. The bag's back lies at z = -0.31,
        // where the clasp is set.
        var bag = new Sculpt(0.046f) { Softness = 0.03f }
            .Ball(chest, new(-0.03f, 0.78f, -0.225f), new(0.135f, 0.13f, 0.085f), Palette.Bark.Lighter(0.1f))
            .Limb(chest, new(-0.15f, 0.93f, -0.215f), new(0.1f, 0.93f, -0.215f), 0.05f, 0.05f, look.Trim);
        model.Add(bag).Block(chest, new(-0.03f, 0.79f, -0.312f), new(0.05f, 0.06f, 0.02f), Palette.Lantern);
    }

    /// <summary>A flat band round an upright axis.</summary>
    private static void AddRing(Model model, int bone, Vector3 middle, Vector2 radii, float half, Color color, int parts)
    {
        // The height counts from the middle, and a step equal to parts comes back to step 0, which
        // closes the band.
        Vector3 Spot(int step, float height)
        {
            var around = step * MathF.Tau / parts;
            return middle + new Vector3(MathF.Sin(around) * radii.x, height, MathF.Cos(around) * radii.y);
        }
        for (var i = 0; i < parts; i++)
        {
            // Outward takes a point for the face to look away from: the middle for the side, one
            // unit below for the top, one above for the underside. Top and underside run in to the
            // middle, so the band is a filled disc.
            model.Outward(bone, color, middle, Spot(i, -half), Spot(i, half), Spot(i + 1, half), Spot(i + 1, -half))
                .Outward(bone, color, middle - Vector3.Up, Spot(i, half), Spot(i + 1, half), middle + new Vector3(0, half, 0))
                .Outward(bone, color, middle + Vector3.Up, Spot(i, -half), Spot(i + 1, -half), middle + new Vector3(0, -half, 0));
        }
    }
}
