/*
 * Carries a battle's outcome as plain public fields, with levels, experience, rank, marks and
 * stars held in pairs of a current and a new value.
 */
namespace Game;

/// <summary>The result of a battle. Scripts fill it from their message and show it.</summary>
public class BattleResult
{
    public uint ucBattleType;
    public byte ucWinFlag;
    public object? data;
    public byte ucMoneyType;
    public uint dwMoneyNum;
    public ushort usCurLevel;
    public ushort usNewLevel;
    public uint dwCurExp;
    public uint dwNewExp;
    public uint curMaxExp;
    public uint newMaxExp;
    public uint dwCurRank;
    public uint dwNewRank;
    public uint dwCurMarks;
    public uint dwNewMarks;
    public uint dwCurStar;
    public uint dwNewStar;
    public byte ucStarNum;
    public byte ucEudAmount;
    /// <summary>
    /// Starts empty rather than null. Adding an entry doesn't change ucEudAmount, which is set
    /// separately.
    /// </summary>
    public List<EudmonResultInfo> stEudInfo = [];
    public byte ucAmount;
    public List<AwardItem> stAwardItem = [];
    public bool isEnemySurrender;
}
