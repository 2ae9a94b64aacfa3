/*
 * Plays what the statuses bring about at a turn's end. Breathe starts Account when the timer from
 * Enter runs out, and Account waits for three groups of handlers one by one before it ends the
 * action.
 */
using System.Collections;

namespace Game;

/// <summary>The statuses do what they do at the end of a turn.</summary>
public sealed class Battle_StateAccount(BattleAction_StatusAccount owner)
    : BattleActionState<BattleAction_StatusAccount>(EStateId.esBattle_StatusAccount, owner)
{
    private readonly TimeCalc mTimeCalc = new();

    public override void Enter(object?[] args)
    {
        ShowStep("结算");
        mTimeCalc.BeginTimeCalc(0, true);
    }

    public override void Breathe(float deltaTime)
    {
        if (mTimeCalc.CountTime(deltaTime))
            Lifetimes.Battle.Start(Account());
    }

    public override void Exit() => AddStep("\n结算 完成");

    private IEnumerator Account()
    {
        AddStep("\n结算表现中");
        // The start handlers come before the pre handlers here, the reverse of the order in
        // Battle_CreateObj.
        yield return Lifetimes.Battle.Start(m_Owner.StartHandlerAll());
        AddStep(Done);
        AddStep("\n结算表现前");
        yield return Lifetimes.Battle.Start(m_Owner.PreHandlerAll());
        AddStep(Done);
        AddStep("\n结算表现后");
        yield return Lifetimes.Battle.Start(m_Owner.EndHandlerAll());
        m_Owner.ActionEnd();
    }
}
