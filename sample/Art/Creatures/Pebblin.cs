/*
 * Builds a small two-legged creature with a hollow stone on its head. The body is one smooth
 * sculpt, while the stone is made as a model of its own, so that facets and moss colour touch
 * nothing else before it is added as a part. Window and daisy are placed afterwards by absolute
 * position on the head bone, so they turn with the stone but have to be moved by hand if it
 * changes.
 */
namespace Sample.Art;

/// <summary>It lives under one particular pebble and will tell you which.</summary>
public static class Pebblin
{
    public static Being Make()
    {
        var (skin, belly) = (Palette.Of("C3A2DC"), Palette.Cream);
        var rig = Rigs.Biped(0.17f, new(0.33f, 0.18f), new(0, 0.42f, 0.03f), new(0.3f, 0.18f, 0.08f), 0.1f);
        var (waist, head) = (rig["Bip01 Spine"], rig["Bip01 Head"]);
        var body = new Sculpt(0.038f) { Softness = 0.09f }.Ball(waist, new(0, 0.27f, 0), new(0.2f, 0.18f, 0.18f), skin)
            .Ball(head, new(0, 0.43f, 0.03f), new(0.22f, 0.15f, 0.19f), skin);
        body.Softness = 0.04f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            // Hands and feet are shapes of their own on their own bones and overlap the limb they
            // end. The arm stops at x 0.24, and the hand, centred at 0.28 with radius 0.06,
            // reaches in to 0.22.
            body.Limb(rig[$"Bip01 {mark} UpperArm"], new(0.17f * side, 0.32f, 0.02f), new(0.24f * side, 0.25f, 0.05f), 0.042f, 0.04f, skin).Round(rig[$"Bip01 {mark} Hand"], new(0.28f * side, 0.2f, 0.08f), 0.06f, Palette.Slate)
                .Limb(rig[$"Bip01 {mark} Thigh"], new(0.09f * side, 0.16f, 0), new(0.1f * side, 0.07f, 0), 0.06f, 0.055f, skin).Ball(rig[$"Bip01 {mark} Foot"], new(0.1f * side, 0.045f, 0.03f), new(0.075f, 0.048f, 0.1f), Palette.Slate);
        }
        body.Paint(new(0, 0.25f, 0.16f), new(0.13f, 0.12f, 0.1f), belly, 0.05f);
        // It sits back on the head, so that the face shows from above.
        var pebble = new Model().Add(new Sculpt(0.07f) { Softness = 0.05f, Roughness = 0.035f, RoughnessSize = 0.14f }
            .Ball(head, new(0.01f, 0.64f, -0.12f), new(0.37f, 0.23f, 0.32f), Palette.Stone.Lighter(0.2f), new(-26, 0, 5))
            .Cut(new(0, 0.41f, 0.03f), new(0.28f, 0.15f, 0.26f), Palette.Slate)).Faceted()
            .Recolor(vertex => vertex.Normal.y > 0.86f && vertex.Position.x < 0.08f ? Palette.Moss.Lighter(0.15f) : vertex.Color);
        var model = new Model().Add(body).AddPart(pebble).AddEyes(head, new(0.1f, 0.445f, 0.19f), 0.062f, Palette.Honey, 22, 1.15f, upward: 14)
            .AddSmile(head, new(0, 0.36f, 0.215f), 0.035f).AddCheeks(head, new(0.155f, 0.375f, 0.165f), 0.03f, Palette.Rose);
        // Somebody is at home: a lit window, and a daisy that came with the pebble.
        model.Ball(head, new(0.02f, 0.74f, 0.13f), new Vector3(0.085f, 0.085f, 0.05f), Quaternion.Euler(-40, 0, 0), static _ => Palette.Bark, 8)
            .Ball(head, new(0.02f, 0.755f, 0.15f), new Vector3(0.06f, 0.06f, 0.045f), Quaternion.Euler(-40, 0, 0), static _ => Palette.Lantern.Glowing(), 8);
        var daisy = new Vector3(0.14f, 1.02f, -0.14f);
        model.AddLeaf(head, new(0.1f, 0.8f, -0.12f), daisy, Vector3.Right, 0.018f, Palette.Leaf, Palette.Moss, 0.01f, 2).Ball(head, daisy + Vector3.Up * 0.015f, 0.038f, Palette.Honey, 5);
        // Six petals of 60 degrees fill the circle. The side vector turns with each petal, which
        // keeps its width at right angles to its length.
        for (var i = 0; i < 6; i++)
            model.AddLeaf(head, daisy, daisy + Quaternion.Euler(0, i * 60, 0) * new Vector3(0, 0.02f, 0.12f), Quaternion.Euler(0, i * 60, 0) * Vector3.Right, 0.036f, Palette.Cream, Palette.Cream, 0, 2);
        return new Being("Pebblin", rig, model, BipedMotions.For(0.18f), 0.3f, 1);
    }
}
