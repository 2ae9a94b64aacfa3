/*
 * Exercises what the login windows show and how the login service reacts to packets from the
 * server. The tests either set the shared LoginModel and the stored preferences and read the
 * model's answers, or build packets with MessageWriter and pass them through GameInstance.net as
 * if they had arrived. LoginService.instance.Init comes before any packet is received. Model,
 * preferences and ServiceInfo are shared state, so the constructor resets the check mode and
 * DataFolders is disposed after each test.
 */
using Sample.Servers;

namespace Game.Tests;

public sealed class LoginModelTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly LoginModel model;

    public LoginModelTests()
    {
        model = GameInstance.model.login;
        ServiceInfo.CheckMode = 0;
    }

    public void Dispose() => folders.Dispose();

    [Fact]
    public void The_windows_show_this_run_s_choice_then_the_stored_one_then_nothing()
    {
        Assert.Null(model.GetShowAccountName());
        Assert.Null(model.GetShowMissionWord());
        Preferences.SetText(model.SAVE_ACCOUNT_NAME, "mira");
        Preferences.SetText(model.SAVE_MISSION_WORD, "an older client's clear text");
        Assert.Equal(("mira", "an older client's clear text"), (model.GetShowAccountName(), model.GetShowMissionWord()));
        (model.userInfo.AccountName, model.userInfo.MissionWord) = ("pell", "hill top");
        Assert.Equal(("pell", "hill top"), (model.GetShowAccountName(), model.GetShowMissionWord()));
        Preferences.SetText(model.SAVE_SERVER_SHOW_NAME, "25-Tidegate");
        // With no list entry to supply a title, the bare server name is shown. The stored
        // "25-Tidegate" would name a different server from the one chosen in this run.
        model.userInfo.ServerName = "s03"; // which isn't listed any more
        Assert.Equal("s03", model.GetShowServerShowName());
    }

    /// <summary>
    /// Either source is enough: a server answer of 1 with nothing stored, or a stored 2 while the
    /// server answers 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(1, 0, true)]
    [InlineData(0, 2, true)]
    public void Review_mode_comes_from_the_server_or_from_the_last_login(byte answer, int stored, bool isReview)
    {
        ServiceInfo.CheckMode = answer;
        Preferences.SetInt(model.newCheckModeFlag, stored);
        Assert.Equal(isReview, model.IsCheckModeStatus());
    }

    /// <summary>
    /// Reason 5 leaves the account id "12" in place, so the sign-in can be used again. Reason 1003
    /// resets it to NoAccount.
    /// </summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(1003, false)]
    public void Only_a_sign_in_that_counts_no_longer_takes_a_new_code(uint reason, bool isKept)
    {
        LoginService.instance.Init();
        var center = GameInstance.model.tarvokPlatform.userCenter;
        center.Login(new XKLoginInfo("mira@example.com", XKLoginType.kMail, XKLoginStatus.kLogin, XKPasswordType.kVerification, "token", "", 0, "12"));
        Receive(new MessageWriter(1052).U32("account", 0).U32("reason", reason).I32("port", 0).Text("address", "No.").U8("new", 0).U8("review", 0)
            .Text("data", "").Text("server", "").Text("title", "").Text("sdk", ""));
        Assert.Equal(isKept ? "12" : TarvokPlatform.NoAccount, center.curLoginInfo!.serverAccountId);
    }

    /// <summary>Statuses are 0 closed, 1 quiet, 2 busy.</summary>
    [Theory]
    [InlineData("1-a:1 2-b(recommended):2 3-c(recommended):2", "2-b(recommended)")]
    [InlineData("1-a:1 2-b(new):2 3-c(new):1", "3-c(new)")]
    [InlineData("1-a:2 2-b:0 3-c:1", "3-c")]
    [InlineData("1-a(recommended):0 2-b:2 3-c:0", "2-b")]
    [InlineData("1-a:0", null)]
    public void A_new_player_from_abroad_is_sent_to_the_quietest_of_the_best_servers(string servers, string? chosen)
    {
        GameInstance.strConfgis = new StrDBConfigManager();
        // The texts of 502009 and 502010 are the marks used in the server titles of the cases.
        // They have to be in the list before Init is called on it.
        foreach (var (id, text) in new[] { (502002u, " "), (502008u, "-"), (502009u, "(new)"), (502010u, "(recommended)") })
            GameInstance.strConfgis.cfgStringMgr.list.Add(new CfgString { ID = id, Content = text });
        GameInstance.strConfgis.Init();
        LuaScriptMgr.Instance.lua.Run("HWAccLoginManage = { C_GetNewInstallFlag = function() return 1 end }");
        LoginService.instance.Init();
        var entered = new List<string>();
        GameInstance.signals.login.enterGamge.AddListener(login => entered.Add((string)login[1]!));
        // The player isn't marked as new yet, so even an open, recommended server must not be
        // entered.
        ReceiveList("9-known(recommended):1");
        Assert.Empty(entered);
        GameInstance.model.login.sdkData.IsNewUser = true;
        // Closed servers drop out first, then recommended ones go before new ones and those before
        // the rest, and the lowest status wins. In the first case the quiet 1-a loses to the
        // recommended pair, whose tie at 2 goes to the one listed first. In the fourth both 1-a
        // and 3-c are closed, which leaves 2-b.
        ReceiveList(servers);
        Assert.Equal(chosen is null ? [] : [chosen], entered);
    }

    private static void ReceiveList(string servers)
    {
        var list = servers.Split(' ');
        var message = new MessageWriter(1070).I32("version", 1).I32("total", list.Length).I32("chosen", 0).U8("count", (byte)list.Length);
        // The last two characters are the colon and the status digit: "2-b(new):2" gives the title
        // "2-b(new)" and status 2. Titles therefore can't contain spaces, and a status has one
        // digit.
        foreach (var server in list)
            message.Text("title", server[..^2]).Text("server", "s").U8("status", (byte)(server[^1] - '0')).U8("lines", 1);
        Receive(message);
        Receive(new MessageWriter(1098).U8("count", 0));
    }

    private static void Receive(MessageWriter message) =>
        GameInstance.net.ProcessPacket(new NetPacket(new PacketHead(false, message.Body.Length, message.Command), message.Body));
}
