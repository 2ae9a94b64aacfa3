namespace Game;

/// <summary>An unsigned number shared by reference.</summary>
public sealed class QVuint(uint value = 0)
{
    public uint value { get; set; } = value;
}
