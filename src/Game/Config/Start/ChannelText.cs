namespace Game;

/// <summary>Channel ids stand in the tables as text; what is no number counts as 0.</summary>
internal static class ChannelText
{
    public static int Parse(string? text) => int.TryParse(text, out var id) ? id : 0;
}
