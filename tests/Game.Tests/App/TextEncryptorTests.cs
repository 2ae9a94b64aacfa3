/*
 * Checks the text cipher by itself, in the container that carries its key along, and with texts
 * that must pass through untouched.
 */
namespace Game.Tests;

public class TextEncryptorTests
{
    [Fact]
    public void The_key_repeats_over_the_text()
    {
        // Each character is XORed with the next one of the key, which starts over after its last:
        // a (61) with 1 (31) gives P (50), and d (64) meets the first 1 again and gives U (55).
        Assert.Equal("PPRUWWV", QVEncryptor.Encryptor("abcdefg", "121"));
        Assert.Equal(new byte[] { 0x50, 0x50, 0x52, 0x55 }, QVEncryptor.EncryptorByte([0x61, 0x62, 0x63, 0x64], "121"));
    }

    [Theory]
    [InlineData("k")]
    [InlineData("0123456789")]
    [InlineData("a key that is rather long, as long as ninety-nine characters, which is the most that fits in there")]
    public void A_text_carries_its_own_key(string key)
    {
        const string text = "<Config Value=\"\">中文</Config>";
        var sealedText = QVEncryptor.ProguardEncrypt(text, key);
        Assert.DoesNotContain("Config", sealedText);
        Assert.Equal(text, QVEncryptor.ProguardDeEncrypt(sealedText));
        Assert.Equal(text, QVEncryptor.DecryptData(sealedText));
        Assert.Equal(text, QVEncryptor.DecryptData(QVEncryptor.Encrypt(text, "0123456789", true)));
    }

    [Fact]
    public void Texts_that_are_no_container_come_back_unchanged()
    {
        // The marker alone doesn't make a container: what follows may be missing, be no number
        // (xx), or announce more than is there (99 before five characters).
        var marker = QVEncryptor.EncryptKey(EncryptInfo.EncryptFlag);
        string[] texts =
        [
            "", "<a/>", "<Config Value=\"\"/>", marker, marker + "1", marker + QVEncryptor.EncryptKey("xx") + "data",
            marker + QVEncryptor.EncryptKey("99") + "short", EncryptInfo.EncryptFlag + "key",
        ];
        foreach (var text in texts)
        {
            Assert.Equal(text, QVEncryptor.ProguardDeEncrypt(text));
            Assert.Equal(text, QVEncryptor.DecryptData(text));
        }
    }
}
