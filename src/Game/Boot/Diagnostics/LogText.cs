using System.Buffers.Binary;
using System.Text;

namespace Game;

/// <summary>One text for the log collector: who sends it, where it belongs and what it says.</summary>
public readonly record struct LogText(uint RoleId, string Path, string Text)
{
    private const int NumberSize = 4;

    private static ReadOnlySpan<byte> Magic => "ZJVORNEL"u8;

    /// <summary>The message as it is sent, numbers with their low byte first. A character outside ASCII becomes a question mark.</summary>
    public byte[] ToMessage()
    {
        var (path, text) = (Encoding.ASCII.GetBytes(Path), Encoding.ASCII.GetBytes(Text));
        var message = new byte[Magic.Length + NumberSize * 4 + path.Length + text.Length];
        Magic.CopyTo(message);
        var rest = message.AsSpan(Magic.Length);
        // The collector expects only one of the three numbers behind it to be counted.
        Write(ref rest, (uint)(path.Length + text.Length + NumberSize));
        Write(ref rest, RoleId);
        Write(ref rest, path);
        Write(ref rest, text);
        return message;
    }

    private static void Write(ref Span<byte> rest, uint number)
    {
        BinaryPrimitives.WriteUInt32LittleEndian(rest, number);
        rest = rest[NumberSize..];
    }

    private static void Write(ref Span<byte> rest, byte[] text)
    {
        Write(ref rest, (uint)text.Length);
        text.CopyTo(rest);
        rest = rest[text.Length..];
    }
}
