/*
 * Keeps the time, weight and fade of one clip on one object tree. Animation starts, fades and
 * stops its states, calls Advance on the enabled ones at each step, and then lets Apply write
 * their poses in turn. Reaching the end and finding the place in the clip both depend on the mode
 * that ActualMode settles.
 */
namespace Engine;

/// <summary>One clip on an animated object: how far, how fast and how strongly it plays.</summary>
public sealed class AnimationState
{
    /// <summary>
    /// Runs parallel to Clip.Tracks, with null where the tree lacks a part. The paths are looked up
    /// only once, so objects added or renamed later aren't noticed.
    /// </summary>
    private readonly SceneObject?[] parts;
    private float fadeSpeed;
    private float fadeTarget;

    internal AnimationState(string name, AnimationClip clip, SceneObject root)
    {
        (Name, Clip) = (name, clip);
        parts = [.. clip.Tracks.Select(track => track.Path.Length == 0 ? root : root.Find(track.Path))];
    }

    public string Name { get; }
    public AnimationClip Clip { get; }
    public float Length => Clip.Length;

    /// <summary>Negative plays backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds played; grows past the length while the clip loops.</summary>
    public float Time { get; set; }

    public float NormalizedTime
    {
        get => Length > 0 ? Time / Length : 0;
        set => Time = value * Length;
    }

    public PlayMode Mode { get; set; }

    /// <summary>Its share in the pose, against the other clips that play.</summary>
    public float Weight { get; set; }

    /// <summary>Whether it takes part.</summary>
    public bool Enabled { get; set; }

    internal PlayMode ActualMode(PlayMode component) =>
        Mode != PlayMode.Default ? Mode : component != PlayMode.Default ? component : Clip.Mode;

    internal void Start(float fade)
    {
        Enabled = true;
        // Without a fade the weight jumps to 1, and FadeTo then cancels any fade still running.
        // With one, it climbs from its present value. Time stays, so a clip that plays already
        // goes on.
        if (fade <= 0)
            Weight = 1;
        FadeTo(1, fade);
    }

    /// <summary>
    /// The speed is weight per second for the whole way from 0 to 1: a fade of 0.5 seconds moves 2
    /// a second, so starting at 0.5 takes only 0.25 seconds.
    /// </summary>
    internal void FadeTo(float weight, float seconds) =>
        (fadeTarget, fadeSpeed) = (weight, seconds > 0 ? 1 / seconds : 0);

    internal void Stop()
    {
        Enabled = false;
        (Weight, Time, fadeSpeed) = (0, 0, 0);
    }

    internal void Follow(AnimationState other)
    {
        (Enabled, Time, Speed, Weight) = (other.Enabled, other.Time, other.Speed, other.Weight);
        (fadeSpeed, fadeTarget) = (other.fadeSpeed, other.fadeTarget);
    }

    /// <summary>Moves on; switches itself off at the end of its time or of its fading out.</summary>
    internal void Advance(float seconds, PlayMode component)
    {
        Time += seconds * Speed;
        if (fadeSpeed > 0)
        {
            var step = fadeSpeed * seconds;
            // Min and Max land exactly on the target, which the comparison below relies on.
            Weight = Weight < fadeTarget ? Math.Min(Weight + step, fadeTarget) : Math.Max(Weight - step, fadeTarget);
            if (Weight == fadeTarget)
            {
                fadeSpeed = 0;
                if (fadeTarget == 0)
                    Stop();
            }
        }
        if (Enabled && HasEnded(component) && ActualMode(component) == PlayMode.Once)
            Stop();
    }

    /// <summary>
    /// Loop and PingPong never end, so a clip queued in Animation waits as long as one of them is
    /// enabled.
    /// </summary>
    internal bool HasEnded(PlayMode component) =>
        ActualMode(component) is PlayMode.Once or PlayMode.Hold && (Speed >= 0 ? Time >= Length : Time <= 0);

    /// <summary>
    /// The weight is the share that Pose has worked out, not the state's own: two clips of weight 1
    /// get 1 and then 0.5, which mixes them evenly.
    /// </summary>
    internal void Apply(PlayMode component, float weight)
    {
        var time = PlaceInClip(component);
        for (var i = 0; i < parts.Length; i++)
        {
            if (parts[i].Alive() is { } part)
                Clip.Tracks[i].Apply(part, time, weight);
        }
    }

    private float PlaceInClip(PlayMode component)
    {
        if (Length <= 0)
            return 0;
        switch (ActualMode(component))
        {
            case PlayMode.Loop:
                var rest = Time % Length;
                // The remainder keeps the sign of Time: at -0.5 in a clip of 2 seconds it is -0.5,
                // which becomes 1.5.
                return rest < 0 ? rest + Length : rest;
            case PlayMode.PingPong:
                var there = MathF.Abs(Time) % (Length * 2);
                // The second half runs back: with a length of 2, time 3 gives 4 - 3 = 1.
                return there > Length ? Length * 2 - there : there;
            default:
                return Math.Clamp(Time, 0, Length);
        }
    }
}
