namespace Game;

/// <summary>How a creature came out of a battle.</summary>
public class EudmonResultInfo
{
    public uint idEudemonType;
    public byte vecAliveFlag;
    public ushort usEudCurLevel;
    public ushort usEudNewLevel;
    public uint dwEudCurExp;
    public uint dwEudNewExp;
    public uint dwPower;
}
