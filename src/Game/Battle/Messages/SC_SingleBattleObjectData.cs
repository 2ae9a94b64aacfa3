namespace Game;

/// <summary>One team: the combatants of one owner.</summary>
public class SC_SingleBattleObjectData
{
    public uint ownerID;
    public string? trainerName;
    public uint modelID = 3005;
    public uint idFightEud;
    public uint ImmediatelyEud;
    public bool isSelf;
    public string? teamColor;
    public uint pos;
    public uint firstEudemonID;
    public bool isShowChangeEudemon;
    public EudAppearType appearType;
    public uint formationID = 1;
    public List<SingleObjectData> signalObjData = [];
}
