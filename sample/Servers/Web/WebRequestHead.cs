/*
 * Takes the text before the blank line of a request apart into method, path, query and headers.
 * The constructor does the splitting and throws InvalidDataException without a proper first line,
 * upon which WebLine closes. The properties interpret headers when asked, and treat a missing or
 * unreadable one as not sent.
 */
using System.Globalization;

namespace Sample.Servers;

/// <summary>First line and headers of a web request.</summary>
internal sealed class WebRequestHead
{
    /// <summary>
    /// Names match in any case; a header that comes twice keeps its last value.
    /// </summary>
    private readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);

    public WebRequestHead(string text)
    {
        var lines = text.Split("\r\n");
        var first = lines[0].Split(' ');
        if (first.Length != 3)
            throw new InvalidDataException("no request line");
        Method = first[0];
        // The split comes before the decoding, so an encoded question mark stays in the path:
        // "/a%3Fb?c=1" gives "/a?b" and "c=1".
        var address = first[1].Split('?', 2);
        (Path, Query) = (Uri.UnescapeDataString(address[0]), address.Length > 1 ? address[1] : "");
        foreach (var line in lines.Skip(1))
        {
            var colon = line.IndexOf(':');
            if (colon > 0)
                headers[line[..colon]] = line[(colon + 1)..].Trim();
        }
    }

    public string Method { get; }

    public string Path { get; }

    /// <summary>Still encoded. It may hold secrets.</summary>
    public string Query { get; }

    /// <summary>Who asks, and his signature.</summary>
    public string Authorization => headers.GetValueOrDefault("Authorization") ?? "";

    /// <summary>
    /// A missing, negative or too large number gives 0, which WebLine takes for an empty body.
    /// </summary>
    public int ContentLength =>
        int.TryParse(headers.GetValueOrDefault("Content-Length"), NumberStyles.None, CultureInfo.InvariantCulture, out var length) ? length : 0;

    public bool IsChunked => headers.GetValueOrDefault("Transfer-Encoding") == "chunked";

    public bool ExpectsContinue => headers.GetValueOrDefault("Expect") == "100-continue";

    /// <summary>The first and last byte asked for; null asks for everything. The last may lie beyond the end.</summary>
    public (long First, long Last)? Range
    {
        get
        {
            if (headers.GetValueOrDefault("Range") is not { } range || !range.StartsWith("bytes=", StringComparison.Ordinal))
                return null;
            // "100-199" gives (100, 199) and "100-" gives (100, long.MaxValue). "-500" has no
            // first byte and "0-1,5-6" has three parts, so both give null and ask for everything.
            var parts = range["bytes=".Length..].Split('-');
            if (parts.Length != 2 || !long.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out var first))
                return null;
            return (first, long.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out var last) ? last : long.MaxValue);
        }
    }
}
