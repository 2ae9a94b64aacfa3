using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Texts for web requests: form values and flat JSON objects. Ordinary values stay as they are.</summary>
public static class WebText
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
        try
        {
            using var document = JsonDocument.Parse(json);
            if (document.RootElement.ValueKind != JsonValueKind.Object)
                return null;
            var members = new Dictionary<string, string>();
            foreach (var member in document.RootElement.EnumerateObject())
                members[member.Name] = member.Value.ToString();
            return members;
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
}
