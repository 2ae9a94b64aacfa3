namespace Game;

/// <summary>Plays animations on objects.</summary>
public class QVAnimationManager
{
    public static QVAnimationManager instance { get; } = new();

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
}
