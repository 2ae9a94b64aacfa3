namespace Engine;

/// <summary>One moving part of a clip: the object by its path below the animated one, and its values at certain times.</summary>
/// <param name="Path">"" is the animated object itself.</param>
/// <param name="Times">Seconds, rising.</param>
/// <param name="Values">A value for each time; rotations as quaternions.</param>
public sealed record AnimationTrack(string Path, TrackKind Kind, float[] Times, Vector4[] Values)
{
    /// <summary>The value at a time, straight between the neighbours; the first and last ones hold beyond the ends.</summary>
    public Vector4 At(float time)
    {
        var next = 0;
        while (next < Times.Length && Times[next] <= time)
            next++;
        if (next == 0)
            return Values[0];
        if (next == Times.Length)
            return Values[^1];
        var part = (time - Times[next - 1]) / (Times[next] - Times[next - 1]);
        var (from, to) = (Values[next - 1], Values[next]);
        // Of the two quaternions for one rotation, the nearer gives the short way.
        if (Kind == TrackKind.Rotation && from.x * to.x + from.y * to.y + from.z * to.z + from.w * to.w < 0)
            to *= -1;
        return from + (to - from) * part;
    }

    /// <summary>Moves the object towards the value at a time: 1 takes it, less mixes it with the present pose.</summary>
    internal void Apply(SceneObject target, float time, float weight)
    {
        var value = At(time);
        switch (Kind)
        {
            case TrackKind.Position:
                var position = new Vector3(value.x, value.y, value.z);
                target.LocalPosition = weight >= 1 ? position : Vector3.Lerp(target.LocalPosition, position, weight);
                break;
            case TrackKind.Rotation:
                var rotation = new Quaternion(value.x, value.y, value.z, value.w);
                target.LocalRotation = weight >= 1 ? rotation : Quaternion.Slerp(target.LocalRotation, rotation, weight);
                break;
            case TrackKind.Scale:
                var scale = new Vector3(value.x, value.y, value.z);
                target.LocalScale = weight >= 1 ? scale : Vector3.Lerp(target.LocalScale, scale, weight);
                break;
        }
    }
}
