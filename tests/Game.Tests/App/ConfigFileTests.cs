/*
 * Starts the client's configuration from files on disk and checks which copy of a value wins.
 * Deliver writes into the packaged folder and Save into the persistent one; both have to happen
 * before Read, which runs the ReadCfg of a new ConfigFile in the host's frames. The constructor
 * puts a complete package in place, so a test changes just the files it is about. Saved shows what
 * a start has written back.
 */
namespace Game.Tests;

public sealed class ConfigFileTests : IDisposable
{
    /// <summary>
    /// Tests alter this text with Replace, so the spelling of its values matters: LevelRunMode has
    /// a capital "True", which does not count as set.
    /// </summary>
    private const string Packaged = """
        <Config Value="">
          <ResVer Value="100"/><BigVerCode Value="1"/><CodeVer Value="1301"/><IsNewKernoRecove Value="False"/>
          <UpdateServer Value="127.0.0.1:1"/><LoginServer Value="127.0.0.1:2"/><ApacheServer Value="127.0.0.1:3"/>
          <SDKConfig SDKType="0" SDKName="DESKTOP" ChannelID="60001" AppCmpType="3" ExtData="" LoginOnLoaded="True"/>
          <LogLevel Value="2"/><LevelRunMode Value="True"/><RunMode Value="x"/>
        </Config>
        """;

    private readonly DataFolders folders = new();
    private readonly CapturedLog log = new();

    public ConfigFileTests()
    {
        // The facade's fixed answers: what this machine speaks must not matter.
        PlatformHelp.SdkManager = new SceneObject("platform").AddComponent<PlatformSdkManager>();
        PlatformHelp.SdkManager.Enabled = false;
        // This copy is encrypted, while the tests that deliver another config.xml write it plain;
        // reading has to take both.
        Deliver("config.xml", QVEncryptor.ProguardEncrypt(Packaged, "some key"));
        Deliver("FeatureControl.xml", "<FeatureControl><NewFightUI Value=\"false\"/></FeatureControl>");
        Deliver("CfgLan.txt", "area\tlan\tkey\tconvert\tdes\tcheck\r\nzh_CN\tzh_cn\t3\t1\tChinese\tzh_cn\r\ndefault\ten\t1\t0\tEnglish\ten\r\n");
        Deliver("CfgLogo.txt", "id\tstart_channelid\tend_channelid\r\n1\t100\t200\r\n");
    }

    public void Dispose()
    {
        log.Dispose();
        folders.Dispose();
    }

    [Fact]
    public void A_first_start_takes_the_packaged_values_and_writes_the_missing_files()
    {
        var config = Read();
        Assert.True(config.isDone);
        // With nothing installed, the packaged version 100 is taken and the start counts as a big
        // version.
        Assert.Equal((100, true, 1301, "127.0.0.1:2", 2), (config.Version, config.IsBigVer, config.CodeVer, config.LoginServer, config.nLogLevel));
        Assert.Equal(("DESKTOP", (short)3, true), (config.m_sdkConfig.sdkName, config.m_sdkConfig.appCmpType, config.m_sdkConfig.loginOnLoaded));
        Assert.False(config.LevelRunMode); // only "true" counts
        Assert.Equal(0, config.RunMode);
        Assert.False(config.IsFeatureSettingsEnable("NewFightUI"));
        Assert.True(config.IsFeatureSettingsEnable("Unheard"));
        Assert.Equal(("zh_cn", 3), (config.Language, config.GetLanNumByStr("zh_cn")));
        // Past the two languages of the table, index 2 gives an empty string instead of an
        // exception.
        Assert.Equal(("en", ""), (config.GetLanKeyByIndex(0), config.GetLanKeyByIndex(2)));
        Assert.Contains("BigVerCode Value=\"1\"", Saved("BigVerCode.xml"));
        Assert.Contains("BgMusic Value=\"True\"", Saved("systemSetting.xml"));
        Assert.Contains("Version Value=\"0\"", Saved("version.xml"));
    }

    /// <summary>
    /// The comparison ignores case and the result has the table's spelling. An unknown language
    /// falls to the table's default row, "en", and not to the zh_cn of a first start.
    /// </summary>
    [Theory]
    [InlineData("zh_cn", "zh_cn")]
    [InlineData("ZH_cn", "zh_cn")]
    [InlineData("zh_tw", "en")]
    public void A_stored_language_that_the_client_does_not_know_falls_back(string stored, string language)
    {
        Save("systemSetting.xml", $"<Config Value=\"\"><Language Value=\"{stored}\"/></Config>");
        Assert.Equal(language, Read().Language);
    }

    [Theory]
    [InlineData("")]
    [InlineData("area\tlan\tkey\tconvert\tdes\tcheck\r\n")]
    [InlineData("area\tlan\tkey\tconvert\tdes\tcheck\r\nfr_FR\tfr\t4\t0\tFrench\tfr\r\n")]
    [InlineData("area\tlan\tkey\tconvert\tdes\tcheck\r\ndefault")]
    public void A_patched_table_without_the_players_language_gives_way_to_the_packaged_one(string patched)
    {
        Save("CfgLan.txt", patched);
        Assert.Equal("zh_cn", Read().Language);
    }

    /// <summary>
    /// 100 is the packaged ResVer. An equal or greater number keeps the fetched resources; a
    /// smaller, negative or unreadable one removes them and makes the version 100.
    /// </summary>
    [Theory]
    [InlineData("120", 120, false)]
    [InlineData("100", 100, false)]
    [InlineData("80", 100, true)]
    [InlineData("-1", 100, true)]
    [InlineData("x", 100, true)]
    public void Resources_older_than_the_configuration_go(string installed, int version, bool replaced)
    {
        Save("version.xml", $"<Config Value=\"\"><Version Value=\"{installed}\"/></Config>");
        Save("Resource/old.asset", "");
        var config = Read();
        Assert.Equal((version, replaced), (config.Version, config.IsBigVer));
        Assert.Equal(!replaced, File.Exists(Folders.Persistent + "/Resource/old.asset"));
    }

    [Fact]
    public void A_newer_small_client_drops_the_patches_that_it_contains_and_keeps_what_it_has_fetched()
    {
        var keys = new PackageWriter("encrypted");
        keys.Add("encrypted", new TextAsset("<Encrypted><KUIPanel_box Key=\"k\"/></Encrypted>"));
        Directory.CreateDirectory(Folders.Packaged + "/Resource/UIPanel");
        File.WriteAllBytes(Folders.Packaged + "/Resource/encrypted.ab", keys.ToArray());
        // With LevelRunMode set, old resources are weighed one by one. Without it, as in the test
        // above, a file that the package lacks goes too.
        Deliver("config.xml", Packaged.Replace("\"True\"/><RunMode", "\"true\"/><RunMode"));
        Deliver("Resource/UIPanel/plain.asset", "new");
        // The package holds an encrypted resource under the MD5 of its name and key, here
        // "box.asset" and "k", so recognising its old copy takes the key from encrypted.ab. The
        // package has no "far", so that one stays.
        Deliver("Resource/UIPanel/" + DownloadItem.GetMD5("box.assetk"), "new");
        Save("version.xml", "<Config Value=\"\"><Version Value=\"80\"/></Config>");
        foreach (var name in new[] { "plain", "box", "far" })
            Save($"Resource/UIPanel/{name}.asset", "old");
        Assert.True(Read().LevelRunMode);
        Assert.Equal([Folders.Persistent + "/Resource/UIPanel/far.asset"], Directory.GetFiles(Folders.Persistent + "/Resource", "*", SearchOption.AllDirectories));
    }

    [Theory]
    [InlineData("1205", true)]
    [InlineData("1300", false)]
    [InlineData("95", false)]
    public void A_major_upgrade_cleans_up_and_keeps_the_players_settings(string installed, bool upgrade)
    {
        // The installed copy differs from the package in login server and LevelRunMode, which
        // shows the copy that was read. 1205 and 1301 differ in their hundreds and make an
        // upgrade; 1300 makes none, and neither does 95.
        Save("config.xml", Packaged.Replace("1301", installed).Replace("127.0.0.1:2", "127.0.0.1:9").Replace("LevelRunMode Value=\"True\"", "LevelRunMode Value=\"true\""));
        // Newer than the packaged 100, so the resource version gives no cause for cleaning up.
        Save("version.xml", "<Config Value=\"\"><Version Value=\"500\"/></Config>");
        Save("BigVerCode.xml", "<Config Value=\"\"><BigVerCode Value=\"1\"/></Config>");
        Save("systemSetting.xml", "<Config Value=\"\"><SoundVolume Value=\"0.25\"/></Config>");
        Save("Kerno/engine", "");
        var config = Read();
        Assert.Equal(upgrade, config.isBigVerInstall);
        Assert.Equal(!upgrade, File.Exists(Folders.Persistent + "/Kerno/engine"));
        Assert.Equal(upgrade ? ("127.0.0.1:2", false) : ("127.0.0.1:9", true), (config.LoginServer, config.LevelRunMode));
        Assert.Equal(0.25f, config.SoundVolume);
    }

    [Fact]
    public void A_new_engine_keeps_what_its_first_start_has_installed()
    {
        Deliver("config.xml", Packaged.Replace("IsNewKernoRecove Value=\"False\"", "IsNewKernoRecove Value=\"True\""));
        // The first start, with no version stored, does the installing; the second finds 100 and
        // must leave it alone.
        Read();
        Save("version.xml", "<Config Value=\"\"><Version Value=\"100\"/></Config>");
        Assert.False(Read().IsBigVer);
    }

    [Theory]
    [InlineData("<Config Value=")]
    [InlineData("<!DOCTYPE a [<!ENTITY b \"c\">]><Config/>")]
    [InlineData("<Config><ResVer Value=\"7\"/></Config>")]
    [InlineData("NUMBER")]
    public void A_broken_updated_configuration_counts_as_absent(string text)
    {
        // NUMBER asks for the packaged text with one unreadable number, since an attribute takes
        // constants and can't hold the result of Replace.
        Save("config.xml", text == "NUMBER" ? Packaged.Replace("ResVer Value=\"100\"", "ResVer Value=\"many\"") : text);
        var config = Read();
        Assert.True(config.isDone);
        Assert.Equal(100, config.StreamVersion);
    }

    [Fact]
    public void Without_a_sound_packaged_configuration_the_client_says_why_it_stops()
    {
        // No other copy is there to fall back on, so isDone stays false, and both the platform's
        // callback and the log name the bad value.
        Deliver("config.xml", Packaged.Replace("Value=\"1301\"", "Value=\"new\""));
        var told = "";
        PlatformHelp.SdkManager.errorCallBack = problem => told = problem;
        var config = Read();
        Assert.False(config.isDone);
        Assert.Contains("CodeVer", told);
        Assert.Contains(log.Lines, line => line.Contains("CodeVer"));
    }

    [Fact]
    public void Damaged_settings_start_anew()
    {
        Save("systemSetting.xml", "<Config><BgMusic");
        Assert.True(Read().BgMusic);
        Assert.Single(log.Lines, line => line.Contains("LoadSystemSettingFile error"));
    }

    [Fact]
    public void Settings_take_effect_at_once_and_outlive_the_run()
    {
        var config = Read();
        var volumes = new List<float>();
        GameInstance.signals.configFile.MusicVolumeChange.AddListener(volumes.Add);
        config.BgMusicVolume = 0.5f;
        config.ScreenPersonCount = 7;
        config.UserID = 5;
        config.BattleSpeed = 2;
        // The 0 is not kept: the next start finds the 2.
        config.BattleSpeed = 0;
        // XML 1.0 allows no U+0001, so it is dropped. The lone half of a pair becomes U+FFFD, and
        // the whole pair after it stays.
        config.SaveSysSetXMLValue("Note", "a\u0001b\ud800😀");
        config.BattleUseItem = 9;
        Assert.Equal([0.5f], volumes);
        Assert.Equal(7, GameInstance.objectManager.MaxDisplayObj);

        var next = Read();
        Assert.Equal((0.5f, 7u, 2f, 9u), (next.BgMusicVolume, next.ScreenPersonCount, next.BattleSpeed, next.BattleUseItem));
        Assert.Equal("ab\ufffd😀", next.Loadstr(next.SystemSettingXmlDoc, "Note"));
        // Speed and item are kept per user: user 6 has stored none and gets 1 and 0.
        next.UserID = 6;
        Assert.Equal((1f, 0u), (next.BattleSpeed, next.BattleUseItem));
        Assert.Throws<UnauthorizedAccessException>(() => next.SaveSysXMLValue(next.ConfigXmlDoc!, folders.Outside + "/x.xml", "a", "b"));
    }

    [Theory]
    [InlineData(2048, "20", "2")]
    [InlineData(1536, "0", "1")]
    public void A_device_with_little_memory_starts_with_plain_effects(int megabytes, string people, string quality)
    {
        PlatformHelp.SdkManager = new SceneObject("platform").AddComponent<SizedPlatform>();
        ((SizedPlatform)PlatformHelp.SdkManager).Megabytes = megabytes;
        // The returned object is not needed, as this first start writes settings fitted to the
        // memory into the file.
        Read();
        Assert.Contains($"ScreenPersonCount Value=\"{people}\"", Saved("systemSetting.xml"));
        Assert.Contains($"SpecialEffectsQuality Value=\"{quality}\"", Saved("systemSetting.xml"));
    }

    private sealed class SizedPlatform : PlatformSdkManager
    {
        public int Megabytes;

        /// <summary>
        /// The size is in kilobytes: 2048 megabytes become 2097152.
        /// </summary>
        public override PerformsInfo GetPerformsInfo() => new() { ramTotalSize = Megabytes * 1024L };
    }

    private static ConfigFile Read()
    {
        // A new object for each start, so that its values come from the files and not from an
        // earlier read. The coroutine has ten frames to finish; isDone tells whether it came
        // through.
        var config = new ConfigFile();
        CoroutineManager.StartCoroutine(config.ReadCfg());
        Host.Step(10);
        return config;
    }

    /// <summary>
    /// Makes no folders, so a deeper path needs its folder created first, whereas Save creates its
    /// own.
    /// </summary>
    private static void Deliver(string name, string text) => File.WriteAllText(Path.Combine(Folders.Packaged, name), text);

    private static void Save(string name, string text)
    {
        var path = Path.Combine(Folders.Persistent, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    private static string Saved(string name) => File.ReadAllText(Path.Combine(Folders.Persistent, name));
}
