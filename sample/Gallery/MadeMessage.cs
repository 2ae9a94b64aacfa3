using System.Text;

namespace Sample.Gallery;

/// <summary>A message as a server would send it, handed to the client as if it had come over the net.</summary>
internal sealed class MadeMessage(ushort command)
{
    private readonly ByteBuffer body = ByteBuffer.Allocate(256);

    public MadeMessage U8(params ReadOnlySpan<byte> values)
    {
        foreach (var value in values)
            body.writeByte(value);
        return this;
    }

    public MadeMessage U16(ushort value)
    {
        body.writeUShort(value);
        return this;
    }

    public MadeMessage U32(params ReadOnlySpan<uint> values)
    {
        foreach (var value in values)
            body.writeUint(value);
        return this;
    }

    public MadeMessage Text(string value)
    {
        var bytes = Encoding.UTF8.GetBytes(value);
        body.writeUShort((ushort)bytes.Length);
        body.writeBytes(bytes);
        return this;
    }

    public void Arrive()
    {
        var bytes = body.ToArray();
        GameInstance.net.ProcessPacket(new NetPacket(new PacketHead(false, bytes.Length, command), bytes));
    }
}
