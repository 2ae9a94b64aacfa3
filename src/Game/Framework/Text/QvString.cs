namespace Game;

/// <summary>A text shared by reference.</summary>
public sealed class QvString(string value = "")
{
    public string value { get; set; } = value;
}
