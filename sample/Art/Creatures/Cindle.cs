/*
 * Builds one small floating being from hand-placed numbers. Make sets up a rig, looks up its
 * bones, shapes a single Sculpt on them, adds that to a Model with the face and wick, and hands
 * rig, model and motion to a Being. Bones are found by name, so they have to be in the rig before
 * a shape asks for them.
 */
namespace Sample.Art;

/// <summary>A candle flame that grew paws. Its wick is still there.</summary>
public static class Cindle
{
    public static Being Make()
    {
        var rig = Rigs.Floater(new(0, 0.22f, 0), new(0, 0.42f, 0.02f), null, default, new(0, 0.42f, -0.42f));
        // The # stands for the side: the loop below asks for Ear R and Ear L.
        rig.AddPair("Ear #", "Bip01 Head", new(0.14f, 0.6f, -0.02f));
        rig.AddPair("Bip01 # UpperArm", "Bip01", new(0.16f, 0.24f, 0.1f));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        var (low, high) = (Palette.Ember, Palette.Lantern.Glowing(0.8f));
        var body = new Sculpt(0.036f) { Softness = 0.12f, Stretch = 0.08f }
            .Ball(hips, new(0, 0.2f, 0), new(0.2f, 0.18f, 0.19f), low).Ball(head, new(0, 0.4f, 0.01f), new(0.25f, 0.22f, 0.225f), low)
            .Limb(head, new(0, 0.56f, -0.02f), new(0.05f, 0.84f, -0.07f), 0.15f, 0.012f, low);
        // Softness falls from 0.12 to 0.06 after the hips, head and flame tip and before the ears,
        // paws and tail, so keep these steps in this order.
        body.Softness = 0.06f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            body.Limb(rig[$"Ear {mark}"], new(0.15f * side, 0.52f, -0.02f), new(0.235f * side, 0.73f, -0.05f), 0.085f, 0.01f, low)
                .Ball(rig[$"Bip01 {mark} UpperArm"], new(0.17f * side, 0.2f, 0.12f), new(0.06f, 0.055f, 0.075f), Palette.Wine)
                .Ball(hips, new(0.1f * side, 0.045f, 0.08f), new(0.07f, 0.05f, 0.09f), Palette.Wine);
        }
        // In front of z = -0.24 the first paint function crosses zero at height 0.6 plus a wave of
        // 0.03 with five crests around the y axis, so the glow gets a flickering edge.
        body.Limb(rig["Tail1"], new(0, 0.14f, -0.16f), new(0, 0.2f, -0.3f), 0.07f, 0.07f, low)
            .Limb(rig["Tail3"], new(0, 0.22f, -0.32f), new(0, 0.46f, -0.4f), 0.08f, 0.01f, low)
            .Paint(p => 0.6f + 0.03f * MathF.Sin(MathF.Atan2(p.x, p.z) * 5) - p.y - (p.z < -0.24f ? 0.27f : 0) * -1, high, 0.16f)
            .Paint(new(0, 0.22f, 0.18f), new(0.11f, 0.12f, 0.1f), Palette.Honey.Glowing(0.4f), 0.06f);
        var model = new Model().Add(body)
            .AddEyes(head, new(0.105f, 0.41f, 0.205f), 0.05f, Palette.Ember, 24).AddCheeks(head, new(0.17f, 0.335f, 0.175f), 0.034f, Palette.Rose)
            .AddSmile(head, new(0, 0.335f, 0.232f), 0.036f)
            .Block(head, new(0.02f, 0.66f, 0.09f), new(0.026f, 0.16f, 0.026f), Palette.Night, 0.8f, new(14, 0, -10));
        return new Being("Cindle", rig, model, FloatingMotions.For(0.4f, 0), 0.26f, 0.8f);
    }
}
