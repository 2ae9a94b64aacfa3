namespace Game;

/// <summary>The teams of a battle.</summary>
public class SC_BattleObjectData
{
    public uint curRoundID;
    public uint maxRound;
    public byte amount;
    public uint battleSceneID;
    public List<SC_SingleBattleObjectData> signalObjData = [];

    /// <summary>Owner of the local player's team, 0 when there is none.</summary>
    public uint heroId => signalObjData.Find(team => team.isSelf)?.ownerID ?? 0;

    public void Reset()
    {
        curRoundID = 0;
        maxRound = 0;
        battleSceneID = 0;
        signalObjData.Clear();
    }
}
