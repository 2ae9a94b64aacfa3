namespace Game;

/// <summary>One combatant of a team as the game server sends it.</summary>
public class SingleObjectData
{
    public uint idRole;
    public string nickName = "";
    public uint idEudemon;
    public uint idEudType;
    public uint dwLookFace;
    public EBattleGroupType groupType;
    public byte ucPosition;
    public uint dwCurLife;
    public uint dwMaxLife;
    public ushort usLevel;
    public uint dwFruit;
    public uint dwEquip;
    public uint idMegaType;
    public uint MegaLookFace;
    public string MegaName = "";
    public uint dwMegaMaxLife;
    public byte ucMegaFlag;
    public uint dwAbility;
    public uint dwMegaAbility;
    public byte ucInitStatusAmount;
    public List<SC_BattleStatuData> idStatusTypes = [];
    public SC_SingleBattleObjectData? belongObj;
    public SortedDictionary<uint, SC_BattleMagicData> tMagicInfo = [];
}
