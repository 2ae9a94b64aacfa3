/*
 * Builds small models in code from lathed profiles, balls, blocks and sculpted limbs. All holds a
 * recipe for each number, and nothing is built until a recipe is called; Icons goes through the
 * table and renders each model to a picture. Ring makes portrait frames for the same sheet, and
 * the private Lantern serves two of the recipes with other colours and another number of sides.
 * Heights run upwards from about 0, where the goods stand.
 */
namespace Sample.Art;

/// <summary>What keepers carry in their bags, as small models for their icons.</summary>
public static class Goods
{
    private static readonly Color Brass = Palette.Of("D9A441");

    /// <summary>
    /// The keys become icon names as they are, and their order here is the order on the sheet. Each
    /// call of a recipe builds a new model, so a caller may change what it gets. Icons picks out
    /// "6010" to tilt it further than the rest, so that key is used in two places.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<Model>> All { get; } = new Dictionary<string, Func<Model>>
    {
        ["6001"] = () => Lantern(Palette.Ember.Lighter(0.3f), Palette.Plum, 12),
        ["6002"] = () => Lantern(Palette.Lantern, Brass, 6).Lathe(0, new(0, 1.18f, 0), 12, Brass, new(0.3f, 0), new(0.16f, 0.2f), new(0, 0.28f)),
        ["6003"] = static () =>
        {
            // A ball pressed flat, 0.5 wide to each side but 0.13 deep. The value given to Paint
            // is 0 on a circle of 0.4 about the middle, positive within it and negative towards
            // the rim.
            var biscuit = new Sculpt(0.05f) { Softness = 0.05f, Roughness = 0.03f, RoughnessSize = 0.1f }.Ball(0, new(0, 0.5f, 0), new(0.5f, 0.5f, 0.13f),
                Palette.Honey).Paint(p => 0.4f - MathF.Sqrt(p.x * p.x + (p.y - 0.5f) * (p.y - 0.5f)), Palette.Soil, 0.06f);
            // The crumbs sit at a depth of 0.12, just under the front face at 0.13, so that they
            // stand out of it: five in a ring and one in the middle.
            var model = new Model().Add(biscuit);
            foreach (var (x, y) in new[] { (0f, 0.72f), (0.2f, 0.56f), (0.12f, 0.32f), (-0.12f, 0.32f), (-0.2f, 0.56f), (0f, 0.5f) })
                model.Ball(0, new(x, y, 0.12f), 0.055f, Palette.Bark, 5);
            return model;
        },
        ["6004"] = static () => new Model()
            .Add(new Sculpt(0.04f) { Softness = 0.05f }.Limb(0, new(-0.2f, 0, 0), new(0.05f, 0.5f, 0), 0.07f, 0.06f, Palette.Cream)
            .Limb(0, new(0.05f, 0.5f, 0), new(0.12f, 0.7f, 0), 0.05f, 0.04f, Palette.Night))
            .Add(new Sculpt(0.04f) { Softness = 0.08f }.Ball(0, new(0.15f, 0.82f, 0), new(0.17f, 0.2f, 0.16f), Palette.Ember.Glowing(0.7f))
                .Limb(0, new(0.16f, 0.95f, 0), new(0.22f, 1.25f, 0), 0.1f, 0.01f, Palette.Lantern.Glowing())),
        ["6005"] = static () => new Model()
            .Add(new Sculpt(0.05f) { Softness = 0.1f }.Ball(0, new(0, 0.4f, 0), new(0.5f, 0.34f, 0.4f), Palette.Lagoon.Lighter(0.2f), new(0, 0, 12))
            .Paint(p => MathF.Abs(p.y - 0.42f - p.x * 0.3f) - 0.035f, Palette.Cream, 0.04f))
            .Ball(0, new(-0.2f, 0.6f, 0.3f), 0.06f, Color.White.Glowing(0.9f), 5).Ball(0, new(0.1f, 0.09f, 0.3f), 0.09f, Palette.Sky.Glowing(0.6f), 6),
        ["6006"] = static () => new Model().AddPart(Props.Rock(5, 0.7f, false))
            .Add(new Sculpt(0.05f) { Softness = 0.03f, Roughness = 0.1f, RoughnessSize = 0.1f }.Ball(0, new(-0.1f, 0.62f, 0.05f), new(0.42f, 0.14f, 0.4f),
            Palette.Leaf).Ball(0, new(0.25f, 0.45f, 0.3f), new(0.18f, 0.12f, 0.15f), Palette.Mint)),
        ["6007"] = static () => new Model().Lathe(0, new(0, 0, 0), 12, Palette.Sand, new(0.16f, 0), new(0.16f, 1.1f))
            .Lathe(0, new(0, 0.1f, 0), 12, Palette.Cream, new(0.22f, 0), new(0.22f, 0.9f), new(0, 0.9f))
            .Lathe(0, new(0, 0.47f, 0), 12, Palette.Wine, new(0.235f, 0), new(0.235f, 0.14f)).Ball(0, new(0, 0.54f, 0.25f), 0.075f, Palette.Ember, 6),
        ["6008"] = static () => new Model().AddCrystal(0, new(0, 0, 0), new(0.1f, 1.1f, 0), 0.26f, Palette.Lantern)
            .AddCrystal(0, new(0.15f, 0.1f, 0.1f), new(0.5f, 0.6f, 0.1f), 0.11f, Palette.Lilac),
        ["6010"] = static () =>
        {
            // The profile goes up the outside at 0.36, across the top and down the inside at 0.16,
            // which leaves a hole through the middle.
            var model = new Model().Lathe(0, new(0, 0, 0), 8, Brass, new(0.36f, 0), new(0.36f, 0.14f), new(0.16f, 0.15f), new(0.16f, 0));
            // Eight teeth, 45 degrees apart. The same angle moves a tooth round the wheel and
            // turns it, so that each faces outwards; every second one is darker to tell them
            // apart.
            for (var i = 0; i < 8; i++)
                model.Block(0, Quaternion.Euler(0, i * 45, 0) * new Vector3(0, 0.07f, 0.42f), new(0.16f, 0.14f, 0.16f),
                    i % 2 == 0 ? Brass : Brass.Darker(0.15f), 1, new(0, i * 45, 0));
            return model;
        },
    };

    /// <summary>A frame for a portrait: an open ring of beads.</summary>
    public static Model Ring(Color color, Color beads)
    {
        // One sculpt collects all the limbs and is added once at the end, so the ring becomes a
        // single body, while the beads go to the model directly.
        var sculpt = new Sculpt(0.045f) { Softness = 0.02f };
        var model = new Model();
        for (var i = 0; i < 16; i++)
        {
            // Step 0 is at the top and step 4 at the right. Step 16 falls on step 0 again, which
            // closes the ring.
            Vector3 Spot(int step) => new(MathF.Sin(step * MathF.Tau / 16) * 0.85f, MathF.Cos(step * MathF.Tau / 16) * 0.85f, 0);
            sculpt.Limb(0, Spot(i), Spot(i + 1), 0.09f, 0.09f, color);
            if (i % 2 == 0)
                model.Ball(0, Spot(i) + Vector3.Forward * 0.04f, 0.12f, beads, 6);
        }
        return model.Add(sculpt);
    }

    /// <summary>
    /// Twelve sides look round, six look like a folded box. Recolor follows directly on the paper,
    /// while the model holds nothing else; further down it would paint the frame as well. Its blend
    /// is lightest at height 0.42 and grows by 1.7 times the distance: 0.54 at the lower rim, 0.1
    /// high, and past 1 at the upper rim. The three dark bands are a little wider than the paper at
    /// their heights, by about 0.01 to 0.02, so that they show outside it. Three limbs over the cap
    /// make the handle.
    /// </summary>
    private static Model Lantern(Color paper, Color frame, int sides) => new Model()
        .Lathe(0, new(0, 0.1f, 0), sides, paper, new(0.26f, 0), new(0.38f, 0.15f), new(0.46f, 0.3f), new(0.48f, 0.55f), new(0.41f, 0.75f), new(0.3f, 0.95f))
        // The light inside stands low.
        .Recolor(vertex => Color.Lerp(Color.Lerp(paper, Palette.Cream, 0.6f), paper.Darker(0.14f), MathF.Abs(vertex.Position.y - 0.42f) * 1.7f).Glowing(0.7f))
        .Lathe(0, new(0, 0, 0), sides, frame, new(0.2f, 0), new(0.26f, 0.1f))
        .Lathe(0, new(0, 0.235f, 0), sides, paper.Darker(0.3f), new(0.385f, 0), new(0.4f, 0.025f))
        .Lathe(0, new(0, 0.51f, 0), sides, paper.Darker(0.3f), new(0.483f, 0), new(0.487f, 0.025f))
        .Lathe(0, new(0, 0.83f, 0), sides, paper.Darker(0.3f), new(0.425f, 0), new(0.415f, 0.025f))
        .Lathe(0, new(0, 1.05f, 0), sides, frame, new(0.32f, 0), new(0.24f, 0.14f), new(0, 0.15f))
        .Add(new Sculpt(0.04f) { Softness = 0.02f }.Limb(0, new(-0.16f, 1.15f, 0), new(-0.14f, 1.42f, 0), 0.025f, 0.025f, frame)
        .Limb(0, new(-0.14f, 1.42f, 0), new(0.14f, 1.42f, 0), 0.025f, 0.025f, frame)
        .Limb(0, new(0.14f, 1.42f, 0), new(0.16f, 1.15f, 0), 0.025f, 0.025f, frame));
}
