using System.Collections;

namespace Game;

/// <summary>A result that only says something.</summary>
public abstract class SkillEffectData_Notice : SkillEffectData_Base
{
    /// <summary>The text to show, 0 for none.</summary>
    protected abstract uint TipID { get; }

    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        yield return TipID == 0 ? null : Tip(TipID, m_EffectData.nData);
    }
}
