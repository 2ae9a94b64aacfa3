/*
 * Checks the text helpers: ids in braces, formatting, small conversions, the quality level and
 * blanks of a given width. The constructor fills a table of three texts, calls Init and puts it
 * into GameInstance.strConfgis, where StringHelper looks ids up. Dispose takes back both this and
 * the silenced console, since they are static.
 */
namespace Game.Tests;

public sealed class TextTests : IDisposable
{
    public TextTests()
    {
        var texts = new StrDBConfigManager();
        foreach (var (id, content) in new (uint, string)[] { (50, "low"), (51, "X"), (401011, "{0} wins") })
            texts.cfgStringMgr.list.Add(new CfgString { ID = id, Content = content });
        texts.Init();
        GameInstance.strConfgis = texts;
        EngineLog.PrintsToConsole = false;
    }

    public void Dispose()
    {
        GameInstance.Reset();
        EngineLog.PrintsToConsole = true;
    }

    /// <summary>
    /// Id 50 is in the table and still stays as written, so the limit itself is excluded. Unknown
    /// ids, unclosed braces and non-numbers stay too, while blanks and a plus sign are accepted. A
    /// text put in is not parsed again: "{0} wins" keeps its {0}.
    /// </summary>
    [Theory]
    [InlineData("a{51}b", "aXb")]
    [InlineData("a{50}b", "a{50}b")]
    [InlineData("a{x}b", "a{x}b")]
    [InlineData("a{51", "a{51")]
    [InlineData("{99999}", "{99999}")]
    [InlineData("{{51}", "{{51}")]
    [InlineData("{ +51 }{51}.", "XX.")]
    [InlineData("{401011}", "{0} wins")]
    [InlineData("", "")]
    [InlineData(null, null)]
    public void Ids_above_fifty_are_replaced_by_their_texts(string? text, string? parsed) =>
        Assert.Equal(parsed, StringHelper.ParseText(text));

    [Fact]
    public void Formatting_never_fails()
    {
        Assert.Equal("Ember wins 05", StringHelper.Format("{0} wins {1:D2}", ["Ember", 5]));
        // With too few arguments, or one whose ToString throws, the unformatted text comes back
        // with the argument array's own text behind it. An unknown id gives the id in braces.
        Assert.Equal("{0} {1} System.Object[]", StringHelper.Format("{0} {1}", [1]));
        Assert.Equal("{0} System.Object[]", StringHelper.Format("{0}", [new Unprintable()]));
        Assert.Equal(("X", "{7}"), (StringHelper.GetCfgStringContent(51), StringHelper.GetCfgStringContent(7)));
    }

    private sealed class Unprintable
    {
        public override string ToString() => throw new InvalidOperationException();
    }

    [Fact]
    public void Small_helpers_keep_their_promises()
    {
        Assert.Equal("{\"k\":\"v\"w\",\"a\":\"b\"}", StringHelper.Dict2JsonData(new() { ["k"] = "v\"w", ["a"] = "b" }));
        Assert.Equal("", StringHelper.Dict2JsonData([]));
        Assert.Equal("\t中", StringHelper.Unescape("\\t\\u4e2d"));
        Assert.Equal([0], Tools.NumToMutiBit(0));
        // Each digit carries the sign of the number.
        Assert.Equal([-1, -2, -3], Tools.NumToMutiBit(-123));
        Assert.Equal(("cd", ""), (Tools.SubFrontStringByBytes("abcd", 2), Tools.SubFrontStringByBytes("abcd", 4)));
        Assert.Equal(4u, Tools.EnumToUint(LogLevel.ERROR));
        Assert.DoesNotContain(Device.UniqueId, MachineInfo.DumpSystemInfo());
    }

    /// <summary>
    /// Shader level 10 gives 0 whatever the 4000 megabytes, while level 30 changes from 2 to 3
    /// between 99 and 100.
    /// </summary>
    [Theory]
    [InlineData(10, 4000, 0)]
    [InlineData(15, 511, 1)]
    [InlineData(20, 512, 2)]
    [InlineData(25, 0, 4)]
    [InlineData(30, 100, 3)]
    [InlineData(30, 99, 2)]
    public void Quality_follows_the_machine(int shaderLevel, int megabytes, int level) =>
        Assert.Equal(level, MachineInfo.QualityLevel(shaderLevel, megabytes));

    [Fact]
    public void Blanks_fill_a_width()
    {
        var label = new SceneObject("Label").AddComponent<Label>();
        var blanks = Tools.GetSpaceStrByWidth(label, 40);
        // The bars enclose the blanks while measuring, and the width of "||" is taken off again.
        // The result must reach 40 and may exceed it by one blank at most.
        Assert.InRange(label.Measure($"|{blanks}|").x - label.Measure("||").x, 40, 40 + label.Measure("| |").x);
        Assert.Equal("", Tools.GetSpaceStrByWidth(label, 0));
    }
}
