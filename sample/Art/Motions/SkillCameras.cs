namespace Sample.Art;

/// <summary>
/// How the camera watches skills, filmed about the user, who looks along z at a target 4.1 units away. CfgFightCamera says how
/// the camera glides into a film and home again. The field of view stays that of home, which is wider on narrow screens.
/// </summary>
public static class SkillCameras
{
    private const float Seconds = 2;
    private const int Keys = 40;

    private static readonly Vector3 target = new(0, 1.1f, 4.1f);

    // Over the user's shoulder, near the home view of a duel (CfgCameraEffect 102).
    private static readonly Shot[] shoulder = [See(0, 2.4f, 1.2f, -2.9f, new(0.15f, 0.7f, 1.8f)), See(0.2f, 2.4f, 1.2f, -2.6f, new(0.15f, 0.7f, 1.9f))];

    public static IReadOnlyDictionary<string, Func<AnimationClip>> All { get; } = new Dictionary<string, Func<AnimationClip>>
    {
        // beside the target, where the user arrives
        ["camera_strike"] = static () => Film(See(0, 4.5f, 1.6f, 1.3f, new(0, 0.9f, 3)), See(1, 4.1f, 1.5f, 1.9f, new(0, 0.9f, 3.2f))),
        // first the user, and then after what flies
        ["camera_flight"] = static () => Film([.. shoulder, See(0.7f, 3.3f, 1.5f, 0, target), See(1, 3.1f, 1.5f, 0.3f, target)]),
        // on to where it lands, and closer while somebody climbs in
        ["camera_lantern"] = static () => Film(shoulder[0], See(0.38f, 2.3f, 1.2f, 1.1f, new(0, 0.65f, 3.6f)), See(1, 1.75f, 0.85f, 1.55f, new(0, 0.55f, 3.3f))),
        // from the side, so that the whole arc is to be seen
        ["camera_arc"] = static () => Film(See(0, 6.6f, 1.5f, 1.4f, new(0, 1.2f, 2)), See(1, 4.7f, 1.3f, 1.9f, new(0, 0.9f, 3.5f))),
        // first the user, and then before the target, with room for what comes from above
        ["camera_above"] = static () => Film([.. shoulder, See(0.5f, 4.2f, 1.7f, -0.1f, new(0, 1.2f, 4.1f)), See(1, 3.7f, 1.5f, 0.6f, new(0, 1.1f, 4.1f))]),
        // first the user's face, then what it has called
        ["camera_charge"] = static () => Film(See(0, 3.7f, 1.3f, 4.8f, new(0, 1.45f, 0)), See(0.4f, 3.4f, 1.2f, 4.6f, new(0, 1.45f, 0)),
            See(0.6f, 4.2f, 1.7f, -0.3f, new(0, 1.2f, 4.1f)), See(1, 3.7f, 1.5f, 0.4f, new(0, 1.1f, 4.1f))),
        // low enough that words at the foot of the picture hide nobody, with room for a thought above
        ["camera_user"] = static () => Film(See(0, 3.3f, 1.4f, 4.1f, new(0, 1.03f, 0)), See(1, 2.85f, 1.3f, 4.1f, new(0, 1.03f, 0))),
        ["camera_ring"] = static () => Film(See(0, 6.7f, 4.4f, -3.5f, new(0, 0.1f, 2)), See(1, 7.5f, 4.1f, -0.9f, new(0, 0.1f, 2))),
    };

    private static Shot See(float at, float x, float y, float z, Vector3 seen) =>
        new(at, new(x, y, z), Quaternion.LookRotation(seen - new Vector3(x, y, z)));

    private static AnimationClip Film(params Shot[] shots)
    {
        var film = Enumerable.Range(0, Keys + 1).Select(key => Between(shots, (float)key / Keys)).ToArray();
        float[] times = [.. film.Select(static shot => shot.At * Seconds)];
        return new AnimationClip(Seconds,
        [
            new AnimationTrack("", TrackKind.Position, times, [.. film.Select(static shot => new Vector4(shot.Place.x, shot.Place.y, shot.Place.z, 0))]),
            new AnimationTrack("", TrackKind.Rotation, times, [.. film.Select(static shot => new Vector4(shot.Look.x, shot.Look.y, shot.Look.z, shot.Look.w))]),
            // The field of view travels as the width; 0 leaves it.
            new AnimationTrack("", TrackKind.Scale, [0], [new Vector4(0, 1, 1, 0)]),
        ]);
    }

    private static Shot Between(Shot[] way, float at)
    {
        var next = Math.Max(Array.FindIndex(way, shot => shot.At >= at), 1);
        var (from, to) = (way[next - 1], way[next]);
        var part = (at - from.At) / (to.At - from.At);
        part = part * part * (3 - 2 * part);
        return new Shot(at, Vector3.Lerp(from.Place, to.Place, part), Quaternion.Slerp(from.Look, to.Look, part));
    }

    private sealed record Shot(float At, Vector3 Place, Quaternion Look);
}
