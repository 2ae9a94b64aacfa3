namespace Game;

/// <summary>What the statuses do at the end of a turn.</summary>
public class BattleAction_StatusAccount : BattleActionBase
{
    private readonly QVStateMachince m_BehaviourSM;

    public BattleAction_StatusAccount(BattleRoundInfo? round) : base(round)
    {
        m_BehaviourSM = new QVStateMachince(new Battle_StateAccount(this));
    }

    public override void Display() => m_BehaviourSM.Breathe();

    public override void RePlay() => m_BehaviourSM.TranslateToState((int)EStateId.esBattle_StatusAccount, []);
}
