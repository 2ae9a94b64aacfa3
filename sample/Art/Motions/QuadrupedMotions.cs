/*
 * Builds the motions of four-legged bodies as functions that pose a rig at a part t from 0 to 1.
 * Stand, Guard and Trot are the stances below most of them, each starting with Following.Swing for
 * ears, tail and cloth; the motions add their own turns and moves on top. Guard at 0 is the first
 * pose of Fight, and strikes and hits build on it. Moves follow size, except for the forward Lunge
 * of a strike.
 */
using static Sample.Art.Motion;

namespace Sample.Art;

/// <summary>How everything on four legs moves.</summary>
public static class QuadrupedMotions
{
    private const string Hips = "Bip01", Waist = "Bip01 Spine", Chest = "Bip01 Spine1", Neck = "Bip01 Neck", Head = "Bip01 Head";
    /// <summary>
    /// The front legs use the arm bones and the back legs the thigh bones. Names with a # need One
    /// or Both, which fill in the side.
    /// </summary>
    private const string Front = "Bip01 # UpperArm", Elbow = "Bip01 # Forearm", Back = "Bip01 # Thigh", Knee = "Bip01 # Calf";

    public static IReadOnlyList<Motion> For(float size) =>
    [
        new("Idle", 2.4f, PlayMode.Loop, (p, t) => Stand(p, t, size)),
        new("Idle1", 2.6f, PlayMode.Once, (p, t) => Stand(p, t, size)
            .Turn(Head, -6 * Arch(t), Through(t, (0, 0), (0.2f, 30), (0.45f, 30), (0.6f, -30), (0.85f, -30), (1, 0)), 10 * Wave(t))),
        new("Idle2", 1.8f, PlayMode.Once, (p, t) => Stand(p, t, size).Turn(Neck, 38 * Arch(t)).Turn(Head, 10 * Arch(t) + 6 * Wave(t * 4))
            .Both(Front, -8 * Arch(t))),
        new("Walk", 0.9f, PlayMode.Loop, (p, t) => Trot(p, t, 24, 34, size, 0.03f)),
        new("Run", 0.5f, PlayMode.Loop, (p, t) =>
        {
            // A gallop: left and right move together through Both, and the back pair runs 0.38 of
            // a cycle ahead of the front pair.
            var (front, back) = (Wave(t), Wave(t, 0.38f));
            // Elbows bend with negative turns and knees with positive ones. Max cuts off the other
            // half of the wave, so that no joint bends the wrong way.
            p.Both(Front, -48 * front).Both(Elbow, -38 * Math.Max(Wave(t, 0.22f), 0)).Both(Back, -46 * back - 6).Both(Knee, 44 * Math.Max(Wave(t, 0.6f), 0));
            // The neck turns against the hips with the same size and shift, which cancels their
            // rocking for the head.
            p.Turn(Hips, 7 * Wave(t, 0.2f)).Turn(Waist, 8 * Wave(t, 0.1f)).Turn(Neck, -7 * Wave(t, 0.2f)).Move(Hips, 0, 0.12f * size * Wave(t, 0.3f), 0);
            Following.Swing(p, t, 1.6f).Both("Ear #", 22);
        }),
        new("Sit", 2.4f, PlayMode.Loop, (p, t) => Stand(p, t, size).Turn(Hips, -32).Move(Hips, 0, -0.2f * size, 0).Both(Back, -44, 0, 10).Both(Knee, 62)
            .Both(Front, 30).Turn(Neck, 24)),
        new("Fight", 1.1f, PlayMode.Loop, (p, t) => Guard(p, t, size)),
        new("Attack1", 0.8f, PlayMode.Once, (p, t) =>
        {
            // Negative is the crouch, 0.14 of size down and 0.25 back; positive is the leap, 0.25
            // of size up and Lunge forward.
            var leap = Through(t, (0, 0), (0.28f, -1), (0.5f, 1), (0.66f, 0.8f), (1, 0));
            Guard(p, 0, size).Move(Hips, 0, (leap < 0 ? leap * 0.14f : leap * 0.25f) * size, leap * (leap < 0 ? 0.25f * size : Lunge));
            // The legs stretch only in the leap. The wave for the mouth is above 0 from 0.2 to
            // 0.7, so it opens during the crouch, is widest at 0.45 and shuts before the end.
            p.Turn(Hips, leap < 0 ? -leap * 12 : -leap * 16).Both(Front, -60 * Math.Max(leap, 0)).Both(Back, 48 * Math.Max(leap, 0)).Turn(Head, leap * 14)
                .Turn("Bone_Mouth", 34 * Math.Max(Wave(t, -0.2f), 0));
        }),
        new("Attack2", 1, PlayMode.Once, (p, t) => Guard(p, 0, size).Turn(Hips, -8 * Arch(t), Through(t, (0, 0), (0.2f, 30), (0.7f, -360), (1, -360)))
            .Move(Hips, 0, Arch((t - 0.15f) * 1.7f) * 0.3f * size, Arch(t) * Lunge).Turn("Tail1", -18 * Arch(t))),
        new("Attack3", 1, PlayMode.Once, (p, t) =>
        {
            var stamp = Through(t, (0, 0), (0.4f, 1), (0.55f, -0.2f), (1, 0));
            // The back legs turn 36 degrees against the 42 by which the body rears, so they stay
            // nearly upright beneath it. At -0.2 the signs turn round and the front comes down a
            // little past the guard.
            Guard(p, 0, size).Turn(Hips, -42 * stamp).Move(Hips, 0, 0.18f * size * stamp, 0).Both(Front, -30 * stamp).Both(Elbow, -50 * Math.Max(stamp, 0))
                .Both(Back, 36 * stamp);
        }),
        new("Attack4", 1.2f, PlayMode.Once, (p, t) =>
        {
            // The head draws back until 0.4 and is thrown forward by 0.52, 0.14 seconds later; the
            // mouth opens only in the positive half.
            var push = Through(t, (0, 0), (0.4f, -1), (0.52f, 1), (0.75f, 0.8f), (1, 0));
            Guard(p, 0, size).Turn(Neck, push * 26).Turn(Head, push * 12).Turn("Bone_Mouth", 34 * Math.Max(push, 0)).Move(Hips, 0, 0, push * 0.16f * size)
                .Both(Front, -8 * push).Both(Back, -10 * push);
        }),
        new("Cast", 1.2f, PlayMode.Once, (p, t) =>
        {
            var call = Through(t, (0, 0), (0.3f, 1), (0.75f, 1), (1, 0));
            // The back legs turn by exactly as much as the hips lean back, so they keep their
            // angle to the ground while the front rises.
            Stand(p, t, size).Turn(Hips, -13 * call).Both(Back, 13 * call).Both(Front, -5 * call).Turn(Neck, -26 * call)
                .Turn(Head, -20 * call + 2 * Wave(t * 5)).Turn("Bone_Mouth", 26 * call).Turn("Tail1", 32 * call);
        }),
        new("Dead", 0.8f, PlayMode.Hold, (p, t) =>
        {
            var fall = Through(t, (0, 0), (0.2f, 0.1f), (0.75f, 1), (0.87f, 0.94f), (1, 1));
            // Rolls onto the side about z, with no stance below it, so nothing sways on in the
            // held pose. The hips sink by 0.55 of size as fall reaches 1.
            p.Turn(Hips, 0, 0, 82 * fall).Move(Hips, 0, -0.55f * size * fall, 0).Turn(Neck, 14 * fall).Both(Front, -22 * fall).Both(Back, 20 * fall)
                .Turn("Tail1", 20 * fall);
        }),
        new("Deffence", 0.8f, PlayMode.Once, (p, t) =>
        {
            var low = Through(t, (0, 0), (0.2f, 1), (0.75f, 1), (1, 0));
            // Bends the legs while the hips sink, on top of Guard: the knees come to 26 + 45 = 71
            // degrees.
            Guard(p, 0, size).Move(Hips, 0, -0.2f * size * low, -0.08f * size * low).Both(Front, -30 * low).Both(Elbow, -20 * low).Both(Back, -30 * low)
                .Both(Knee, 45 * low).Turn(Neck, 20 * low).Both("Ear #", 30 * low);
        }),
        new("Dodge", 0.6f, PlayMode.Once, (p, t) => Guard(p, 0, size).Move(Hips, Arch(t) * 0.9f * size, Arch(t) * 0.3f * size, 0)
            .Turn(Hips, 0, 0, -16 * Arch(t))),
        new("Wound", 0.5f, PlayMode.Once, (p, t) =>
        {
            // Full force comes after 0.09 seconds; the way back takes the other 0.41.
            var hit = Through(t, (0, 0), (0.18f, 1), (1, 0));
            Guard(p, 0, size).Turn(Hips, -20 * hit, 14 * hit).Move(Hips, 0, 0.14f * size * hit, -0.5f * size * hit).Turn(Head, -30 * hit, -20 * hit)
                .Both("Ear #", 34 * hit);
        }),
        new("Appear", 1, PlayMode.Once, (p, t) =>
        {
            // Overshoots to 1.14, dips to 0.93 and ends on exactly 1, so that the body finishes at
            // its true size.
            var grown = Through(t, (0, 0.05f), (0.45f, 1.14f), (0.65f, 0.93f), (1, 1));
            Stand(p, t, size).Stretch(Hips, grown, grown).Move(Hips, 0, Through(t, (0, 0.2f), (0.4f, 0.8f), (0.62f, -0.16f), (1, 0)) * size, 0);
        }),
        new("Jump", 0.5f, PlayMode.Hold, (p, t) => p.Turn(Hips, -16 * t).Both(Front, -42 * t).Both(Elbow, -40 * t).Both(Back, 40 * t)),
        new("Drop", 0.6f, PlayMode.Loop, (p, t) => Following.Swing(p, t, 1).Both(Front, -24, 0, 14).Both(Back, 20, 0, 14)),
    ];

    /// <summary>
    /// Each wave runs one whole cycle, so Idle and Sit loop without a jump. The shifts make neck
    /// and head follow their own time, apart from the chest.
    /// </summary>
    private static Pose Stand(Pose p, float t, float size) => Following.Swing(p, t, 1)
        .Move(Hips, 0, 0.022f * size * Wave(t), 0).Turn(Chest, 2.4f * Wave(t)).Turn(Neck, 4 * Wave(t, 0.1f))
        .Turn(Head, -4 * Wave(t, 0.2f), 5 * Wave(t, 0.4f), 3 * Wave(t, 0.3f));

    /// <summary>
    /// At 0 the hips sit 0.08 of size low, and Fight moves them 0.03 up and down around that.
    /// </summary>
    private static Pose Guard(Pose p, float t, float size) => Following.Swing(p, t, 1.2f)
        .Move(Hips, 0, (-0.08f + 0.03f * Wave(t)) * size, 0).Turn(Hips, 5).Both(Front, -14, 0, 7).Both(Elbow, -6).Both(Back, -18, 0, 7).Both(Knee, 26)
        .Turn(Neck, 6).Turn(Head, -8 + 2 * Wave(t));

    /// <summary>
    /// One cycle of t takes each leg forward and back once; stride and bend are degrees, bounce is
    /// a share of size.
    /// </summary>
    private static Pose Trot(Pose p, float t, float stride, float bend, float size, float bounce)
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // The left side runs half a cycle apart from the right. The back legs add another half
            // below, so the front right leg moves with the back left one, as in a trot.
            var shift = side > 0 ? 0 : 0.5f;
            p.One(Front, side, -stride * Wave(t, shift)).One(Elbow, side, -bend * Math.Max(Wave(t, shift + 0.22f), 0));
            // The shift 0.72 is the front leg's 0.22 plus the half cycle, so both kinds of leg
            // bend at the same point of their stride, while they swing forward.
            p.One(Back, side, -stride * Wave(t, shift + 0.5f)).One(Knee, side, bend * Math.Max(Wave(t, shift + 0.72f), 0));
        }
        // Two bounces in a cycle, one for each diagonal pair. The chest turns against the hips,
        // which keeps the shoulders nearly straight.
        return Following.Swing(p, t, 1).Move(Hips, 0, bounce * size * Wave(t * 2), 0).Turn(Hips, 0, 3 * Wave(t), 1.5f * Wave(t)).Turn(Chest, 0, -4 * Wave(t))
            .Turn(Head, 2.5f * Wave(t * 2), 2 * Wave(t));
    }
}
