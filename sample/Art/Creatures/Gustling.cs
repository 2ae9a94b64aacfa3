/*
 * Builds a floating creature with two cloth wings and a knotted string. The rig is made first and
 * gives the bones; a small sculpt forms body and head, and the rest is put straight onto the model
 * as leaves, flat sails and blocks. One loop makes both wings by multiplying x with a side of 1 or
 * -1, and a second walks down the string.
 */
namespace Sample.Art;

/// <summary>Half bird, half kite. It brings its own string.</summary>
public static class Gustling
{
    public static Being Make()
    {
        var rig = Rigs.Floater(new(0, 0.92f, 0), new(0, 1.16f, 0.1f), new(0.16f, 0.98f, -0.02f), new(0.72f, 1.02f, -0.1f), new(0, 0.3f, -0.5f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.04f, 1.3f, 0.06f));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        var (cloth, second) = (Palette.Lagoon.Lighter(0.1f), Palette.Cream);
        var body = new Sculpt(0.04f) { Softness = 0.1f }
            .Ball(hips, new(0, 0.9f, 0), new(0.15f, 0.2f, 0.15f), second).Ball(head, new(0, 1.16f, 0.08f), new(0.19f, 0.175f, 0.175f), cloth)
            .Paint(new(0, 1.1f, 0.22f), new(0.16f, 0.1f, 0.12f), second, 0.04f);
        var model = new Model().Add(body)
            .AddEyes(head, new(0.09f, 1.175f, 0.228f), 0.042f, Palette.Ember, 24)
            .AddLeaf(head, new(0, 1.14f, 0.245f), new(0, 1.09f, 0.34f), Vector3.Right, 0.036f, Palette.Honey, Palette.Honey.Darker(0.1f), 0.015f, 4)
            .AddLeaf(head, new(0, 1.3f, 0.08f), new(0.03f, 1.52f, -0.06f), Vector3.Forward, 0.05f, Palette.Ember, Palette.Honey, 0.05f)
            .AddLeaf(head, new(0.03f, 1.3f, 0.06f), new(0.14f, 1.46f, -0.08f), Vector3.Forward, 0.035f, Palette.Honey, Palette.Ember, 0.03f);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            // Each wing has two bones. The sail is split between them along the line from middle
            // to low, and since both parts use the same two points there, they meet without a gap
            // at rest.
            var (inner, outer) = (rig[$"Wing {mark} 1"], rig[$"Wing {mark} 2"]);
            // Two sails on a light frame; both sides show.
            Vector3 root = new(0.08f * side, 1.1f, -0.05f), foot = new(0.06f * side, 0.62f, -0.1f), middle = new(0.44f * side, 1.02f, -0.08f),
                low = new(0.3f * side, 0.78f, -0.12f), tip = new(0.85f * side, 1.0f, -0.16f);
            // Every triangle is added twice, once facing away from a point far in front and once
            // from a point far behind. With a single pass the sail would show from one side alone.
            foreach (var away in (ReadOnlySpan<float>)[5, -5])
            {
                var from = new Vector3(0, 0.9f, away);
                model.Outward(inner, side > 0 ? Palette.Ember : cloth, from, root, middle, low).Outward(inner, second, from, root, low, foot)
                    .Outward(outer, side > 0 ? Palette.Honey : Palette.Ember, from, middle, tip, low);
            }
            model.Add(new Sculpt(0.032f) { Softness = 0.01f, Stretch = 0.05f }.Limb(inner, root, middle, 0.022f, 0.02f, Palette.Bark)
                .Limb(outer, middle, tip, 0.02f, 0.016f, Palette.Bark));
            model.AddLeaf(hips, new(0.05f * side, 0.72f, 0.04f), new(0.07f * side, 0.6f, 0.1f), Vector3.Right, 0.03f, Palette.Honey, Palette.Honey, 0.01f, 3);
        }
        string[] line = ["Tail1", "Tail2", "Tail3"];
        for (var i = 0; i < 6; i++)
        {
            // Step 0 lies at y 0.72 and step 6 at y 0.27, z -0.52; the sine makes the string sway
            // a little in x.
            Vector3 Spot(int step) => new(MathF.Sin(step * 0.9f) * 0.05f, 0.72f - step * 0.075f, -0.1f - step * 0.07f);
            // Two pieces share a bone: i of 0 and 1 give Tail1, 2 and 3 give Tail2, 4 and 5 give
            // Tail3. More than six pieces would run past the end of the array.
            var bone = rig[line[i / 2]];
            // The tilt follows from the slope of Spot: a step goes 0.075 down and 0.07 back, and
            // the arc tangent of 0.07 / 0.075 is about 43 degrees. Change one and the other has to
            // follow.
            model.Block(bone, (Spot(i) + Spot(i + 1)) * 0.5f, new(0.014f, 0.11f, 0.014f), Palette.Bark, 1, new(43, 0, 0));
            // Bows sit at the lower end of every second piece, at steps 2, 4 and 6, on the bone of
            // the piece they end.
            if (i % 2 == 1)
                model.AddLeaf(bone, Spot(i + 1), Spot(i + 1) + new Vector3(0.12f, 0.02f, 0), Vector3.Up, 0.04f, Palette.Ember, Palette.Rose, 0, 3)
                    .AddLeaf(bone, Spot(i + 1), Spot(i + 1) + new Vector3(-0.12f, 0.02f, 0), Vector3.Up, 0.04f, Palette.Ember, Palette.Rose, 0, 3);
        }
        return new Being("Gustling", rig, model, FloatingMotions.For(0.7f, 0.45f), 0.32f, 1.4f);
    }
}
