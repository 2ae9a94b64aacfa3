namespace Game;

/// <summary>The actions of one round. They play one after the other, segment by segment as the server announces them.</summary>
public class BattleRoundInfo(BattleDisplayerMgr stage)
{
    private const uint LastTrainer = 999999;

    private readonly List<BattleActionBase> m_battleActionList = [];
    private int mCurActionCount;
    private int mMaxActionCount;
    private Round_State mCurState = Round_State.Round_State_Begin;

    /// <summary>Something is to be shown, or its end is to be told.</summary>
    public bool IsSegmentOpen { get; private set; }

    /// <summary>Called once, at the end of the present segment.</summary>
    public Action? battleRoundEndHandler { get; set; }

    public BattleDisplayerMgr DisplayMgr { get; } = stage;

    public BattleAction AddBattleAction() => Add(new BattleAction(this));

    public BattleAction_Create AddBattleObjCreate() => Add(new BattleAction_Create(this));

    public BattleAction_StatusAccount AddBattleStatusAccount() => Add(new BattleAction_StatusAccount(this));

    public BattleAction_RunBack AddBattleRunBack() => Add(new BattleAction_RunBack(this));

    public int GetActionNum() => m_battleActionList.Count;

    public int GetCurrentCount() => mCurActionCount;

    public void SetCurActionCount(int count) => mCurActionCount = count;

    /// <summary>Opens a segment up to that action; -1 means all that are there now.</summary>
    public void SetMaxActionCount(int count)
    {
        mMaxActionCount = count < 0 ? GetActionNum() : Math.Min(count, GetActionNum());
        IsSegmentOpen = true;
    }

    public BattleActionBase? GetBattleAcion(int i) => i >= 0 && i < m_battleActionList.Count ? m_battleActionList[i] : null;

    /// <summary>Whether another combatant enters at that action or later.</summary>
    public bool IsHaveBattleAction<T>(int from) where T : BattleActionBase => m_battleActionList.Skip(from).Any(static action => action is T);

    /// <summary>
    /// Puts the first two entrances in the order of their teams' owners when a trainer or a wild stray is among them, and
    /// answers whether one is.
    /// </summary>
    public bool SortBattleAction()
    {
        if (!m_battleActionList.OfType<BattleAction_Create>().Any(static action => action.curObj?.belongObj is { ownerID: <= LastTrainer }))
            return false;
        if (m_battleActionList is [BattleAction_Create first, BattleAction_Create second, ..]
            && first.curObj?.belongObj?.ownerID > second.curObj?.belongObj?.ownerID)
        {
            (m_battleActionList[0], m_battleActionList[1]) = (second, first);
        }
        return true;
    }

    public void Display()
    {
        if (!IsSegmentOpen)
            return;
        // Nothing is left to show: whoever waits for the end must hear of it all the same.
        if (mCurActionCount >= mMaxActionCount)
        {
            EndSegment();
            return;
        }
        var action = m_battleActionList[mCurActionCount];
        if (mCurState == Round_State.Round_State_Process)
        {
            action.Display();
            return;
        }
        action.Start();
        mCurState = Round_State.Round_State_Process;
    }

    /// <summary>The action on stage has ended.</summary>
    public void AddBattleActionID()
    {
        mCurActionCount++;
        if (IsSegmentOpen && mCurActionCount >= mMaxActionCount)
            EndSegment();
    }

    /// <summary>Begins anew, up to the same action as before; nobody hears of the end.</summary>
    public void ReSet()
    {
        (mCurState, mCurActionCount, battleRoundEndHandler, IsSegmentOpen) = (Round_State.Round_State_Begin, 0, null, true);
        foreach (var action in m_battleActionList)
            action.RePlay();
    }

    /// <summary>Goes off stage. What is still being shown of it neither ends a later round nor reports.</summary>
    public void Close() => (battleRoundEndHandler, IsSegmentOpen) = (null, false);

    /// <summary>Applies what the round has not shown yet.</summary>
    public void SetFinishState()
    {
        while (mCurActionCount < GetActionNum())
            m_battleActionList[mCurActionCount++].SkipDisplay();
    }

    private T Add<T>(T action) where T : BattleActionBase
    {
        m_battleActionList.Add(action);
        return action;
    }

    private void EndSegment()
    {
        IsSegmentOpen = false;
        DisplayMgr.AddBattleRoundID();
        var ended = battleRoundEndHandler;
        battleRoundEndHandler = null;
        ended?.Invoke();
        if (DisplayMgr.IsEnd())
            DisplayMgr.PlayerCompleteSignal.Dispatch();
    }
}
