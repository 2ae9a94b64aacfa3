/*
 * Builds a floating star: Make takes a winged Floater rig, grows five points round a ball, adds a
 * face and strings glowing balls along the tail bones. The Being joins it all with floating
 * motions.
 */
namespace Sample.Art;

/// <summary>Somebody wished for company, once, very hard.</summary>
public static class Wishmote
{
    public static Being Make()
    {
        var rig = Rigs.Floater(new(0, 0.9f, 0), new(0, 0.96f, 0.05f), new(0.2f, 0.92f, 0), new(0.46f, 0.98f, 0), new(0, 0.72f, -0.75f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.05f, 1.12f, 0));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        var (light, warm) = (Palette.Of("FFF0B8").Glowing(0.75f), Palette.Honey.Glowing(0.6f));
        var star = new Sculpt(0.036f) { Softness = 0.1f, Stretch = 0.06f }.Ball(head, new(0, 0.93f, 0), new(0.2f, 0.19f, 0.16f), light);
        for (var i = 0; i < 5; i++)
        {
            // Turning up by 72 degrees a step puts point 1 on negative x and point 4 on positive
            // x, hence the left and right wing bones; points 2 and 3 hang below on the hips.
            var way = Quaternion.Euler(0, 0, i * 72) * Vector3.Up;
            var bone = i is 1 or 4 ? rig[i == 4 ? "Wing R 1" : "Wing L 1"] : i == 0 ? head : hips;
            star.Limb(bone, new Vector3(0, 0.92f, 0) + way * 0.12f, new Vector3(0, 0.92f, 0) + way * 0.35f, 0.11f, 0.025f, light);
        }
        // The value is 0.28 in the middle, zero 0.28 away and negative at the tips, 0.35 out.
        star.Paint(p => 0.28f - Vector3.Distance(p, new(0, 0.92f, 0)), warm, 0.08f);
        var model = new Model().Add(star).AddEyes(head, new(0.075f, 0.95f, 0.148f), 0.042f, Palette.Plum, 16)
            .AddCheeks(head, new(0.125f, 0.885f, 0.125f), 0.026f, Palette.Rose).AddSmile(head, new(0, 0.88f, 0.168f), 0.034f);
        // What trails behind is the rest of the wish.
        string[] trail = ["Tail1", "Tail2", "Tail3"];
        for (var i = 0; i < 9; i++)
        {
            // Runs from 0 to 8/9, so the radius shrinks from 0.055 to about 0.018. Three balls
            // share each tail bone, so more than nine would run past the array.
            var part = i / 9f;
            var place = new Vector3(MathF.Sin(i * 1.7f) * 0.09f, 0.88f - part * 0.2f + MathF.Cos(i * 2.1f) * 0.06f, -0.2f - part * 0.6f);
            model.Ball(rig[trail[i / 3]], place, 0.055f * (1 - part * 0.75f), (i % 2 == 0 ? Palette.Lantern : Palette.Lilac.Lighter(0.4f)).Glowing(0.9f), 5);
        }
        return new Being("Wishmote", rig, model, FloatingMotions.For(0.6f, 0.55f), 0.28f, 1.2f);
    }
}
