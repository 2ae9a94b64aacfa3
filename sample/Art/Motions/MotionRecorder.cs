/*
 * Samples each motion into evenly spaced poses and turns them into tracks of absolute values per
 * bone and kind. Record samples all motions first, because whether a bone gets a track depends on
 * every clip; Moves decides that, and Track then writes the keys. Record is an iterator, so
 * nothing runs until it is enumerated, and a second pass samples again.
 */
namespace Sample.Art;

/// <summary>Records the movements of one rig as animation clips.</summary>
public static class MotionRecorder
{
    private const float KeysPerSecond = 15;

    /// <summary>Every clip holds every bone that any of them moves, so that no pose of one is left over in the next.</summary>
    public static IEnumerable<AnimationClip> Record(Rig rig, IReadOnlyList<Motion> motions)
    {
        var recorded = motions.Select(motion => Sample(rig, motion)).ToList();
        foreach (var (motion, poses) in motions.Zip(recorded))
        {
            var tracks = new List<AnimationTrack>();
            for (var bone = 0; bone < rig.Bones.Count; bone++)
            {
                foreach (var kind in Enum.GetValues<TrackKind>())
                {
                    // Compares with an untouched pose. A bone that moves only in another clip
                    // still gets a track here, which sets it back to rest.
                    if (recorded.Exists(clip => Moves(clip, bone, kind, new Pose(rig).Value(bone, kind))))
                        tracks.Add(Track(rig, poses, bone, kind, motion.Length));
                }
            }
            yield return new AnimationClip(motion.Length, tracks) { Name = motion.Name, Mode = motion.Mode };
        }
    }

    private static Pose[] Sample(Rig rig, Motion motion)
    {
        // A length of 0.85 gives 12.75, so 13 steps and 14 poses, the last exactly at 1. At least
        // one step keeps the division below from dividing by zero.
        var keys = Math.Max((int)MathF.Ceiling(motion.Length * KeysPerSecond), 1);
        var poses = new Pose[keys + 1];
        for (var i = 0; i <= keys; i++)
        {
            poses[i] = new Pose(rig);
            motion.Pose(poses[i], (float)i / keys);
        }
        return poses;
    }

    /// <summary>
    /// The limit is on the squared difference, so changes below about 0.0003 count as still.
    /// </summary>
    private static bool Moves(Pose[] poses, int bone, TrackKind kind, Vector4 rest) =>
        Array.Exists(poses, pose => (pose.Value(bone, kind) - rest).SquaredMagnitude > 1e-7f);

    private static AnimationTrack Track(Rig rig, Pose[] poses, int bone, TrackKind kind, float length)
    {
        var values = poses.Select(pose => pose.Value(bone, kind)).ToArray();
        var path = rig.Bones[bone].Path;
        // A value that stays the same through the clip needs a single key at 0.
        if (!Moves(poses, bone, kind, values[0]))
            return new AnimationTrack(path, kind, [0], [values[0]]);
        return new AnimationTrack(path, kind, [.. values.Select((_, i) => length * i / (values.Length - 1))], values);
    }
}
