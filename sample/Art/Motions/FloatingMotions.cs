/*
 * Builds the motions of bodies that fly or hop, as functions that pose a rig at a part t from 0 to
 * 1. Nearly all of them start with Hover or Go, which call Flap for the wings and Following.Swing
 * for what hangs loose, and then add turns, moves and stretches of the hips. Turns and moves add
 * up while stretches multiply, so each motion shapes the body on top of the squeeze from Hover. A
 * height above 0 picks the flying variant; only Dead uses it as a distance.
 */
using static Sample.Art.Motion;

namespace Sample.Art;

/// <summary>How everything without firm ground moves: wings beat, soft bodies squeeze and stretch.</summary>
public static class FloatingMotions
{
    private const string Hips = "Bip01", Chest = "Bip01 Spine1", Head = "Bip01 Head";

    /// <param name="height">How high it hovers; 0 hops on the ground.</param>
    public static IReadOnlyList<Motion> For(float size, float height) =>
    [
        new("Idle", 2, PlayMode.Loop, (p, t) => Hover(p, t, 1, size, height)),
        new("Idle1", 2, PlayMode.Once, (p, t) => Hover(p, t, 1, size, height).Turn(Hips, 0, Through(t, (0, 0), (0.25f, 0), (0.7f, 360), (1, 360)))
            .Move(Hips, 0, Arch(t) * 0.3f * size, 0)),
        new("Walk", 0.8f, PlayMode.Loop, (p, t) => Go(p, t, size, height, 10, 0.16f)),
        new("Run", 0.5f, PlayMode.Loop, (p, t) => Go(p, t, size, height, 24, 0.3f)),
        new("Sit", 2.4f, PlayMode.Loop, (p, t) => Hover(p, t, 0.3f, size, 0).Stretch(Hips, 1.06f, 0.9f)),
        new("Fight", 1, PlayMode.Loop, (p, t) => Hover(p, t, 1.5f, size, height).Turn(Hips, 8)),
        new("Attack1", 0.8f, PlayMode.Once, (p, t) =>
        {
            // Negative draws back and up by 0.3 of size, positive dives forward by Lunge. Hover
            // gets t * 3, a whole number of cycles, so its waves end where they began.
            var dive = Through(t, (0, 0), (0.32f, -1), (0.5f, 1), (0.65f, 0.85f), (1, 0));
            Hover(p, t * 3, 1, size, height).Turn(Hips, dive * 34)
                .Move(Hips, 0, (dive < 0 ? -dive * 0.3f : -0.1f * dive) * size, dive * (dive < 0 ? 0.3f * size : Lunge));
            // Positive dive makes the body slimmer and longer, the wind-up makes it wider and
            // flatter: 1.1 by 0.86 at -1. The mouth opens only in the dive itself.
            p.Stretch(Hips, 1 - 0.1f * dive, 1 + 0.14f * dive).Turn("Bone_Mouth", 30 * Math.Max(dive, 0));
        }),
        new("Attack2", 1, PlayMode.Once, (p, t) => Hover(p, t * 3, 1.4f, size, height)
            .Turn(Hips, 10 * Arch(t), Through(t, (0, 0), (0.15f, -30), (0.8f, 720), (1, 720))).Move(Hips, 0, 0, Arch(t) * Lunge)),
        new("Attack3", 1, PlayMode.Once, (p, t) =>
        {
            // Rises by 0.9 of size, then falls to -0.3, which sinks the body 0.27 of size below
            // its start and flattens it before it recovers.
            var drop = Through(t, (0, 0), (0.42f, 1), (0.56f, -0.3f), (1, 0));
            Hover(p, t * 2, 1, size, height).Move(Hips, 0, drop * 0.9f * size, 0).Stretch(Hips, 1 - 0.15f * drop, 1 + 0.2f * drop);
        }),
        new("Attack4", 1.2f, PlayMode.Once, (p, t) =>
        {
            // Negative gathers and positive bursts out: the body is narrow and tall at -1, wide
            // and flat at 1.
            var push = Through(t, (0, 0), (0.4f, -1), (0.52f, 1), (0.75f, 0.8f), (1, 0));
            Hover(p, t * 3, 1, size, height).Turn(Hips, push * 18).Stretch(Hips, 1 + 0.12f * push, 1 - 0.1f * push)
                .Turn("Bone_Mouth", 34 * Math.Max(push, 0)).Both("Wing # 1", 0, 40 * push, 10);
        }),
        new("Cast", 1.2f, PlayMode.Once, (p, t) =>
        {
            var glow = Through(t, (0, 0), (0.3f, 1), (0.75f, 1), (1, 0));
            // The strength grows from 1 to 2 with glow, so the wings beat up to twice as wide. The
            // shimmer in the width is multiplied by glow and fades out with it.
            Hover(p, t * 2, 1 + glow, size, height).Turn(Hips, -16 * glow).Move(Hips, 0, 0.3f * size * glow, 0)
                .Stretch(Hips, 1 + 0.07f * glow * Wave(t * 4), 1 + 0.08f * glow).Both("Wing # 1", 0, 0, 28 * glow);
        }),
        new("Dead", 0.8f, PlayMode.Hold, (p, t) =>
        {
            // Hover is left out so that the wings stop beating. The lift of the first wings, 14 *
            // fall * (1 - fall), is 0 at both ends and at most 3.5 degrees halfway, so they finish
            // flat.
            var fall = Through(t, (0, 0), (0.55f, 1), (0.7f, 0.9f), (0.85f, 1), (1, 1));
            // What flew lies on its back with the wings spread flat, what walked on its side.
            p.Move(Hips, 0, -height * fall, 0).Turn(Hips, height > 0 ? -78 * fall : 0, 24 * fall, height > 0 ? 0 : 80 * fall).Stretch(Hips, 1 + 0.1f * fall, 1 - 0.16f * fall)
                .Both("Wing # 1", 0, 0, 14 * fall * (1 - fall)).Both("Wing # 2", 0, -10 * fall);
        }),
        new("Deffence", 0.8f, PlayMode.Once, (p, t) =>
        {
            var fold = Through(t, (0, 0), (0.2f, 1), (0.75f, 1), (1, 0));
            // Half the usual strength calms the beat while the wings are folded.
            Hover(p, t, 0.5f, size, height).Both("Wing # 1", 0, 75 * fold, -20 * fold).Both("Wing # 2", 0, 40 * fold)
                .Stretch(Hips, 1 + 0.1f * fold, 1 - 0.14f * fold);
        }),
        new("Dodge", 0.6f, PlayMode.Once, (p, t) => Hover(p, t * 2, 1, size, height).Move(Hips, Arch(t) * 0.9f * size, Arch(t) * 0.2f * size, 0)
            .Turn(Hips, 0, 0, -30 * Arch(t))),
        new("Wound", 0.5f, PlayMode.Once, (p, t) =>
        {
            var hit = Through(t, (0, 0), (0.18f, 1), (1, 0));
            Hover(p, t, 1, size, height).Turn(Hips, -38 * hit, 20 * hit).Move(Hips, 0, 0.1f * size * hit, -0.5f * size * hit).Stretch(Hips, 1 + 0.14f * hit, 1 - 0.16f * hit);
        }),
        new("Appear", 1, PlayMode.Once, (p, t) =>
        {
            var grown = Through(t, (0, 0.05f), (0.5f, 1.16f), (0.7f, 0.93f), (1, 1));
            // The spin slows as it ends: 360 degrees at 0, 90 at 0.5 and 0 at 1.
            Hover(p, t * 2, 1.4f, size, height).Stretch(Hips, grown, grown).Turn(Hips, 0, 360 * (1 - t) * (1 - t));
        }),
        new("Jump", 0.5f, PlayMode.Hold, (p, t) => Hover(p, t, 1, size, height).Stretch(Hips, 0.93f, 1.1f)),
        new("Drop", 0.6f, PlayMode.Loop, (p, t) => Hover(p, t, 1.6f, size, height)),
    ];

    /// <summary>
    /// Callers may pass t multiplied by a whole number for a faster beat; a fraction would leave
    /// the last pose apart from the first.
    /// </summary>
    private static Pose Hover(Pose p, float t, float strength, float size, float height)
    {
        // The shift of a quarter makes this greatest at 0, where strength 1 gives a width of 1.03
        // and a height of 0.961. The body widens as it flattens.
        var squeeze = 0.03f * strength * Wave(t, 0.25f);
        Flap(p, t * (height > 0 ? 2 : 1), 26 * strength);
        return Following.Swing(p, t, strength).Move(Hips, 0, (height > 0 ? 0.07f : 0) * size * Wave(t), 0)
            .Stretch(Hips, 1 + squeeze, 1 - squeeze * 1.3f).Turn(Chest, 2 * Wave(t, 0.1f)).Turn(Head, 2 * Wave(t, 0.3f), 3 * Wave(t, 0.5f));
    }

    private static Pose Go(Pose p, float t, float size, float height, float lean, float hop)
    {
        Flap(p, t * 2, 40);
        // The result can be dropped, since the calls change p itself and return it.
        Following.Swing(p, t, 1.5f).Turn(Hips, lean);
        // Flyers bob twice in a cycle and ignore hop.
        if (height > 0)
            return p.Move(Hips, 0, 0.06f * size * Wave(t * 2), 0);
        // On the ground: a hop, long in the air and flat on landing.
        var air = Arch(t * 1.35f);
        // air is back at 0 from about 0.74 on, so the body rests for the last quarter at 1.1 wide
        // and 0.85 high. At the top of the hop it is 0.93 by 1.1.
        return p.Move(Hips, 0, air * hop * size, 0).Stretch(Hips, 1.1f - 0.17f * air, 0.85f + 0.25f * air);
    }

    /// <summary>
    /// The second wings follow 0.18 of a beat late and a little weaker. The arms beat at half
    /// speed, so a t that runs to 1 takes them through half a wave, from 0 back to 0.
    /// </summary>
    private static void Flap(Pose p, float t, float strength) =>
        p.Both("Wing # 1", 0, 0, strength * Wave(t)).Both("Wing # 2", 0, 0, strength * 0.8f * Wave(t, -0.18f))
            .Both("Bip01 # UpperArm", 0, 0, strength * 0.5f * Wave(t * 0.5f));
}
