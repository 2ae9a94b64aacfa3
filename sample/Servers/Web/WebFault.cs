using System.Globalization;

namespace Sample.Servers;

/// <summary>One fault, waiting for a request whose path contains the text: "cut /patch 40000".</summary>
public sealed record WebFault(WebFaultKind Kind, string Path, long Number = 0)
{
    public static bool TryParse(string text, out WebFault fault)
    {
        fault = null!;
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var number = 0L;
        if (words.Length is not (2 or 3) || !Enum.TryParse<WebFaultKind>(words[0], true, out var kind)
            || words.Length > 2 && !long.TryParse(words[2], NumberStyles.None, CultureInfo.InvariantCulture, out number))
            return false;
        fault = new WebFault(kind, words[1], number);
        return true;
    }
}
