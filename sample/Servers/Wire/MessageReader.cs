/*
 * Walks through a body from front to back. Take advances position, the typed methods decode its
 * bytes as big-endian, and Tell adds each name and value to the transcript line. Fields must
 * therefore be read in the order of the message, and WireServer.Receive calls End after them. An
 * InvalidDataException from here ends up in Line.Step, which closes the line.
 */
using System.Buffers.Binary;
using System.Text;

namespace Sample.Servers;

/// <summary>Reads a client's message strictly: every field there, no byte left over. Names the fields for the transcript.</summary>
public sealed class MessageReader(ushort command, byte[] body)
{
    /// <summary>
    /// The second argument makes bad bytes throw instead of turning into replacement characters.
    /// </summary>
    private static readonly UTF8Encoding StrictText = new(false, true);

    private readonly StringBuilder told = new($"{command}");
    private int position;

    public ushort Command { get; } = command;

    public byte U8(string name) => Tell(name, Take(1)[0]);

    public short I16(string name) => Tell(name, BinaryPrimitives.ReadInt16BigEndian(Take(2)));

    public ushort U16(string name) => Tell(name, BinaryPrimitives.ReadUInt16BigEndian(Take(2)));

    public int I32(string name) => Tell(name, BinaryPrimitives.ReadInt32BigEndian(Take(4)));

    public uint U32(string name) => Tell(name, BinaryPrimitives.ReadUInt32BigEndian(Take(4)));

    public string Text(string name) => Tell(name, TakeText());

    public uint SecretU32(string name)
    {
        // Told before the bytes are taken, so the name shows even when the body is too short for
        // it.
        Tell(name, "***");
        return BinaryPrimitives.ReadUInt32BigEndian(Take(4));
    }

    public string Secret(string name)
    {
        Tell(name, "***");
        return TakeText();
    }

    /// <summary>The rest belongs to a feature that these servers don't play.</summary>
    public void Skip()
    {
        if (position < body.Length)
            Tell("more", $"{body.Length - position} bytes");
        // Lets End pass afterwards.
        position = body.Length;
    }

    public void End()
    {
        if (position != body.Length)
            throw new InvalidDataException($"{body.Length - position} bytes too many");
    }

    /// <summary>The first 16 bits, where a message has them; -1 otherwise.</summary>
    public int PeekStep() => body.Length < 2 ? -1 : BinaryPrimitives.ReadInt16BigEndian(body);

    public override string ToString() => told.ToString();

    private T Tell<T>(string name, T value)
    {
        told.Append($" {name}={value}");
        return value;
    }

    private string TakeText()
    {
        try
        {
            // The inner Take reads the length in bytes, the outer one the text; length 0 gives an
            // empty text.
            return StrictText.GetString(Take(BinaryPrimitives.ReadUInt16BigEndian(Take(2))));
        }
        catch (DecoderFallbackException)
        {
            throw new InvalidDataException("a text that is no UTF-8");
        }
    }

    /// <summary>
    /// Returns a view of the body, not a copy. With 5 bytes and position 3, Take(2) gives the last
    /// two, and another Take(1) throws without moving position.
    /// </summary>
    private ReadOnlySpan<byte> Take(int count)
    {
        if (body.Length - position < count)
            throw new InvalidDataException("the body is too short");
        position += count;
        return body.AsSpan(position - count, count);
    }
}
