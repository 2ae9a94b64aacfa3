namespace Game;

/// <summary>The colour markup of labels.</summary>
public static class ColorHelper
{
    public static string AppendColor(string value, string color) => $"[{color}]{value}[-]";
}
