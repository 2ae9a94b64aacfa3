namespace Game;

/// <summary>How far one of the targets of a player's first days has come.</summary>
public class SevenTargetItem
{
    public uint status;
    public uint status1;
    public uint status2;
    public uint status3;
}
