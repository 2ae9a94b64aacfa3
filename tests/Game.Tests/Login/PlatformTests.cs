/*
 * Covers the small services around the platform layer: progress reports of new players, event
 * text, form encoding and stored secrets. CountingPlatform takes the place of the platform manager
 * and keeps the events it is given, so reports made through PlatformHelp can be counted. Report
 * flags and secrets live in the preferences and the persistent folder, which DataFolders provides
 * for each test.
 */
namespace Game.Tests;

public sealed class PlatformTests : IDisposable
{
    private sealed class CountingPlatform : PlatformSdkManager
    {
        public List<string> Events { get; } = [];

        /// <summary>
        /// Overrides only the form that takes finished JSON. The dictionary form called in the
        /// tests ends up here too, after turning its pairs into text.
        /// </summary>
        public override void zjStatistics(string msgHead, string jsonData, bool isStore) => Events.Add(msgHead + " " + jsonData);
    }

    private readonly DataFolders folders = new();
    private readonly CountingPlatform platform = new SceneObject("platform").AddComponent<CountingPlatform>();

    public PlatformTests()
    {
        platform.Enabled = false;
        PlatformHelp.SdkManager = platform;
    }

    public void Dispose() => folders.Dispose();

    [Fact]
    public void Each_step_of_a_new_player_is_reported_once_with_its_first_reason()
    {
        Step(ERegisterProcessSts.UnzipFail, 1);
        Step(ERegisterProcessSts.UnzipFail, 0);
        Step(ERegisterProcessSts.OpenGame, 0);
        Step(100, 0);
        Assert.Equal(2, platform.Events.Count);
        Assert.Contains("\"type_id\":\"2\",\"reason_id\":\"1\"", platform.Events[0]);
        // One flag per step, 100 in all: UnzipFail sets position 2 and OpenGame position 0,
        // counted from zero, giving "101" and 97 zeros. Step 100 lies just past the end and is
        // ignored, and the second UnzipFail finds its flag set, so the first reason stands.
        Assert.Equal("101" + new string('0', 97), Preferences.GetText("registerProcessSendFlag"));

        static void Step(uint step, int reason) => PlatformHelp.RegisterProcessSts(new BaseSignal(), [step, reason]);
    }

    [Fact]
    public void Quotes_in_a_value_keep_the_event_readable()
    {
        platform.zjStatistics("Login", new Dictionary<string, string> { ["name"] = "the \"fox\"", ["level"] = "3" }, false);
        platform.zjStatistics("Login", new Dictionary<string, string>(), false);
        Assert.Equal(["Login {\"name\":\"the \\\"fox\\\"\",\"level\":\"3\"}", "Login {}"], platform.Events);
    }

    /// <summary>
    /// The @ stays as it is, a space becomes %20 rather than +, and other characters are encoded by
    /// their UTF-8 bytes.
    /// </summary>
    [Theory]
    [InlineData("mira@isle.example", "mira@isle.example")]
    [InlineData("a&b=c+d 100%", "a%26b%3Dc%2Bd%20100%25")]
    [InlineData("雨", "%E9%9B%A8")]
    public void Only_what_would_break_a_form_is_encoded(string value, string expected) => Assert.Equal(expected, WebText.FormValue(value));

    [Fact]
    public void Secrets_are_stored_sealed_for_this_installation_and_old_clear_ones_still_count()
    {
        StoredSecrets.Set("word", "river stone");
        Assert.Equal("river stone", StoredSecrets.Get("word"));
        Assert.DoesNotContain("river", Preferences.GetText("word"));
        // A sealed value is bound to the name it was stored under, so a copy under another name
        // reads as empty.
        Preferences.SetText("other", Preferences.GetText("word")); // moved by hand
        Assert.Equal("", StoredSecrets.Get("other"));
        Preferences.SetText("old", "in clear");
        Assert.Equal("in clear", StoredSecrets.Get("old"));
    }

    [Fact]
    public void A_secret_whose_key_can_not_be_read_is_asked_for_again()
    {
        StoredSecrets.Set("word", "river stone");
        var key = Folders.Persistent + ".key";
        File.Delete(key);
        // A directory at the key's path makes reading the key fail with an error, a different case
        // from a key that is merely absent.
        Directory.CreateDirectory(key);
        Assert.Equal("", StoredSecrets.Get("word"));
        // Directory.Delete refuses a directory that isn't empty, so this also shows that nothing
        // was written into it.
        Directory.Delete(key);
    }
}
