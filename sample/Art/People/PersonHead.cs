/*
 * Models a head on the single bone Bip01 Head, in the same whole-figure coordinates as the
 * clothes. Add makes the face first, then the hair, which brings the beard and finally the hat.
 * The Look decides between variants, and some choices reach across methods: a beard drops the
 * smile in AddFace, and a hat flattens the hair before AddHat puts it on. Each sculpt is filled
 * completely before it goes into the model, and its softness is changed between shapes, so the
 * order of the calls matters.
 */
namespace Sample.Art;

/// <summary>Faces, hair and hats.</summary>
internal static class PersonHead
{
    public static void Add(Model model, Rig rig, Look look)
    {
        AddFace(model, rig["Bip01 Head"], look);
        AddHair(model, rig["Bip01 Head"], look);
    }

    private static void AddFace(Model model, int head, Look look)
    {
        // Skull, then a smaller ball set lower and forward for cheeks and chin, then a neck that
        // starts at y = 0.98, down inside the collar.
        var face = new Sculpt(0.049f) { Softness = 0.06f }
            .Ball(head, new(0, 1.31f, 0), new(0.262f, 0.245f, 0.24f), look.Skin)
            .Ball(head, new(0, 1.2f, 0.045f), new(0.18f, 0.13f, 0.17f), look.Skin)
            .Limb(head, new(0, 0.98f, 0), new(0, 1.12f, 0), 0.06f, 0.06f, look.Skin);
        // Lowered before the ears are added, so that they stand off the head instead of melting
        // into it.
        face.Softness = 0.02f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            face.Ball(head, new(0.262f * side, 1.265f, 0), new(0.035f, 0.055f, 0.045f), look.Skin);
        model.Add(face)
            .AddEyes(head, new(0.108f, 1.265f, 0.214f), 0.047f, look.Eyes, 20, 1.45f, 0.45f)
            .AddCheeks(head, new(0.168f, 1.185f, 0.188f), 0.034f, Color.Lerp(look.Skin, Palette.Rose, 0.6f))
            .Ball(head, new(0, 1.215f, 0.243f), new Vector3(0.014f, 0.012f, 0.014f), Quaternion.Identity, _ => Color.Lerp(look.Skin, Palette.Rose, 0.3f), 4);
        // A beard covers this place and brings its own moustache in AddHair.
        if (!look.HasBeard)
            model.AddSmile(head, new(0, 1.158f, 0.224f), 0.036f);
        // The eyebrows: each rises slightly outwards, from y 1.358 to 1.366, and takes the colour
        // of the hair.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            model.AddLeaf(head, new(0.065f * side, 1.358f, 0.232f), new(0.16f * side, 1.366f, 0.198f), new Vector3(0, 1, 0.2f), 0.011f, look.Hair, look.Hair,
                0, 4);
    }

    private static void AddHair(Model model, int head, Look look)
    {
        var color = look.Hair;
        var light = color.Lighter(0.2f);
        // The first cut frees the face, the second clears the neck up to y = 1.19. Both come
        // before the locks and strands, which reach down into that space.
        var hair = new Sculpt(0.047f) { Softness = 0.04f }
            .Ball(head, new(0, 1.355f, -0.03f), new(0.287f, 0.26f, 0.265f), color)
            .Cut(new(0, 1.19f, 0.23f), new(0.235f, 0.215f, 0.2f), color.Darker(0.3f))
            .Cut(new(0, 1.02f, 0.02f), new(0.4f, 0.17f, 0.4f), color.Darker(0.3f));
        // The fringe: a row of pointed locks, swept to one side.
        hair.Softness = 0.018f;
        for (var i = 0; i < 6; i++)
        {
            var x = -0.2f + i * 0.078f;
            // Follows a circle of radius 0.25 round the forehead: x = -0.2 gives 0.15 * 0.96 =
            // 0.144. Max keeps the root from going negative, and so NaN, if a wider fringe passes
            // 0.25.
            var depth = MathF.Sqrt(Math.Max(0.0625f - x * x, 0)) * 0.96f;
            // The tip's offset against its root sweeps the lock. Odd locks hang 0.02 lower and
            // outer ones lower still: the first, at x = -0.2, ends at 1.335.
            hair.Limb(head, new(x * 0.7f + 0.02f, 1.52f, depth * 0.62f), new(x + 0.025f, 1.375f - 0.02f * (i % 2) - MathF.Abs(x) * 0.2f, depth + 0.015f),
                0.066f, 0.022f, i % 2 == 0 ? color : light);
        }
        // One lock before each ear, longer when the hair is long.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            hair.Limb(head, new(0.25f * side, 1.4f, 0.08f), new(0.268f * side, look.Style == HairStyle.Long ? 1.05f : 1.2f, 0.075f), 0.052f, 0.018f, color);
        // A style without a case here keeps just the cap, the fringe and the side locks.
        switch (look.Style)
        {
            case HairStyle.Tousled:
                // Each entry is a turn round the head, a lean away from straight up, both in
                // degrees, and a length. A lean above 90 points slightly down, at the nape.
                foreach (var (turn, lean, length) in new[] { (20f, 14f, 0.2f), (75f, 48f, 0.2f), (130f, 60f, 0.19f), (190f, 42f, 0.21f), (235f, 66f, 0.19f),
                    (300f, 46f, 0.2f), (160f, 96f, 0.16f), (205f, 98f, 0.17f), (345f, 34f, 0.16f) })
                {
                    var way = Quaternion.Euler(0, turn, 0) * Quaternion.Euler(lean, 0, 0) * Vector3.Up;
                    // The root lies 0.19 from the centre, inside the cap of hair, so no lock
                    // floats free.
                    var root = new Vector3(0, 1.35f, -0.03f) + way * 0.19f;
                    // The same small shift on every tip makes the tufts look blown one way.
                    hair.Limb(head, root, root + way * length + new Vector3(0.05f, 0.03f, -0.02f), 0.105f, 0.01f, lean > 50 ? color : light);
                }
                break;
            case HairStyle.Long:
                // A mass behind the neck hides where the two strands begin; they end at different
                // heights, 0.76 and 0.72.
                hair.Ball(head, new(0, 1.16f, -0.17f), new(0.235f, 0.26f, 0.13f), color)
                    .Limb(head, new(0.08f, 1.05f, -0.2f), new(0.12f, 0.76f, -0.22f), 0.12f, 0.03f, light)
                    .Limb(head, new(-0.07f, 1.05f, -0.2f), new(-0.1f, 0.72f, -0.23f), 0.12f, 0.03f, color);
                break;
            case HairStyle.Bun:
                hair.Ball(head, new(0, 1.6f, -0.14f), new(0.13f, 0.115f, 0.125f), light).Ball(head, new(0, 1.2f, -0.14f), new(0.2f, 0.14f, 0.13f), color);
                break;
        }
        if (look.HasBeard)
        {
            // A ball round the chin, a point down to y = 0.82, and two light halves of a moustache
            // that start beside the middle.
            hair.Ball(head, new(0, 1.1f, 0.14f), new(0.17f, 0.1f, 0.115f), color).Limb(head, new(0, 1.06f, 0.17f), new(0.02f, 0.82f, 0.2f), 0.12f, 0.02f, color)
                .Limb(head, new(0.02f, 1.178f, 0.235f), new(0.12f, 1.14f, 0.2f), 0.036f, 0.012f, light)
                .Limb(head, new(-0.02f, 1.178f, 0.235f), new(-0.12f, 1.14f, 0.2f), 0.036f, 0.012f, light);
        }
        // Under a hat it lies flat: locks would come out above the brim.
        if (look.Hat != null)
            hair.Cut(new(0, 2.01f, 0), new(1.5f, 0.5f, 1.5f), color);
        // Added once everything is in, the hat's cut included. That cut reaches down to 2.01 - 0.5
        // = 1.51, about where the brims lie.
        model.Add(hair);
        // A bow of two leaves and a knot, at a spot that a hat would cover.
        if (look is { Style: HairStyle.Long, Hat: null })
            model.AddLeaf(head, new(0.2f, 1.5f, 0.1f), new(0.34f, 1.62f, 0.08f), Vector3.Up, 0.05f, look.Scarf, look.Scarf.Lighter(0.4f))
                .AddLeaf(head, new(0.2f, 1.5f, 0.1f), new(0.36f, 1.44f, 0.1f), Vector3.Up, 0.045f, look.Scarf, look.Scarf.Lighter(0.4f))
                .Ball(head, new(0.205f, 1.505f, 0.115f), 0.034f, look.Trim);
        if (look.Hat is { } hat)
            AddHat(model, head, look.Shape, hat, look.Trim);
    }

    private static void AddHat(Model model, int head, HatShape shape, Color color, Color trim)
    {
        if (shape != HatShape.Pointed)
        {
            // Straw gets a wide brim all round; any other shape that isn't pointed gets a small
            // peak, which is moved to z = 0.29 in front.
            var (brim, lean) = shape == HatShape.Straw ? (new Vector3(0.5f, 0.04f, 0.47f), -8) : (new Vector3(0.2f, 0.035f, 0.17f), 8);
            // The band is where the paint's function is negative: y from 1.52 to 1.59 at z = 0,
            // and lower towards the front because of the z term.
            model.Add(new Sculpt(0.058f) { Softness = 0.04f }
                .Ball(head, new(0, shape == HatShape.Straw ? 1.5f : 1.46f, shape == HatShape.Straw ? -0.02f : 0.29f), brim, color, new(lean, 0, 0))
                .Ball(head, new(0, 1.52f, -0.03f), new(0.295f, 0.19f, 0.28f), color).Paint(static p => MathF.Abs(p.y - 1.555f + p.z * 0.1f) - 0.035f, trim, 0.025f));
            return;
        }
        // The second cone starts where the first ends, with nearly the same radius (0.13 and
        // 0.12), and bends the tip back and aside.
        model.Add(new Sculpt(0.058f) { Softness = 0.05f }
            .Ball(head, new(0, 1.475f, -0.02f), new(0.42f, 0.038f, 0.4f), color, new(-7, 0, 0))
            .Limb(head, new(0, 1.5f, -0.02f), new(0.02f, 1.72f, -0.07f), 0.25f, 0.13f, color)
            .Limb(head, new(0.02f, 1.72f, -0.07f), new(0.12f, 1.92f, -0.2f), 0.12f, 0.03f, color)
            .Paint(p => MathF.Abs(p.y - 1.545f + p.z * 0.1f) - 0.03f, trim, 0.025f));
        // Sits just past the tip at (0.12, 1.92, -0.2); move both together.
        model.Ball(head, new(0.135f, 1.94f, -0.22f), 0.045f, Palette.Lantern.Glowing(0.8f), 6);
    }
}
