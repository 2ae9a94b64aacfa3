/*
 * Each typed method goes through Add, which extends the transcript line and the body together and
 * returns the writer, so calls can be chained. Their order is the order of the fields on the wire.
 * Line.Send then reads Command, Body and ToString.
 */
using System.Buffers.Binary;
using System.Text;

namespace Sample.Servers;

/// <summary>Builds a server's message field by field, and its line of the transcript with it.</summary>
public sealed class MessageWriter(ushort command)
{
    private readonly StringBuilder told = new($"{command}");
    private readonly MemoryStream body = new();

    public ushort Command { get; } = command;

    /// <summary>
    /// Copies the whole body on each call.
    /// </summary>
    public byte[] Body => body.ToArray();

    public MessageWriter U8(string name, byte value) => Add(name, value, 1, value);

    public MessageWriter U16(string name, ushort value) => Add(name, value, 2, value);

    public MessageWriter I16(string name, short value) => Add(name, value, 2, value);

    public MessageWriter I32(string name, int value) => Add(name, value, 4, value);

    public MessageWriter U32(string name, uint value) => Add(name, value, 4, value);

    public MessageWriter I64(string name, long value) => Add(name, value, 8, value);

    public MessageWriter SecretU32(string name, uint value) => Add(name, "***", 4, value);

    public MessageWriter Text(string name, string value) => Text(name, value, value);

    public MessageWriter SecretText(string name, string value) => Text(name, value, "***");

    private MessageWriter Text(string name, string value, string shown)
    {
        var bytes = Encoding.UTF8.GetBytes(value);
        // The length counts UTF-8 bytes, not characters: "é" is written as 2.
        Add(name, shown, 2, bytes.Length);
        body.Write(bytes);
        return this;
    }

    public override string ToString() => told.ToString();

    private MessageWriter Add(string name, object shown, int size, long value)
    {
        told.Append($" {name}={shown}");
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteInt64BigEndian(bytes, value);
        // The value is widened to 8 big-endian bytes and its last ones are kept: 258 in size 2
        // gives 01 02, and -2 gives FF FE.
        body.Write(bytes[^size..]);
        return this;
    }
}
