namespace Game;

/// <summary>
/// The battle stage. This part plays the rounds handed to it, one after the other; BattleDisplayerMgr.Places.cs knows who
/// stands where, BattleDisplayerMgr.Grid.cs keeps the marks on the ground and BattleDisplayerMgr.Opening.cs the first view.
/// </summary>
public partial class BattleDisplayerMgr : QVSingleton<BattleDisplayerMgr>
{
    private readonly SignalSet signals = new();
    private List<BattleRoundInfo>? m_CurBattleRoundList;
    private int m_CurRoundID;
    private bool m_Active;

    /// <summary>All rounds handed to the stage have been played.</summary>
    public Signal PlayerCompleteSignal => signals.getSignal(nameof(PlayerCompleteSignal));

    public BattleRoundInfo? CurRound => IsEnd() ? null : m_CurBattleRoundList![m_CurRoundID];

    /// <summary>Rounds that are still to come.</summary>
    public int UnPlayAction => m_CurBattleRoundList?.Count - m_CurRoundID ?? 0;

    public void SetActive(bool active) => m_Active = active;

    public bool IsEnd() => m_CurBattleRoundList is null || m_CurRoundID >= m_CurBattleRoundList.Count;

    /// <summary>The battle's frame: a step of the round on stage, then one of everybody who stands there.</summary>
    public void Display()
    {
        if (!m_Active)
            return;
        CurRound?.Display();
        foreach (var character in m_BattleObjects)
        {
            if (character is null)
                continue;
            character.Breathe();
            character.LastBreatheTime = Clock.Now;
        }
    }

    /// <summary>
    /// Plays a segment of a round, after the rounds before it, and reports its end once. An end of -1 means all actions that are
    /// there now.
    /// </summary>
    public void Play(BattleRoundInfo round, int actionCount, int endCount, Action? handler)
    {
        m_Active = true;
        m_CurBattleRoundList ??= [];
        var index = m_CurBattleRoundList.IndexOf(round);
        if (index < 0)
            m_CurBattleRoundList.Add(round);
        else if (index < m_CurRoundID)
            m_CurRoundID = index;
        Open(round, actionCount, endCount, handler);
        Display();
    }

    /// <summary>Plays whole rounds in place of what was on stage, and reports the end of the last one.</summary>
    public void Play(List<BattleRoundInfo> rounds, Action? handler)
    {
        Reset();
        // A list of its own: the next reset clears it, and the caller may show his rounds again.
        m_CurBattleRoundList = [.. rounds];
        foreach (var round in rounds)
            Open(round, 0, -1, round == rounds[^1] ? handler : null);
        m_Active = true;
        Display();
    }

    /// <summary>Plays a segment of one round in place of what was on stage.</summary>
    public void PlaySingl(BattleRoundInfo? round, int actionCount, int endCount, Action? handler)
    {
        if (round is null)
        {
            Log.Write(LogLevel.ERROR, "BattleRoundInfo is null", []);
            return;
        }
        Reset();
        m_CurBattleRoundList = [round];
        Open(round, actionCount, endCount, handler);
        m_Active = true;
        Display();
    }

    /// <summary>Shows everything again. The server hears nothing of it.</summary>
    public void RePlay()
    {
        m_Active = true;
        if (m_CurBattleRoundList is null)
            return;
        m_CurRoundID = 0;
        m_CurBattleRoundList.ForEach(static round => round.ReSet());
        Display();
    }

    public void Reset()
    {
        m_CurRoundID = 0;
        m_CurBattleRoundList?.ForEach(static round => round.Close());
        m_CurBattleRoundList?.Clear();
        m_Active = false;
        Log.Write(LogLevel.INFO, "mCurBattleRoundList Clear", []);
    }

    /// <summary>A round has ended. Those behind it have, too, when its number came back.</summary>
    public void AddBattleRoundID()
    {
        while (CurRound is { IsSegmentOpen: false })
            m_CurRoundID++;
    }

    /// <summary>Shows nothing more of this battle.</summary>
    public void DirectBattleOver()
    {
        m_CurRoundID = m_CurBattleRoundList?.Count ?? 0;
        if (Camera.Main.Alive()?.GetComponent<MaskEffect>() is { } mask)
            mask.Enabled = false;
    }

    private static void Open(BattleRoundInfo round, int actionCount, int endCount, Action? handler)
    {
        round.SetCurActionCount(actionCount);
        round.SetMaxActionCount(endCount);
        round.battleRoundEndHandler = handler;
    }
}
