/*
 * Plays changes of account on one device, with the settings from Road deciding whether the account
 * platform's windows or the store's choices are used. BindAndSwitch and ComeBack share an
 * installation and must run in this order: the first leaves Mira as the only entry in the history,
 * and the second signs in with her. The scripts compare what the windows list with the platform's
 * session and with the game's own login data, which have to agree on who is signed in.
 */
using Sample.Servers;

namespace Game.Road;

/// <summary>Several accounts on one device: those of the account platform, and those of a store.</summary>
public sealed class AccountSwitchTests : IDisposable
{
    private const uint Card = 170;
    private const string Mira = "mira@example.com";
    private const string Pell = "pell@example.com";
    private const string Password = "pebble7stone";

    private readonly Installation installation = new();

    public AccountSwitchTests() => Directory.CreateDirectory(installation.Folder + RunningClient.ServerData);

    public void Dispose() => installation.Dispose();

    /// <summary>
    /// Evaluated at each use, so nothing is read before a client is running.
    /// </summary>
    private static XKUserCenter Session => GameInstance.model.tarvokPlatform.userCenter;

    [Fact]
    public void A_visitor_takes_a_mail_address_and_the_device_still_knows_both()
    {
        FreshStart.Run(installation, BindAndSwitch);
        FreshStart.Run(installation, ComeBack);
    }

    [Fact]
    public void A_store_signs_in_and_out_and_in_as_somebody_else() => FreshStart.Run(installation, UseStore);

    private static void BindAndSwitch(string folder)
    {
        // Pell has an account before the visitor starts, so that binding to her address can be
        // refused.
        using var client = new RunningClient(folder, static servers => servers.Web.Platform.Accounts.Add(null, Pell).SetPassword(Password), Road(1));
        var player = new Player(client);
        player.Agree("Visitor");
        client.Await(static () => Session.bLogining, "The visitor's login");
        // Kept to show later that the visitor comes back to the very same account, not to a new
        // one.
        var account = Session.accountId;

        OpenAccount(player, "Page/Right/Bind");
        // Two refusals come first: a password of five characters, and an address that is already
        // taken.
        Assert.False(Bind(Mira, "five5"));
        Assert.False(Bind(Pell, Password));
        Assert.True(Bind(Mira, Password));
        Assert.Equal(Mira, Session.curLoginInfo!.account);

        OpenAccount(player, "Page/Right/Change");
        // The latest login stands first; once the visitor has signed in again, the order is turned
        // round.
        Assert.Equal([Mira, "Visitor"], Listed());
        client.Click(Row("Visitor").Find("NameBox")!);
        player.Click(EUIPanel.eXKChangeACC, "Sheet/Enter");
        client.Await(static () => Session.bLogining, "The login as a visitor");
        Assert.Equal((account, XKLoginType.kVisitor), (Session.accountId, Session.curLoginInfo!.loginType));

        // Mira's password was changed on another device: she is refused, and the visitor stays.
        client.Servers.Web.Platform.Accounts.FindAddress(Mira)!.SetPassword("pebble8stone");
        player.Settled();
        player.Click(EUIPanel.eLoginUI, "Account");
        player.Settled();
        Assert.Equal(["Visitor", Mira], Listed());
        client.Click(Row(Mira).Find("NameBox")!);
        player.Click(EUIPanel.eXKChangeACC, "Sheet/Enter");
        Assert.EndsWith(Mira, player.Text(EUIPanel.eXKLogin, "Sheet/MailPassword/Account"));
        // A failed change must leave both the platform's session and the game's login data signed
        // in.
        Assert.True(Session.bLogining && GameInstance.model.login.sdkData.IsLogining);
        Assert.DoesNotContain(EUIPanel.eXKChangeACC, player.Settled());
        player.Click(EUIPanel.eXKLogin, "Sheet/Close");
        // Put back because the next script signs in with the password that the history holds.
        client.Servers.Web.Platform.Accounts.FindAddress(Mira)!.SetPassword(Password);

        // Who takes his own account off the device has signed out.
        player.Settled();
        player.Click(EUIPanel.eLoginUI, "Account");
        player.Settled();
        Assert.Equal(["Visitor", Mira], Listed());
        client.Click(Row("Visitor").Find("Del")!);
        Host.Step(2);
        // With the visitor's entry gone, the choice falls to the one that is left.
        Assert.Equal(Mira, player.Text(EUIPanel.eXKChangeACC, "Sheet/Chosen/Name"));
        player.Click(EUIPanel.eXKChangeACC, "Sheet/Close");
        player.Settled();
        player.Click(EUIPanel.eLoginUI, "Enter");
        // Enter asks for an account instead of going on to the servers, which shows that he is
        // signed out.
        player.Await(EUIPanel.eXKChangeACC);
        Assert.Equal([Mira], GameInstance.model.tarvokPlatform.loginHistory.history.Keys);

        // The window closes only when it has done its work.
        bool Bind(string address, string password)
        {
            player.Write(EUIPanel.eXKBind, "Sheet/Address", address);
            player.Write(EUIPanel.eXKBind, "Sheet/Password", password);
            player.Click(EUIPanel.eXKBind, "Sheet/Bind");
            // A refusal leaves the window open, so the next call can write into the same fields.
            return !player.Settled().Contains(EUIPanel.eXKBind);
        }

        string[] Listed()
        {
            // The click unfolds the list and leaves it open; Row is used only after this, when its
            // entries can be clicked.
            player.Click(EUIPanel.eXKChangeACC, "Sheet/Chosen");
            return [.. player.Window(EUIPanel.eXKChangeACC).Find("Sheet/List/Accounts")!.Children.Select(static row => row.Name)];
        }

        SceneObject Row(string name) => player.Window(EUIPanel.eXKChangeACC).Find("Sheet/List/Accounts/" + name)!;
    }

    private static void ComeBack(string folder)
    {
        using var client = new RunningClient(folder, null, Road(1));
        var player = new Player(client);
        player.Await(EUIPanel.eXKChangeACC);
        player.Settled();
        player.Click(EUIPanel.eXKChangeACC, "Sheet/Enter");
        client.Await(static () => Session.bLogining, "The login from the history");
        Assert.Equal(Mira, Session.curLoginInfo!.account);

        client.Servers.Web.Platform.Accounts.FindAddress(Mira)!.SetPassword("pebble8stone");
        player.Settled();
        player.Click(EUIPanel.eLoginUI, "Account");
        player.Settled();
        player.Click(EUIPanel.eXKChangeACC, "Sheet/Enter");
        player.Await(EUIPanel.eXKLogin);
        // Here the refused account is the one that was signed in, so unlike the visitor before,
        // nobody stays signed in.
        Assert.False(Session.bLogining || GameInstance.model.login.sdkData.IsLogining);
    }

    private static void UseStore(string folder)
    {
        using var client = new RunningClient(folder, null, Road(2));
        var player = new Player(client);
        player.Choose("New account");
        player.Click(EUIPanel.eLoginUI, "Enter");
        client.Click(player.Servers.First());
        player.Write(EUIPanel.eChooseRoleUI, "Sheet/Name", "Fernfoot");
        player.Click(EUIPanel.eChooseRoleUI, "Sheet/Enter");
        player.Await(Card);

        Leave();
        player.Click(EUIPanel.eLoginUI, "Account");
        player.Choose("New account");
        player.Click(EUIPanel.eLoginUI, "Enter");
        // The second account has no role yet, so he has to make one instead of entering as
        // Fernfoot.
        player.Await(EUIPanel.eChooseRoleUI);

        Leave();
        player.Click(EUIPanel.eLoginUI, "Account");
        player.Choose("Sign out");
        Assert.False(GameInstance.model.login.sdkData.IsLogining);
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Choose("Sign in as Player 1");
        var secret = GameInstance.model.login.sdkData.Password;
        player.Click(EUIPanel.eLoginUI, "Enter");
        // Fernfoot was made with the first account, so the name proves that the store's choice led
        // back to it.
        Assert.Equal("Fernfoot", player.Text(Card, "Keeper/Name"));

        // Signed out outside the game, say on another device.
        player.Settled();
        // Sends the logout result to the object that takes the store's messages, without a click
        // in the game.
        SceneObject.SendMessage("SdkManagerRoot", "onLogoutResult", "0");
        player.Await(EUIPanel.eLoginUI);
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
        Assert.Empty(client.Servers.Game.Playing);

        Assert.DoesNotContain(Installation.Written(folder), text => text.Contains(secret));

        // Serves from the world as well as from the choice of a role, and settles at both ends so
        // that no window is still moving.
        void Leave()
        {
            player.Settled();
            GameInstance.net.ReturnLoginScene();
            player.Await(EUIPanel.eLoginUI);
            player.Settled();
        }
    }

    /// <summary>
    /// Needs a signed-in player at the first window, where the welcome panel offers the way to his
    /// account.
    /// </summary>
    private static void OpenAccount(Player player, string way)
    {
        player.Settled();
        player.Click(EUIPanel.eXKWelcome, "Right/User");
        player.Settled();
        player.Click(EUIPanel.eXKAccCenter, way);
        player.Settled();
    }

    /// <summary>
    /// Both settings get the same number: 1 brings the account platform, 2 the store.
    /// </summary>
    private static (string, string)[] Road(int kind) => [("SDKConfig.SDKType", $"{kind}"), ("SDKConfig.AppCmpType", $"{kind}")];
}
