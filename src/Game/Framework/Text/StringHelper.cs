using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Text formatting that never fails, and texts of the string table written as numbers in braces.</summary>
public static class StringHelper
{
    /// <summary>Numbers up to this one are left in their braces, as placeholders for <see cref="Format"/>.</summary>
    private const uint LastPlaceholder = 50;

    public static string Format(string format, object?[] args)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }
        catch (Exception)
        {
            var unformatted = format + " " + args;
            // The text goes in as an argument: its braces are what failed.
            Log.Write(LogLevel.ERROR, " Format error = {0}", [unformatted]);
            return unformatted;
        }
    }

    public static string GetCfgStringContent(uint id) => FindContent(id) ?? "{" + id + "}";

    /// <summary>Puts the string table's texts in place of their ids, such as {401011}.</summary>
    public static string? ParseText(string? str)
    {
        if (string.IsNullOrEmpty(str))
            return str;
        var result = new StringBuilder();
        var at = 0;
        while (at < str.Length)
        {
            var open = str.IndexOf('{', at);
            var close = open < 0 ? -1 : str.IndexOf('}', open);
            if (close < 0)
                break;
            var isId = uint.TryParse(str.AsSpan(open + 1, close - open - 1), CultureInfo.InvariantCulture, out var id);
            if (isId && id > LastPlaceholder && FindContent(id) is { } content)
                result.Append(str, at, open - at).Append(content);
            else
                result.Append(str, at, close + 1 - at);
            at = close + 1;
        }
        return result.Append(str, at, str.Length - at).ToString();
    }

    /// <summary>A flat JSON object. Values go in as they are: scripts pass text that is escaped, or JSON itself.</summary>
    public static string Dict2JsonData(Dictionary<string, string> data) => data.Count == 0
        ? ""
        : "{" + string.Join(',', data.Select(entry => $"\"{entry.Key}\":\"{entry.Value}\"")) + "}";

    public static byte[] ToByte(string str) => Encoding.UTF8.GetBytes(str);

    /// <summary>Turns \n, \t, \u4e2d and the like into the characters they stand for.</summary>
    public static string Unescape(string str) => Regex.Unescape(str);

    // Texts are asked for before the tables are loaded, too.
    internal static string? FindContent(uint id) => GameInstance.strConfgis?.cfgStringMgr.GetConfig(id)?.Content;
}
