namespace Game;

/// <summary>One participant of a match: a player, a trainer or the wild side.</summary>
public class SC_SignalMatchData
{
    public uint idRole;
    public uint dwServerid;
    public string name = "";
    public ushort usLv;
    public uint dwSocket;
    public byte ucCamp;
    public uint fram;
    public uint icon;
    public uint dwLookface;
    public byte ucAmount;
    public List<uint> idEudemonType = [];
    public byte ucInitStatus;
    public bool isSelf;
    public EudAppearType appearType;
}
