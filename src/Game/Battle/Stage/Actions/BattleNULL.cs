/*
 * Calls MakeUpForEntrance for the attacker and the main target, then moves on to
 * esBattle_RunForward within the same breath.
 */
namespace Game;

/// <summary>A use that hasn't begun.</summary>
public sealed class BattleNULL(BattleAction owner) : BattleActionState<BattleAction>(EStateId.esBattle_Null, owner)
{
    public override void Breathe(float deltaTime)
    {
        AppearBattleCharacter.MakeUpForEntrance(m_Owner.attackBattleID);
        AppearBattleCharacter.MakeUpForEntrance(m_Owner.mainTargetID);
        Become(EStateId.esBattle_RunForward);
    }
}
