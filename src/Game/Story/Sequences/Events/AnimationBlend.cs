/*
 * Starts the clip when the event fires and checks in each ProcessEvent whether it still plays,
 * starting it again if not, so a clip shorter than the event repeats. FireEvent merely logs what
 * is missing, while ProcessEvent adds the Animation or the clip to the target and carries on.
 */
namespace Game;

/// <summary>Plays a clip on the object of its track for as long as the event lasts.</summary>
public class AnimationBlend : TimelineEvent
{
    [Stored] public AnimationClip? animationClip;
    [Stored] public PlayMode wrapMode;
    [Stored] public float playbackSpeed = 1;

    /// <summary>What played before fades away.</summary>
    [Stored] public bool crossFadeAnimation;

    public override void FireEvent()
    {
        if (animationClip.Alive() is not { } clip)
            EngineLog.Info($"{Owner.Path} has no clip to play");
        else if (Target?.GetComponent<Animation>() is not { } animation)
            EngineLog.Info($"{Owner.Path} has nothing that could play {clip.Name}");
        else
            Start(animation, clip);
    }

    public override void ProcessEvent(float time)
    {
        if (animationClip.Alive() is not { } clip || Target is not { } target)
            return;
        if (target.GetComponent<Animation>() is not { } animation)
        {
            EngineLog.Error($"{target.Path} could not play {clip.Name}");
            animation = target.AddComponent<Animation>();
        }
        // Clips are started by name, so the target must know this one before Start is called.
        if (animation[clip.Name] is null)
        {
            EngineLog.Error($"{target.Path} did not know {clip.Name}");
            animation.Add(clip);
        }
        if (!animation.IsPlayingClip(clip.Name))
            Start(animation, clip);
    }

    private void Start(Animation animation, AnimationClip clip)
    {
        if (crossFadeAnimation)
            animation.CrossFade(clip.Name);
        else
            animation.Play(clip.Name);
        animation.Mode = wrapMode;
        // FireEvent doesn't add an unknown clip, so there may be no state here to take the speed.
        animation[clip.Name]?.Speed = playbackSpeed;
    }
}
