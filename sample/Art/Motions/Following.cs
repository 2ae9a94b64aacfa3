using static Sample.Art.Motion;

namespace Sample.Art;

/// <summary>Ears, tails, leaves and cloth: what hangs on a body and swings with it.</summary>
public static class Following
{
    public static Pose Swing(Pose p, float t, float strength) => p
        .Turn("Tail1", 5 * strength * Wave(t, 0.1f), 12 * strength * Wave(t))
        .Turn("Tail2", 6 * strength * Wave(t, -0.05f), 14 * strength * Wave(t, -0.12f))
        .Turn("Tail3", 6 * strength * Wave(t, -0.15f), 16 * strength * Wave(t, -0.24f))
        .Both("Ear #", 6 * strength * Wave(t, -0.1f), 0, 4 * strength * Wave(t, 0.2f))
        .Turn("Cloth1", 5 + 6 * strength * Wave(t, -0.1f), 5 * strength * Wave(t, 0.1f))
        .Turn("Cloth2", 4 + 8 * strength * Wave(t, -0.25f), 6 * strength * Wave(t));
}
