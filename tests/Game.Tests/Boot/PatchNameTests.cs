/*
 * Pins down how a patch's file name is split into fields, which names are refused with null, and
 * which checksum is used.
 */
namespace Game.Tests;

public class PatchNameTests
{
    /// <summary>
    /// Fields that aren't numbers give 0 but don't refuse the name, and only APK in capitals marks
    /// a package.
    /// </summary>
    [Theory]
    [InlineData("mirabex_12_2048.zip", "12", 12, 2048, false)]
    [InlineData("game_1_5000_APK.zip", "1", 1, 5000, true)]
    [InlineData("game_1_5000_apk.zip", "1", 1, 5000, false)]
    [InlineData("odd_x_y.zip", "x", 0, 0, false)]
    public void The_name_tells_version_size_and_kind(string name, string text, int version, int kilobytes, bool isPackage)
    {
        var patch = PatchName.Parse(name)!;
        Assert.Equal((text, version, kilobytes, isPackage), (patch.VersionText, patch.Version, patch.Kilobytes, patch.IsPackage));
    }

    [Theory]
    [InlineData("../a_1_1.zip")]
    [InlineData("a_1_1/../../b_1_1.zip")]
    [InlineData("c:\\a_1_1.zip")]
    [InlineData(".a_1_1.zip")]
    [InlineData("a_1.zip")]
    [InlineData("")]
    public void What_is_no_plain_name_with_all_fields_is_refused(string name) => Assert.Null(PatchName.Parse(name));

    /// <summary>
    /// These are values of CRC-32/MPEG-2, which has no final inversion; the CRC-32 of zip files
    /// gives 0xCBF43926 for the same digits.
    /// </summary>
    [Theory]
    [InlineData("", 0xFFFFFFFF)]
    [InlineData("123456789", 0x0376E6E7)]
    public void The_checksum_is_the_one_of_the_update_server(string text, uint sum) => Assert.Equal(sum, QVCRC.CRC32(text));
}
