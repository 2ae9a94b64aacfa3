namespace Sample.Art;

/// <summary>It lives under one particular pebble and will tell you which.</summary>
public static class Pebblin
{
    public static Being Make()
    {
        var (skin, belly) = (Palette.Of("A99BB8"), Palette.Cream);
        var rig = Rigs.Biped(0.17f, new(0.33f, 0.18f), new(0, 0.42f, 0.03f), new(0.3f, 0.18f, 0.08f), 0.1f);
        var (waist, head) = (rig["Bip01 Spine"], rig["Bip01 Head"]);
        var body = new Sculpt(0.038f) { Softness = 0.09f }.Ball(waist, new(0, 0.27f, 0), new(0.2f, 0.18f, 0.18f), skin)
            .Ball(head, new(0, 0.43f, 0.03f), new(0.22f, 0.15f, 0.19f), skin);
        body.Softness = 0.04f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            body.Limb(rig[$"Bip01 {mark} UpperArm"], new(0.17f * side, 0.32f, 0.02f), new(0.24f * side, 0.25f, 0.05f), 0.042f, 0.04f, skin).Round(rig[$"Bip01 {mark} Hand"], new(0.28f * side, 0.2f, 0.08f), 0.06f, Palette.Slate)
                .Limb(rig[$"Bip01 {mark} Thigh"], new(0.09f * side, 0.16f, 0), new(0.1f * side, 0.07f, 0), 0.06f, 0.055f, skin).Ball(rig[$"Bip01 {mark} Foot"], new(0.1f * side, 0.045f, 0.03f), new(0.075f, 0.048f, 0.1f), Palette.Slate);
        }
        body.Paint(new(0, 0.25f, 0.16f), new(0.13f, 0.12f, 0.1f), belly, 0.05f);
        var pebble = new Model().Add(new Sculpt(0.07f) { Softness = 0.05f, Roughness = 0.035f, RoughnessSize = 0.14f }
            .Ball(head, new(0.01f, 0.6f, 0), new(0.33f, 0.155f, 0.3f), Palette.Stone, new(-6, 0, 5))
            .Cut(new(0, 0.42f, 0), new(0.27f, 0.12f, 0.24f), Palette.Slate)).Faceted()
            .Recolor(vertex => vertex.Normal.y > 0.86f && vertex.Position.x < 0.08f ? Palette.Moss.Lighter(0.15f) : vertex.Color);
        var model = new Model().Add(body).AddPart(pebble).AddEyes(head, new(0.095f, 0.435f, 0.195f), 0.047f, Palette.Slate.Lighter(0.3f), 22, 1.15f)
            .AddSmile(head, new(0, 0.36f, 0.215f), 0.035f).AddCheeks(head, new(0.155f, 0.375f, 0.165f), 0.03f, Palette.Rose);
        for (var i = 0; i < 2; i++) // a daisy that came with the pebble
            model.AddLeaf(head, new(0.1f, 0.74f, -0.02f), new Vector3(0.1f, 0.83f, -0.02f) + new Vector3(i * 0.1f - 0.05f, 0.05f, 0.02f), Vector3.Forward,
                0.03f, Palette.Leaf, Palette.Moss, 0.01f, 4);
        return new Being("Pebblin", rig, model, BipedMotions.For(0.18f), 0.28f, 0.78f);
    }
}
