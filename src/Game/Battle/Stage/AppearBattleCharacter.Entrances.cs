/*
 * Brings a combatant on stage through routines that mostly wait for one another. AppearEudemon
 * prepares the stand, loads what Needs collects, and branches on the side's appearType. The
 * trainer and player scenes run first and then hand over to AppearEudemonNormal, while a wild
 * creature is put on stage before its camera scene. The plain and the boss's entrance share
 * BurstOut, which makes the creature grow out of the light, and Settle, which gives it time to
 * come to rest.
 */
using System.Collections;

namespace Game;

// One sequence for each kind of side. All but the boss's end with the plain entrance, or with the wild creature in view.
public static partial class AppearBattleCharacter
{
    private const uint PlainBurst = 4000070;
    private const uint LookMark = 1000046;
    private const uint EntranceFlash = 1000003;
    private const uint BossFlash = 1000047;
    private const uint BossBurst = 1000048;
    private const uint TrainerCamera = 66;
    private const uint BossCamera = 164;
    private const uint WildCamera = 83;
    private const uint PlayerCamera = BattleModel.CharterFirstInCameraID;
    private const uint PictureSwingsIn = 3003;
    private const uint WildTip = 201007;
    private const uint FirstTrainerFigure = 100000;
    /// <summary>
    /// Height at which the creature appears; BurstOut lowers it from here as it grows.
    /// </summary>
    private const float BurstHeight = 1.9f;

    /// <summary>Enters the way its side does, or plainly when the side has been shown already.</summary>
    /// <param name="isLastCount">Nobody else enters in this round.</param>
    public static IEnumerator AppearEudemon(
        BattleCharacter attack, bool isEachFirstCreate, SC_SingleBattleObjectData? trainerInfo, uint trainerModelID, bool isLastCount, bool isherocamp)
    {
        Detail = "精灵出场";
        attack.IsOnBattleEnabled = BattleCharacter.OnStage;
        var stand = PrepareLampstand(attack);
        // Hidden until the creature comes: BurstOut shows the stand again, and the wild branch
        // does so itself.
        stand?.SetActive(false);
        // A side already shown skips the loading, the closing of the loading screen and the scene
        // for its kind.
        if (!isEachFirstCreate || trainerInfo is null)
        {
            yield return AppearEudemonNormal(attack, stand, isherocamp);
            yield break;
        }
        var kind = trainerInfo.appearType;
        if (kind == EudAppearType.None)
        {
            AppearEudemonImmediately(attack, isherocamp);
            yield break;
        }

        // Only an NPC side has a trainer row to look up; for other kinds trainer stays null.
        var trainer = kind == EudAppearType.NPC ? GameInstance.confgis.cfgTrainerMgr.GetConfig(trainerInfo.ownerID) : null;
        Detail = "精灵出场--等待资源";
        yield return Needs(attack, kind, trainer).LoadAndWait();
        Detail = "精灵出场--等待资源\n完成";
        // Comes after the wait, so the loading screen doesn't open on an entrance whose resources
        // are still loading.
        BattleStartComand.LetLoadingScreenClose();

        switch (kind)
        {
            case EudAppearType.BOSS:
                yield return AppearEudemonByBoss(attack, stand, isLastCount, isherocamp);
                yield break;
            case EudAppearType.Wild or EudAppearType.Wild_Water or EudAppearType.Wild_Cave:
                // On stage before the camera scene, which films a creature that already stands
                // there and never calls BurstOut.
                Stage.AppearCharacter(attack, true);
                if (stand != null)
                {
                    stand.SetActive(true);
                    QVAnimationManager.AttachToAnimation(stand, StandRises, int.MaxValue, int.MaxValue, false);
                }
                yield return AppearWildEudemon(attack, WildEffect(kind), WildCamera, isLastCount, isherocamp);
                // Sent only after the wild scene, including the camera's reset when this is the
                // last entrance.
                GameInstance.signals.battle.appearBattleObj.Dispatch(attack.ID);
                yield break;
            case EudAppearType.nvn:
                _ = new QVG3dEffect(EntranceFlash);
                // Started but not waited for, so the caller goes on while this creature is still
                // bursting out.
                Lifetimes.Battle.Start(AppearEudemonNormal(attack, stand, isherocamp));
                yield break;
            case EudAppearType.NPC:
                yield return AppearEudemonByNPCTriner(attack, trainer, isLastCount, isherocamp);
                break;
            case EudAppearType.Player:
                Detail = "精灵出场--等待NPC模型加载";
                yield return AppearEudemonByPlayer(attack, trainerModelID, isLastCount, isherocamp);
                Detail = "精灵出场--等待NPC模型加载\n完成";
                break;
            default:
                // Kinds without a scene of their own only reset the camera, and only for the last
                // one to enter, so that earlier entrances don't pull it away.
                if (isLastCount)
                {
                    yield return Wait.Seconds(2);
                    yield return BattleHelper.ResetCamera();
                }
                break;
        }
        _ = new QVG3dEffect(EntranceFlash);
        yield return AppearEudemonNormal(attack, stand, isherocamp);
    }

    /// <summary>Bursts out of the light over its stand.</summary>
    public static IEnumerator AppearEudemonNormal(BattleCharacter attack, SceneObject? laChild, bool isherocamp)
    {
        // May be null for an unknown type; the creature then enters without its sound and without
        // the look mark.
        var row = GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(attack.m_idEudType);
        BurstOut(attack, laChild, PlainBurst, row, isherocamp);
        if (row != null && attack.ModelId != row.lookface_id)
            MarkLook(attack);
        yield return Settle(attack, row);
    }

    public static IEnumerator AppearEudemonByBoss(BattleCharacter attack, SceneObject? laChild, bool isLastCount, bool isherocamp)
    {
        // The camera runs alongside: PlayCamera starts it without waiting, so the 1.2 seconds
        // below count from its start and the burst falls within the shot.
        PlayCamera(BossCamera, attack, isLastCount, false);
        _ = new QVG3dEffect(BossFlash);
        yield return Wait.Seconds(1.2f);
        var row = GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(attack.m_idEudType);
        BurstOut(attack, laChild, BossBurst, row, isherocamp);
        yield return Settle(attack, row);
    }

    /// <summary>Shows the trainer's picture.</summary>
    /// <param name="isherocamp">Not used: both sides enter alike.</param>
    public static IEnumerator AppearEudemonByNPCTriner(BattleCharacter attack, CfgTrainer? cfgTrainer, bool isLastCount, bool isherocamp)
    {
        // Without a row there is no picture, and AppearEudemon goes on to the flash and the plain
        // entrance.
        if (cfgTrainer is null)
            yield break;
        var picture = Lifetimes.Battle.Open("trainer's picture");
        // Registered before the panel is shown, so ending this lifetime takes the panel away at
        // whatever point it happens.
        picture.AtEnd(static () => GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eNPCTrainer));
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eNPCTrainer, [cfgTrainer.modelId, attack, isLastCount]);
        yield return Wait.Seconds(3.5f);
        picture.End();
    }

    /// <summary>The player stands in the combatant's place, alone, and calls it.</summary>
    /// <param name="isherocamp">Not used: both sides enter alike.</param>
    public static IEnumerator AppearEudemonByPlayer(BattleCharacter attack, uint trainerID, bool isLastCount, bool isherocamp)
    {
        // The offset gives the figure a character id of its own: trainerID 12 becomes 100012,
        // while its model id stays 12.
        var trainer = new Character(trainerID + FirstTrainerFigure)
        {
            Direction = attack.Direction,
            Position = attack.Position,
            ModelId = trainerID,
            m_bShowProject = true,
        };
        var visit = Lifetimes.Battle.Open("trainer in the ring");
        visit.AtEnd(trainer.DisAppear);
        trainer.Appear();
        // Kept out of sight until the model is loaded; only then are the others hidden, so the
        // ring isn't empty during the wait.
        trainer.visible = false;
        yield return ResourceManager.WaitResourceLoaded(ResourceModel.ResTypeName, trainerID);
        // BurstOut makes the opposite call, with true, when the called creature appears after this
        // scene.
        Stage.HideAllBattleObject(false);
        PlayCamera(PlayerCamera, attack, isLastCount, false);
        trainer.visible = true;
        trainer.Breathe();
        trainer._playAnimation(EAnimName.Cast, 1, false);
        trainer.Breathe();
        yield return Wait.Seconds(1.6f);
        visit.End();
        // The trainer and the camera's look at him last until the next frame: nobody bursts out of him.
        yield return null;
    }

    /// <summary>The camera finds a wild creature that is there already.</summary>
    /// <param name="isherocamp">Not used: both sides enter alike.</param>
    public static IEnumerator AppearWildEudemon(BattleCharacter attack, uint effectID, uint cameraId, bool isLastCount, bool isherocamp)
    {
        // The layer stays switched for the two waits, 2.5 seconds together, and is set back before
        // the tip.
        QVCamera.instance.SetFightCameraLayer(true);
        _ = new QVG3dEffect(effectID);
        yield return Wait.Seconds(1);
        PlayCamera(cameraId, attack, true, true);
        // The wild effects come in pairs with neighbouring ids: in a cave 1000034 is shown first
        // and 1000035 a second later, one unit lower.
        _ = new QVG3dEffect(effectID + 1) { LocalPosition = new Vector3(0, -1, 0) };
        yield return Wait.Seconds(1.5f);
        QVCamera.instance.SetFightCameraLayer(false);
        Lifetimes.Battle.Start(
            PopupHelper.ShowBattleTipQueue(WildTip, ColorHelper.AppendColor(attack.Name, attack.TeamColor), "", true));
        if (isLastCount)
            yield return BattleHelper.ResetCamera();
    }

    /// <summary>
    /// Gives the first id of the pair that AppearWildEudemon shows, so a new entry needs a fitting
    /// second effect at the next id. Kinds not named here get the ordinary wild effect.
    /// </summary>
    private static uint WildEffect(EudAppearType kind) => kind switch
    {
        EudAppearType.Wild_Water => 1000032,
        EudAppearType.Wild_Cave => 1000034,
        _ => 1000027,
    };

    /// <summary>
    /// Gathers what the branch for this kind is about to show. AppearEudemon waits for the whole
    /// group, so an effect or camera added to a branch belongs here too, or it may not be loaded in
    /// time.
    /// </summary>
    private static ResourceGroup Needs(BattleCharacter attack, EudAppearType kind, CfgTrainer? trainer)
    {
        var needed = new ResourceGroup();
        needed.Add(ResourceAnimation.ResTypeName, StandRises);
        // Loaded for each kind, since the plain entrance follows several of the scenes.
        AddEffects(PlainBurst, LookMark);
        needed.Add(ResourceModel.ResTypeName, attack.ModelId);
        switch (kind)
        {
            case EudAppearType.NPC:
                if (trainer != null)
                    needed.Add(ResourceTexture.ResTypeName, trainer.modelId);
                BattleHelper.GetFightRes(BattleHelper.GetFightCameraID(TrainerCamera), needed);
                needed.Add(ResourceAnimation.ResTypeName, PictureSwingsIn);
                break;
            case EudAppearType.Player:
                BattleHelper.GetFightRes(BattleHelper.GetFightCameraID(PlayerCamera), needed);
                break;
            case EudAppearType.BOSS:
                BattleHelper.GetFightRes(BattleHelper.GetFightCameraID(BossCamera), needed);
                AddEffects(BossFlash, BossBurst);
                break;
            case EudAppearType.Wild or EudAppearType.Wild_Water or EudAppearType.Wild_Cave:
                AddEffects(WildEffect(kind));
                BattleHelper.GetFightRes(WildCamera, needed);
                break;
        }
        return needed;

        void AddEffects(params ReadOnlySpan<uint> ids)
        {
            foreach (var id in ids)
                needed.Add(ResourceEffect.ResTypeName, id);
        }
    }

    /// <summary>
    /// Starts the camera and returns at once. Callers time their scene with waits of their own,
    /// which must be kept in step with the camera's animation.
    /// </summary>
    private static void PlayCamera(uint camera, BattleCharacter attack, bool isReset, bool autoChange) => Lifetimes.Battle.Start(
        BattleHelper.PlayCameraAni(BattleHelper.GetFightCameraID(camera), attack, null, 0, isReset, autoChange));

    private static void BurstOut(BattleCharacter attack, SceneObject? stand, uint burst, CfgEudemonBase? row, bool isHeroCamp)
    {
        if (stand != null)
        {
            stand.SetActive(true);
            QVAnimationManager.AttachToAnimation(stand, StandRises, 0, int.MaxValue, false);
        }
        Seat(attack);
        attack._playAnimation(EAnimName.Appear, 1, false);
        if (row is { appear_audio: not 0 })
            AudioManager.instance.PlayAudio(row.appear_audio, false, false, false);
        // Shrunk before the others are shown again, so the creature isn't seen at full size ahead
        // of its growth.
        attack.Scale = Vanishing;
        var effect = new QVG3dEffect(burst);
        Stage.HideAllBattleObject(true);
        // Read before the lift below, because both the fall and the final position are reckoned
        // from it.
        var place = attack.Position;
        attack.Position = effect.Position = place with { y = BurstHeight };
        // Height falls as size grows: size 0.5 gives 0.5 * 1.9 = 0.95, and size 1 gives 0. Above 1
        // the Max keeps it at 0, so a large creature doesn't sink into the ground. One whose full
        // size is 0.8 would end at 0.38, which is why the saved place is set again on completion.
        Resize(attack, SizeOn(attack, isHeroCamp), 0.6f, Ease.Linear, size => place with { y = Math.Max(0, 1 - size) * BurstHeight })
            .OnComplete(() => attack.Position = place);
    }

    private static IEnumerator Settle(BattleCharacter attack, CfgEudemonBase? row)
    {
        // Leaves the Appear animation half a second before Idle takes over. The entrance lasts 1.5
        // seconds from here, and its sound is stopped at the end.
        yield return Wait.Seconds(0.5f);
        attack._playAnimation(EAnimName.Idle, 1, true);
        yield return Wait.Seconds(1);
        if (row is { appear_audio: not 0 })
            AudioManager.instance.StopAudio(row.appear_audio, true);
    }

    /// <summary>A creature that doesn't look like the others of its kind wears a mark, which the camera always sees from the front.</summary>
    private static void MarkLook(BattleCharacter attack)
    {
        var mark = new QVG3dEffect(LookMark);
        // The layer is kept across AttachGo and written back, so that hanging the mark on the
        // creature leaves it on its own layer.
        var layer = mark.Layer;
        attack.AttachGo(ESkeleton.eCapsuleHalf, mark.m_gameObject);
        mark.Layer = layer;
        mark.m_gameObject.Alive()?.GetOrAddComponent<QVFollowRotation>().target = Camera.Main.Alive()?.Owner;
    }
}
