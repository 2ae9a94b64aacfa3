/*
 * Drives the client's Android store layer from the platform's side. Tests send text messages to
 * the scene object SdkManagerRoot through Tell, then look at the login data, the signals and the
 * calls that follow. RecordingPlatform.Install puts the manager on that object beside a layer that
 * records calls, so answers a test prepares in layer.Answers come back through
 * PlatformHelp.SdkManager. The login data belongs to the shared GameInstance, which is why
 * DataFolders is set up before the layer and disposed after each test.
 */
namespace Game.Tests;

public sealed class AndroidSdkManagerTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly RecordingPlatform layer = RecordingPlatform.Install();

    public AndroidSdkManagerTests() => PlatformConfig.InitSDKType(2);

    public void Dispose() => folders.Dispose();

    private static SDKData Login => GameInstance.model.login.sdkData;

    /// <summary>
    /// The parts are code, user, password and number, split by the literal text |split|. Code 0
    /// needs at least a user: a lacking password repeats the user, a lacking number becomes 0 and
    /// further parts are ignored. A number that can't be parsed rejects the whole login, so "five"
    /// leaves IsLogining false and the expected value null.
    /// </summary>
    [Theory]
    [InlineData("0|split|u1|split|p1|split|5", "u1 p1 5")]
    [InlineData("0|split|u1|split|p1|split|5|split|more", "u1 p1 5")]
    [InlineData("0|split|u1|split|p1", "u1 p1 0")]
    [InlineData("0|split|u1", "u1 u1 0")]
    [InlineData("0|split|u1|split|p1|split|five", null)]
    [InlineData("0", null)]
    [InlineData("1|split|u1|split|p1", null)]
    [InlineData("", null)]
    public void Only_a_good_login_of_the_store_counts(string message, string? expected)
    {
        Tell("onLoginResult", message);
        Assert.Equal(expected, Login.IsLogining ? $"{Login.UID} {Login.Password} {Login.CmdType}" : null);
    }

    [Fact]
    public void A_store_is_started_once_it_says_so()
    {
        var manager = PlatformHelp.SdkManager;
        manager.InitSdk();
        Tell("onInitResult", "soon");
        Assert.False(manager.IsSDKInit);
        Tell("onInitResult", "0");
        Assert.True(manager.IsSDKInit);
        // The four arguments of SetExitShowText print as nothing here, hence only the commas
        // between them.
        Assert.Equal(["initSdk()", "SetExitShowText(, , , )"], layer.Calls);
    }

    [Theory]
    [InlineData(GameSceneType.LoginScene, false)]
    [InlineData(GameSceneType.GameScene, true)]
    public void Signing_out_of_the_store_leads_back_to_the_login(GameSceneType scene, bool opensLogin)
    {
        var shown = new List<uint>();
        GameInstance.signals.commanUI.Show.AddListener((panel, _) => shown.Add(panel));
        GameInstance.scene.CurSceneType = scene;
        // This short form is enough to set IsLogining, without which the check after the logout
        // would prove nothing.
        Tell("onLoginResult", "0|split|u1");
        Tell("onLogoutResult", "0");
        Assert.False(Login.IsLogining);
        Assert.Equal(opensLogin ? [EUIPanel.eLoginUI] : [], shown);
    }

    [Fact]
    public void A_device_that_tells_too_little_about_itself_counts_as_unknown()
    {
        // Nine parts are one short of what is accepted, so the total stays 0 although the first
        // part says 8. Appending a tenth makes the same answer count.
        layer.Answers["getPerformsInfo"] = "8|split|7|split|6|split|5|split|4|split|3|split|cpu|split|2 GHz|split|0.5";
        Assert.Equal(0, PlatformHelp.SdkManager.GetPerformsInfo().ramTotalSize);
        layer.Answers["getPerformsInfo"] += "|split|0.25";
        var info = PlatformHelp.SdkManager.GetPerformsInfo();
        Assert.Equal((8, 3, "cpu", 0.25f), (info.ramTotalSize, info.sdcardAvailSize, info.cpuModelName, info.cpuAppRate));
    }

    [Fact]
    public void Advertisements_are_the_platform_s_and_their_results_come_back_as_signals()
    {
        var heard = new List<string>();
        foreach (var name in new[] { "GetAdsMsgInfo", "GetAdsResult" })
            GameInstance.signals.GetSignal("AdsRewardSignal", name).AddListener((_, data) => heard.Add($"{name} {data![0]}"));
        // Call<T> casts the prepared object to T, so a bool has to be prepared here: the default
        // empty string would fail the cast.
        layer.Answers["isCachedAD"] = true;
        var ads = PlatformHelp.SdkManager.GetAdsSDKManager();
        ads.InitTapDaqAds("app", "key", "first");
        ads.StartLoadTapDaqAds("chest", 2);
        // Only the manager's own ads object asks the layer. The shared instance answers false
        // without a call, which is why isCachedAD stands just once in the list below.
        Assert.Equal((true, false), (ads.IsAdsCached("chest"), AdsSDKManager.instance.IsAdsCached("chest")));
        ads.StartPlayTapDaqAds("chest");
        Tell("onAdsMsgInfo", "shown");
        Tell("onAdsResult", "watched");
        Assert.Equal(["initAD(app, key, first)", "startLoadAD(chest)", "isCachedAD(chest)", "startPlayAD(chest)"], layer.Calls);
        Assert.Equal(["GetAdsMsgInfo shown", "GetAdsResult watched"], heard);
    }

    private static void Tell(string message, string text) => Assert.True(SceneObject.SendMessage("SdkManagerRoot", message, text));
}
