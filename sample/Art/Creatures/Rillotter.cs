/*
 * Builds the otter in one call: Make lays out a four-legged rig, sculpts body, face and water as
 * separate pieces tied to its bones, and hands rig, model and motions to a Being. Shapes use the
 * same coordinates as the joints, so a joint that moves needs its shapes moved too. A bone has to
 * be in the rig before a shape looks it up by name.
 */
namespace Sample.Art;

/// <summary>An otter with a brook on its back.</summary>
public static class Rillotter
{
    public static Being Make()
    {
        var (fur, belly) = (Palette.Of("6A5468"), Palette.Sand);
        var rig = Rigs.Quadruped(new(0, 0.36f, -0.36f), new(0, 0.4f, 0.26f), new(0, 0.76f, 0.5f), 0.13f, new(0, 0.3f, -1.25f));
        // The # stands for R and L, with R on positive x, which is how the face finds each ear
        // below.
        rig.AddPair("Ear #", "Bip01 Head", new(0.15f, 0.9f, 0.42f));
        var (hips, spine, chest, head) = (rig["Bip01"], rig["Bip01 Spine"], rig["Bip01 Spine1"], rig["Bip01 Head"]);
        var body = new Sculpt(0.046f) { Softness = 0.14f }
            .Ball(chest, new(0, 0.41f, 0.24f), new(0.2f, 0.19f, 0.22f), fur).Limb(spine, new(0, 0.43f, 0.15f), new(0, 0.4f, -0.28f), 0.18f, 0.19f, fur)
            .Ball(hips, new(0, 0.36f, -0.36f), new(0.2f, 0.18f, 0.22f), fur)
            .Limb(rig["Bip01 Neck"], new(0, 0.5f, 0.34f), new(0, 0.68f, 0.45f), 0.15f, 0.14f, fur);
        body.Softness = 0.05f;
        body.AddLegs(rig, 0.13f, new(0.4f, 0.26f), new(0.36f, -0.36f), 0.07f, fur, fur.Darker(0.3f));
        body.Softness = 0.08f;
        body.Limb(rig["Tail1"], new(0, 0.34f, -0.52f), new(0, 0.26f, -0.8f), 0.11f, 0.09f, fur)
            .Ball(rig["Tail2"], new(0, 0.26f, -0.98f), new(0.11f, 0.05f, 0.24f), fur)
            .Paint(new(0, 0.3f, 0.34f), new(0.16f, 0.26f, 0.25f), belly, 0.07f);
        var face = new Sculpt(0.038f) { Softness = 0.07f }
            .Ball(head, new(0, 0.77f, 0.5f), new(0.215f, 0.18f, 0.19f), fur).Ball(head, new(0, 0.71f, 0.63f), new(0.125f, 0.085f, 0.09f), belly)
            .Round(rig["Ear R"], new(0.17f, 0.91f, 0.43f), 0.055f, fur).Round(rig["Ear L"], new(-0.17f, 0.91f, 0.43f), 0.055f, fur)
            .Paint(new(0, 0.65f, 0.62f), new(0.2f, 0.11f, 0.2f), belly, 0.05f);
        // The brook springs between the ears, runs down the back and ends in the tail.
        var water = new Sculpt(0.044f) { Softness = 0.07f, Stretch = 0.08f };
        Vector3 last = new(0, 0.92f, 0.4f);
        for (var i = 1; i <= 9; i++)
        {
            var z = 0.4f - i * 0.15f;
            // The height falls in three stretches: 0.79 and 0.66 down the neck, level at 0.61 for
            // steps 3 to 5, then 0.07 lower each step to 0.33 at step 9.
            var next = new Vector3(MathF.Sin(i * 1.1f) * 0.05f, i < 3 ? 0.92f - i * 0.13f : 0.61f - Math.Max(i - 5, 0) * 0.07f, z);
            // Each piece starts where the last one ended, so the stream has no gaps, and it hangs
            // on the bone beneath it so that it bends with the body.
            water.Limb(i < 3 ? rig["Bip01 Neck"] : i < 5 ? chest : i < 7 ? hips : rig["Tail1"], last, next, 0.085f, 0.08f,
                i % 2 == 0 ? Palette.Sky.Glowing(0.45f) : Palette.Lagoon.Lighter(0.3f).Glowing(0.35f));
            last = next;
        }
        var model = new Model().Add(body).Add(face).Add(water).AddEyes(head, new(0.105f, 0.795f, 0.655f), 0.045f, Palette.Sky, 22)
            .Ball(head, new(0, 0.755f, 0.72f), new Vector3(0.034f, 0.024f, 0.02f), Quaternion.Identity, _ => Palette.Night, 6)
            .AddSmile(head, new(0, 0.69f, 0.722f), 0.035f);
        // Seven drops hover at heights 0.7, 0.77 and 0.84 in turn, the higher the bigger.
        for (var i = 0; i < 7; i++)
            model.Ball(i < 4 ? chest : hips, new(MathF.Sin(i * 2.3f) * 0.16f, 0.7f + i % 3 * 0.07f, 0.2f - i * 0.1f), 0.018f + i % 3 * 0.008f,
                Palette.Sky.Lighter(0.4f).Glowing(0.8f), 5);
        return new Being("Rillotter", rig, model, QuadrupedMotions.For(0.42f), 0.4f, 1.05f);
    }
}
