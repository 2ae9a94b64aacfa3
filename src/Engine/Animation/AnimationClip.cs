namespace Engine;

/// <summary>A recorded movement that any object tree with the same names can play.</summary>
public sealed class AnimationClip : Asset
{
    public AnimationClip(float length, IReadOnlyList<AnimationTrack> tracks)
    {
        foreach (var track in tracks)
        {
            if (track.Times.Length == 0 || track.Times.Length != track.Values.Length)
                throw new ArgumentException($"The track of \"{track.Path}\" has {track.Times.Length} times for {track.Values.Length} values.");
        }
        (Length, Tracks) = (length, tracks);
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    public float FrameRate { get; init; } = 30;

    public PlayMode Mode { get; set; } = PlayMode.Once;

    public IReadOnlyList<AnimationTrack> Tracks { get; }

    /// <summary>A clip with settings of its own; the recording is shared.</summary>
    public AnimationClip Copy() => new(Length, Tracks) { Name = Name, FrameRate = FrameRate, Mode = Mode };

    /// <summary>Puts an object tree into the pose of a moment. Parts that the tree lacks are left out.</summary>
    public void Sample(SceneObject target, float time)
    {
        foreach (var track in Tracks)
        {
            if ((track.Path.Length == 0 ? target : target.Find(track.Path)) is { } part)
                track.Apply(part, time, 1);
        }
    }
}
