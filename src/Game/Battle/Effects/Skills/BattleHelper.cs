/*
 * Drives the battle cameras as coroutines and builds the coloured names for battle texts.
 * PlayCameraAni looks the ID up among the clip groups first and hands over to PlayFightCamera, or
 * else moves through the poses itself; both finish with GoHome and ResetCamera when asked to.
 * ResetCamera stores the home point, direction and field of view in the battle model, and
 * PlayFightCamera reads them back for steps without a clip, so those steps show whatever was
 * stored last. GetFightListResBase and GetFightRes gather the clips beforehand, because playing
 * does not load them.
 */
using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>The cameras of the battle, and how combatants are named in its texts.</summary>
public static class BattleHelper
{
    private const float FieldOfView = 60;
    /// <summary>
    /// Added to the field of view when the device's aspect equals standard_aspect; see Widening for
    /// the scale between.
    /// </summary>
    private const float NarrowestWidening = 10;
    private const uint OwnAreaName = 300000;
    private const uint OtherAreaName = 300001;
    private const uint EnemyPrefix = 300004;

    private static BattleModel Battle => GameInstance.model.battle;

    private static BattleDisplayerMgr Stage => BattleDisplayerMgr.instance;

    /// <summary>Appends the camera animations of a group to the list, each once, without loading them.</summary>
    public static List<QVResourceBase> GetFightListResBase(uint AttackCameraID, List<QVResourceBase>? res)
    {
        // A list that is passed in is extended in place and returned, so a caller may ignore the
        // result; null starts a new one.
        res ??= [];
        if (AttackCameraID == 0)
            return res;
        if (GameInstance.confgis.cfgFightCameraMgr.GetGroup(AttackCameraID) is not { } steps)
        {
            Log.Write(LogLevel.ERROR, "CfgFightCamera is null , AttackCameraID = {0}", [AttackCameraID]);
            return res;
        }
        // A step with aniID 0 has no clip: PlayFightCamera shows the home view for it, so there is
        // nothing to load.
        foreach (var aniID in steps.Select(step => step.aniID).Where(aniID => aniID != 0))
        {
            // An unknown animation is logged and left out, and the rest of the group is still
            // collected.
            if (ResourceManager.GetResource(ResourceManager.ResourceAnimation_ResTypeName, aniID) is null)
                Log.Write(LogLevel.ERROR, "找不到战斗镜头{0}里的动画资源{1}", [AttackCameraID, aniID]);
            else
                ResourceManager.AddResToList(ResourceManager.ResourceAnimation_ResTypeName, aniID, res);
        }
        return res;
    }

    /// <summary>The same into a resource group.</summary>
    public static ResourceGroup GetFightRes(uint AttackCameraID, ResourceGroup? res)
    {
        res ??= new ResourceGroup();
        // Passing null gets a fresh list, so the group's own contents only matter for the Contains
        // check below.
        foreach (var resource in GetFightListResBase(AttackCameraID, null))
        {
            if (!res.Contains(resource))
                res.Add(resource);
        }
        return res;
    }

    public static uint GetFightCameraID(uint cameraid) => cameraid;

    /// <summary>
    /// The effect row has a separate camera for nvn battles. Either may be 0, which means no
    /// camera.
    /// </summary>
    public static uint GetFightCameraID(CfgMagicEffect cfg) => Battle.Isnvn ? cfg.AttackCameraID_nvn : cfg.AttackCameraID;

    /// <summary>
    /// Plays the camera sequence of that id, seen from the attacker's side, and goes home afterwards if wanted. Sequences are
    /// clips, or else poses.
    /// </summary>
    public static IEnumerator PlayCameraAni(
        uint AttackCameraID, BattleCharacter attacker, BattleCharacter? mainTarget, int AttackAnim, bool isReset, bool autoChange)
    {
        if (!Battle.IsNeedCamaraAni || AttackCameraID == 0)
            yield break;
        // Clip groups come first: an ID found here never reaches the poses, even if they know it
        // too.
        if (GameInstance.confgis.cfgFightCameraMgr.GetGroup(AttackCameraID) != null)
        {
            // PlayFightCamera gets isReset and goes home itself, so this coroutine has to stop
            // here or the camera would return twice.
            yield return Lifetimes.Battle.Start(PlayFightCamera(AttackCameraID, attacker, mainTarget, AttackAnim, isReset, autoChange));
            yield break;
        }
        if (GameInstance.confgis.cfgCameraEffectMgr.GetGroup(AttackCameraID) is not { Count: > 0 } poses)
        {
            Log.Write(LogLevel.ERROR, "找为到CfgCameraEffect{0}", [AttackCameraID]);
            yield break;
        }
        // The length of the attack animation in seconds is what MAT stands for in the time and
        // duration expressions of the poses.
        var (camera, length) = (QVCamera.instance, MagicUtil.GetActionTranslate(attacker.ModelId, AttackAnim));
        // Poses are mirrored by the attacker's owner alone; autoChange counts only for clips.
        var isMirrored = IsForOthers(attacker);
        foreach (var pose in poses)
        {
            // Without an object to stand relative to, the whole sequence ends, including the way
            // home.
            if (Anchor(pose.layerType, attacker, mainTarget) is not { } anchor)
                yield break;
            var place = camera.ReviseCamearPosWithSide(pose.position, isMirrored);
            var angles = camera.ReviseCamearDirWithSide(pose.rotation, isMirrored);
            var time = MagicUtil.GetLuaValue(pose.time, length);
            // Time 0 sets the camera at once; otherwise it moves there evenly. Each pose is waited
            // for before its duration is counted, so a time of 0.5 and a duration of 1 take 1.5
            // seconds.
            yield return Lifetimes.Battle.Start(time == 0
                ? camera.SetTo(place, angles, anchor, FieldOfView)
                : camera.PlayTo(place, angles, FieldOfView, FieldOfView, time, anchor, (int)Ease.Linear));
            if (MagicUtil.GetLuaValue(pose.duration, length) is not 0 and var duration)
                yield return Wait.Seconds(duration);
        }
        if (isReset)
            yield return Lifetimes.Battle.Start(GoHome());
    }

    /// <summary>Plays a sequence of clips. They must have been loaded; one that is missing ends it.</summary>
    public static IEnumerator PlayFightCamera(
        uint AttackCameraID, BattleCharacter attacker, BattleCharacter? mainTarget, int AttackAnim, bool isReset, bool autoChange)
    {
        var camera = QVCamera.instance;
        var isMirrored = autoChange && IsForOthers(attacker);
        // An unknown group counts as empty: nothing is played, but isReset still brings the camera
        // home.
        foreach (var step in GameInstance.confgis.cfgFightCameraMgr.GetGroup(AttackCameraID) ?? [])
        {
            // On the player's side the camera glides. To the other one it would have to turn right round, so there it cuts.
            var (glide, stay) = isMirrored ? (0f, step.tranTime) : (step.tranTime, 0f);
            // Stays null for aniID 0, and that is what selects the home view further down.
            AnimationClip? clip = null;
            if (step.aniID != 0 && !TryGetClip(step.aniID, out clip))
                yield break;
            // Both are resolved before the kind of step is known, so a step without a clip also
            // ends the sequence if either is missing.
            if (Anchor(step.relative, attacker, mainTarget) is not { } relative || Centre(step.aniCenter) is not { } centre)
                yield break;
            if (clip != null)
            {
                var time = MagicUtil.GetLuaValue(step.time, MagicUtil.GetActionTranslate(attacker.ModelId, AttackAnim));
                // The time saved by cutting is added to the clip's own, which keeps both sides in
                // step. With a time of 2 and a tranTime of 0.5, the player's side passes 2 and a
                // glide of 0.5, the mirrored side 2.5 and a glide of 0.
                yield return Lifetimes.Battle.Start(camera.PlayWithClip(clip, centre, step.rangeMin, step.rangeMax, time + stay, relative, isMirrored,
                    glide, step.ease, Battle.initCameraFov));
            }
            else if (Battle.currentMainCharacter is not { } main)
            {
                Log.Write(LogLevel.ERROR, "找不到currentMainCharacter", []);
            }
            else if (HomeOf(main) is { } home)
            {
                // In the mirrored view the transition time is spent waiting on the old picture;
                // the glide is then 0 and the camera cuts home.
                if (stay > 0)
                    yield return Wait.Seconds(stay);
                yield return Lifetimes.Battle.Start(camera.PlayTo(Battle.initCameraPoint, Battle.initCameraDir, Battle.initCameraFov, Battle.initCameraFov, glide, home, step.ease));
            }
        }
        if (isReset)
            yield return Lifetimes.Battle.Start(GoHome());
    }

    /// <summary>Shows the home view: over the shoulder of the player's own combatant.</summary>
    public static IEnumerator ResetCamera()
    {
        if (Battle.currentMainCharacter is not { } main)
        {
            Log.Write(LogLevel.ERROR, "找不到currentMainCharacter", []);
            yield break;
        }
        // A combatant without a place or a cell leaves the camera where it is.
        if (main.curBattlePos is not { } place || HomeOf(main) is not { } anchor)
            yield break;
        // CameraID is indexed by place, counted from 1: Position 1 reads element 0. A place beyond
        // the list gives the default instead of throwing.
        if (GameInstance.confgis.cfgBattlePosFormationMgr.GetConfig(place.FormationID) is not { } formation)
        {
            // Not fatal: the view below is then set from the values stored before. The same
            // happens when the formation's camera has no pose.
            Log.Write(LogLevel.ERROR, "找不到CfgBattlePosFormation id = {0}", [place.FormationID]);
        }
        else if (formation.CameraID.ElementAtOrDefault((int)place.Position - 1) is var group
            && GameInstance.confgis.cfgCameraEffectMgr.GetGroup(group) is [var home, ..])
        {
            (Battle.initCameraPoint, Battle.initCameraDir) = (home.position, home.rotation);
            // Only this field of view is widened for the screen; poses use the fixed FieldOfView,
            // and clips get this stored value.
            Battle.initCameraFov = home.fieldOfView + Widening();
        }
        yield return Lifetimes.Battle.Start(QVCamera.instance.SetTo(Battle.initCameraPoint, Battle.initCameraDir, anchor, Battle.initCameraFov));
    }

    /// <summary>The colour of six hexadecimal digits; white for anything else.</summary>
    public static Color StringToColor(string ColorStr) =>
        ColorStr.Length >= 6 && int.TryParse(ColorStr.AsSpan(0, 6), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var rgb)
            ? new Color((rgb >> 16) / 256f, (rgb >> 8 & 0xFF) / 256f, (rgb & 0xFF) / 256f)
            : Color.White;

    /// <summary>The name in its team's colour, with a word before it for the other side's.</summary>
    public static string GetTeamColorName(BattleCharacter? character)
    {
        // Shown as the name itself, so a missing combatant is visible in the text and does not
        // throw.
        if (character is null)
            return "GetTeamColorName character == null";
        var name = ColorHelper.AppendColor(character.Name, character.TeamColor);
        // A combatant without a place never counts as foreign and gets no prefix.
        var isForeign = character.curBattlePos is { } place && (byte)place.Group != Battle.GetHeroGroup();
        // The areas of both sides are called what they are.
        return isForeign && character.Name != Text(OwnAreaName) && character.Name != Text(OtherAreaName) ? Text(EnemyPrefix) + name : name;
    }

    /// <summary>
    /// Null while the string tables are missing or the ID is unknown. GetTeamColorName copes with
    /// that: null before a name adds nothing, and no name equals it.
    /// </summary>
    private static string? Text(uint id) => GameInstance.strConfgis?.cfgStringMgr.GetConfig(id)?.Content;

    private static IEnumerator GoHome()
    {
        // One frame passes before the battle is looked at again, so the check below sees its state
        // after that frame.
        yield return null;
        // A film may outlast the battle.
        if (Battle.currentMainCharacter != null)
            yield return Lifetimes.Battle.Start(ResetCamera());
    }

    /// <summary>An object that stands where the combatant does and looks across the stage, whomever it fights.</summary>
    private static SceneObject? HomeOf(BattleCharacter main)
    {
        // The cell proves that the combatant is on the stage, and it is the fallback when there is
        // no spare object.
        if (main.curBattlePos is not { } place || Stage.GetGridTrans(main) is not { } cell)
            return null;
        if (Stage.GetTmpEffect() is not { m_gameObject: { IsDestroyed: false } mark } spare)
            return cell;
        // The direction comes from the side alone. The combatant's own mark may be turned towards
        // a target during a skill, and a camera tied to it would turn along.
        spare.Position = Stage.GetFighterPos(place);
        spare.Direction = Stage.GetFighterDir((uint)place.Group);
        return mark;
    }

    /// <summary>What somebody else's combatant does is seen mirrored.</summary>
    private static bool IsForOthers(BattleCharacter attacker) =>
        Battle.GetObjectDataByID(attacker.ID)?.belongObj is { } team && team.ownerID != Battle.cacheBattleObject.heroId;

    /// <summary>
    /// 1 is the attacker's cell and 2 the target's; any other kind means the root object, if it is
    /// still alive.
    /// </summary>
    private static SceneObject? Anchor(int kind, BattleCharacter attacker, BattleCharacter? target) => kind switch
    {
        1 => Stage.GetGridTrans(attacker),
        2 => Stage.GetGridTrans(target),
        _ => AppRoot.instance.Alive()?.Owner,
    };

    /// <summary>
    /// Only the sign counts: positive is the right side, negative the left, 0 the root object.
    /// </summary>
    private static SceneObject? Centre(int side) => side switch
    {
        > 0 => Stage.GetGridTrans(EBattleGroupType.eBattleGroup_Right),
        < 0 => Stage.GetGridTrans(EBattleGroupType.eBattleGroup_Left),
        _ => AppRoot.instance.Alive()?.Owner,
    };

    private static bool TryGetClip(uint id, out AnimationClip? clip)
    {
        // Stays null on failure; callers must go by the result before they use the clip.
        clip = null;
        if (ResourceManager.GetResource(ResourceAnimation.ResTypeName, id) is not { } resource)
        {
            Log.Write(LogLevel.ERROR, "ResourceAnimation 中没有ID为:{0}的配置", [id]);
            return false;
        }
        // Null both when the asset has not been loaded yet and when it is not an animation clip;
        // nothing is loaded or awaited here.
        clip = resource.res as AnimationClip;
        if (clip is null)
            Log.Write(LogLevel.ERROR, "ResourceAnimation aniClip 中没有ID为:{0}的配置", [id]);
        return clip != null;
    }

    /// <summary>Narrow screens see as much from side to side by a wider view.</summary>
    private static float Widening()
    {
        var adapt = QVAdapt.instance;
        var lack = adapt.manual_aspect - adapt.device_aspect;
        // Grows linearly with the missing aspect. With manual_aspect 2, standard_aspect 1.5 and a
        // device of 1.75, the lack is 0.25 and the result 10 / 0.5 * 0.25 = 5. Devices at or above
        // manual_aspect get 0.
        return lack > 0 ? NarrowestWidening / (adapt.manual_aspect - adapt.standard_aspect) * lack : 0;
    }
}
