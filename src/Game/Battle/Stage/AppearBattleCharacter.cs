using System.Collections;

namespace Game;

/// <summary>
/// Brings combatants on stage and takes them off. How a side's first combatant enters shows what side it is; the sequences
/// for that are in AppearBattleCharacter.Entrances.cs.
/// </summary>
public static partial class AppearBattleCharacter
{
    private const uint StandRises = BattleDisplayerMgr.LAMPSTAND_ANI;
    private const uint StandSinks = 3002;
    private const uint ExitEffect = 4000071;
    private const float Vanishing = 0.01f;

    private static BattleDisplayerMgr Stage => BattleDisplayerMgr.instance;

    private static string Detail
    {
        set => FightUIManage.instance.FightDetaileText = value;
    }

    /// <summary>Stands there without a show.</summary>
    public static void AppearEudemonImmediately(BattleCharacter? attack, bool isherocamp)
    {
        if (attack is null)
        {
            Log.Write(LogLevel.ERROR, BattleDefine.LogName, "AppearEudemonImmediately attack == null", []);
            return;
        }
        attack.IsOnBattleEnabled = BattleCharacter.OnStage;
        PrepareLampstand(attack)?.SetActive(true);
        SetBattleObjScale(attack, isherocamp);
        Seat(attack);
    }

    /// <summary>
    /// Whoever takes part in an action stands on stage, even when the message of the entrance was lost. While somebody fights
    /// there, he acts from the bench.
    /// </summary>
    public static void MakeUpForEntrance(uint id)
    {
        if (GameInstance.model.battle.GetBattleObjectByID(id) is not { Hp: > 0, curBattlePos: { } place } missing || Stage.GetBattleObjectByID(id) != null)
            return;
        if (Stage.GetBattleObject(place) is { } other)
        {
            if (other.Hp > 0)
                return;
            DisAppearEudemonImmediately(other);
        }
        AppearEudemonImmediately(missing, (byte)place.Group == GameInstance.model.battle.GetHeroGroup());
    }

    public static void DisAppearEudemonImmediately(BattleCharacter br)
    {
        br.IsOnBattleEnabled = BattleCharacter.Leaving;
        Stage.DestroyBattleObject(br);
        br.Scale = SizeOf(br);
        GameInstance.signals.battle.disAppearBattleObj.Dispatch(br.ID);
    }

    /// <summary>Goes off stage and frees the place.</summary>
    public static IEnumerator DisAppearEudemon(BattleCharacter br, bool isHeroCamp)
    {
        if (Stage.GetBattleObjectByID(br.ID) is null)
        {
            DisAppearEudemonImmediately(br);
            yield break;
        }
        var hadBoard = br.GetHudVisible();
        if (hadBoard)
            br.SetHudVisible(false);
        Detail = "精灵离场--等待资源";
        var needed = new ResourceGroup();
        needed.Add(ResourceAnimation.ResTypeName, StandSinks);
        yield return needed.LoadAndWait();
        Detail = "精灵离场--等待资源\n完成";

        br.IsOnBattleEnabled = BattleCharacter.Leaving;
        if (SceneObject.FindActive(LampstandName(br))?.Find(BattleDisplayerMgr.LAMPSTAND_NAME) is { } stand)
            QVAnimationManager.AttachToAnimation(stand, StandSinks, 0, int.MaxValue, false);
        var effect = new QVG3dEffect(ExitEffect) { Direction = new Vector3(0, br.Position.x <= 0 ? 90 : -90, 0) };
        if (br.GetSkeleton(ESkeleton.eWaist).Alive() is { } waist)
            effect.Position = waist.Position;
        else
            Log.Write(LogLevel.WARN, "找不到{0}的模型", [br.Name]);
        // The effect may be over before the combatant has shrunk into it.
        var into = effect.Position;
        yield return Wait.Seconds(0.25f);

        Resize(br, Vanishing, 0.2f, Ease.InCirc, size => into with { y = (1 - size) * into.y });
        yield return Wait.Seconds(0.2f);
        Stage.DestroyBattleObject(br);
        SetBattleObjScale(br, isHeroCamp);
        yield return Wait.Seconds(0.5f);

        if (hadBoard)
            br.SetHudVisible(true);
        GameInstance.signals.battle.disAppearBattleObj.Dispatch(br.ID);
    }

    public static void SetBattleObjScale(BattleCharacter attack, bool isherocamp) => attack.Scale = SizeOn(attack, isherocamp);

    /// <summary>The size at which a combatant stands on its side.</summary>
    public static float SizeOf(BattleCharacter character) =>
        SizeOn(character, (byte)(character.curBattlePos?.Group ?? 0) == GameInstance.model.battle.GetHeroGroup());

    private static float SizeOn(BattleCharacter character, bool isHeroCamp) =>
        character.buffGroup.Size ?? (isHeroCamp ? BattleDisplayerMgr.HeroScale : BattleDisplayerMgr.EnmeyScale);

    private static void Seat(BattleCharacter attack)
    {
        Stage.AppearCharacter(attack, true);
        GameInstance.signals.battle.appearBattleObj.Dispatch(attack.ID);
    }

    private static Tween Resize(BattleCharacter character, float size, float seconds, Ease ease, Func<float, Vector3> place)
    {
        return Tweens.To(() => character.Scale, Show, size, seconds).SetEase(ease);

        void Show(float value)
        {
            character.Scale = value;
            character.Position = place(value);
        }
    }

    private static string LampstandName(BattleCharacter character) => $"{BattleDisplayerMgr.LAMPSTAND_NAME}_{character.curBattlePos}";

    /// <summary>The part of the place's stand that rises and sinks. Each place gets its own copy of the scene's stand, once.</summary>
    private static SceneObject? PrepareLampstand(BattleCharacter character)
    {
        if (SceneObject.FindActive(GameInstance.model.battle.Lampstand) is not { } template)
            return null;
        var name = LampstandName(character);
        if (SceneObject.FindActive(name) is not { } stand)
        {
            var place = character.Position + new Vector3(0, template.LocalPosition.y, 0);
            stand = XUtil.Instantiate(template, template.Parent, place, character.Direction)!;
            stand.Name = name;
        }
        if (stand.Find(BattleDisplayerMgr.LAMPSTAND_NAME) is { } part)
            return part;
        if (stand.ChildCount > 0)
            return stand.GetChild(0);
        Log.Write(LogLevel.ERROR, BattleDefine.LogName, "lampstand命名有误!", []);
        return null;
    }
}
