/*
 * Checks how accounts are remembered on the device: the order of the history, its file, and the
 * copy handed to the platform layer in cloud mode. Session changes the current login and History
 * holds the accounts in order of use, both from the shared GameInstance. To see what really
 * reached the disk, Read builds a separate XKLoginHistory and loads it from FilePath. DataFolders
 * has to exist before any of this, since the path hangs on Folders.Persistent.
 */
namespace Game.Tests;

public sealed class LoginHistoryTests : IDisposable
{
    private readonly DataFolders folders = new();

    public void Dispose() => folders.Dispose();

    private static XKUserCenter Session => GameInstance.model.tarvokPlatform.userCenter;

    private static XKLoginHistory History => GameInstance.model.tarvokPlatform.loginHistory;

    private static string FilePath => Folders.Persistent + XKLoginHistory.FileName;

    [Fact]
    public void The_accounts_of_a_device_outlive_the_run_with_the_latest_last()
    {
        Session.Login(Mail("mira@isle.example", "river stone"));
        Session.Login(new XKLoginInfo("device", XKLoginType.kVisitor, XKLoginStatus.kExit, XKPasswordType.kNone, "0", "", 0, ""));
        // Logging in again replaces the first entry and moves it to the end, so the keys read back
        // are device, then mira, with the new password.
        Session.Login(Mail("mira@isle.example", "river sand"));
        Session.SetServerName("s25");
        Session.RecordAutherized(1);
        Session.Exit();
        // Both passwords of this account begin with "river", so one search shows that neither
        // stands in the file in clear.
        Assert.DoesNotContain("river", File.ReadAllText(FilePath));

        var read = Read();
        // Read has parsed the file already. Parsing once more must leave two accounts, not double
        // them.
        read.Parse();
        Assert.Equal(["device", "mira@isle.example"], read.history.Keys);
        var last = read.GetLastUser()!;
        Assert.Equal(("river sand", "s25", 1, "7"), (last.password, last.serverName, last.autherized, last.serverAccountId));
        Assert.Equal((XKLoginType.kMail, XKLoginStatus.kExit, XKPasswordType.kPassword), (last.loginType, last.loginStatus, last.pwType));
        Assert.Equal("0", read.history["device"].password);
    }

    /// <summary>
    /// The {word} mark becomes the attribute PW with "river stone" encrypted under the history's
    /// own key. An entry with an unreadable login type or password is dropped while its neighbours
    /// are still used, so the third file yields only "b". Any such loss, or XML that breaks off,
    /// must leave the text in a .damaged file.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("<players><player ACC='a' {word} XKLoginType='3' XKLoginStatus='1' XKPasswordType='2' ServerName='s1'/></players>", "a")]
    [InlineData("<players><player ACC='a' {word} XKLoginType='x' XKLoginStatus='1' XKPasswordType='2'/>"
        + "<player ACC='b' {word} XKLoginType='3' XKLoginStatus='1' XKPasswordType='2'/></players>", "b", true)]
    [InlineData("<players><player ACC='a' PW='other' XKLoginType='3' XKLoginStatus='1' XKPasswordType='2'/></players>", "", true)]
    [InlineData("<players><pla", "", true)]
    public void What_can_be_read_of_an_older_history_is_used_and_what_cannot_is_kept(string file, string accounts, bool isDamaged = false)
    {
        // An empty text writes nothing, so the first case covers a device without a history file,
        // which doesn't count as damage.
        if (file.Length > 0)
            File.WriteAllText(FilePath, file.Replace("{word}", $"PW='{TarvokPlatformTools.Encript("river stone", XKLoginHistory.GetKey())}'"));
        var read = Read();
        Assert.Equal(accounts, string.Concat(read.history.Keys));
        // None of the files carries Autherized or ServerAccountId, so the defaults 0 and "0" are
        // expected for them.
        Assert.All(read.history.Values, static info => Assert.Equal(("river stone", 0, "0"), (info.password, info.autherized, info.serverAccountId)));
        Assert.Equal(isDamaged, File.Exists(FilePath + ".damaged"));
        // The kept file still holds account data, so only its owner may read or write it.
        // GetUnixFileMode isn't supported on Windows, which ties these cases to Unix.
        if (isDamaged)
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(FilePath + ".damaged"));
    }

    [Fact]
    public void Accounts_that_can_not_be_read_just_now_are_not_lost()
    {
        using var log = new CapturedLog();
        History.AddUser(Mail("mira", "river stone"));
        History.AddUser(Mail("pell", "hill top"));
        var read = new XKLoginHistory();
        // FileShare.None keeps the history from opening its file, which stands for a failure that
        // passes, unlike damaged content. The new account is then held in memory alone.
        using (new FileStream(FilePath, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Load(read);
            read.AddUser(Mail("wren", "old oak"));
            Assert.Equal(["wren"], read.history.Keys);
        }
        // With the file free again, the next change must merge what is on disk with what is in
        // memory. Stored mira and pell plus unsaved wren, with mira used last, give pell, wren,
        // mira.
        read.AddUser(Mail("mira", "river sand"));
        Assert.Equal(["pell", "wren", "mira"], Read().history.Keys);
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(FilePath));
    }

    [Fact]
    public void A_failed_login_only_signs_the_same_account_out()
    {
        Session.Login(Mail("mira", "river stone"));
        // Adding pell straight to the history makes it the last user while the session still
        // belongs to mira. A failure that signed out the last user instead of the session's own
        // would change pell's status.
        History.AddUser(Mail("pell", "hill top"));
        History.GetLastUser()!.SetLoginStatus(XKLoginStatus.kLogin);
        Session.LoginFail();
        Assert.False(Session.bLogining);
        Assert.Equal(XKLoginStatus.kLogin, History.GetLastUser()!.loginStatus);
    }

    [Fact]
    public void In_cloud_mode_the_platform_layer_keeps_the_login()
    {
        var layer = RecordingPlatform.Install();
        PlatformConfig.InitSDKType(1);
        // Cloud mode is switched on by this script function, so it must be defined before the
        // login.
        LuaScriptMgr.Instance.lua.Run("function GlobalFunction_IsCloundPlatform() return 1 end");
        using var log = new CapturedLog();
        GameInstance.model.login.userInfo.MissionWord = "the \"fox\"";
        Session.Login(Mail("mira", "river stone"));

        var sent = layer.Calls[^1];
        Assert.StartsWith("CallPlatformMethod(SetCloundPlatformInfo, {\"ACC\":\"mira\",\"PW\":\"", sent);
        Assert.Contains("\"XKLoginType\":\"3\",\"XKLoginStatus\":\"1\",\"XKPasswordType\":\"2\",\"ServerName\":\"\",\"Autherized\":\"0\",\"ServerAccountId\":\"7\","
            + "\"ServerShowNameEx\":\"\",\"ServerNameEx\":\"\",\"AccountNameEx\":\"\",\"MissionWordEx\":\"the \\\"fox\\\"\"}", sent);
        // The sent text carries the mission word and the password, so neither may turn up in the
        // log, nor even the name of the password field.
        Assert.DoesNotContain(log.Lines, static line => line.Contains("fox") || line.Contains("river") || line.Contains("\"PW\""));

        // Cuts the JSON out of the recorded call, from the first brace up to the closing bracket
        // of the argument list, and reads it back as the platform layer would return it.
        var data = new XKCloundPlatformData { CloundPlatformLoginInfo = sent[(sent.IndexOf('{'))..^1] };
        Assert.Equal("river stone", data.GetCloundPlatformXKLoginInfo()!.password);
        Assert.Equal("the \"fox\"", data.MissionWordEx);
        data.CloundPlatformLoginInfo = "no answer";
        Assert.Null(data.GetCloundPlatformXKLoginInfo());

        // The only account leaves no later one to take its place there.
        History.RemoveUser("mira");
        Assert.StartsWith("CallPlatformMethod(SetCloundPlatformInfo, {\"ACC\":\"\",\"PW\":\"\",", layer.Calls[^1]);
        Assert.Null(GameInstance.model.tarvokPlatform.cloundPlatformInfo.GetCloundPlatformXKLoginInfo());
    }

    private static XKLoginInfo Mail(string account, string password) =>
        new(account, XKLoginType.kMail, XKLoginStatus.kExit, XKPasswordType.kPassword, password, "", 0, "7");

    private static XKLoginHistory Read()
    {
        var read = new XKLoginHistory();
        Load(read);
        return read;
    }

    /// <summary>
    /// Runs the loading coroutine, for which one step of the host must be enough: callers look at
    /// the history right afterwards.
    /// </summary>
    private static void Load(XKLoginHistory history)
    {
        CoroutineManager.StartCoroutine(history.LoadXML());
        Host.Step();
    }
}
