using System.Collections;

namespace Game;

/// <summary>One entry of a round: what the server says has happened, and its results in the order of their records.</summary>
public class BattleActionBase(BattleRoundInfo? round)
{
    public readonly List<SkillEffectData_Base> m_preeffectData = [];
    public readonly List<SkillEffectData_Base> m_effectData = [];
    public readonly List<SkillEffectData_Base> m_endeffectData = [];

    public BattleRoundInfo? curBattleRound { get; } = round;

    public virtual void Start()
    {
    }

    /// <summary>One step of the display.</summary>
    public virtual void Display()
    {
    }

    public virtual void RePlay()
    {
    }

    /// <summary>Applies all results without showing them.</summary>
    public virtual void SkipDisplay()
    {
        SkipAll(m_preeffectData);
        SkipAll(m_effectData);
        SkipAll(m_endeffectData);
    }

    /// <summary>Lets the round go on with its next action. A task left over from an earlier showing changes nothing.</summary>
    public void ActionEnd()
    {
        if (curBattleRound is { } round && round.GetBattleAcion(round.GetCurrentCount()) == this)
            round.AddBattleActionID();
    }

    /// <summary>Adds a result to the list of that kind: 0 before the action, 1 the action's own, others after it.</summary>
    public T AddSkillEffectData<T>(BattleMagicInfo? skill, byte kind) where T : SkillEffectData_Base, new() =>
        (T)AddSkillEffectData(new T(), skill, kind);

    /// <summary>Adds a result without an effect of its own.</summary>
    public void AddSkillEffect(PB_One_EffectData effect, SC_SingleBattleAction action, BattleMagicInfo? skill, byte kind) =>
        AddSkillEffectData(new SkillEffectData_Base(), skill, kind);

    public void AddEffets(List<PB_One_EffectData> effects, SC_SingleBattleAction action, BattleMagicInfo? skill, byte kind)
    {
        foreach (var effect in effects)
            GameInstance.model.battle.AddSkillEffectToBattleAction(effect, action, this, skill, kind, effects);
    }

    public IEnumerator PreHandlerAll() => PlayAll(m_preeffectData);

    public IEnumerator StartHandlerAll() => PlayAll(m_effectData);

    public IEnumerator EndHandlerAll() => PlayAll(m_endeffectData);

    /// <summary>Shows the action's own results, which took effect when the skill hit.</summary>
    public IEnumerator DoAllEffect(bool isNeedAnim)
    {
        foreach (var effect in m_effectData)
            yield return Lifetimes.Battle.Start(effect.DoEffect(isNeedAnim));
    }

    public void ImmediateHandlerAll()
    {
        foreach (var effect in m_effectData)
            Guard.Run(effect.ImmediateHandler);
    }

    protected static void SkipAll(List<SkillEffectData_Base> effects)
    {
        foreach (var effect in effects)
            Guard.Run(effect.SkipEffect);
    }

    private static IEnumerator PlayAll(List<SkillEffectData_Base> effects)
    {
        foreach (var effect in effects)
        {
            Guard.Run(effect.ImmediateHandler);
            yield return Lifetimes.Battle.Start(effect.DoEffect(true));
        }
    }

    private SkillEffectData_Base AddSkillEffectData(SkillEffectData_Base effect, BattleMagicInfo? skill, byte kind)
    {
        effect.curSkill = skill;
        (kind switch { 0 => m_preeffectData, 1 => m_effectData, _ => m_endeffectData }).Add(effect);
        return effect;
    }
}
