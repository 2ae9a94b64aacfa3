/*
 * Builds a stone creature with a pile of stones on its back. The body is made of separate stones
 * bound to the bones of a biped rig, and the pile is a model of its own that is joined on before
 * the crystals. The body stones have the same numbers as those of Bipeds.Cragling, but nothing is
 * shared, so a change here does not reach that creature.
 */
namespace Sample.Art;

/// <summary>Stones that an old song woke. Travellers add one to its back for luck.</summary>
public static class Cairnback
{
    public static Being Make()
    {
        var (stone, pale) = (Palette.Slate, Palette.Stone);
        var rig = Rigs.Biped(0.52f, new(1.08f, 0.42f), new(0, 1.36f, 0.12f), new(0.68f, 0.5f, 0.08f), 0.22f);
        var (hips, chest, head) = (rig["Bip01"], rig["Bip01 Spine1"], rig["Bip01 Head"]);
        Sculpt Rock(float cell = 0.075f) => new(cell) { Softness = 0.03f, Roughness = 0.05f, RoughnessSize = 0.16f, Stretch = 0.005f };
        var model = new Model()
            .Add(Rock().Ball(chest, new(0, 0.97f, 0), new(0.46f, 0.37f, 0.35f), stone).Paint(p => 1.18f + 0.12f * Noise.At(p * 5) - p.y, Palette.Moss, 0.05f))
            .Add(Rock().Ball(hips, new(0, 0.58f, 0), new(0.3f, 0.18f, 0.25f), pale))
            .Add(Rock(0.06f).Ball(head, new(0, 1.36f, 0.15f), new(0.25f, 0.21f, 0.22f), pale)
                .Cut(new(0, 1.37f, 0.42f), new(0.22f, 0.085f, 0.12f), Palette.Night));
        // Side 1 is the right and -1 the left; it both picks the bone and mirrors x.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            model.Add(Rock().Ball(rig[$"Bip01 {mark} UpperArm"], new(0.52f * side, 1.06f, 0), new(0.2f, 0.19f, 0.2f), pale))
                .Add(Rock().Ball(rig[$"Bip01 {mark} Forearm"], new(0.64f * side, 0.76f, 0.03f), new(0.15f, 0.2f, 0.15f), stone))
                .Add(Rock().Ball(rig[$"Bip01 {mark} Hand"], new(0.68f * side, 0.46f, 0.08f), new(0.2f, 0.18f, 0.2f), pale))
                .Add(Rock().Ball(rig[$"Bip01 {mark} Calf"], new(0.23f * side, 0.28f, 0), new(0.15f, 0.19f, 0.15f), stone))
                .Add(Rock().Ball(rig[$"Bip01 {mark} Foot"], new(0.24f * side, 0.09f, 0.05f), new(0.19f, 0.1f, 0.24f), pale));
        }
        // Covers just the stones added so far; the eyes come after it to stay out of the faceting.
        model.Faceted();
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            model.Ball(head, new(0.095f * side, 1.375f, 0.325f), new(0.045f, 0.045f, 0.03f), Quaternion.Identity, _ => Palette.Lantern.Glowing(), 6);
        // Travellers have been adding to it for years. No higher: it would reach behind the plates of the ring.
        var cairn = new Model();
        // From the bottom up, with each stone sunk a little into the one below: the first reaches
        // 1.25 + 0.13 = 1.38 and the second begins at 1.42 - 0.1 = 1.32. The top is at 1.7, under
        // the capsule's 1.74. The turn comes from the height, 1.25 * 300 = 375 for the first and
        // 426 for the second, so the stones differ yet come out the same each time.
        foreach (var (place, size, color) in new[]
        {
            (new Vector3(0, 1.25f, -0.2f), new Vector3(0.36f, 0.13f, 0.3f), pale), (new Vector3(0.04f, 1.42f, -0.2f), new Vector3(0.27f, 0.1f, 0.23f), stone),
            (new Vector3(-0.03f, 1.56f, -0.21f), new Vector3(0.19f, 0.08f, 0.16f), Palette.Sand),
            (new Vector3(0, 1.65f, -0.2f), new Vector3(0.085f, 0.05f, 0.08f), Palette.Rose),
        })
            cairn.Add(Rock(0.06f).Ball(chest, place, size, color, new(0, place.y * 300, 4)));
        // The pile is faceted by itself, because doing it on the whole model now would take in the
        // eyes.
        model.AddPart(cairn.Faceted()).AddCrystal(chest, new(0, 0.98f, 0.28f), new(0, 0.99f, 0.43f), 0.1f, Palette.Lantern)
            .AddCrystal(rig["Bip01 L UpperArm"], new(-0.58f, 1.16f, 0), new(-0.72f, 1.42f, -0.03f), 0.055f, Palette.Lilac)
            .AddCrystal(rig["Bip01 R UpperArm"], new(0.6f, 1.18f, -0.05f), new(0.7f, 1.36f, -0.1f), 0.05f, Palette.Sky);
        return new Being("Cairnback", rig, model, BipedMotions.For(0.52f), 0.6f, 1.74f);
    }
}
