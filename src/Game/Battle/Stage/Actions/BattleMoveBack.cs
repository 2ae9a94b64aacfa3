/*
 * Puts the user of a close-range skill back on its place, then plays the results and ends the
 * action. Enter picks one of two timers: the first leads to the move and then starts the second,
 * which starts the Report routine. A use from afar goes straight to the second.
 */
using System.Collections;

namespace Game;

/// <summary>The user is back on its place, and what the use has brought about is told.</summary>
public sealed class BattleMoveBack(BattleAction owner) : BattleActionState<BattleAction>(EStateId.esBattle_Move_Back, owner)
{
    private readonly TimeCalc mTimeCalc = new();
    private readonly TimeCalc mTimeEndCalc = new();

    public override void Enter(object?[] args)
    {
        ShowStep("战斗移动返回");
        var hasUser = Stage.GetBattleObjectByID(m_Owner.attackBattleID) != null;
        // A missing user also takes the second timer, so the report still runs and the action
        // still ends.
        if (!hasUser)
            Log.Write(LogLevel.ERROR, "BattleMoveBack state attack not find2 id = " + m_Owner.attackBattleID, []);
        (hasUser && m_Owner.IsCloseRange ? mTimeCalc : mTimeEndCalc).BeginTimeCalc(0, true);
    }

    public override void Breathe(float deltaTime)
    {
        if (mTimeCalc.CountTime(deltaTime))
        {
            if (Stage.GetBattleObjectByID(m_Owner.attackBattleID) is { } user)
                user.Position = Stage.GetFighterPos(user.ID);
            else
                Log.Write(LogLevel.ERROR, "BattleMoveBack state attack not find1 id = " + m_Owner.attackBattleID, []);
            mTimeEndCalc.BeginTimeCalc(0, true);
        }
        if (mTimeEndCalc.CountTime(deltaTime))
            Lifetimes.Battle.Start(Report());
    }

    public override void Exit() => AddStep("\n战斗移动返回 完成");

    /// <summary>
    /// Waits for each routine in turn, so ActionEnd comes only after the end handlers and effects
    /// are through.
    /// </summary>
    private IEnumerator Report()
    {
        AddStep("\n播放 结束效果");
        yield return Lifetimes.Battle.Start(m_Owner.EndHandlerAll());
        AddStep("\n播放 使用中效果");
        yield return Lifetimes.Battle.Start(m_Owner.DoAllEffect(true));
        AddStep("\n播放 完成");
        m_Owner.ActionEnd();
    }
}
