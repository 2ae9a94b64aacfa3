namespace Game;

/// <summary>Plays the named animations of models, and clips on any object.</summary>
public class QVAnimationManager : QVSingleton<QVAnimationManager>
{
    /// <summary>Seconds over which one animation becomes the next; the others change at once.</summary>
    private readonly float[,] m_AnimCrossTable = new float[(int)EAnimName.eAnimNameCount, (int)EAnimName.eAnimNameCount];

    public QVAnimationManager()
    {
        m_AnimCrossTable[(int)EAnimName.Walk, (int)EAnimName.Idle] = 0.2f;
        m_AnimCrossTable[(int)EAnimName.Run, (int)EAnimName.Idle] = 0.2f;
    }

    /// <summary>
    /// Plays an animation at once or, pushed, when the present ones end. One that runs on isn't started anew, and models without
    /// the animation go on as they are.
    /// </summary>
    /// <param name="timeIndex">The second of the clip at which it starts.</param>
    public void PlayAnimation(Animation? g3dAnimation, EAnimName now, EAnimName next, float fSpeed, bool bIsPush, float timeIndex)
    {
        if (g3dAnimation.Alive() is not { } animation || animation[next.ToString()] is not { } clip || now == EAnimName.Run && next == EAnimName.Run)
            return;
        clip.Speed = fSpeed;
        var fade = IsInTable(now) && IsInTable(next) ? m_AnimCrossTable[(int)now, (int)next] : 0;
        if (bIsPush)
        {
            animation.PlayQueued(clip.Name, fade);
            return;
        }
        if (fade == 0)
            animation.Rewind();
        clip.Time = timeIndex;
        animation.CrossFade(clip.Name, fade);
    }

    /// <summary>Nothing: models have no animators.</summary>
    public void PlayAnimation(Component? animator, EAnimName now, EAnimName next, float fSpeed, bool bIsPush)
    {
    }

    /// <summary>Nothing: a model tells the length of its animations.</summary>
    public void GetAnimationTime(Animation? g3dAnimation, EAnimName next)
    {
    }

    /// <summary>Plays some frames of a clip once, backwards when the end lies before the start.</summary>
    public static void AttachToAnimation(SceneObject go, AnimationClip clip, int start, int end, bool reverse)
    {
        var last = (int)(clip.Length * clip.FrameRate);
        (start, end) = (Math.Min(start, last), Math.Min(end, last));
        clip.Sample(go, 0);
        var frame = start;
        Tweens.To(() => frame, Show, end, Math.Abs(end - start) / clip.FrameRate).SetEase(Ease.Linear).SetTarget(go);

        void Show(int value)
        {
            frame = value;
            clip.Sample(go, frame / clip.FrameRate);
        }
    }

    public static void AttachToAnimation(SceneObject go, uint resID, int start, int end, bool reverse) =>
        ResourceManager.LoadResource(ResourceAnimation.ResTypeName, resID, entry =>
        {
            if (entry.res is AnimationClip clip && go.Alive() != null)
                AttachToAnimation(go, clip, start, end, reverse);
        });

    private static bool IsInTable(EAnimName name) => name is >= 0 and < EAnimName.eAnimNameCount;
}
