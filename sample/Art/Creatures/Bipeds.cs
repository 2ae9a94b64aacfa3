/*
 * Builds two finished creatures, a stone one and a plant one, each by a method that takes no input
 * and makes new objects. Both go the same way: a rig, shapes bound to its bones, details on top,
 * and a Being that joins them with motions and a hand-set capsule. Places are given in the space
 * of the whole body, not relative to the bone, so moving a joint in the rig means moving its
 * shapes too.
 */
namespace Sample.Art;

/// <summary>Creatures on two legs.</summary>
public static class Bipeds
{
    /// <summary>Stones that an old song woke; the crystals hum it still.</summary>
    public static Being Cragling()
    {
        var (stone, pale) = (Palette.Slate, Palette.Stone);
        var rig = Rigs.Biped(0.52f, new(1.08f, 0.42f), new(0, 1.36f, 0.12f), new(0.68f, 0.5f, 0.08f), 0.22f);
        var (hips, chest, head) = (rig["Bip01"], rig["Bip01 Spine1"], rig["Bip01 Head"]);
        // A new sculpt for each stone keeps the stones separate; shapes within one sculpt blend
        // into each other. The head asks for a smaller cell and so a finer surface.
        Sculpt Rock(float cell = 0.075f) => new(cell) { Softness = 0.03f, Roughness = 0.05f, RoughnessSize = 0.16f, Stretch = 0.005f };
        // The paint function falls below zero above a wavy line near height 1.18, which puts the
        // moss on top of the chest: without noise, a point at 1.25 gives -0.07.
        var model = new Model()
            .Add(Rock().Ball(chest, new(0, 0.97f, 0), new(0.46f, 0.37f, 0.35f), stone).Paint(p => 1.18f + 0.12f * Noise.At(p * 5) - p.y, Palette.Moss, 0.05f))
            .Add(Rock().Ball(hips, new(0, 0.58f, 0), new(0.3f, 0.18f, 0.25f), pale))
            .Add(Rock(0.06f).Ball(head, new(0, 1.36f, 0.15f), new(0.25f, 0.21f, 0.22f), pale).Cut(new(0, 1.37f, 0.42f), new(0.22f, 0.085f, 0.12f), Palette.Night));
        // Side 1 is the right at positive x, -1 the left; multiplying x by it mirrors the limb, so
        // the forearms stand at 0.64 and -0.64.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            model.Add(Rock().Ball(rig[$"Bip01 {mark} UpperArm"], new(0.52f * side, 1.06f, 0), new(0.2f, 0.19f, 0.2f), pale))
                .Add(Rock().Ball(rig[$"Bip01 {mark} Forearm"], new(0.64f * side, 0.76f, 0.03f), new(0.15f, 0.2f, 0.15f), stone))
                .Add(Rock().Ball(rig[$"Bip01 {mark} Hand"], new(0.68f * side, 0.46f, 0.08f), new(0.2f, 0.18f, 0.2f), pale))
                .Add(Rock().Ball(rig[$"Bip01 {mark} Calf"], new(0.23f * side, 0.28f, 0), new(0.15f, 0.19f, 0.15f), stone))
                .Add(Rock().Ball(rig[$"Bip01 {mark} Foot"], new(0.24f * side, 0.09f, 0.05f), new(0.19f, 0.1f, 0.24f), pale));
        }
        // Has to come before the eyes and crystals, which are added later and so are left out of
        // the faceting.
        model.Faceted();
        // The eyes reach z 0.355, behind the uncut front of the head at 0.15 + 0.22 = 0.37. They
        // are seen only because the dark cut opens the stone there.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            model.Ball(head, new(0.095f * side, 1.375f, 0.325f), new(0.045f, 0.045f, 0.03f), Quaternion.Identity, _ => Palette.Lantern.Glowing(), 6);
        // Each crystal starts inside its stone and ends outside it, so its foot is hidden; keep
        // that when a stone shrinks or moves.
        model.AddCrystal(chest, new(0.2f, 1.2f, -0.16f), new(0.36f, 1.62f, -0.34f), 0.075f, Palette.Sky).AddCrystal(chest, new(0.05f, 1.22f, -0.2f), new(0.04f, 1.8f, -0.42f), 0.1f, Palette.Lilac)
            .AddCrystal(chest, new(-0.17f, 1.2f, -0.17f), new(-0.34f, 1.56f, -0.32f), 0.07f, Palette.Sky).AddCrystal(rig["Bip01 L UpperArm"], new(-0.58f, 1.16f, 0), new(-0.72f, 1.42f, -0.03f), 0.055f, Palette.Lilac)
            .AddCrystal(chest, new(0, 0.98f, 0.28f), new(0, 0.99f, 0.43f), 0.1f, Palette.Sky);
        return new Being("Cragling", rig, model, BipedMotions.For(0.52f), 0.6f, 1.7f);
    }

    /// <summary>A seed that could not wait for spring.</summary>
    public static Being Sproutle()
    {
        var (skin, belly) = (Palette.Mint, Palette.Cream);
        var rig = Rigs.Biped(0.2f, new(0.4f, 0.19f), new(0, 0.62f, 0), new(0.32f, 0.22f, 0.06f), 0.1f);
        // The # stands for the side, giving the bones Ear R and Ear L that the leaves below are
        // bound to.
        rig.AddPair("Ear #", "Bip01 Head", new(0.03f, 0.88f, 0));
        var (hips, waist, chest, head) = (rig["Bip01"], rig["Bip01 Spine"], rig["Bip01 Spine1"], rig["Bip01 Head"]);
        var body = new Sculpt(0.044f) { Softness = 0.1f }
            .Ball(waist, new(0, 0.28f, 0), new(0.18f, 0.17f, 0.165f), skin).Ball(head, new(0, 0.62f, 0.01f), new(0.27f, 0.235f, 0.24f), skin)
            .Limb(head, new(0, 0.8f, 0), new(0, 0.92f, 0), 0.06f, 0.024f, Palette.Leaf);
        // Changed between trunk and limbs, so the order of the shapes matters.
        body.Softness = 0.05f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            // Each forearm begins at the point and thickness where the upper arm ends, (0.24, 0.3,
            // 0.03) and 0.045; change both together to keep the elbow closed.
            body.Limb(rig[$"Bip01 {mark} UpperArm"], new(0.15f * side, 0.38f, 0), new(0.24f * side, 0.3f, 0.03f), 0.045f, 0.045f, skin)
                .Limb(rig[$"Bip01 {mark} Forearm"], new(0.24f * side, 0.3f, 0.03f), new(0.3f * side, 0.24f, 0.06f), 0.045f, 0.058f, Palette.Leaf)
                .Limb(rig[$"Bip01 {mark} Thigh"], new(0.09f * side, 0.2f, 0), new(0.1f * side, 0.08f, 0), 0.062f, 0.055f, skin)
                .Ball(rig[$"Bip01 {mark} Foot"], new(0.1f * side, 0.045f, 0.035f), new(0.072f, 0.05f, 0.1f), Palette.Leaf);
        }
        // The edge of the leafy cap swings between 0.715 and 0.775 in six waves round the head.
        // The number of waves must be whole, or the edge would jump where the angle wraps.
        body.Paint(new(0, 0.26f, 0.16f), new(0.12f, 0.13f, 0.12f), belly, 0.05f).Paint(p => 0.745f + 0.03f * MathF.Cos(MathF.Atan2(p.z, p.x) * 6) - p.y, Palette.Leaf, 0.03f);
        var model = new Model().Add(body);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            model.AddLeaf(rig[side > 0 ? "Ear R" : "Ear L"], new(0.01f * side, 0.9f, 0), new(0.38f * side, 1.08f, 0.02f), Vector3.Forward, 0.115f, Palette.Leaf, Palette.Moss, 0.09f * side, 8);
        model.Ball(head, new(0, 0.95f, 0), 0.048f, Palette.Rose, 8);
        // Skirt of petals round the waist.
        for (var i = 0; i < 8; i++)
        {
            // Petals stand 45 degrees apart, starting at 22, so the front falls between the first
            // petal and the last at 337.
            var turn = Quaternion.Euler(0, i * 45 + 22, 0);
            model.AddLeaf(waist, turn * new Vector3(0, 0, 0.13f) + new Vector3(0, 0.32f, 0), turn * new Vector3(0, 0, 0.25f) + new Vector3(0, 0.15f, 0), turn * Vector3.Right, 0.065f, Palette.Rose, Palette.Rose.Lighter(0.4f), 0.03f, 5);
        }
        model.AddEyes(head, new(0.115f, 0.625f, 0.222f), 0.048f, Palette.Moss, 22).AddCheeks(head, new(0.185f, 0.55f, 0.19f), 0.038f, Palette.Rose)
            .AddSmile(head, new(0, 0.555f, 0.262f), 0.045f);
        return new Being("Sproutle", rig, model, BipedMotions.For(0.22f), 0.28f, 1);
    }
}
