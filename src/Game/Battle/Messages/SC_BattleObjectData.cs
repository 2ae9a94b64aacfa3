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
    public uint heroId => signalObjData.Find(static team => team.isSelf)?.ownerID ?? 0;

    public int GetDataCountByCamp(uint camp) => signalObjData.Count(team => team.ucCamp == (byte)camp);

    public void Reset()
    {
        curRoundID = 0;
        maxRound = 0;
        battleSceneID = 0;
        signalObjData.Clear();
    }

    /// <summary>Takes over other teams; both records then hold the same ones.</summary>
    public void Copy(SC_BattleObjectData other)
    {
        Reset();
        battleSceneID = other.battleSceneID;
        signalObjData.AddRange(other.signalObjData);
    }

    public override string ToString() =>
        $" curRoundID:{curRoundID} battleSceneID:{battleSceneID} signalObjData.Count:{signalObjData.Count}" + string.Concat(signalObjData);

    public string ToSaveString() =>
        BattleText.Save(curRoundID, maxRound, battleSceneID, signalObjData.Count)
        + string.Concat(signalObjData.Select(static team => team.ToSaveString()));
}
