namespace Game;

/// <summary>A whole battle in records, for scripts.</summary>
public class SC_BattleData
{
    public SC_BattleObjectData BattleObjectData = new();
    public SC_MatchData MatchData = new();
    public List<SC_SingleBattleAction> BattleRoundList = [];
}
