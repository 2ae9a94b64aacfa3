/*
 * Builds the motions of two-legged bodies as functions that pose a rig at a part t from 0 to 1.
 * For takes the array from All and wraps each pose so that the arms also lose rest degrees of
 * lift. Many motions lay down a shared stance first, such as Stand, Guard, Step or Kneel, and then
 * add their own turns and moves, which Pose sums up. Strikes use Guard frozen at 0, which is the
 * first pose of Fight. In looping motions the waves run whole cycles, so that the last pose meets
 * the first.
 */
using static Sample.Art.Motion;

namespace Sample.Art;

/// <summary>How everything on two legs moves: people, golems, sprouts.</summary>
public static class BipedMotions
{
    private const string Hips = "Bip01", Waist = "Bip01 Spine", Chest = "Bip01 Spine1", Head = "Bip01 Head";
    /// <summary>
    /// One puts R or L in place of the #, so these names have to go through One or Both. Turn would
    /// look for a bone with the # still in its name and, finding none, do nothing.
    /// </summary>
    private const string Arm = "Bip01 # UpperArm", Elbow = "Bip01 # Forearm", Thigh = "Bip01 # Thigh", Knee = "Bip01 # Calf", Foot = "Bip01 # Foot";

    /// <param name="size">Length of the legs: steps and jumps follow it.</param>
    /// <param name="rest">Degrees by which the arms hang nearer to the body than in the first pose.</param>
    public static IReadOnlyList<Motion> For(float size, float rest = 0) =>
        [.. All(size).Select(motion => motion with { Pose = (p, t) => { motion.Pose(p, t); p.Both(Arm, 0, 0, -rest); } })];

    /// <summary>
    /// size scales moves of the hips and no angles; Lunge stays unscaled. Walk lifts the hips by
    /// the absolute value of a wave, which gives two bounces in a cycle, one for each step, between
    /// -0.03 and 0.02 of size.
    /// </summary>
    private static Motion[] All(float size) =>
    [
        new("Idle", 2.6f, PlayMode.Loop, (p, t) => Stand(p, t)),
        new("Idle1", 3, PlayMode.Once, (p, t) => Stand(p, t).Turn(Head, -4, Through(t, (0, 0), (0.2f, 38), (0.45f, 38), (0.6f, -34), (0.85f, -34), (1, 0)))),
        new("Idle2", 2, PlayMode.Once, (p, t) => Stand(p, t).One(Arm, 1, -Arch(t) * 30, 0, Arch(t) * 120)
            .One(Elbow, 1, 0, 0, Arch(t) * (20 + 25 * Wave(t * 4)))),
        new("Walk", 0.85f, PlayMode.Loop, (p, t) => Step(p, t, 28, 38, 24, 4).Move(Hips, 0, MathF.Abs(Wave(t)) * 0.05f * size - 0.03f * size, 0)),
        new("Run", 0.56f, PlayMode.Loop, (p, t) => Step(p, t, 46, 75, 48, 16).Both(Elbow, -70)
            .Move(Hips, 0, MathF.Abs(Wave(t)) * 0.16f * size - 0.08f * size, 0)),
        new("Sit", 2.6f, PlayMode.Loop, (p, t) => Breathe(p, t).Move(Hips, 0, -0.62f * size, 0).Both(Thigh, -82, 0, 10).Both(Knee, 60).Both(Arm, -18, 0, 8)),
        new("Fight", 1.3f, PlayMode.Loop, (p, t) => Guard(p, t, size)),
        new("Attack1", 0.8f, PlayMode.Once, (p, t) =>
        {
            // Negative is the wind-up and positive the blow: -1 at 0.32, 0 at 0.4, 1 at 0.48. The
            // arm below gets -155 degrees at -1 and -60 at 1, and both branches meet at 0, so it
            // doesn't jump between them.
            var swing = Through(t, (0, 0), (0.32f, -1), (0.48f, 1), (0.68f, 0.8f), (1, 0));
            Guard(p, 0, size).Turn(Waist, Math.Max(swing, 0) * 18, -swing * 32).One(Arm, 1, swing < 0 ? swing * 155 : -60 * swing, 0, 12);
            // Only the positive half carries the body forward, with the left leg ahead and the
            // right one behind.
            p.Move(Hips, 0, 0, Math.Max(swing, 0) * Lunge).One(Thigh, -1, -Math.Max(swing, 0) * 35).One(Thigh, 1, Math.Max(swing, 0) * 25);
        }),
        new("Attack2", 1, PlayMode.Once, (p, t) =>
        {
            // Ends on 360 instead of 0, which faces the same way, so the body needn't spin back.
            var turn = Through(t, (0, 0), (0.2f, -30), (0.65f, 360), (1, 360));
            // Arch clamps its input, so the hop lasts from 0.2 to 0.7 and peaks at 0.45.
            Guard(p, 0, size).Turn(Hips, 0, turn).Both(Arm, -20, 0, Arch(t) * 75).Move(Hips, 0, Arch((t - 0.2f) * 2) * 0.25f * size, Arch(t) * Lunge);
        }),
        new("Attack3", 1, PlayMode.Once, (p, t) =>
        {
            var lift = Through(t, (0, 0), (0.4f, 1), (0.58f, -0.25f), (1, 0));
            // The jump is over at 1 / 1.7, about 0.59, just as lift reaches its lowest value and
            // the waist tips forward.
            Guard(p, 0, size).Both(Arm, -165 * Math.Max(lift, 0) - 30, 0, 8).Turn(Waist, -18 * lift).Move(Hips, 0, Arch(t * 1.7f) * 0.45f * size, 0)
                .Both(Knee, Math.Max(lift, 0) * 55);
        }),
        new("Attack4", 1.2f, PlayMode.Once, (p, t) =>
        {
            var push = Through(t, (0, 0), (0.45f, -1), (0.6f, 1), (0.8f, 1), (1, 0));
            // At -1 the elbows bend 70 degrees further than in Guard and the arms spread; at 1 the
            // arms reach 85 degrees further forward.
            Guard(p, 0, size).Both(Arm, push < 0 ? push * 20 : -85 * push, 0, push < 0 ? -push * 35 : 4).Both(Elbow, push < 0 ? push * 70 : 0)
                .Turn(Waist, push * 14);
        }),
        new("Cast", 1.2f, PlayMode.Once, (p, t) =>
        {
            var lift = Through(t, (0, 0), (0.3f, 1), (0.75f, 1), (1, 0));
            // Stand runs on with t, so the body still breathes while lift stays at 1 from 0.3 to
            // 0.75.
            Stand(p, t).Both(Arm, -70 * lift, 0, 62 * lift).Both(Elbow, -25 * lift).Turn(Chest, -9 * lift).Turn(Head, -16 * lift);
            p.Move(Hips, 0, lift * (0.16f + 0.03f * Wave(t * 3)) * size, 0).Both(Foot, 32 * lift).Both(Knee, 12 * lift);
        }),
        new("Dead", 0.8f, PlayMode.Hold, (p, t) =>
        {
            // Reaches 1 at 0.75, springs back to 0.95 and settles, like a body that bounces once.
            // The final 1 matters, because the motion holds its end.
            var fall = Through(t, (0, 0), (0.25f, 0.12f), (0.75f, 1), (0.86f, 0.95f), (1, 1));
            // Uses no stance, so no breathing or swaying goes on under the fall. The negative turn
            // tips the body onto its back.
            p.Turn(Hips, -86 * fall).Move(Hips, 0, -0.82f * size * fall, -0.35f * size * fall).Both(Arm, -10, 0, 62 * fall).Turn(Head, 8 * fall, 20 * fall)
                .Both(Thigh, -6, 0, 8 * fall);
        }),
        new("Deffence", 0.8f, PlayMode.Once, (p, t) =>
        {
            var up = Through(t, (0, 0), (0.2f, 1), (0.75f, 1), (1, 0));
            // These turns add to those of Guard: the forearms come to -86 - 85 = -171 degrees.
            Guard(p, 0, size).Both(Arm, -55 * up, 0, -16 * up).Both(Elbow, -85 * up, -20 * up).Turn(Waist, 16 * up)
                .Move(Hips, 0, -0.12f * size * up, -0.05f * size * up);
        }),
        new("Dodge", 0.6f, PlayMode.Once, (p, t) => Guard(p, 0, size).Move(Hips, Arch(t) * 0.7f * size, Arch(t) * 0.12f * size, 0)
            .Turn(Hips, 0, 0, -Arch(t) * 20)),
        new("Wound", 0.5f, PlayMode.Once, (p, t) =>
        {
            // The blow takes 0.09 of the 0.5 seconds; the rest eases back into the guard.
            var hit = Through(t, (0, 0), (0.18f, 1), (1, 0));
            Guard(p, 0, size).Turn(Waist, -34 * hit, 20 * hit).Turn(Head, -22 * hit).Both(Arm, 20 * hit, 0, 55 * hit)
                .Move(Hips, 0, 0.06f * size * hit, -0.42f * size * hit);
        }),
        new("Appear", 1, PlayMode.Once, (p, t) =>
        {
            // Shoots past full size to 1.12, dips to 0.94 and ends on exactly 1, so that no
            // stretch is left at the end.
            var grown = Through(t, (0, 0.05f), (0.45f, 1.12f), (0.65f, 0.94f), (1, 1));
            Stand(p, t).Stretch(Hips, grown, grown).Move(Hips, 0, Through(t, (0, 0.3f), (0.4f, 0.7f), (0.6f, -0.14f), (1, 0)) * size, 0)
                .Both(Arm, 0, 0, Arch(t) * 70);
        }),
        new("RideIdle", 2, PlayMode.Loop, (p, t) => Breathe(p, t).Both(Thigh, -62, 0, 38).Both(Knee, 70).Both(Arm, -38).Both(Elbow, -30)),
        new("RideRun", 0.5f, PlayMode.Loop, (p, t) => Breathe(p, t).Turn(Waist, 14 + 4 * Wave(t)).Both(Thigh, -66, 0, 38).Both(Knee, 74).Both(Arm, -46)
            .Both(Elbow, -30).Move(Hips, 0, 0.06f * size * Wave(t), 0)),
        new("RideIdle1", 2, PlayMode.Loop, (p, t) => Breathe(p, t).Both(Thigh, -82, 0, 6).Both(Knee, 82).Both(Arm, -24)),
        new("RideRun1", 0.6f, PlayMode.Loop, (p, t) => Breathe(p, t).Turn(Waist, 8 + 3 * Wave(t)).Both(Thigh, -82, 0, 6).Both(Knee, 82).Both(Arm, -30)
            .Move(Hips, 0, 0.04f * size * Wave(t), 0)),
        // Kneeling, with both hands on what flies.
        new("FloatIdle", 2.4f, PlayMode.Loop, (p, t) => Kneel(p, t, 1).Move(Hips, 0, 0.02f * size * Wave(t), 0)),
        new("FloatRun", 1, PlayMode.Loop, (p, t) => Kneel(p, t, 2).Turn(Waist, 22 + 2 * Wave(t)).Turn(Head, -18).Both(Arm, -8)),
        new("Jump", 0.5f, PlayMode.Hold, (p, t) => p.Both(Thigh, -40 * t).Both(Knee, 75 * t).Both(Arm, -30 * t, 0, 80 * t)
            .Move(Hips, 0, Through(t, (0, 0), (0.3f, -0.22f), (1, 0.12f)) * size, 0)),
        new("Drop", 0.6f, PlayMode.Loop, (p, t) => p.Both(Arm, -20, 0, 118 + 14 * Wave(t)).One(Thigh, 1, -34).One(Knee, 1, 52).One(Thigh, -1, 12)
            .One(Knee, -1, 24)),
        new("DropRun", 0.45f, PlayMode.Once, (p, t) => Step(p, t * 0.5f, 40, 60, 40, 14 + 20 * (1 - t)).Move(Hips, 0, -0.25f * size * Arch(t), 0)),
        new("DropStand", 0.55f, PlayMode.Once, (p, t) =>
        {
            var bend = Through(t, (0, 0.3f), (0.25f, 1), (1, 0));
            // Where foot hangs on calf and calf on thigh, the turns add up to -58 + 105 - 45 = 2
            // degrees, so the soles stay nearly level while the hips sink.
            p.Both(Thigh, -58 * bend).Both(Knee, 105 * bend).Both(Foot, -45 * bend).Turn(Waist, 24 * bend).Both(Arm, 12 * bend, 0, 44 * bend)
                .Move(Hips, 0, -0.42f * size * bend, 0);
        }),
    ];

    /// <summary>
    /// The head turns against the chest by almost the same angle, which keeps the face nearly
    /// steady.
    /// </summary>
    private static Pose Breathe(Pose p, float t) => Loose(p, t).Turn(Chest, 1.6f * Wave(t)).Turn(Head, -1.5f * Wave(t, 0.1f)).Both(Arm, 0, 0, 2 * Wave(t));

    /// <summary>
    /// Calls Swing directly and not Loose, so that FloatRun can ask for twice the sway.
    /// </summary>
    private static Pose Kneel(Pose p, float t, float strength) => Following.Swing(p, t, strength).Turn(Waist, 10 + 1.5f * Wave(t)).Turn(Head, -6)
        .Both(Thigh, -72, 0, 12).Both(Knee, 142).Both(Foot, 30).Both(Arm, -34, 0, -2).Both(Elbow, -18);

    private static Pose Stand(Pose p, float t) => Breathe(p, t).Move(Hips, 0.008f * Wave(t), 0.006f * Wave(t * 2), 0)
        .Turn(Waist, 0, 2.5f * Wave(t, 0.3f), -1.2f * Wave(t)).Turn(Head, 0, 0, 1.5f * Wave(t, 0.1f));

    /// <summary>
    /// The right thigh goes back and the left one forward. At 0 the hips sit exactly 0.1 of size
    /// below the first pose, and callers add their own turns to all of this.
    /// </summary>
    private static Pose Guard(Pose p, float t, float size) => Loose(p, t)
        .Move(Hips, 0, (-0.1f + 0.03f * Wave(t)) * size, 0).Turn(Waist, 10 + 2 * Wave(t), -12).Turn(Head, -8, 10)
        .One(Thigh, 1, 16, 0, 8).One(Knee, 1, 24).One(Thigh, -1, -26, 0, 8).One(Knee, -1, 34)
        .Both(Arm, -22 + 3 * Wave(t), 0, 10).Both(Elbow, -86);

    /// <summary>
    /// One cycle of t is two steps, one for each leg. DropRun passes in half of t and so gets
    /// through a single step.
    /// </summary>
    private static Pose Step(Pose p, float t, float stride, float bend, float swing, float lean)
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var shift = side > 0 ? 0 : 0.5f;
            // The knee bends while its thigh swings forward, so the foot clears the ground, and
            // keeps 6 degrees for the rest. In Walk the knee goes from 6 to 44 degrees and the
            // thigh from about -33 to 23.
            p.One(Thigh, side, -stride * Wave(t, shift) - bend * 0.12f).One(Knee, side, bend * Math.Max(Wave(t, shift + 0.2f), 0) + 6);
            // The arm has the opposite sign to the thigh on its side, so arms and legs swing
            // crosswise.
            p.One(Foot, side, 14 * Wave(t, shift)).One(Arm, side, swing * Wave(t, shift), 0, 5).One(Elbow, side, -12 - swing * 0.3f);
        }
        // The head takes back 70% of the lean to keep looking ahead: -11.2 degrees for the 16 of
        // Run.
        return Loose(p, t).Turn(Waist, lean, 7 * Wave(t)).Turn(Chest, 0, -10 * Wave(t)).Turn(Head, -lean * 0.7f, 3 * Wave(t));
    }

    // Hair, scarves, ears and tails follow everything a little late.
    private static Pose Loose(Pose p, float t) => Following.Swing(p, t, 1);
}
