namespace Sample.Art;

/// <summary>People: large heads, soft coats, and a scarf that follows every move.</summary>
public static class Person
{
    public static IReadOnlyList<Look> Looks { get; } =
    [
        // The two looks that players choose from.
        new("Rowan", Palette.Of("F7CFA8"), Palette.Of("7A4630"), HairStyle.Tousled, Palette.Lagoon, Palette.Lagoon, Palette.Cream, Palette.Plum, Palette.Bark,
            Palette.Ember, HasPack: true),
        new("Linnea", Palette.Of("F9D8B8"), Palette.Of("C85A4E"), HairStyle.Long, Palette.Moss, Palette.Cream, Palette.Honey, Palette.Plum, Palette.Wine,
            Palette.Mint, HasSkirt: true),
        // The people of the island.
        new("Pell", Palette.Of("C98A5F"), Palette.Of("D9D0DC"), HairStyle.Bun, Palette.Bark, Palette.Of("3F5F93"), Palette.Sand, Palette.Night, Palette.Bark,
            Palette.Honey, 1.2f, true),
        new("Odo", Palette.Of("F7D2B2"), Palette.Honey, HairStyle.Short, Palette.Sky, Palette.Honey, Palette.Cream, Palette.Moss, Palette.Bark, Palette.Rose,
            1, false, Palette.Moss),
        new("Wren", Palette.Of("9C6547"), Palette.Of("2E2238"), HairStyle.Tousled, Palette.Honey, Palette.Lilac, Palette.Cream, Palette.Plum, Palette.Bark,
            Palette.Lantern, HasPack: true),
        new("Marrow", Palette.Of("E8B88E"), Palette.Of("4A3038"), HairStyle.Short, Palette.Moss, Palette.Leaf, Palette.Cream, Palette.Bark, Palette.Bark,
            Palette.Ember, 1.3f, true),
        new("Bricket", Palette.Of("F0C09A"), Palette.Of("A8552E"), HairStyle.Short, Palette.Slate, Palette.Wine, Palette.Lantern, Palette.Night,
            Palette.Night, Palette.Cream, 1.12f),
        new("Sill", Palette.Of("D9A67C"), Palette.Of("EDE6EE"), HairStyle.Short, Palette.Slate, Palette.Plum, Palette.Lantern, Palette.Night, Palette.Bark,
            Palette.Lilac, 1.12f, true, Palette.Plum, true),
    ];

    public static Being Make(Look look)
    {
        var wide = look.Width;
        var rig = Rigs.Biped(0.56f, new(0.94f, 0.155f * wide), new(0, 1.3f, 0.01f), new(0.34f * wide, 0.62f, 0.03f), 0.095f);
        rig.Add("Cloth1", "Bip01 Spine1", new(0.05f, 1.0f, -0.17f));
        rig.Add("Cloth2", "Cloth1", new(0.07f, 0.82f, -0.26f));
        var model = new Model();
        AddLegs(model, rig, look);
        AddCoat(model, rig, look);
        AddHead(model, rig, look);
        AddHair(model, rig, look);
        AddScarf(model, rig, look);
        if (look.HasPack)
            AddPack(model, rig["Bip01 Spine1"], look);
        return new Being(look.Name, rig, model, BipedMotions.For(0.56f), 0.35f, 1.7f);
    }

    private static void AddLegs(Model model, Rig rig, Look look)
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            var x = 0.095f * side;
            // Each leg by itself, or they would stay joined when they part.
            model.Add(new Sculpt(0.051f) { Softness = 0.03f }
                .Limb(rig[$"Bip01 {mark} Thigh"], new(x, 0.56f, 0), new(x, 0.31f, 0.01f), 0.09f * look.Width, 0.074f, look.Legs)
                .Limb(rig[$"Bip01 {mark} Calf"], new(x, 0.29f, 0.01f), new(x, 0.1f, 0), 0.076f, 0.08f, look.Boots)
                .Ball(rig[$"Bip01 {mark} Foot"], new(x, 0.06f, 0.045f), new(0.08f, 0.065f, 0.125f), look.Boots));
        }
    }

    private static void AddCoat(Model model, Rig rig, Look look)
    {
        var (hips, waist, chest, wide) = (rig["Bip01"], rig["Bip01 Spine"], rig["Bip01 Spine1"], look.Width);
        var coat = new Sculpt(0.049f) { Softness = 0.07f }
            .Ball(chest, new(0, 0.9f, 0), new(0.168f * wide, 0.15f, 0.135f * wide), look.Coat)
            .Ball(waist, new(0, 0.74f, 0), new(0.165f * wide, 0.15f, 0.14f * wide), look.Coat)
            .Ball(hips, new(0, 0.6f, 0), new(0.2f * wide, 0.12f, 0.175f * wide), look.Coat);
        if (look.HasSkirt)
            coat.Ball(hips, new(0, 0.47f, 0), new(0.24f * wide, 0.13f, 0.215f * wide), look.Coat);
        coat.Cut(new(0, look.HasSkirt ? 0.3f : 0.42f, 0), new(0.24f * wide, 0.11f, 0.21f * wide), look.Coat.Darker(0.4f));
        var hem = look.HasSkirt ? 0.41f : 0.54f;
        coat.Paint(p => p.y - hem, look.Trim, 0.025f).Paint(p => MathF.Abs(p.y - 0.7f) - 0.022f, look.Boots, 0.02f)
            .Paint(p => p.z < 0 || p.y < 0.7f ? 1 : MathF.Abs(p.x) - 0.018f, look.Trim, 0.02f);
        coat.Softness = 0.035f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            var (shoulder, elbow, hand) = (new Vector3(0.15f * wide * side, 0.95f, 0), new Vector3(0.245f * wide * side, 0.78f, 0.01f),
                new Vector3(0.33f * wide * side, 0.64f, 0.03f));
            coat.Limb(rig[$"Bip01 {mark} UpperArm"], shoulder, elbow, 0.068f, 0.064f, look.Coat)
                .Limb(rig[$"Bip01 {mark} Forearm"], elbow, Vector3.Lerp(elbow, hand, 0.75f), 0.062f, 0.078f, look.Coat)
                .Paint(Vector3.Lerp(elbow, hand, 0.92f), Vector3.One * 0.085f, look.Trim, 0.02f);
            model.Add(new Sculpt(0.042f) { Softness = 0.02f }
                .Ball(rig[$"Bip01 {mark} Hand"], hand + new Vector3(0.018f * side, -0.045f, 0.005f), new(0.05f, 0.062f, 0.05f), look.Skin)
                .Ball(rig[$"Bip01 {mark} Hand"], hand + new Vector3(-0.012f * side, -0.03f, 0.05f), new(0.022f, 0.032f, 0.024f), look.Skin));
        }
        model.Add(coat);
    }

    private static void AddHead(Model model, Rig rig, Look look)
    {
        var head = rig["Bip01 Head"];
        var face = new Sculpt(0.049f) { Softness = 0.06f }
            .Ball(head, new(0, 1.31f, 0), new(0.262f, 0.245f, 0.24f), look.Skin)
            .Ball(head, new(0, 1.2f, 0.045f), new(0.18f, 0.13f, 0.17f), look.Skin)
            .Limb(rig["Bip01 Spine1"], new(0, 0.98f, 0), new(0, 1.12f, 0), 0.06f, 0.06f, look.Skin);
        face.Softness = 0.02f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            face.Ball(head, new(0.262f * side, 1.265f, 0), new(0.035f, 0.055f, 0.045f), look.Skin);
        model.Add(face)
            .AddEyes(head, new(0.108f, 1.265f, 0.214f), 0.047f, look.Eyes, 20, 1.45f, 0.45f)
            .AddCheeks(head, new(0.168f, 1.185f, 0.188f), 0.034f, Color.Lerp(look.Skin, Palette.Rose, 0.6f))
            .Ball(head, new(0, 1.215f, 0.243f), new Vector3(0.014f, 0.012f, 0.014f), Quaternion.Identity, _ => Color.Lerp(look.Skin, Palette.Rose, 0.3f), 4);
        if (!look.HasBeard)
            model.AddSmile(head, new(0, 1.158f, 0.224f), 0.036f);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            model.AddLeaf(head, new(0.065f * side, 1.358f, 0.232f), new(0.16f * side, 1.366f, 0.198f), new Vector3(0, 1, 0.2f), 0.011f, look.Hair, look.Hair,
                0, 4);
    }

    private static void AddHair(Model model, Rig rig, Look look)
    {
        var (head, color) = (rig["Bip01 Head"], look.Hair);
        var light = color.Lighter(0.2f);
        var hair = new Sculpt(0.054f) { Softness = 0.04f }
            .Ball(head, new(0, 1.355f, -0.03f), new(0.287f, 0.26f, 0.265f), color)
            .Cut(new(0, 1.19f, 0.23f), new(0.235f, 0.215f, 0.2f), color.Darker(0.3f))
            .Cut(new(0, 1.02f, 0.02f), new(0.4f, 0.17f, 0.4f), color.Darker(0.3f));
        // The fringe: a row of pointed locks, swept to one side.
        hair.Softness = 0.025f;
        for (var i = 0; i < 6; i++)
        {
            var x = -0.2f + i * 0.078f;
            var depth = MathF.Sqrt(Math.Max(0.0625f - x * x, 0)) * 0.96f;
            hair.Limb(head, new(x * 0.7f + 0.02f, 1.52f, depth * 0.62f), new(x + 0.025f, 1.375f - 0.02f * (i % 2) - MathF.Abs(x) * 0.2f, depth + 0.015f),
                0.066f, 0.022f, i % 2 == 0 ? color : light);
        }
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            hair.Limb(head, new(0.25f * side, 1.4f, 0.08f), new(0.268f * side, look.Style == HairStyle.Long ? 1.05f : 1.2f, 0.075f), 0.052f, 0.018f, color);
        switch (look.Style)
        {
            case HairStyle.Tousled:
                foreach (var (turn, lean, length) in new[] { (0f, 12f, 0.14f), (60f, 46f, 0.13f), (130f, 55f, 0.15f), (190f, 40f, 0.16f), (245f, 58f, 0.14f),
                    (310f, 44f, 0.13f), (165f, 92f, 0.12f), (215f, 95f, 0.12f) })
                {
                    var way = Quaternion.Euler(0, turn, 0) * Quaternion.Euler(lean, 0, 0) * Vector3.Up;
                    var root = new Vector3(0, 1.35f, -0.03f) + way * 0.2f;
                    hair.Limb(head, root, root + way * length + new Vector3(0.04f, 0.02f, 0), 0.085f, 0.014f, light);
                }
                break;
            case HairStyle.Long:
                hair.Ball(head, new(0, 1.16f, -0.17f), new(0.235f, 0.26f, 0.13f), color)
                    .Limb(head, new(0.08f, 1.05f, -0.2f), new(0.12f, 0.76f, -0.22f), 0.12f, 0.03f, light)
                    .Limb(head, new(-0.07f, 1.05f, -0.2f), new(-0.1f, 0.72f, -0.23f), 0.12f, 0.03f, color);
                break;
            case HairStyle.Bun:
                hair.Ball(head, new(0, 1.6f, -0.14f), new(0.13f, 0.115f, 0.125f), light).Ball(head, new(0, 1.2f, -0.14f), new(0.2f, 0.14f, 0.13f), color);
                break;
        }
        if (look.HasBeard)
        {
            hair.Ball(head, new(0, 1.1f, 0.14f), new(0.17f, 0.1f, 0.115f), color).Limb(head, new(0, 1.06f, 0.17f), new(0.02f, 0.82f, 0.2f), 0.12f, 0.02f, color)
                .Limb(head, new(0.02f, 1.178f, 0.235f), new(0.12f, 1.14f, 0.2f), 0.036f, 0.012f, light)
                .Limb(head, new(-0.02f, 1.178f, 0.235f), new(-0.12f, 1.14f, 0.2f), 0.036f, 0.012f, light);
        }
        model.Add(hair);
        if (look.Hat is { } hat)
            AddHat(model, head, hat, look.Trim);
    }

    private static void AddHat(Model model, int head, Color color, Color trim)
    {
        model.Add(new Sculpt(0.058f) { Softness = 0.05f }
            .Ball(head, new(0, 1.475f, -0.02f), new(0.42f, 0.038f, 0.4f), color, new(-7, 0, 0))
            .Limb(head, new(0, 1.5f, -0.02f), new(0.02f, 1.72f, -0.07f), 0.25f, 0.13f, color)
            .Limb(head, new(0.02f, 1.72f, -0.07f), new(0.12f, 1.92f, -0.2f), 0.12f, 0.03f, color)
            .Paint(p => MathF.Abs(p.y - 1.545f + p.z * 0.1f) - 0.03f, trim, 0.025f));
        model.Ball(head, new(0.135f, 1.94f, -0.22f), 0.045f, Palette.Lantern.Glowing(0.8f), 6);
    }

    private static void AddScarf(Model model, Rig rig, Look look)
    {
        var (chest, first, second) = (rig["Bip01 Spine1"], rig["Cloth1"], rig["Cloth2"]);
        var scarf = new Sculpt(0.044f) { Softness = 0.025f, Stretch = 0.06f };
        for (var i = 0; i < 10; i++)
        {
            Vector3 Spot(int step)
            {
                var around = step * MathF.Tau / 10;
                return new Vector3(MathF.Sin(around) * 0.125f, 1.045f + 0.015f * MathF.Cos(around * 2), MathF.Cos(around) * 0.115f);
            }
            scarf.Limb(chest, Spot(i), Spot(i + 1), 0.048f, 0.048f, i % 3 == 0 ? look.Scarf.Lighter(0.25f) : look.Scarf);
        }
        scarf.Ball(first, new(0.06f, 0.93f, -0.19f), new(0.066f, 0.13f, 0.024f), look.Scarf, new(18, 0, 6))
            .Ball(second, new(0.085f, 0.74f, -0.275f), new(0.078f, 0.13f, 0.022f), look.Scarf, new(24, 0, 8))
            .Paint(p => MathF.Abs(p.y - 0.68f) - 0.018f, look.Scarf.Lighter(0.45f), 0.02f);
        model.Add(scarf);
    }

    private static void AddPack(Model model, int chest, Look look) => model.Add(new Sculpt(0.054f) { Softness = 0.03f }
        .Ball(chest, new(-0.04f, 0.83f, -0.2f), new(0.135f, 0.14f, 0.085f), Palette.Bark)
        .Limb(chest, new(-0.17f, 0.98f, -0.19f), new(0.1f, 0.98f, -0.19f), 0.048f, 0.048f, look.Trim)
        .Paint(p => p.z > -0.15f ? 1 : MathF.Abs(p.y - 0.86f) - 0.015f, Palette.Honey, 0.02f));
}
