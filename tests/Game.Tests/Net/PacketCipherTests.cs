/*
 * Encrypts zero bytes, so that the output is the bare key stream and can be compared byte by byte.
 * Each stream byte is an entry of a first table, which moves on with every byte, XORed with an
 * entry of a second, which moves on every 256. Sending and receiving keep separate positions that
 * last from call to call, so compared streams must start from a fresh Init.
 */
namespace Game.Tests;

public class PacketCipherTests
{
    // squares off, step 1: the first table counts up from 0, the second holds 16, 48, 112, 240, 240 ...
    private static readonly byte[] Numbers = [0, 0, 1, 1, 16, 0, 2, 16];

    private static CEncryptClient Fresh()
    {
        var cipher = new CEncryptClient();
        cipher.Init(Numbers);
        return cipher;
    }

    [Fact]
    public void The_second_table_turns_once_a_round_of_the_first()
    {
        var stream = Fresh().SendEncrypt(new byte[65536 + 1], 65536 + 1, true);
        Assert.Equal([16, 17, 18], stream[..3]);
        Assert.Equal([48, 49, 50], stream[256..259]);
        Assert.Equal(112 ^ 255, stream[3 * 256 - 1]);
        Assert.Equal(16, stream[65536]);
    }

    [Fact]
    public void Pieces_of_any_length_give_the_stream_of_the_whole()
    {
        var whole = Fresh().RecEncrypt(new byte[5000], 5000, true);
        var cipher = Fresh();
        var pieces = new List<byte>();
        // Lengths run 1, 8, 57, 99, 92 ... and stay within 1 to 301, so pieces cross the ends of
        // rounds; the last may overshoot 5000, hence the Take below.
        for (var length = 1; pieces.Count < whole.Length; length = length * 7 % 301 + 1)
            pieces.AddRange(cipher.RecEncrypt(new byte[length], length, true));
        Assert.Equal(whole, pieces.Take(whole.Length));

        // a look that does not move the positions leaves the stream as it was
        cipher = Fresh();
        cipher.RecEncrypt(new byte[300], 300, false);
        Assert.Equal(whole, cipher.RecEncrypt(new byte[5000], 5000, true));
    }

    [Fact]
    public void A_new_key_changes_only_what_is_sent_and_lasts_until_the_next_connection()
    {
        var plain = Fresh().SendEncrypt(new byte[256], 256, true);
        var cipher = Fresh();
        // 65536 has only bit 0 of its third byte set, so every fourth byte from index 2 on differs
        // by 1.
        cipher.ChangeCode(65536);
        Assert.Equal(plain.Select((one, i) => i % 4 == 2 ? one ^ 1 : one), cipher.SendEncrypt(new byte[256], 256, true).Select(one => (int)one));
        Assert.Equal(plain, cipher.RecEncrypt(new byte[256], 256, true));

        // Init also takes the positions back to the start; otherwise the next bytes would use the
        // second table's entry 48.
        cipher.Init(Numbers);
        cipher.ChangeCode(1);
        // the first table's bit 0 flips, and so does that of the second table's first entry: they cancel out
        Assert.Equal(plain, cipher.SendEncrypt(new byte[256], 256, true).Select((one, i) => (byte)(i % 4 == 0 ? one : one ^ 1)));
        cipher.Init(Numbers);
        Assert.Equal(plain, cipher.SendEncrypt(new byte[256], 256, true));
    }

    [Fact]
    public void The_sample_settings_hide_something()
    {
        var cipher = new CEncryptClient();
        cipher.Init();
        Assert.Equal(256, cipher.SendEncrypt(new byte[256], 256, true).Distinct().Count());
    }
}
