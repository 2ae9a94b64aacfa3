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

    protected virtual void HandlerData()
    {
    }
}
