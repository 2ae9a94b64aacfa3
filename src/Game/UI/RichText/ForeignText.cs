namespace Game;

/// <summary>Makes harmless what other players write before it becomes part of a rich text.</summary>
public static class ForeignText
{
    /// <summary>Stands for a bracket that opens no tag, whatever follows it.</summary>
    internal const char Bracket = '\uE05B';

    /// <summary>The text as it was written, on one line: none of it is a tag.</summary>
    public static string Plain(string text) => text.Replace('[', Bracket).Replace('\n', ' ');

    /// <summary>A name that can't add to the data of its link.</summary>
    public static string Name(string name) => Without(name, "[]=()\n");

    /// <summary>The underlined name of a player, which leads to what one may do with him.</summary>
    public static string Link(string name, ulong id, string color) =>
        $"[color={color}][link=1][linkcolor={color}][linkdata=T(2)N({Name(name)})D({id})]{Name(name)}[link=0]";

    private static string Without(string text, string signs) => string.Concat(text.Split(signs.ToCharArray()));
}
