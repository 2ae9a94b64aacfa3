/*
 * Builds a winged floater: one sculpt for the body, a Model from Wing for each side, and leaves
 * for the feelers and beak. Make fetches two bones for each wing and passes them to Wing, which
 * spreads feathers and arm over them. Owlume uses the same rig and body measures with a Wing
 * method of its own, so a change here does not reach it.
 */
namespace Sample.Art;

/// <summary>It collects the crackle of wool jumpers and wears it in its feathers.</summary>
public static class Fizzwing
{
    public static Being Make()
    {
        var (fluff, dark) = (Palette.Of("F9DF7E"), Palette.Of("5E6FB0"));
        // The third and fourth points place the wings, whose bones are looked up below as Wing R
        // 1, Wing R 2 and the same for L.
        var rig = Rigs.Floater(new(0, 0.95f, 0), new(0, 1.24f, 0.02f), new(0.21f, 1.08f, -0.08f), new(0.98f, 1.32f, -0.2f), new(0, 0.72f, -0.4f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.1f, 1.46f, 0.04f));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        var body = new Sculpt(0.051f) { Softness = 0.1f }
            .Ball(hips, new(0, 0.94f, 0), new(0.235f, 0.27f, 0.225f), fluff).Ball(head, new(0, 1.25f, 0.02f), new(0.265f, 0.225f, 0.225f), fluff)
            .Limb(rig["Tail1"], new(0, 0.8f, -0.12f), new(0, 0.68f, -0.34f), 0.09f, 0.05f, dark);
        body.Softness = 0.05f;
        // Nine steps of 40 degrees close the ring, which is a little wider than deep, 0.2 against
        // 0.18.
        for (var i = 0; i < 9; i++) // a ruff of down
        {
            var around = i * 40 * Angles.ToRadians;
            body.Ball(rig["Bip01 Spine1"], new(MathF.Cos(around) * 0.2f, 1.08f, MathF.Sin(around) * 0.18f), new(0.085f, 0.065f, 0.085f), Palette.Cream);
        }
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            body.Ball(hips, new(0.09f * side, 0.67f, 0.06f), new(0.05f, 0.045f, 0.07f), Palette.Honey);
        // Paint does not mirror, so the two eye patches are separate calls with x changed in sign.
        // The last function crosses zero near height 1.4, or 1.45 in front of z = 0.16, so the
        // dark cap starts higher above the face; the sine gives it a jagged edge.
        body.Paint(new(0, 0.9f, 0.2f), new(0.17f, 0.19f, 0.16f), Palette.Lantern.Glowing(0.6f), 0.08f)
            .Paint(new(0.115f, 1.26f, 0.22f), new(0.125f, 0.13f, 0.1f), Palette.Cream, 0.03f)
            .Paint(new(-0.115f, 1.26f, 0.22f), new(0.125f, 0.13f, 0.1f), Palette.Cream, 0.03f)
            .Paint(p => 1.4f + 0.02f * MathF.Sin(p.x * 60) - p.y + (p.z > 0.16f ? 0.05f : 0), dark, 0.04f);
        var model = new Model().Add(body);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            var (inner, outer) = (rig[$"Wing {mark} 1"], rig[$"Wing {mark} 2"]);
            model.AddPart(Wing(inner, outer, side));
            var ear = rig[$"Ear {mark}"];
            // Bend changes sign with the side because AddLeaf's outward direction turns over for
            // the mirrored feeler.
            model.AddLeaf(ear, new(0.09f * side, 1.43f, 0.06f), new(0.32f * side, 1.78f, 0.12f), Vector3.Forward, 0.045f, Palette.Honey, Palette.Cream,
                -0.05f * side);
        }
        model.AddEyes(head, new(0.115f, 1.265f, 0.215f), 0.073f, Palette.Honey, 14, 1.08f)
            .AddLeaf(head, new(0, 1.25f, 0.24f), new(0, 1.16f, 0.285f), Vector3.Right, 0.032f, Palette.Ember, Palette.Ember, 0.02f, 4);
        return new Being("Fizzwing", rig, model, FloatingMotions.For(0.8f, 0.6f), 0.35f, 1.6f);
    }

    /// <summary>
    /// Returns a wing for one side as its own Model. Side is 1 or -1 and mirrors the x of roots,
    /// tips and arm.
    /// </summary>
    private static Model Wing(int inner, int outer, int side)
    {
        var model = new Model();
        // Two rows of feathers, the longer behind.
        for (var row = 0; row < 2; row++)
        {
            for (var i = 0; i < 7; i++)
            {
                // Runs from 0 at the body to 1 at the last feather, moving the root outwards by
                // 0.55 and up by 0.14.
                var part = i / 6f;
                var root = new Vector3((0.2f + part * 0.55f) * side, 1.08f + part * 0.14f, -0.07f - row * 0.03f);
                // The first feather hangs 25 degrees from straight down and the last 87, almost
                // level, which fans them out.
                var lean = (25 + part * 62) * Angles.ToRadians;
                // The factor is 0.8 at the body, about 1.25 two thirds of the way out and about
                // 1.1 at the end, so the wing is longest before its tip.
                var length = (row == 0 ? 0.27f : 0.44f) * (0.8f + 0.45f * MathF.Sin(part * 2.4f));
                var tip = root + new Vector3(MathF.Sin(lean) * side, -MathF.Cos(lean), -0.12f) * length;
                var color = row == 0 ? Color.Lerp(Palette.Of("F9DF7E"), Palette.Honey, part) : Color.Lerp(Palette.Of("8FA0DE"), Palette.Of("5E6FB0"), part);
                // Feathers 0 to 2 follow the inner bone and 3 to 6 the outer, since 3 / 6 is not
                // below 0.5. The side vector is at right angles to the feather's lean.
                model.AddLeaf(part < 0.5f ? inner : outer, root, tip, new Vector3(MathF.Cos(lean) * side, MathF.Sin(lean), 0), 0.075f, color,
                    color.Lighter(0.25f), 0.02f);
            }
        }
        // Both arm limbs meet at (0.5, 1.2, -0.07) with radius 0.045, so the joint has no step.
        return model.Add(new Sculpt(0.045f) { Softness = 0.04f, Stretch = 0.08f }
            .Limb(inner, new(0.17f * side, 1.07f, -0.06f), new(0.5f * side, 1.2f, -0.07f), 0.055f, 0.045f, Palette.Of("F9DF7E"))
            .Limb(outer, new(0.5f * side, 1.2f, -0.07f), new(0.8f * side, 1.24f, -0.08f), 0.045f, 0.025f, Palette.Of("F9DF7E")));
    }
}
