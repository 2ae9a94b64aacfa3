using System.Collections;

namespace Game;

// Moves that scripts and battles ask for. Each is a task to wait for; poses are places with Euler angles. The rig keeps
// hanging where it hangs.
public partial class QVCamera
{
    private const float DefaultFieldOfView = 60;

    private SceneObject? tempClipObj;

    /// <summary>Is at a pose beside an object at once.</summary>
    public IEnumerator SetTo(Vector3 localPos, Vector3 localDir, SceneObject localTrans, float fov)
    {
        Take(localTrans.TransformPoint(localPos), localTrans.EulerAngles + localDir);
        SetAllCameraFOV(fov);
        yield return null;
    }

    /// <summary>Moves to a pose beside an object.</summary>
    public IEnumerator PlayTo(
        Vector3 localPos, Vector3 localDir, float startfieldOfView, float fieldOfView, float time, SceneObject localTrans, int easeType) =>
        PlayToWorld(localTrans.TransformPoint(localPos), localTrans.EulerAngles + localDir, startfieldOfView, fieldOfView, time, easeType);

    public IEnumerator PlayToWorld(Vector3 pos, Vector3 dir, float startfieldOfView, float fieldOfView, float time, int easeType)
    {
        if (mainTransform.Alive() is not { } rig)
            yield break;
        var ease = (Ease)easeType;
        Tweens.Move(rig, pos, time).SetEase(ease);
        Tweens.Rotate(rig, dir, time).SetEase(ease);
        var view = startfieldOfView;
        Tweens.To(() => view, value => SetAllCameraFOV(view = value), fieldOfView, time).SetEase(ease).SetTarget(rig);
        yield return Wait.Seconds(time);
    }

    /// <summary>Goes through poses, each in its time.</summary>
    public IEnumerator PlayPath(List<Vector3> pos, List<Vector3> rot, List<float> times, List<float> duration, float totalTime)
    {
        if (mainTransform.Alive() is not { } rig)
            yield break;
        var path = Tweens.Sequence();
        for (var i = 0; i < pos.Count; i++)
            path.Append(Tweens.Move(rig, pos[i], times[i]).SetEase(Ease.Linear)).Join(Tweens.Rotate(rig, rot[i], times[i]));
        yield return Wait.Seconds(totalTime);
    }

    /// <summary>
    /// Plays frames of a camera clip, made around one object, around another; mirrored for the other side of a battle.
    /// With a tween time the rig first moves to the first frame.
    /// </summary>
    public IEnumerator PlayWithClip(
        AnimationClip ani, SceneObject centerPos, int rangeMin, int rangeMax, float time, SceneObject relativeObj, bool isChange,
        float tweenTime, int ease, float fieldOfView)
    {
        var carrier = tempClipObj.Alive() ?? (tempClipObj = MakeCarrier());
        if (tweenTime > 0)
        {
            ani.Sample(carrier, rangeMin / ani.FrameRate);
            var (place, angles) = PoseOf(carrier, centerPos, relativeObj, isChange);
            yield return PlayToWorld(place, angles, fieldOfView, fieldOfView, tweenTime, ease);
        }
        else
        {
            UpdataValue(rangeMin, ani, centerPos, relativeObj, carrier, isChange);
        }
        var frame = rangeMin;
        Tweens.To(() => frame, value => UpdataValue(frame = value, ani, centerPos, relativeObj, carrier, isChange), rangeMax, time)
            .SetEase(Ease.Linear).SetTarget(mainTransform);
        yield return Wait.Seconds(time);
    }

    /// <summary>The rig stays where it is: a glide or a clip goes on when its task is stopped.</summary>
    internal void StopMoves()
    {
        if (mainTransform is { } rig)
            Tweens.Kill(rig);
    }

    /// <summary>Takes the pose and the field of view of one frame of a clip.</summary>
    public void UpdataValue(int v, AnimationClip ani, SceneObject centerPos, SceneObject relativeObj, SceneObject tempObj, bool isChange)
    {
        // The scene may have gone from under a clip that still plays.
        if (centerPos.IsDestroyed || relativeObj.IsDestroyed || tempObj.IsDestroyed)
            return;
        ani.Sample(tempObj, v / ani.FrameRate);
        var (place, angles) = PoseOf(tempObj, centerPos, relativeObj, isChange);
        Take(place, angles);
        if (tempObj.LocalScale.x != 0)
            SetAllCameraFOV(tempObj.LocalScale.x);
    }

    public Vector3 ReviseCamearPosWithSide(Vector3 pos, bool isChange) => isChange ? pos with { x = -pos.x } : pos;

    public Vector3 ReviseCamearDirWithSide(Vector3 dir, bool isChange) => isChange ? dir with { y = -dir.y } : dir;

    /// <summary>Plays a whole camera clip around the application's root.</summary>
    public void PlayByCamID(uint nAniID)
    {
        if (ResourceManager.GetResource(ResourceAnimation.ResTypeName, nAniID) is { } resource)
            ResourceManager.LoadResourceByRes(resource, PlayIt);
    }

    public void PlayIt(QVResourceBase item)
    {
        if (item.res is AnimationClip clip && Root is { } root)
        {
            CoroutineManager.StartCoroutine(PlayWithClip(
                clip, root, 0, (int)(clip.FrameRate * clip.Length), clip.Length, root, false, 0, (int)Ease.Linear, DefaultFieldOfView), true);
        }
    }

    /// <summary>The hidden object that clips move; its scale along x is the field of view.</summary>
    private static SceneObject MakeCarrier()
    {
        var carrier = new SceneObject("TempClipObj") { Persistent = true, LocalScale = new Vector3(DefaultFieldOfView, 1, 1) };
        carrier.SetActive(false);
        return carrier;
    }

    private (Vector3 Place, Vector3 Angles) PoseOf(SceneObject carrier, SceneObject centre, SceneObject relative, bool isMirrored) => (
        relative.TransformPoint(ReviseCamearPosWithSide(centre.InverseTransformPoint(carrier.Position), isMirrored)),
        ReviseCamearDirWithSide(carrier.EulerAngles - centre.EulerAngles, isMirrored) + relative.EulerAngles);

    private void Take(Vector3 place, Vector3 angles)
    {
        if (mainTransform.Alive() is { } rig)
            (rig.Position, rig.EulerAngles) = (place, angles);
    }
}
