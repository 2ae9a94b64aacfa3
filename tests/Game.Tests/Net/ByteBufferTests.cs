/*
 * Checks how ByteBuffer lays out numbers, text and byte ranges, and what it does at the end of its
 * data. Most tests write, compare ToArray with bytes spelled in hex, and then read from the same
 * buffer. That works without rewinding because reading and writing keep separate positions.
 */
namespace Game.Tests;

public class ByteBufferTests
{
    private static ByteBuffer Over(string hex) => ByteBuffer.Allocate(Hex(hex));

    private static byte[] Hex(string hex) => Convert.FromHexString(hex.Replace(" ", ""));

    /// <summary>
    /// The values must be read in the order they were written, as the bytes carry no types.
    /// Negative numbers and ones with the top bit set show up a wrong sign extension.
    /// </summary>
    [Fact]
    public void Numbers_are_written_big_endian_and_read_back()
    {
        var buffer = ByteBuffer.Allocate(0);
        buffer.writeByte(7);
        buffer.writeShort(-2);
        buffer.writeUShort(0x1234);
        buffer.writeInt(-2);
        buffer.writeUint(0x89ABCDEF);
        buffer.WriteLong(-3);
        buffer.WriteUlong(0x0102030405060708);
        buffer.WriteFloat(1.5f);
        buffer.writeDouble(-2);
        Assert.Equal(Hex("07 FFFE 1234 FFFFFFFE 89ABCDEF FFFFFFFFFFFFFFFD 0102030405060708 3FC00000 C000000000000000"),
            buffer.ToArray());

        Assert.Equal(7, buffer.readByte());
        Assert.Equal(-2, buffer.readShort());
        Assert.Equal(0x1234, buffer.readUShort());
        Assert.Equal(-2, buffer.readInt());
        Assert.Equal(0x89ABCDEF, buffer.readUint());
        Assert.Equal(-3, buffer.readLong());
        Assert.Equal(0x0102030405060708UL, buffer.readUlong());
        Assert.Equal(1.5f, buffer.readFloat());
        Assert.Equal(-2, buffer.readDouble());
    }

    /// <summary>
    /// The count is of bytes, not characters: "héro" has four characters but five bytes.
    /// </summary>
    [Theory]
    [InlineData("", "00 00")]
    [InlineData("abc", "00 03 61 62 63")]
    [InlineData("héro", "00 05 68 C3 A9 72 6F")]
    public void Text_is_a_byte_count_and_utf8(string text, string bytes)
    {
        var buffer = ByteBuffer.Allocate(0);
        buffer.writeString(text);
        Assert.Equal(Hex(bytes), buffer.ToArray());
        Assert.Equal(text, buffer.readString());
    }

    /// <summary>
    /// getUShort does not move the reader; readUShort does. A number that does not fit whole gives
    /// 0, not its first half, and uses up the rest: after readInt over two bytes, readUShort gives
    /// 0 instead of 0x1234. Text cut short likewise becomes five zero characters, without the "ab"
    /// that was there.
    /// </summary>
    [Fact]
    public void A_short_body_reads_as_zeros_to_its_end()
    {
        var buffer = Over("12 34");
        Assert.Equal(0x1234, buffer.getUShort());
        Assert.Equal(0x1234, buffer.readUShort());
        Assert.Equal(0, buffer.readUShort());
        Assert.Equal("", buffer.readString());

        buffer.SetReaderIndex(-1);
        Assert.Equal(0, buffer.readInt());
        buffer.SetReaderIndex(0);
        Assert.Equal(0, buffer.readInt());
        Assert.Equal(0, buffer.readUShort());

        Assert.Equal("\0\0\0\0\0", Over("00 05 61 62").readString());
    }

    /// <summary>
    /// Unlike the wider reads, readByte throws. The small command, 4, takes up both bytes of the
    /// body, so the first read is already past the end.
    /// </summary>
    [Fact]
    public void A_single_byte_past_the_end_names_the_packet()
    {
        var packet = new NetPacket(new PacketHead(false, 2, 1041), Hex("00 04")) { IsSmallCMD = true };
        var error = Assert.Throws<EndOfStreamException>(() => packet.Bytes.readByte());
        Assert.Equal("读取消息协议:1041_4 时出错!", error.Message);
    }

    /// <summary>
    /// From 2 up to but not including 5 gives 02 03 04; from 5 to 2 gives nothing. With a single
    /// number it is a count from the start, hence the 00.
    /// </summary>
    [Fact]
    public void Byte_ranges_end_before_their_third_argument()
    {
        var data = Hex("00 01 02 03 04 05");
        var buffer = ByteBuffer.Allocate(0);
        buffer.writeBytes(data, 2, 5);
        buffer.writeBytes(data, 5, 2);
        buffer.writeBytes(data, 1);
        Assert.Equal(Hex("02 03 04 00"), buffer.ToArray());
    }

    /// <summary>
    /// After one byte is read, both bytes are still appended; after the second, none. Null adds
    /// nothing, and the buffer appended to itself doubles 0102.
    /// </summary>
    [Fact]
    public void Another_buffer_is_appended_whole_unless_it_was_read_to_its_end()
    {
        var other = ByteBuffer.Allocate(0);
        other.writeUShort(0x0102);
        var buffer = ByteBuffer.Allocate(0);
        other.readByte();
        buffer.write(other);
        other.readByte();
        buffer.write(other);
        buffer.write(null);
        buffer.write(buffer);
        Assert.Equal(Hex("0102 0102"), buffer.ToArray());
    }

    /// <summary>
    /// The two unread bytes move to the front and both positions move with them, so 05 lands right
    /// behind 04.
    /// </summary>
    [Fact]
    public void Discarding_keeps_the_unread_bytes_and_the_write_position()
    {
        var buffer = ByteBuffer.Allocate(0);
        buffer.writeUint(0x01020304);
        buffer.readUShort();
        buffer.DiscardReadBytes();
        buffer.writeByte(5);
        Assert.Equal(Hex("03 04 05"), buffer.ToArray());
        Assert.Equal(0x0304, buffer.readUShort());
    }
}
