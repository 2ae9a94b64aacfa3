namespace Game;

/// <summary>A panel with the arguments it is to be shown with.</summary>
public class UIParm
{
    public uint panelID;
    public object?[]? args;
}
