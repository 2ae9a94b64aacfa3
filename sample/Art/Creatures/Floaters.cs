/*
 * Builds three floating beings, each with a public method that makes its rig, shapes a sculpt,
 * adds it to a Model with face and leaves, and returns a Being. Puddlin adds ear and arm bones of
 * its own, while Owlume and Glimmray give Floater wing points and use the wing bones. Wing serves
 * Owlume; Glimmray's wings are part of its sculpt. Nothing is shared between calls, and even the
 * scattered stars use a fixed seed, so a method builds the same shape each time.
 */
namespace Sample.Art;

/// <summary>Creatures that hop, swim through the air or fly.</summary>
public static class Floaters
{
    /// <summary>A drop of the spring that grew a face and never stopped smiling.</summary>
    public static Being Puddlin()
    {
        var (skin, belly) = (Palette.Sky, Palette.Cream);
        var rig = Rigs.Floater(new(0, 0.34f, 0), new(0, 0.62f, 0.04f), null, default, new(0, 0.34f, -0.75f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.3f, 0.66f, -0.02f));
        // Puddlin has no legs in its rig: the arms get bones here, and the feet further down are
        // balls on the hips.
        rig.AddPair("Bip01 # UpperArm", "Bip01", new(0.27f, 0.36f, 0.06f));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        var body = new Sculpt(0.054f) { Softness = 0.16f }
            .Ball(hips, new(0, 0.3f, 0), new(0.29f, 0.27f, 0.27f), skin)
            .Ball(head, new(0, 0.62f, 0.03f), new(0.36f, 0.28f, 0.3f), skin);
        // From here on Softness is 0.07 in place of 0.16, for the tail, arms and feet. Hips and
        // head have to come before this line.
        body.Softness = 0.07f;
        body.Limb(rig["Tail1"], new(0, 0.28f, -0.2f), new(0, 0.3f, -0.44f), 0.12f, 0.08f, skin)
            .Ball(rig["Tail2"], new(0, 0.38f, -0.56f), new(0.035f, 0.17f, 0.15f), Palette.Lagoon, new(20, 0, 0));
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            body.Limb(rig[$"Bip01 {mark} UpperArm"], new(0.25f * side, 0.36f, 0.08f), new(0.37f * side, 0.27f, 0.16f), 0.062f, 0.055f, skin)
                .Ball(hips, new(0.14f * side, 0.06f, 0.1f), new(0.1f, 0.065f, 0.14f), Palette.Lagoon);
        }
        // Head centre 0.62 plus its radius 0.28 is 0.9, the height of two of the spots, so they
        // sit on the crown. Raise them if the head grows.
        body.Paint(new(0, 0.28f, 0.24f), new(0.2f, 0.2f, 0.2f), belly, 0.06f)
            .Paint(new(0.12f, 0.9f, -0.06f), new(0.07f, 0.06f, 0.07f), Palette.Lagoon, 0.04f).Paint(new(-0.02f, 0.9f, -0.14f), new(0.05f, 0.06f, 0.05f), Palette.Lagoon, 0.04f)
            .Paint(new(-0.17f, 0.86f, -0.04f), new(0.05f, 0.06f, 0.05f), Palette.Lagoon, 0.04f);
        var model = new Model().Add(body);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var ear = rig[side > 0 ? "Ear R" : "Ear L"];
            for (var i = 0; i < 3; i++)
            {
                // The three leaves of an ear fan out at 38, 4 and -30 degrees, with the angle and
                // x mirrored for the left.
                var way = Quaternion.Euler(0, 0, (38 - i * 34) * side) * new Vector3(side, 0, -0.35f);
                var root = new Vector3(0.32f * side, 0.74f - i * 0.09f, -0.03f);
                // AddLeaf turns its bending direction over for a mirrored leaf with the same side
                // vector, so bend is multiplied by side to curve both ears alike.
                model.AddLeaf(ear, root, root + way * 0.3f, Vector3.Forward + Vector3.Up, 0.055f, Palette.Rose, Palette.Rose.Lighter(0.4f), 0.03f * side);
            }
        }
        model.AddEyes(head, new(0.175f, 0.635f, 0.285f), 0.056f, Palette.Lagoon, 26).AddCheeks(head, new(0.25f, 0.545f, 0.255f), 0.045f, Palette.Rose)
            .AddSmile(head, new(0, 0.56f, 0.325f), 0.075f);
        return new Being("Puddlin", rig, model, FloatingMotions.For(0.6f, 0), 0.4f, 0.95f);
    }

    /// <summary>Half owl, half moth; it carries the light that lost children follow home.</summary>
    public static Being Owlume()
    {
        var (fluff, dark) = (Palette.Sand, Palette.Bark);
        // Rig, body, ruff and face use the same measures as Fizzwing in other colours. A change
        // meant for both has to be made in both.
        var rig = Rigs.Floater(new(0, 0.95f, 0), new(0, 1.24f, 0.02f), new(0.21f, 1.08f, -0.08f), new(0.98f, 1.32f, -0.2f), new(0, 0.72f, -0.4f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.1f, 1.46f, 0.04f));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        var body = new Sculpt(0.051f) { Softness = 0.1f }
            .Ball(hips, new(0, 0.94f, 0), new(0.235f, 0.27f, 0.225f), fluff).Ball(head, new(0, 1.25f, 0.02f), new(0.265f, 0.225f, 0.225f), fluff)
            .Limb(rig["Tail1"], new(0, 0.8f, -0.12f), new(0, 0.68f, -0.34f), 0.09f, 0.05f, dark);
        body.Softness = 0.05f;
        for (var i = 0; i < 9; i++) // a ruff of down
        {
            var around = i * 40 * Angles.ToRadians;
            // The ruff hangs on Bip01 Spine1, a bone that Make-style code here does not add, so
            // Floater has to provide it.
            body.Ball(rig["Bip01 Spine1"], new(MathF.Cos(around) * 0.2f, 1.08f, MathF.Sin(around) * 0.18f), new(0.085f, 0.065f, 0.085f), Palette.Cream);
        }
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            body.Ball(hips, new(0.09f * side, 0.67f, 0.06f), new(0.05f, 0.045f, 0.07f), Palette.Honey);
        // The two pale patches lie behind the eyes at the same x, 0.115, and are painted one by
        // one because Paint does not mirror. The dark cap begins near 1.4, and 0.05 higher in
        // front of z = 0.16, with a ripple of 0.02 along x.
        body.Paint(new(0, 0.9f, 0.2f), new(0.17f, 0.19f, 0.16f), Palette.Lantern.Glowing(0.6f), 0.08f)
            .Paint(new(0.115f, 1.26f, 0.22f), new(0.125f, 0.13f, 0.1f), Palette.Cream, 0.03f).Paint(new(-0.115f, 1.26f, 0.22f), new(0.125f, 0.13f, 0.1f), Palette.Cream, 0.03f)
            .Paint(p => 1.4f + 0.02f * MathF.Sin(p.x * 60) - p.y + (p.z > 0.16f ? 0.05f : 0), dark, 0.04f);
        var model = new Model().Add(body);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            var (inner, outer) = (rig[$"Wing {mark} 1"], rig[$"Wing {mark} 2"]);
            // Wing gives back a separate Model for the side, and AddPart joins it to the body.
            model.AddPart(Wing(inner, outer, side));
            var ear = rig[$"Ear {mark}"];
            model.AddLeaf(ear, new(0.09f * side, 1.43f, 0.06f), new(0.32f * side, 1.78f, 0.12f), Vector3.Forward, 0.045f, Palette.Honey, Palette.Cream, -0.05f * side);
        }
        // The beak is a short leaf that runs downwards and forwards from between the eyes, with
        // Right as its side so that it lies flat to the front.
        model.AddEyes(head, new(0.115f, 1.265f, 0.215f), 0.073f, Palette.Honey, 14, 1.08f)
            .AddLeaf(head, new(0, 1.25f, 0.24f), new(0, 1.16f, 0.285f), Vector3.Right, 0.032f, Palette.Ember, Palette.Ember, 0.02f, 4);
        return new Being("Owlume", rig, model, FloatingMotions.For(0.8f, 0.6f), 0.35f, 1.6f);
    }

    /// <summary>A ray that swims the night air, spotted with the stars of its birth.</summary>
    public static Being Glimmray()
    {
        var (back, belly) = (Palette.Plum, Palette.Lilac);
        var rig = Rigs.Floater(new(0, 0.95f, 0), new(0, 1, 0.42f), new(0.26f, 0.97f, 0.02f), new(1.2f, 1.08f, -0.2f), new(0, 1.12f, -1.4f));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        var body = new Sculpt(0.055f) { Softness = 0.16f, Stretch = 0.1f }
            .Ball(hips, new(0, 0.96f, -0.04f), new(0.32f, 0.19f, 0.48f), back).Ball(head, new(0, 1.0f, 0.36f), new(0.31f, 0.2f, 0.25f), back);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            // The flat balls overlap so that the skin has no gap: before turning, the inner one
            // spans x from 0.08 to 0.84 and the outer from 0.52 to 1.24, while the body reaches
            // 0.32. Yaw and roll are multiplied by side and grow from 16 and 5 degrees to 32 and
            // 10, so the wing sweeps back and tilts more towards its end.
            body.Ball(rig[$"Wing {mark} 1"], new(0.46f * side, 0.98f, -0.02f), new(0.38f, 0.075f, 0.33f), back, new(0, 16 * side, 5 * side))
                .Ball(rig[$"Wing {mark} 2"], new(0.88f * side, 1.045f, -0.16f), new(0.36f, 0.055f, 0.19f), back, new(0, 32 * side, 10 * side));
        }
        body.Softness = 0.08f;
        // The two tail limbs meet at (0, 1.02, -0.8) with radius 0.06. The belly line climbs by
        // 0.03 for each unit of x, following the wings as they rise.
        body.Limb(rig["Tail1"], new(0, 0.97f, -0.44f), new(0, 1.02f, -0.8f), 0.09f, 0.06f, back).Limb(rig["Tail2"], new(0, 1.02f, -0.8f), new(0, 1.1f, -1.1f), 0.06f, 0.045f, back)
            .Paint(p => p.y - 0.95f - 0.03f * MathF.Abs(p.x), belly, 0.05f).Paint(new(0, 0.88f, 0.55f), new(0.26f, 0.12f, 0.2f), Palette.Cream, 0.06f);
        var model = new Model().Add(body).AddEyes(head, new(0.215f, 1.035f, 0.52f), 0.07f, Palette.Sky, 34, 1.1f)
            .AddSmile(head, new(0, 0.925f, 0.605f), 0.1f).AddCheeks(head, new(0.24f, 0.93f, 0.53f), 0.045f, Palette.Rose);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // The tail fins hang on Tail3, beyond the two bones that carry the tail's limbs, and
            // the feelers on the head.
            model.AddLeaf(rig["Tail3"], new(0, 1.09f, -1.06f), new(0.2f * side, 1.22f, -1.42f), Vector3.Up, 0.09f, Palette.Sky.Glowing(0.6f), Palette.Lagoon, 0.04f * side)
                .AddLeaf(head, new(0.16f * side, 1.14f, 0.4f), new(0.3f * side, 1.5f, 0.3f), Vector3.Forward, 0.04f, Palette.Lantern.Glowing(0.5f), Palette.Honey, -0.08f * side);
        }
        // The seed is fixed so that the stars fall in the same places each time.
        var chance = new Random(5);
        for (var i = 0; i < 30; i++)
        {
            // Spreads the stars evenly from wing to wing: i = 0 gives -0.967, i = 29 gives 0.967,
            // with steps of 0.067 between.
            var x = (i + 0.5f) / 30 * 2 - 1;
            // Taking off 0.22 * |x| moves the stars back towards the wing ends, along the sweep of
            // the wings; Top then supplies the height.
            var place = body.Top(new(x * 1.02f, 0, 0.22f - chance.NextSingle() * 0.5f - MathF.Abs(x) * 0.22f));
            // A place lower than 0.5 is passed over. This happens before the two draws for the
            // size, so a change in which stars are dropped also shifts the random numbers of those
            // that follow.
            if (place.y < 0.5f)
                continue;
            // Picks the bone under the star so that it moves with the skin: hips up to 0.3, the
            // inner wing up to 0.68, then the outer. For i = 20, x is 0.367 and the bone is Wing R
            // 1.
            var bone = MathF.Abs(x) < 0.3f ? hips : rig[$"Wing {(x > 0 ? "R" : "L")} {(MathF.Abs(x) < 0.68f ? 1 : 2)}"];
            // The product of two draws leans towards zero, so small stars are common and sizes
            // near 0.034 rare.
            var size = 0.014f + 0.02f * chance.NextSingle() * chance.NextSingle();
            // The colour function reads the loop variable i itself, not a copy, so it gives the
            // right colour only while it is called before i moves on.
            model.Ball(bone, place, new Vector3(size, size * 0.4f, size), Quaternion.Identity, _ => (i % 3 == 0 ? Palette.Lantern : Palette.Sky.Lighter()).Glowing(), 4);
        }
        return new Being("Glimmray", rig, model, FloatingMotions.For(0.9f, 0.7f), 0.6f, 1.25f);
    }

    /// <summary>
    /// Makes one of Owlume's wings as its own Model, with side 1 or -1 mirroring x: two rows of
    /// seven feathers and a sculpted arm over their roots.
    /// </summary>
    private static Model Wing(int inner, int outer, int side)
    {
        var model = new Model();
        // Three rows of feathers, the longest behind, turning from honey at the root to plum at the tips.
        for (var row = 0; row < 2; row++)
        {
            for (var i = 0; i < 7; i++)
            {
                var part = i / 6f;
                var root = new Vector3((0.2f + part * 0.55f) * side, 1.08f + part * 0.14f, -0.07f - row * 0.012f);
                // Goes from 25 degrees off straight down next to the body to 87 at the last
                // feather.
                var lean = (25 + part * 62) * Angles.ToRadians;
                // The second row is longer, 0.44 against 0.27. At the body the factor is 0.8, so
                // its first feather is 0.352 long, and it peaks near 1.25 about two thirds of the
                // way out.
                var length = (row == 0 ? 0.27f : 0.44f) * (0.8f + 0.45f * MathF.Sin(part * 2.4f));
                var tip = root + new Vector3(MathF.Sin(lean) * side, -MathF.Cos(lean), -0.12f) * length;
                var color = row == 0 ? Color.Lerp(Palette.Sand, Palette.Honey, part) : Color.Lerp(Palette.Ember, Palette.Wine, part);
                // Feathers 0 to 2 go with the inner bone and 3 to 6 with the outer. The roots
                // cross from x = 0.383 to 0.475 there, close to the arm's joint at 0.5, so the
                // feathers fold about where the arm does.
                model.AddLeaf(part < 0.5f ? inner : outer, root, tip, new Vector3(MathF.Cos(lean) * side, MathF.Sin(lean), 0), 0.075f, color, color.Lighter(0.25f), 0.02f);
            }
        }
        // The limbs share the point (0.5, 1.2, -0.07) and the radius 0.045, so change both when
        // moving the joint.
        return model.Add(new Sculpt(0.045f) { Softness = 0.04f, Stretch = 0.08f }
            .Limb(inner, new(0.17f * side, 1.07f, -0.06f), new(0.5f * side, 1.2f, -0.07f), 0.055f, 0.045f, Palette.Sand)
            .Limb(outer, new(0.5f * side, 1.2f, -0.07f), new(0.8f * side, 1.24f, -0.08f), 0.045f, 0.025f, Palette.Sand));
    }
}
