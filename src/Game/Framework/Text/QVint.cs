namespace Game;

/// <summary>A whole number shared by reference.</summary>
public sealed class QVint(int value = 0)
{
    public int value { get; set; } = value;
}
