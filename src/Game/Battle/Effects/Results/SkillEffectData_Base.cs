using System.Collections;

namespace Game;

/// <summary>One result of a battle action: first applied, then shown; or applied alone when the playback is skipped.</summary>
public class SkillEffectData_Base
{
    public PB_One_EffectData m_EffectData = new();
    public SC_SingleBattleAction? effectSource;

    /// <summary>The list in which the record arrived.</summary>
    public List<PB_One_EffectData> curEffects = [];

    /// <summary>The skill use that has this result; none for entrances and for statuses.</summary>
    public BattleMagicInfo? curSkill { get; set; }

    public void SetEffectData(PB_One_EffectData value, SC_SingleBattleAction effectSource)
    {
        this.effectSource = effectSource;
        m_EffectData = value;
        HandlerData();
    }

    /// <summary>What must happen at the moment of the hit.</summary>
    public virtual void ImmediateHandler()
    {
    }

    public virtual IEnumerator DoEffect(bool isNeedAnim)
    {
        yield return null;
    }

    public virtual void SkipEffect()
    {
    }

    /// <summary>The record has just arrived: nothing of the action is shown yet.</summary>
    protected virtual void HandlerData()
    {
    }

    // ---- what most results need ----

    protected const string Complete = "\n完成";

    protected static BattleModel Battle => GameInstance.model.battle;

    /// <summary>The combatant that the result is about, on stage or not.</summary>
    protected BattleCharacter? Target => Battle.GetBattleObjectByID(m_EffectData.idTarget);

    protected BattleCharacter? TargetOnStage => BattleDisplayerMgr.instance.GetBattleObjectByID(m_EffectData.idTarget);

    protected static string Detail
    {
        set => FightUIManage.instance.FightDetaileText = value;
    }

    protected static void AddDetail(string text) => FightUIManage.instance.FightDetaileLabel.Alive()?.Text += text;

    /// <summary>Starts a tip. Whoever needs to wait for its end yields it.</summary>
    protected static Routine Tip(uint textId, params object?[] args) => Lifetimes.Battle.Start(PopupHelper.ShowBattleTipQueue(textId, args));

    protected static string NameOf(BattleCharacter? character) => BattleHelper.GetTeamColorName(character);

    protected static string SkillName(uint skill, uint other) => GameInstance.confgis.cfgMagicBaseMgr.GetConfig(skill)?.name ?? other.ToString();

    protected static bool IsHeroCamp(BattleCharacter character) =>
        Battle.GetObjectDataByID(character.ID)?.belongObj?.ucCamp == Battle.m_curMatchData.heroCamp;

    /// <summary>Changes the target's health by the record's value.</summary>
    protected void CastHP(BattleCharacter character)
    {
        character.Hp += m_EffectData.nData;
        TellHealth(character);
    }

    protected void TellHealth(BattleCharacter character)
    {
        if (Battle.GetObjectDataByID(m_EffectData.idTarget) is { } data)
            data.dwCurLife = (uint)character.Hp;
        GameInstance.signals.battle.updateHp.Dispatch(character.ID);
    }
}
