using System.Globalization;
using System.Text;

namespace Game;

/// <summary>Prepares texts that run from right to left. Labels join and order the letters themselves.</summary>
public static class Arabo
{
    /// <summary>The text holds letters without capitals, such as Arabic ones, or blanks.</summary>
    public static bool CheckLanMatch(string text) => text.Any(static letter =>
        !char.IsDigit(letter) && !char.IsUpper(letter) && !char.IsLower(letter) && !char.IsSymbol(letter) && !char.IsPunctuation(letter));

    /// <summary>Breaks a text into lines that fit a label, and leaves out the vowel marks.</summary>
    public static string ReConstruct(string text, Label label)
    {
        var lines = string.Join('\n', text.Split('\n').Select(line => ReConstructString(line, label)));
        var plain = new StringBuilder(lines.Length);
        foreach (var letter in lines)
        {
            if (letter is < '\u0610' or > '\u06ED' || char.GetUnicodeCategory(letter) != UnicodeCategory.NonSpacingMark)
                plain.Append(letter);
        }
        return plain.ToString();
    }

    /// <summary>Breaks one line at its blanks. A word that is wider than the label has a line of its own.</summary>
    public static string ReConstructString(string line, Label label)
    {
        var lines = new StringBuilder(line.Length + 8);
        var last = "";
        foreach (var word in line.Split(' '))
        {
            var longer = last.Length == 0 ? word : $"{last} {word}";
            if (last.Length > 0 && GetPreferrendWidth(longer, label) > label.Width)
            {
                lines.Append(last).Append('\n');
                longer = word;
            }
            last = longer;
        }
        return lines.Append(last).ToString();
    }

    /// <summary>How wide a text is in the label's font.</summary>
    public static float GetPreferrendWidth(string text, Label label) => label.Measure(text).x;
}
