namespace Game;

/// <summary>The state of the current battle.</summary>
public class BattleModel
{
    private readonly SC_BattleObjectData m_curObjectData = new();

    public readonly SC_MatchData m_curMatchData = new();

    /// <summary>How the client takes part: 0 and 3 in its own battle, 1 watching.</summary>
    public uint Battle_Type;

    /// <summary>Value of the last surrender that the server reported.</summary>
    public uint isEnemySurrender;

    public EBattleState battleState { get; set; }

    public uint idInstance { get; set; }

    public int curRoundID { get; set; }

    public uint maxRound { get; set; }

    public uint battleSceneID { get; set; }

    public bool IsBattleIng { get; set; }

    public bool IsAutoFight { get; set; }

    /// <summary>The choice of the first fighter is still open.</summary>
    public bool IsFirstSendOrder { get; set; } = true;

    public bool IsBattleReplay { get; set; }

    public uint BattleReplayMainPlayer { get; set; }

    public bool isWin { get; set; }

    public SC_BattleObjectData cacheBattleObject => m_curObjectData;

    public uint BattleMode => m_curMatchData.ucBattleMode;

    public bool IsWatch => Battle_Type is not (0 or 3);

    public void SetMatchData(SC_MatchData data) => m_curMatchData.Copy(data);
}
