/*
 * Runs the opening camera as a coroutine of the battle's lifetime. The main character's camera
 * group decides the course: a configured sequence plays alone, otherwise the first pose of the
 * group is taken relative to the character's ground mark, with or without a glide. ShowGrid has to
 * come first, since without a mark the pose branch leaves the camera as it is.
 */
using System.Collections;

namespace Game;

// The first view of a battle.
public partial class BattleDisplayerMgr
{
    private const uint OpeningClip = 1031;
    private const int LastOpeningFrame = 40;
    private const float OpeningSeconds = 1.1f;
    private const float OpeningView = 60;

    /// <param name="isPlayInitAni">Somebody but players fights; where no camera sequence is set, the view then glides in.</param>
    public void SetCamera(bool isPlayInitAni) => Lifetimes.Battle.Start(PlayCameraAni(isPlayInitAni));

    private IEnumerator PlayCameraAni(bool isPlayInitAni)
    {
        var battle = GameInstance.model.battle;
        if (battle.currentMainCharacter is not { } main)
        {
            Log.Write(LogLevel.ERROR, "找不到currentMainCharacter", []);
            yield break;
        }
        var group = battle.CharterNormalCameraID;
        if (GameInstance.confgis.cfgFightCameraMgr.GetGroup(group) is [var opening, ..])
        {
            yield return LoadClip(opening.aniID);
            yield return BattleHelper.PlayCameraAni(group, main, null, 0, true, true);
            yield break;
        }
        if (GetGridTrans(main) is not { } mark || GameInstance.confgis.cfgCameraEffectMgr.GetGroup(group) is not [var pose, ..])
            yield break;
        var camera = QVCamera.instance;
        if (isPlayInitAni && AppRoot.instance.Alive()?.Owner is { } root)
        {
            // Not waited for, so the camera can take the pose while the clip is still loading.
            Lifetimes.Battle.Start(camera.SetTo(pose.position, pose.rotation, mark, OpeningView));
            yield return LoadClip(OpeningClip);
            if (ResourceManager.GetResource(ResourceAnimation.ResTypeName, OpeningClip) is ResourceAnimation { ResAnimation: { } clip })
                yield return camera.PlayWithClip(clip, root, 0, LastOpeningFrame, OpeningSeconds, mark, false, 0, (int)Ease.Linear, OpeningView);
        }
        // Also follows the glide, and stands in for it when the clip did not load.
        yield return camera.SetTo(pose.position, pose.rotation, mark, OpeningView);
    }

    /// <summary>
    /// No iterator itself: loading starts at the call, and the returned enumerator only waits.
    /// </summary>
    private static IEnumerator LoadClip(uint id)
    {
        ResourceManager.StartLoadResource(ResourceAnimation.ResTypeName, id);
        return ResourceManager.WaitResourceLoaded(ResourceAnimation.ResTypeName, id);
    }
}
