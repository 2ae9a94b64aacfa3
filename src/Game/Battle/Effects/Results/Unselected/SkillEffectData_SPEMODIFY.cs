/*
 * Sends the target's AbilityStart signal at the moment of the hit and logs the ability, whose id
 * is in dwStatusType. Without a target, battle signals on it or a row for the ability, nothing
 * happens.
 */
namespace Game;

/// <summary>An ability takes effect; the screen tells its name.</summary>
public class SkillEffectData_SPEMODIFY : SkillEffectData_Base
{
    public override void ImmediateHandler()
    {
        if (Target is not { signals: BattleCharacterSignal signals } target
            || GameInstance.confgis.cfgAbilityEffectMgr.GetConfig(m_EffectData.dwStatusType) is not { } ability)
        {
            return;
        }
        signals.AbilityStart.Dispatch(target.ID, ability.id);
        Log.Write(LogLevel.INFO, "{0}发动了特性功能:{1}", [target.Name, ability.name]);
    }
}
