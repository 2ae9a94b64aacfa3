namespace Sample.Art;

/// <summary>
/// How the camera watches skills, filmed about the user, who looks along z at a target 6.6 units away. Each film leaves from the
/// home view of a duel (CfgCameraEffect 102) and stays with what it has found: the cut back home hides that who struck stands
/// on its place again.
/// </summary>
public static class SkillCameras
{
    private const float Seconds = 2;
    private const int Keys = 40;

    private static readonly Vector3 home = new(2.9f, 2.2f, -4);
    private static readonly Shot begin = new(0, home, home + Quaternion.Euler(13.5f, -24.5f, 0) * new Vector3(0, 0, 4.5f), 38);
    private static readonly Vector3 target = new(0, 0.7f, 6.6f);

    public static IReadOnlyDictionary<string, Func<AnimationClip>> All { get; } = new Dictionary<string, Func<AnimationClip>>
    {
        // beside the target, where the user arrives
        ["camera_strike"] = static () => Film(See(0.2f, 4, 1.7f, 3.4f, new(0, 0.6f, 5.2f), 44), See(0.75f, 3.7f, 1.5f, 3.9f, new(0, 0.6f, 5.4f), 42)),
        // after what flies
        ["camera_flight"] = static () => Film(See(0.25f, 2.4f, 1.9f, -2.6f, target, 42), See(0.8f, 2.7f, 1.6f, 2.7f, target, 38)),
        // on to where it lands, and closer while somebody climbs in
        ["camera_lantern"] = static () => Film(See(0.14f, 2.4f, 1.8f, -1.6f, target, 44), See(0.38f, 2.3f, 1.3f, 3.6f, new(0, 0.6f, 6.6f), 42),
            See(0.95f, 1.6f, 1.1f, 4.2f, new(0, 0.5f, 6.6f), 38)),
        // from the side, so that the whole arc is to be seen
        ["camera_arc"] = static () => Film(See(0.25f, 8, 1.6f, 2.4f, new(0, 1.3f, 3.3f), 48), See(0.8f, 5.6f, 1.5f, 3.8f, new(0, 0.9f, 5.8f), 44)),
        // before the target, with room for what comes from above
        ["camera_above"] = static () => Film(See(0.25f, 3.8f, 1.9f, 2.2f, new(0, 1.2f, 6.6f), 46), See(0.83f, 3.3f, 1.6f, 3, new(0, 1, 6.6f), 46)),
        // first the user's face, then what it has called
        ["camera_charge"] = static () =>
            Film(See(0.14f, 3, 1.2f, 4, new(0, 1.3f, 0), 50), See(0.42f, 2.6f, 1.1f, 3.8f, new(0, 1.4f, 0), 50), See(0.56f, 4, 2, 2, new(0, 1.3f, 6.6f), 48),
            See(0.85f, 3.6f, 1.8f, 2.6f, new(0, 1.1f, 6.6f), 46)),
        ["camera_user"] = static () => Film(See(0.22f, 3, 1.5f, 4, new(0, 1.2f, 0), 46), See(0.78f, 2.2f, 1.4f, 4.2f, new(0, 1.2f, 0), 46)),
        ["camera_ring"] = static () => Film(See(0.3f, 7, 5, -2.6f, new(0, 0.3f, 3.3f), 50), See(0.75f, 8, 4.6f, 0, new(0, 0.3f, 3.3f), 50)),
    };

    private static Shot See(float at, float x, float y, float z, Vector3 seen, float view) =>
        new(at, new(x, y, z), seen, view);

    private static AnimationClip Film(params Shot[] shots)
    {
        Shot[] way = [begin, .. shots, shots[^1] with { At = 1 }];
        var film = Enumerable.Range(0, Keys + 1).Select(key => Between(way, (float)key / Keys)).ToArray();
        float[] times = [.. film.Select(static shot => shot.At * Seconds)];
        return new AnimationClip(Seconds,
        [
            new AnimationTrack("", TrackKind.Position, times, [.. film.Select(static shot => new Vector4(shot.Place.x, shot.Place.y, shot.Place.z, 0))]),
            new AnimationTrack("", TrackKind.Rotation, times, [.. film.Select(static shot => Look(shot.Seen - shot.Place))]),
            // The field of view travels as the width.
            new AnimationTrack("", TrackKind.Scale, times, [.. film.Select(static shot => new Vector4(shot.View, 1, 1, 0))]),
        ]);
    }

    private static Shot Between(Shot[] way, float at)
    {
        var next = Math.Max(Array.FindIndex(way, shot => shot.At >= at), 1);
        var (from, to) = (way[next - 1], way[next]);
        var part = (at - from.At) / (to.At - from.At);
        part = part * part * (3 - 2 * part);
        return new Shot(at, Vector3.Lerp(from.Place, to.Place, part), Vector3.Lerp(from.Seen, to.Seen, part), from.View + (to.View - from.View) * part);
    }

    private static Vector4 Look(Vector3 way)
    {
        var look = Quaternion.LookRotation(way);
        return new(look.x, look.y, look.z, look.w);
    }

    private sealed record Shot(float At, Vector3 Place, Vector3 Seen, float View);
}
