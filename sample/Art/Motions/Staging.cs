namespace Sample.Art;

/// <summary>Movements of stage and camera. A camera's field of view travels as the width of its scale; 0 leaves it alone.</summary>
public static class Staging
{
    private const int Keys = 24;

    public static IReadOnlyDictionary<string, Func<AnimationClip>> All { get; } = new Dictionary<string, Func<AnimationClip>>
    {
        ["stand_rises"] = static () => Record(0.8f, TrackKind.Position,
            static t => new(0, Motion.Through(t, (0, -1.2f), (0.55f, 0.12f), (0.8f, -0.03f), (1, 0)), 0, 0)),
        ["stand_sinks"] = static () => Record(0.6f, TrackKind.Position, static t => new(0, Motion.Through(t, (0, 0), (0.2f, 0.1f), (1, -1.2f)), 0, 0)),
        // As long as a trainer's picture is shown, which comes nearer all the while.
        ["picture_swings_in"] = static () => Record(3.5f, TrackKind.Scale, static t =>
        {
            var size = Motion.Through(t, (0, 0.05f), (0.084f, 1.08f), (0.126f, 1), (0.916f, 1.12f), (1, 0.05f));
            return new(size, size, 1, 0);
        }),
        // Into a lantern, and out of it again.
        ["drawn_in"] = static () => Record(0.7f, TrackKind.Scale, static t => Even(Motion.Through(t, (0, 1), (0.25f, 1.12f), (1, 0.05f)))),
        ["breaks_out"] = static () => Record(0.5f, TrackKind.Scale, static t => Even(Motion.Through(t, (0, 0.05f), (0.55f, 1.15f), (0.8f, 0.96f), (1, 1)))),
        // Filmed about a combatant who looks at the other side; the first one ends where the battle's opening view stands.
        ["camera_opening"] = static () => Film(1.5f, static t => new(4.6f - 2.6f * t, 5 - 3.6f * t, -5 + 4.4f * t), new(0, 0.8f, 4.1f), 60, 60),
        ["camera_greets"] = static () => Film(2, static t => new(1.1f - 0.7f * t, 1.1f + 0.2f * t, 4.4f - 0.9f * t), new(0, 0.95f, 0), 44, 38),
        ["camera_meets"] = static () => Film(2, static t => new(3 - 1.9f * t, 1.9f - 0.8f * t, 5.2f - 1.7f * t), new(0, 0.75f, 0), 50, 36),
        ["camera_looms"] = static () => Film(3, static t => new(-2.6f + 3.8f * t, 0.5f + 0.9f * t, 4.6f + 0.4f * t), new(0, 1.1f, 0), 52, 44),
        ["camera_falls"] = static () => Film(1.5f, static t => new(2.6f, 1.7f + 0.5f * t, 3.6f + 0.6f * t), new(0, 0.4f, 0), 42, 40),
        ["camera_swoop"] = static () => Film(1.5f, static t => new(5 - 3.2f * t, 4.4f - 2.2f * t, 11 - 4.2f * t), new(0, 0.9f, 0), 48, 42),
    };

    private static Vector4 Even(float size) => new(size, size, size, 0);

    private static AnimationClip Record(float seconds, TrackKind kind, Func<float, Vector4> value) => new(seconds, [Track(seconds, kind, value)]);

    // The camera keeps looking at one point while it travels.
    private static AnimationClip Film(float seconds, Func<float, Vector3> way, Vector3 target, float viewFrom, float viewTo)
    {
        Vector3 At(float t) => way(Motion.Through(t, (0, 0), (1, 1)));
        return new AnimationClip(seconds,
        [
            Track(seconds, TrackKind.Position, t => new(At(t).x, At(t).y, At(t).z, 0)),
            Track(seconds, TrackKind.Rotation, t =>
            {
                var look = Quaternion.LookRotation(target - At(t));
                return new(look.x, look.y, look.z, look.w);
            }),
            Track(seconds, TrackKind.Scale, t => new(viewFrom + (viewTo - viewFrom) * t, 1, 1, 0)),
        ]);
    }

    private static AnimationTrack Track(float seconds, TrackKind kind, Func<float, Vector4> value)
    {
        var parts = Enumerable.Range(0, Keys + 1).Select(key => (float)key / Keys).ToArray();
        return new AnimationTrack("", kind, [.. parts.Select(part => part * seconds)], [.. parts.Select(value)]);
    }
}
