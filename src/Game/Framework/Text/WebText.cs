using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Texts for web requests: form values and flat JSON objects. Ordinary values stay as they are.</summary>
public static partial class WebText
{
    private const string Reserved = "&+%=#? \"<>\\";

    /// <summary>A value for a form or a query. Only what would change the form's meaning is encoded.</summary>
    public static string FormValue(string value)
    {
        var result = new StringBuilder(value.Length);
        Span<byte> bytes = stackalloc byte[4];
        foreach (var rune in value.EnumerateRunes())
        {
            if (rune.Value is > ' ' and < 127 && !Reserved.Contains((char)rune.Value))
            {
                result.Append((char)rune.Value);
                continue;
            }
            foreach (var one in bytes[..rune.EncodeToUtf8(bytes)])
                result.Append('%').Append(one.ToString("X2"));
        }
        return result.ToString();
    }

    /// <summary>An object of texts, in the given order.</summary>
    public static string Json(IEnumerable<KeyValuePair<string, string>> members) =>
        "{" + string.Join(',', members.Select(static member => $"\"{Escape(member.Key)}\":\"{Escape(member.Value)}\"")) + "}";

    /// <summary>The members of an object as texts, whatever their kind; null when the text is no object.</summary>
    public static Dictionary<string, string>? Members(string json)
    {
        if (Parse(json) is not { ValueKind: JsonValueKind.Object } root)
            return null;
        var members = new Dictionary<string, string>();
        foreach (var member in root.EnumerateObject())
            members[member.Name] = member.Value.ToString();
        return members;
    }

    /// <summary>
    /// Reads JSON from outside; null when the text is none. Half a surrogate pair, which a server leaves that cuts a text short,
    /// becomes the replacement character: the library would throw for it, some time later if it is escaped.
    /// </summary>
    internal static JsonElement? Parse(string json)
    {
        var whole = Escapes().Replace(json, static escape => escape.Groups["half"].Success ? @"\ufffd" : escape.Value);
        try
        {
            using var document = JsonDocument.Parse(Encoding.UTF8.GetBytes(whole));
            return document.RootElement.Clone();
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>An answer whose server escapes it once more than JSON asks for. What can't be unescaped stays as it came.</summary>
    public static string Unescape(string answer)
    {
        try
        {
            return Regex.Unescape(answer);
        }
        catch (ArgumentException)
        {
            return answer;
        }
    }

    /// <summary>The text as it stands between the quotes of a JSON value.</summary>
    public static string Escape(string text) => JavaScriptEncoder.UnsafeRelaxedJsonEscaping.Encode(text);

    /// <summary>A surrogate pair, half of one, or any other escape.</summary>
    [GeneratedRegex(@"\\u(?i:d[89ab][0-9a-f]{2})\\u(?i:d[c-f][0-9a-f]{2})|(?<half>\\u(?i:d[89a-f][0-9a-f]{2}))|\\.")]
    private static partial Regex Escapes();
}
