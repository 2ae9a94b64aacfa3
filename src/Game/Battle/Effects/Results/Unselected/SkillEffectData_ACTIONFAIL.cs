/*
 * Shows two tips in turn: who failed with which skill, then the reason, with the main target's
 * name. Without an action, or a row for its skill, nothing is shown.
 */
using System.Collections;

namespace Game;

/// <summary>A skill fails, and the player reads why.</summary>
public class SkillEffectData_ACTIONFAIL : SkillEffectData_Base
{
    /// <summary>
    /// Text numbers, picked by nData.
    /// </summary>
    private static readonly uint[] reasons = [203001, 204008, 204005, 204006, 204009];

    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        if (effectSource is not { } action || GameInstance.confgis.cfgMagicBaseMgr.GetConfig(action.magic) is not { } skill)
            yield break;
        yield return Tip(203000, NameOf(Battle.GetBattleObjectByID(action.attackID)), skill.name);
        // An nData outside the table falls back to the first reason: 7 gives 203001.
        var reason = reasons[m_EffectData.nData >= 0 && m_EffectData.nData < reasons.Length ? m_EffectData.nData : 0];
        yield return Lifetimes.Battle.Start(PopupHelper.ShowBattleTipQueue(reason, NameOf(Battle.GetBattleObjectByID(action.mainTargerID))));
    }
}
