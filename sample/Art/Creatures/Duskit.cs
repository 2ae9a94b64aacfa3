/*
 * Builds a four-legged being from two sculpts, body and face, then scatters small glowing balls
 * over its back. AddLegs and the other helpers from Features do the legs, eyes and mouth, and the
 * motion comes from QuadrupedMotions. The body has to be shaped before the stars, because they ask
 * it for the height of its surface.
 */
namespace Sample.Art;

/// <summary>A kitten cut out of evening.</summary>
public static class Duskit
{
    public static Being Make()
    {
        var (night, dusk) = (Palette.Of("3B2F63"), Palette.Of("8B5C9E"));
        // These numbers come back further down: hips and chest in AddLegs, the leg distance 0.095
        // there too, and the hip height 0.34 in the motion. Change them together.
        var rig = Rigs.Quadruped(new(0, 0.34f, -0.18f), new(0, 0.35f, 0.14f), new(0, 0.62f, 0.3f), 0.095f, new(0.12f, 0.95f, -0.5f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.13f, 0.78f, 0.24f));
        var (hips, chest, head) = (rig["Bip01"], rig["Bip01 Spine1"], rig["Bip01 Head"]);
        var body = new Sculpt(0.04f) { Softness = 0.1f }
            .Ball(hips, new(0, 0.34f, -0.18f), new(0.135f, 0.14f, 0.16f), night).Ball(chest, new(0, 0.36f, 0.12f), new(0.13f, 0.14f, 0.15f), night)
            .Limb(rig["Bip01 Spine"], new(0, 0.35f, 0.1f), new(0, 0.34f, -0.15f), 0.12f, 0.12f, night)
            .Limb(rig["Bip01 Neck"], new(0, 0.42f, 0.18f), new(0, 0.54f, 0.26f), 0.1f, 0.1f, night);
        body.Softness = 0.045f;
        body.AddLegs(rig, 0.095f, new(0.35f, 0.14f), new(0.34f, -0.18f), 0.05f, night, dusk);
        body.Limb(rig["Tail1"], new(0, 0.4f, -0.32f), new(0.02f, 0.56f, -0.46f), 0.05f, 0.048f, night)
            .Limb(rig["Tail2"], new(0.02f, 0.56f, -0.46f), new(0.05f, 0.78f, -0.5f), 0.05f, 0.05f, night)
            .Limb(rig["Tail3"], new(0.05f, 0.78f, -0.5f), new(0.15f, 0.92f, -0.46f), 0.055f, 0.03f, Palette.Rose)
            .Paint(p => p.y - 0.3f, dusk, 0.2f).Paint(p => p.y - 0.16f, Palette.Rose, 0.14f);
        // The face is a sculpt of its own with its own dusk line at 0.53, while the line on the
        // body is at 0.3.
        var face = new Sculpt(0.036f) { Softness = 0.06f }.Ball(head, new(0, 0.63f, 0.3f), new(0.205f, 0.175f, 0.175f), night);
        face.Softness = 0.03f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            face.Limb(rig[side > 0 ? "Ear R" : "Ear L"], new(0.12f * side, 0.74f, 0.27f), new(0.185f * side, 0.93f, 0.24f), 0.082f, 0.012f, night)
                .Paint(new Vector3(0.15f * side, 0.82f, 0.32f), new(0.04f, 0.08f, 0.045f), Palette.Rose, 0.03f);
        }
        face.Paint(p => p.y - 0.53f, dusk, 0.1f);
        var model = new Model().Add(body).Add(face).AddEyes(head, new(0.095f, 0.64f, 0.447f), 0.052f, Palette.Lantern, 24)
            .Ball(head, new(0, 0.585f, 0.477f), new Vector3(0.018f, 0.013f, 0.012f), Quaternion.Identity, _ => Palette.Rose, 5)
            .AddSmile(head, new(0, 0.55f, 0.468f), 0.024f);
        // A fixed seed puts the stars in the same places each time Make runs.
        var chance = new Random(9);
        for (var i = 0; i < 24; i++) // the first stars
        {
            var (part, lean) = (chance.NextSingle(), chance.NextSingle() * 2 - 1);
            // Part runs from the chest to the rump: 0 gives z = 0.2, and values near 1 give almost
            // -0.28. Lean moves the star up to 0.12 to either side.
            var place = body.Top(new(lean * 0.12f, 0, 0.2f - part * 0.48f));
            // Drawn before the height test, so a star that is dropped still uses its three random
            // numbers and the later ones stay where they are.
            var size = 0.007f + 0.009f * chance.NextSingle();
            // Places at 0.3 or lower are dropped, so there may be fewer than 24 stars. Part 0.4 is
            // z = 0.008, where the bone changes from chest to hips.
            if (place.y > 0.3f)
                model.Ball(part < 0.4f ? chest : hips, place, size, Palette.Lantern.Lighter(0.4f).Glowing(), 3);
        }
        return new Being("Duskit", rig, model, QuadrupedMotions.For(0.34f), 0.28f, 0.95f);
    }
}
