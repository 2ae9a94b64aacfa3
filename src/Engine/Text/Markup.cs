using System.Text;

namespace Engine;

/// <summary>
/// The short tags every label understands: [RRGGBB] or [RRGGBBAA] up to [-], and [b] [i] [u] [s] up to their [/b] and so on.
/// A bracket that is no such tag stays text.
/// </summary>
public static class Markup
{
    private static readonly StringBuilder Plain = new();
    private static readonly List<uint> Colors = [];

    /// <summary>The text as it is read, without its tags.</summary>
    public static string Strip(string text) => text.Contains('[') ? Read(text, null) : text;

    /// <summary>Gives the text without tags and, for each of its characters, the look the tags asked for.</summary>
    internal static string Read(string text, List<TextSpan>? spans)
    {
        Plain.Clear();
        Colors.Clear();
        int bold = 0, italic = 0, underline = 0, strike = 0;
        var look = default(TextSpan);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '[' && text.IndexOf(']', i) is > 0 and var end && IsTag(text.AsSpan(i + 1, end - i - 1)))
            {
                i = end;
                look = new(Colors.Count > 0 ? Colors[^1] : null, bold > 0, italic > 0, underline > 0, strike > 0);
                continue;
            }
            Plain.Append(text[i]);
            spans?.Add(look);
        }
        return Plain.ToString();

        bool IsTag(ReadOnlySpan<char> tag)
        {
            switch (tag)
            {
                case "-":
                    if (Colors.Count > 0)
                        Colors.RemoveAt(Colors.Count - 1);
                    return true;
                case "b": bold++; return true;
                case "/b": bold--; return true;
                case "i": italic++; return true;
                case "/i": italic--; return true;
                case "u": underline++; return true;
                case "/u": underline--; return true;
                case "s": strike++; return true;
                case "/s": strike--; return true;
            }
            if (tag.StartsWith("#") || !Color.TryParse(tag, out var color))
                return false;
            Colors.Add(color.Packed);
            return true;
        }
    }
}
