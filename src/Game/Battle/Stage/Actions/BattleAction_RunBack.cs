/*
 * Plays a struck combatant's return through a state machine that begins with
 * Battle_StrikedRunBack: Display breathes the machine, and RePlay sends it into that state again.
 */
namespace Game;

/// <summary>A combatant that was struck away returns to its place.</summary>
public class BattleAction_RunBack : BattleActionBase
{
    private readonly QVStateMachince m_BehaviourSM;

    public BattleAction_RunBack(BattleRoundInfo? round) : base(round)
    {
        m_BehaviourSM = new QVStateMachince(new Battle_StrikedRunBack(this));
    }

    public BattlePosInfo? attackBattlePos { get; set; }

    public override void Display() => m_BehaviourSM.Breathe();

    public override void RePlay() => m_BehaviourSM.TranslateToState((int)EStateId.esBattle_StrikedRunBack, []);
}
