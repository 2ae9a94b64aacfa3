namespace Game;

/// <summary>One buff on a character.</summary>
public class BuffItem
{
    public uint BuffId { get; set; }
}
