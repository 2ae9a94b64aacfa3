/*
 * Builds a broad flying ray with star spots on its back. One sculpt takes trunk, head, wings and
 * tail and is painted; it is added to the model but is still needed afterwards, since the spots
 * ask it for the height of the surface beneath them. The rig made at the start gives the bones for
 * all of this.
 */
namespace Sample.Art;

/// <summary>A ray that swims the night air, spotted with the stars of its birth.</summary>
public static class Kite
{
    public static Being Make()
    {
        var (back, belly) = (Palette.Plum, Palette.Lilac);
        var rig = Rigs.Floater(new(0, 0.95f, 0), new(0, 1, 0.42f), new(0.26f, 0.97f, 0.02f), new(1.2f, 1.08f, -0.2f), new(0, 1.12f, -1.4f), new(0, 1.12f, 0));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        var body = new Sculpt(0.055f) { Softness = 0.16f, Stretch = 0.1f }
            .Ball(hips, new(0, 0.96f, -0.04f), new(0.32f, 0.19f, 0.48f), back).Ball(head, new(0, 1.0f, 0.36f), new(0.31f, 0.2f, 0.25f), back);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            // The two balls overlap, so the wing reads as one surface across its joint. Yaw and
            // roll carry the side as a factor, which mirrors the sweep and the rise of the left
            // wing.
            body.Ball(rig[$"Wing {mark} 1"], new(0.46f * side, 0.98f, -0.02f), new(0.38f, 0.075f, 0.33f), back, new(0, 16 * side, 5 * side))
                .Ball(rig[$"Wing {mark} 2"], new(0.88f * side, 1.045f, -0.16f), new(0.36f, 0.055f, 0.19f), back, new(0, 32 * side, 10 * side));
        }
        body.Softness = 0.08f;
        // The second tail piece begins at the point and radius where the first ends. In the paint,
        // the border of the belly colour rises from y 0.95 in the middle to 0.98 at x 1.
        body.Limb(rig["Tail1"], new(0, 0.97f, -0.44f), new(0, 1.02f, -0.8f), 0.09f, 0.06f, back)
            .Limb(rig["Tail2"], new(0, 1.02f, -0.8f), new(0, 1.1f, -1.1f), 0.06f, 0.045f, back)
            .Paint(p => p.y - 0.95f - 0.03f * MathF.Abs(p.x), belly, 0.05f).Paint(new(0, 0.88f, 0.55f), new(0.26f, 0.12f, 0.2f), Palette.Cream, 0.06f);
        var model = new Model().Add(body).AddEyes(head, new(0.215f, 1.035f, 0.52f), 0.07f, Palette.Sky, 34, 1.1f)
            .AddSmile(head, new(0, 0.925f, 0.605f), 0.1f).AddCheeks(head, new(0.24f, 0.93f, 0.53f), 0.045f, Palette.Rose);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            model.AddLeaf(rig["Tail3"], new(0, 1.09f, -1.06f), new(0.2f * side, 1.22f, -1.42f), Vector3.Up, 0.09f, Palette.Sky.Glowing(0.6f), Palette.Lagoon,
                0.04f * side)
                .AddLeaf(head, new(0.16f * side, 1.14f, 0.4f), new(0.3f * side, 1.5f, 0.3f), Vector3.Forward, 0.04f, Palette.Lantern.Glowing(0.5f),
                    Palette.Honey, -0.08f * side);
        }
        // A fixed seed gives the same spots on every call. A skipped spot draws one number and a
        // placed one three, so reshaping the body can also shift the spots that follow.
        var chance = new Random(5);
        for (var i = 0; i < 30; i++)
        {
            var x = (i + 0.5f) / 30 * 2 - 1;
            var place = body.Top(new(x * 1.02f, 0, 0.22f - chance.NextSingle() * 0.5f - MathF.Abs(x) * 0.22f));
            // The body lies well above 0.5, so a lower result means there was no surface at this x
            // and z.
            if (place.y < 0.5f)
                continue;
            // The spot must move with the skin below it: x 0.1 goes to the hips, 0.37 to Wing R 1
            // and 0.7 to Wing R 2.
            var bone = MathF.Abs(x) < 0.3f ? hips : rig[$"Wing {(x > 0 ? "R" : "L")} {(MathF.Abs(x) < 0.68f ? 1 : 2)}"];
            var size = 0.014f + 0.02f * chance.NextSingle() * chance.NextSingle();
            // The colour function reads the loop variable itself, so it has to be called before i
            // moves on.
            model.Ball(bone, place, new Vector3(size, size * 0.4f, size), Quaternion.Identity, _ => (i % 3 == 0 ? Palette.Lantern : Palette.Sky.Lighter())
                .Glowing(), 4);
        }
        return new Being("Kite", rig, model, FloatingMotions.For(0.9f, 0.7f), 0.6f, 1.25f);
    }
}
