using System.Globalization;
using System.Text;

namespace Sample.Servers;

/// <summary>A body whose sender didn't know its length: pieces, each after a line with its own length, up to an empty one.</summary>
internal static class ChunkedBody
{
    /// <summary>Null as long as pieces are missing.</summary>
    public static byte[]? Read(ReadOnlySpan<byte> received)
    {
        var whole = new MemoryStream();
        while (received.IndexOf("\r\n"u8) is var end and >= 0)
        {
            if (!int.TryParse(Encoding.ASCII.GetString(received[..end]), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var length) || length < 0)
                throw new InvalidDataException("a piece without a length");
            received = received[(end + 2)..];
            if (received.Length - 2 < length)
                return null;
            if (length == 0)
                return whole.ToArray();
            whole.Write(received[..length]);
            received = received[(length + 2)..];
        }
        return null;
    }
}
