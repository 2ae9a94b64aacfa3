namespace Game;

/// <summary>One queued panel request.</summary>
public class PanelOper
{
    public int cmd;
    public uint panelID;
    public object?[]? args;
}
