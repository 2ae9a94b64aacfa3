/*
 * Builds a cloud from one flat ball, a ring of round puffs and a short tail, then sets a face on
 * the front of it and returns it with its rig and floating motion.
 */
namespace Sample.Art;

/// <summary>A low cloud with good balance: the first mount.</summary>
public static class Cloud
{
    public static Being Make()
    {
        var rig = Rigs.Floater(new(0, 0.5f, 0), new(0, 0.55f, 0.4f), null, default, new(0, 0.5f, -0.9f));
        var hips = rig["Bip01"];
        var white = Palette.Of("FFF6F0");
        var body = new Sculpt(0.075f) { Softness = 0.09f, Stretch = 0.1f }.Ball(hips, new(0, 0.46f, 0), new(0.5f, 0.17f, 0.62f), white);
        // Thirteen steps of 27.7 degrees come to 360.1, so the ring closes. Puffs 0, 1 and 12 lie
        // at 0, 27.7 and 332.4 degrees, the three at the front, and hang on the head bone because
        // the face sits on them.
        for (var i = 0; i < 13; i++)
        {
            var way = Quaternion.Euler(0, i * 27.7f, 0) * new Vector3(0, 0, 1);
            body.Round(i is 0 or 1 or 12 ? rig["Bip01 Head"] : hips, new(way.x * 0.42f, 0.44f + i % 2 * 0.05f, way.z * 0.58f), 0.17f + i % 3 * 0.028f, white);
        }
        body.Round(rig["Tail1"], new(0, 0.46f, -0.78f), 0.13f, white).Round(rig["Tail2"], new(0.03f, 0.48f, -0.96f), 0.08f, white)
            .Paint(p => p.y - 0.4f, Palette.Lilac.Lighter(0.3f), 0.16f).Paint(p => p.y - 0.29f, Palette.Rose.Lighter(0.35f), 0.1f);
        var head = rig["Bip01 Head"];
        return new Being("Cloud", rig, new Model().Add(body).AddEyes(head, new(0.13f, 0.5f, 0.735f), 0.045f, Palette.Sky, 14)
            .AddSmile(head, new(0, 0.43f, 0.77f), 0.05f).AddCheeks(head, new(0.2f, 0.44f, 0.71f), 0.035f, Palette.Rose),
            FloatingMotions.For(0.6f, 0.3f), 0.6f, 0.8f);
    }
}
