/*
 * Plays the sign-in through the account platform with a real client and sample servers, from the
 * first window to the game. Each fact hands static scripts to FreshStart.Run, and these get
 * nothing but the installation's folder. Where a fact runs several scripts, their order matters,
 * because each starts from the accounts and the login history that the one before left there.
 * Within a script, Player clicks and writes in the windows, client.Await waits for a state, and
 * the outcome is read from GameInstance, TarvokPlatform and the servers' own records.
 */
using Sample.Servers;

namespace Game.Road;

/// <summary>The way into the game through the maker's account platform.</summary>
public sealed class AccountRoadTests : IDisposable
{
    /// <summary>
    /// Panel id of the window that is left open once he has entered with a role; its Keeper/Name
    /// shows the role's name.
    /// </summary>
    private const uint Card = 170;
    private const string Mira = "mira@example.com";
    private const string Password = "pebble7stone";

    private static readonly (string, string)[] Platform =
        [("SDKConfig.SDKType", "1"), ("SDKConfig.AppCmpType", "1"), ("SDKConfig.LoginOnLoaded", "True"), ("LogLevel", "1")];

    /// <summary>
    /// One entry more than Platform, so the scripts that use it differ from the others only in the
    /// owner's check.
    /// </summary>
    private static readonly (string, string)[] OwnersChecked = [.. Platform, ("SDKConfig.ExtData", "CheckOwners")];

    private readonly Installation installation = new();

    /// <summary>
    /// Later scripts look up accounts that earlier ones made, so the servers' data needs its place
    /// in the installation before the first client starts.
    /// </summary>
    public AccountRoadTests() => Directory.CreateDirectory(installation.Folder + RunningClient.ServerData);

    public void Dispose() => installation.Dispose();

    [Fact]
    public void A_new_mail_address_gets_an_account_and_is_known_at_the_next_start()
    {
        // The first script makes the account and the role, the second needs both, and the third
        // changes the password of that account.
        FreshStart.Run(installation, RegisterAndPlay);
        FreshStart.Run(installation, PlayAgain);
        FreshStart.Run(installation, ComeBackWithAnotherPassword);
        var secrets = new[] { Password, ProtocolSettings.Current.SigningKey, ProtocolSettings.Current.HistoryKey };
        // Searched after the last script, so that what each of the three has written is covered.
        Assert.DoesNotContain(Installation.Written(installation.Folder), text => secrets.Any(text.Contains));
        // Whoever knows the device's id signs in as its visitor.
        var device = installation.Preference("DeviceId");
        // Only the logs are searched, for the id itself is kept in the preferences, where it was
        // just read.
        Assert.DoesNotContain(installation.Logs, text => text.Contains(device));
    }

    [Fact]
    public void Who_is_refused_reads_why_and_can_go_on() => FreshStart.Run(installation, BeRefused);

    [Fact]
    public void Where_owners_are_checked_nobody_plays_before_that_and_nobody_is_asked_twice()
    {
        FreshStart.Run(installation, BeChecked);
        // The visitor stays the same one when his preferences are lost.
        File.WriteAllText(installation.Folder + "/data.preferences.json", "");
        // This script waits for a login from the history without a click, so it passes only if the
        // visitor can be found without that file.
        FreshStart.Run(installation, ComeBackChecked);
    }

    [Fact]
    public void The_platform_layer_signs_a_visitor_in_once_and_leaves_no_trace() => FreshStart.Run(installation, SignInQuietly);

    private static void SignInQuietly(string folder)
    {
        using var client = new RunningClient(folder, null, Platform);
        new Player(client).Await(EUIPanel.eTarvokPlatformLoginType);
        PlatformHelp.SdkManager.OfficialQuietLogin("");
        // Called again with no step of the client in between, while the first login can't have
        // been followed up yet; the count below shows that one request went out for both.
        PlatformHelp.SdkManager.OfficialQuietLogin("");
        client.Await(static () => GameInstance.model.login.sdkData is { IsLogining: true, IsNewUser: true }, "The visitor's login");
        Assert.Equal(1, client.Count("POST /interface/guanwang/token_new.php"));
        // The game's login data says signed in, while the platform's own session and its history
        // know nothing of it.
        Assert.Equal((false, 0), (TarvokPlatform.Instance.IsLogining(), GameInstance.model.tarvokPlatform.loginHistory.GetHistoryCount()));
    }

    private static void RegisterAndPlay(string folder)
    {
        using var client = new RunningClient(folder, null, Platform);
        var player = new Player(client);
        EnterAddress(client, player, "Mail", Mira);
        // No field is named, so the window must have its password field ready for typing.
        client.Type(Password);
        player.Click(EUIPanel.eXKRegist, "RegistNode/Mail/Register");
        client.Await(static () => TarvokPlatform.Instance.IsLogining(), "The login after the registration");
        // Settled promises no order here, so the panels are sorted and the expected ones stand in
        // rising order of their ids.
        Assert.Equal([EUIPanel.eLoginUI, EUIPanel.eXKWelcome], player.Settled().Order());

        player.Click(EUIPanel.eLoginUI, "Enter");
        client.Click(player.Servers.First());
        player.Write(EUIPanel.eChooseRoleUI, "Sheet/Name", "Fernfoot");
        player.Click(EUIPanel.eChooseRoleUI, "Sheet/Enter");
        player.Await(Card);
        Assert.Equal([Card], player.Settled());
        // The address belongs to the platform's accounts alone: it is neither remembered as an
        // account name nor known among the game servers' accounts.
        Assert.Equal(("", null), (Preferences.GetText("ACCOUNT_NAME"), client.Servers.Accounts.Find(Mira)));
        // The token can be read only while this client runs, so the search for it happens here and
        // not after the scripts.
        var token = GameInstance.model.tarvokPlatform.userCenter.token;
        Assert.DoesNotContain(Installation.Written(folder), text => text.Contains(token));
    }

    private static void PlayAgain(string folder)
    {
        using var client = new RunningClient(folder, null, Platform);
        var player = new Player(client);
        client.Await(static () => TarvokPlatform.Instance.IsLogining(), "The login from the history");
        player.Settled();
        // While the game server is away he stays at the first window, with the way to his account.
        client.Servers.Game.GoAway(0.5);
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        Assert.Equal([EUIPanel.eLoginUI, EUIPanel.eXKWelcome], player.Settled().Order());

        // The game server answers only when the sign of waiting has gone, and he is looking at his accounts.
        client.Servers.Faults.Add(new Fault(FaultKind.Late, "game", 1052, Seconds: 27));
        player.Click(EUIPanel.eLoginUI, "Enter");
        // Both conditions are needed: the sign of waiting is also absent before the wait begins,
        // and the count shows that the answer is already being held back.
        client.Await(() => client.Count("fault: Late") == 1 && GameInstance.waitMsg.GetIsFinish(), "The end of the wait");
        player.Click(EUIPanel.eLoginUI, "Account");
        player.Await(EUIPanel.eXKChangeACC);
        Assert.Equal("Fernfoot", player.Text(Card, "Keeper/Name"));
        // The late answer still leads him into the game, and the window of accounts that he had
        // opened meanwhile is gone.
        Assert.Equal([Card], player.Settled());
    }

    /// <summary>It was changed on another device.</summary>
    private static void ComeBackWithAnotherPassword(string folder)
    {
        // The password changes on the servers' side before the client can sign in from its
        // history, so the stored login is refused and the password window opens by itself.
        using var client = new RunningClient(folder, static servers => servers.Web.Platform.Accounts.FindAddress(Mira)!.SetPassword("pebble8stone"), Platform);
        var player = new Player(client);
        player.Await(EUIPanel.eXKLogin);
        player.Settled();
        Assert.EndsWith(Mira, player.Text(EUIPanel.eXKLogin, "Sheet/MailPassword/Account"));
        player.Write(EUIPanel.eXKLogin, "Sheet/MailPassword/Password", "pebble8stone");
        player.Click(EUIPanel.eXKLogin, "Sheet/Enter");
        client.Await(static () => TarvokPlatform.Instance.IsLogining(), "The login with the new password");
    }

    private static void BeRefused(string folder)
    {
        using var client = new RunningClient(folder, static servers => servers.Web.Platform.Accounts.Add(null, Mira).SetPassword(Password), Platform);
        var player = new Player(client);
        var codes = new List<string>();
        // Collects the codes as they are sent, so the script can type them in and also count them.
        client.Servers.Web.Platform.Codes.Delivered += (_, code) => codes.Add(code);
        var protocol = client.Servers.Options.Protocol;
        // From here the server works with another signing key than the client, until the old
        // settings are put back below.
        client.Servers.Options.Protocol = WithOtherKey(folder);
        EnterAddress(client, player, "Mail", Mira);
        AwaitWords(client, player, "update the game");
        client.Servers.Options.Protocol = protocol;
        // The window kept the address through the refusal, so pressing Next again is enough.
        player.Click(EUIPanel.eXKAccountEnter, "Sheet/Mail/Next");

        player.Write(EUIPanel.eXKLogin, "Sheet/MailPassword/Password", "pebble8stone");
        player.Click(EUIPanel.eXKLogin, "Sheet/Enter");
        AwaitWords(client, player, "check your password");

        player.Click(EUIPanel.eXKLogin, "Sheet/Ways/Code");
        player.Click(EUIPanel.eXKLogin, "Sheet/MailCode/Code/Get");
        AwaitWords(client, player, "on its way");
        // A second one must wait, also for who reaches the server without the window.
        GameInstance.model.tarvokPlatform.loginData.mailCodeWaiter.Clear();
        Host.Step(2);
        player.Click(EUIPanel.eXKLogin, "Sheet/MailCode/Code/Get");
        AwaitWords(client, player, "wait a minute");

        // The wrong code must differ from the one that was sent: 000001 if that happens to be
        // 000000, otherwise 000000.
        player.Write(EUIPanel.eXKLogin, "Sheet/MailCode/Code/Field", codes[0] == "000000" ? "000001" : "000000");
        player.Click(EUIPanel.eXKLogin, "Sheet/Enter");
        AwaitWords(client, player, "check your password or code");
        // Each fault is spent by one request; nothing removes them, and yet the login after the
        // loop succeeds.
        foreach (var (fault, words) in new[] { (WebFaultKind.Missing, "No server answers"), (WebFaultKind.Nonsense, "did not understand") })
        {
            client.Servers.Web.Faults.Add(new WebFault(fault, "token_new"));
            player.Click(EUIPanel.eXKLogin, "Sheet/Enter");
            AwaitWords(client, player, words);
        }
        // Single also proves that the refused second request sent no code. The first one still
        // opens the account after a wrong try.
        player.Write(EUIPanel.eXKLogin, "Sheet/MailCode/Code/Field", codes.Single());
        player.Click(EUIPanel.eXKLogin, "Sheet/Enter");
        client.Await(static () => TarvokPlatform.Instance.IsLogining(), "The login with the code");
        Assert.True(GameInstance.waitMsg.GetIsFinish());

        // Who was signed in by code for too long must take a new one.
        client.Servers.Web.Platform.Accounts.FindAddress(Mira)!.TokenHashes.Clear();
        player.Settled();
        BeRefusedWithoutReason(client, player);
        // The replies are whole again, so this time the real reason comes through: his token is no
        // longer known.
        player.Click(EUIPanel.eLoginUI, "Enter");
        AwaitWords(client, player, "sign in again");
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Settled();
        // The entry in the history can't sign him in any more, so it leads to the choice of login
        // types.
        player.Click(EUIPanel.eXKChangeACC, "Sheet/Enter");
        player.Await(EUIPanel.eTarvokPlatformLoginType);
        GoOnByPhone(client, player, codes);
    }

    /// <summary>The servers may be full, or the code's token too old: after the second time he can take a new code, and his token stays.</summary>
    private static void BeRefusedWithoutReason(RunningClient client, Player player)
    {
        // Overwrites bytes 4 to 7 of reply 1052 and keeps its length, so that the rest is still
        // read from the right places. Other commands pass unchanged.
        client.Servers.Login.Damage = static (command, body) => command == 1052 ? [.. body[..4], 0, 0, 0, 5, .. body[8..]] : body;
        for (var refusal = 1; refusal <= 2; refusal++)
        {
            player.Click(EUIPanel.eLoginUI, "Enter");
            AwaitWords(client, player, "turned the sign-in away");
            SignInFromHistory();
            // After the first refusal the history signs him in again; after the second it opens
            // the choice of login types instead.
            Assert.Equal(refusal == 1, TarvokPlatform.Instance.IsLogining());
        }
        player.Click(EUIPanel.eTarvokPlatformLoginType, "TypeNode/Close");
        client.Servers.Login.Damage = null;
        // He closes that choice without a new code, and the same entry works again: the second
        // refusal didn't cost him the token.
        SignInFromHistory();
        Assert.True(TarvokPlatform.Instance.IsLogining());

        // Expects him to be signed out, for only then does Enter open the window of accounts
        // instead of going on to the servers.
        void SignInFromHistory()
        {
            player.Click(EUIPanel.eLoginUI, "Enter");
            player.Settled();
            player.Click(EUIPanel.eXKChangeACC, "Sheet/Enter");
            player.Settled();
        }
    }

    /// <summary>A code makes the account; the password that is set then opens it the next time.</summary>
    private static void GoOnByPhone(RunningClient client, Player player, List<string> codes)
    {
        const string number = "5550142";
        // The number is unknown as yet, so Next leads to the registration. The second time the
        // account exists, and the same steps end at the login window.
        EnterNumber();
        player.Click(EUIPanel.eXKRegist, "RegistNode/Phone/Code/Get");
        AwaitWords(client, player, StringHelper.GetCfgStringContent(446009));
        // The list still holds the code from the mail, so the newest one is taken.
        player.Write(EUIPanel.eXKRegist, "RegistNode/Phone/Code/Field", codes[^1]);
        player.Click(EUIPanel.eXKRegist, "RegistNode/Phone/Register");
        Press(EUIPanel.eXKWelcome, "Right/User");
        Assert.Equal(number, player.Text(EUIPanel.eXKAccCenter, "Page/Left/Card/Registered/Name"));
        player.Click(EUIPanel.eXKAccCenter, "Page/Left/Card/Registered/SetPassword");
        player.Write(EUIPanel.eXKAccCenter, "SetPassword/Password", "reed4marsh");
        player.Click(EUIPanel.eXKAccCenter, "SetPassword/Sure");
        AwaitWords(client, player, StringHelper.GetCfgStringContent(446007));

        // Changing the account from the account centre signs him out at once, before he has chosen
        // another.
        Press(EUIPanel.eXKAccCenter, "Page/Right/Change");
        Assert.False(TarvokPlatform.Instance.IsLogining());
        Press(EUIPanel.eXKChangeACC, "Sheet/Other");
        EnterNumber();
        player.Click(EUIPanel.eXKLogin, "Sheet/Ways/Password");
        player.Write(EUIPanel.eXKLogin, "Sheet/PhonePassword/Password", "reed4marsh");
        player.Click(EUIPanel.eXKLogin, "Sheet/Enter");
        client.Await(static () => TarvokPlatform.Instance.IsLogining(), "The login with the phone's password");
        Assert.Equal(number, GameInstance.model.tarvokPlatform.userCenter.curLoginInfo!.account);

        void EnterNumber()
        {
            player.Settled();
            Press(EUIPanel.eTarvokPlatformLoginType, "TypeNode/Phone");
            player.Write(EUIPanel.eXKAccountEnter, "Sheet/Phone/Number", number);
            Press(EUIPanel.eXKAccountEnter, "Sheet/Phone/Next");
        }

        // Waits after the click until the windows are at rest, so that the next step finds its
        // window open.
        void Press(uint panel, string button)
        {
            player.Click(panel, button);
            player.Settled();
        }
    }

    private static void BeChecked(string folder)
    {
        using var client = new RunningClient(folder, null, OwnersChecked);
        var player = new Player(client);
        player.Agree("Visitor");
        Answer(503714);
        // The value is 2 after the first answer and 1 once the check is passed. While it is 2,
        // Enter asks again instead of showing the servers.
        Assert.Equal(2, GameInstance.model.tarvokPlatform.userCenter.autherized);
        player.Click(EUIPanel.eLoginUI, "Enter");
        Answer(503713);
        client.Await(static () => GameInstance.model.tarvokPlatform.userCenter.autherized == 1, "The passed check");
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Await(EUIPanel.eServerListUI);

        void Answer(uint caption)
        {
            player.Settled();
            // Looked at before either answer: up to then no message 1097 may have come in.
            Assert.Equal(0, client.Count("<- 1097"));
            player.Choose(StringHelper.GetCfgStringContent(caption));
        }
    }

    private static void ComeBackChecked(string folder)
    {
        using var client = new RunningClient(folder, null, OwnersChecked);
        client.Await(static () => TarvokPlatform.Instance.IsLogining(), "The login from the history");
        var player = new Player(client);
        player.Settled();
        // Enter leads straight to the servers, with no question in between; a repeated check would
        // keep this window from opening.
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Await(EUIPanel.eServerListUI);
    }

    /// <summary>From the first window to the one for a known or a new address.</summary>
    private static void EnterAddress(RunningClient client, Player player, string kind, string address)
    {
        player.Agree(kind);
        player.Await(EUIPanel.eXKAccountEnter);
        player.Settled();
        client.Type(address);
        player.Click(EUIPanel.eXKAccountEnter, "Sheet/Mail/Next");
        // A fixed wait, because what follows differs by caller: a registration, a password window
        // or words of refusal.
        Host.Step(60);
    }

    /// <summary>
    /// Writes a copy of the packaged protocol into the script's folder with only the signing key
    /// replaced, so the two sides disagree in nothing else and the packaged file stays as it is.
    /// </summary>
    private static ProtocolSettings WithOtherKey(string folder)
    {
        var file = folder + "/protocol.xml";
        File.WriteAllText(file, File.ReadAllText(Folders.Packaged + "/protocol.xml").Replace(ProtocolSettings.Current.SigningKey, new string('0', 32)));
        return ProtocolSettings.Load(file);
    }

    /// <summary>Waits for the newest words, and takes them away: the next ones must be new.</summary>
    private static void AwaitWords(RunningClient client, Player player, string words)
    {
        // Looked up afresh at each poll, since newer words come as a further child at the end. A
        // child without a label counts as no words yet.
        Label? Newest() => player.Window(EUIPanel.eFloatWordUI).Children.Last().GetComponent<Label>();
        client.Await(() => Newest() is { } label && StringHelper.ParseText(label.Text)!.Contains(words), $"\"{words}\"");
        Newest()!.Text = "";
        Host.Step(30);
    }
}
