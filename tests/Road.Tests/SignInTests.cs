/*
 * Clicks and types its way through the login windows of a running client, and checks what the
 * windows show and what the local servers wrote into their transcript. Each fact passes one or two
 * scenarios to FreshStart.Run; where there are two, the second relies on what the first has stored
 * in the same installation. Scenarios that need accounts or files prepare them in the callback
 * given to RunningClient. Player then finds buttons and fields by panel and path, while the
 * client's own Click, Type and Strike act as raw mouse and keyboard, which is how the focus is
 * tested.
 */
using System.Text.RegularExpressions;
using Sample.Servers;

namespace Game.Road;

/// <summary>The way from the first window to the game, as a player clicks it.</summary>
public sealed class SignInTests : IDisposable
{
    private const uint Card = 170, Crossing = 1202;
    /// <summary>
    /// Long enough for the rule of six characters, and unusual enough to be searched for in files
    /// and transcripts.
    /// </summary>
    private const string Password = "river stone";

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    /// <summary>
    /// The second run finds the client's files from the first, but has to give its own servers the
    /// account again. Afterwards the files outside /packaged/ are read as text, and none may
    /// contain the password.
    /// </summary>
    [Fact]
    public void A_new_player_signs_up_and_later_signs_in_with_one_click()
    {
        FreshStart.Run(installation, SignUpAndSignInAgain);
        FreshStart.Run(installation, SignInAfterRestart);
        var written = Directory.GetFiles(installation.Folder, "*", SearchOption.AllDirectories).Where(static file => !file.Contains("/packaged/"));
        Assert.DoesNotContain(written, static file => File.ReadAllText(file).Contains(Password));
    }

    [Fact]
    public void Refused_players_read_why_and_try_again() => FreshStart.Run(installation, RefusedTwice);

    [Fact]
    public void Servers_stand_in_tabs_of_ten_and_those_at_rest_stay_closed() => FreshStart.Run(installation, BrowseServers);

    [Fact]
    public void Every_window_can_be_left_again() => FreshStart.Run(installation, LeaveEverything);

    [Fact]
    public void A_changed_password_counts_from_then_on() => FreshStart.Run(installation, ChangePassword);

    /// <summary>
    /// The order matters: ChangeRegion edits the settings file in the persistent folder, which
    /// exists only once a region has been chosen.
    /// </summary>
    [Fact]
    public void A_package_for_several_regions_asks_once_and_plays_there()
    {
        FreshStart.Run(installation, ChooseRegion);
        FreshStart.Run(installation, ChangeRegion);
    }

    [Fact]
    public void A_developer_chooses_the_login_server_and_signs_in_to_a_plain_account() => FreshStart.Run(installation, SignInAsDeveloper);

    private static void SignInAsDeveloper(string folder)
    {
        using var client = new RunningClient(folder, static servers =>
        {
            AddPlayer(servers, "mira", "Fernfoot");
            // The same "0" goes into config.xml as TestPassword and is typed at the sign-in below.
            servers.Accounts.Find("mira")!.SetPassword("0");
            // The first entry points to port 1 and is of no use, the blank line must not become an
            // entry, and the last one ends without a carriage return. The good server is therefore
            // button 1, counted from 0.
            File.WriteAllText(servers.Options.WebFolder + "/logins.ini", $"127.0.0.1:1:broken\r\n\r\n127.0.0.1:{servers.Login.Port}:here\n");
            var settings = Folders.Packaged + "/config.xml";
            File.WriteAllText(settings, File.ReadAllText(settings).Replace(
                "</Config>", $"<TestPassword Value=\"0\" /><TestServerList Value=\"{servers.Web.Url}/logins.ini\" /></Config>"));
        }, ("IsShowButton", "True"));
        var player = new Player(client);
        player.Click(EUIPanel.eLoginUI, "Account");
        // The address is remembered and then emptied, so that finding it again after the click
        // proves that the click has set it.
        var login = ServiceInfo.LoginServer;
        ServiceInfo.LoginServer = "";
        client.Await(() => player.Window(EUIPanel.eAccountManagerUI).Find("Developers")!.ActiveSelf, "The list of login servers");
        player.Click(EUIPanel.eAccountManagerUI, "Developers/View/Grid/1");
        Assert.Equal(login, ServiceInfo.LoginServer);
        player.ChooseServer("25-Tidegate (new)");
        player.SignIn("mira", "0");
        player.Await(Card);
        Assert.Equal(1, client.Count("<- 1093"));

        // His panel opens in the top left corner; its first buttons are the console and the quality of effects.
        client.Click(80, 30);
        // One click on the same button moves the quality one step on, here through 3, 1 and 2.
        foreach (var quality in new[] { 3, 1, 2 })
        {
            client.Click(180, 120);
            Assert.Equal(quality, ConfigFile.instance.SpecialEffectsQuality);
        }
        client.Click(60, 120);
        Assert.True(SceneObject.FindActive<ConsoleLog>()!.show);
    }

    private static void ChooseRegion(string folder)
    {
        Directory.CreateDirectory(folder + "/data");
        // Declared before the client and so disposed after it: it stays in place for as long as
        // the client runs. The data folder is made first because no client has run here yet.
        using var full = new FullDevice(folder + "/data/MultiPlatformLoginSetting.xml.new");
        using var client = new RunningClient(folder, OfferRegions);
        var window = client.RegionWindow();
        // Nothing is selected yet, so agreeing brings up the Missing notice, which has to be
        // confirmed before a row can be chosen.
        client.Click(window.Find("Window/Agree")!);
        Assert.True(window.Find("Missing")!.ActiveSelf);
        client.Click(window.Find("Missing/Window/Sure")!);
        client.Click(window.Find("Window/Rows")!.GetChild(1));
        client.Click(window.Find("Window/Agree")!);
        // only the second region has a login server
        new Player(client).Click(EUIPanel.eLoginUI, "Server");
        new Player(client).Await(EUIPanel.eServerListUI);
    }

    private static void ChangeRegion(string folder)
    {
        using var client = new RunningClient(folder, static servers =>
        {
            // the servers of this run have ports of their own
            var stored = Folders.Persistent + "/MultiPlatformLoginSetting.xml";
            var text = Regex.Replace(File.ReadAllText(stored), "(?<=UpdateServer=\"127.0.0.1:)[0-9]+", servers.Update.Port.ToString());
            File.WriteAllText(stored, Regex.Replace(text, "(?<=LoginServer=\"127.0.0.1:)[0-9]+", servers.Login.Port.ToString()));
        });
        var player = new Player(client);
        player.Click(EUIPanel.eLoginUI, "Server");
        player.Click(EUIPanel.eServerListUI, "Area");
        var window = client.RegionWindow();
        client.Click(window.Find("Window/Rows")!.GetChild(0));
        client.Click(window.Find("Window/Agree")!);
        // A region chosen in place of another asks for a restart, yet the model already names the
        // new one.
        Assert.True(window.Find("Restart")!.ActiveSelf);
        Assert.Equal("West", MultiPlatformLoginModel.instance.getOpenedServerItem()!.channelName);
    }

    /// <summary>
    /// Both regions share the update server, but West's login server is given port 1, where none of
    /// these servers listens. A server list can thus come only from East, the second row.
    /// </summary>
    private static void OfferRegions(LocalServers servers) => File.WriteAllText(Folders.Packaged + "/MultiPlatformLoginSetting.xml", $"""
        <Setting>
          <ChannelSetting><Channel ChannelId="60001" /></ChannelSetting>
          <ServerSetting>
            <ServerInfo Index="1" Name="West" Status="0" UpdateServer="127.0.0.1:{servers.Update.Port}" LoginServer="127.0.0.1:1" />
            <ServerInfo Index="2" Name="East" Status="0" UpdateServer="127.0.0.1:{servers.Update.Port}" LoginServer="127.0.0.1:{servers.Login.Port}" />
          </ServerSetting>
        </Setting>
        """);

    private static void SignUpAndSignInAgain(string folder)
    {
        // The name "pell" is taken from the start, for the refused registration further down.
        using var client = new RunningClient(folder, static servers => servers.Accounts.Create("pell", Password));
        var player = new Player(client);
        player.ChooseServer("24-Oakmantle (recommended)");
        client.Servers.Transcript.Lines.Clear();
        player.Click(EUIPanel.eAccountManagerUI, "Sheet/Register");
        player.Write(EUIPanel.eRegisterUI, "Sheet/Name", "mira");
        player.Write(EUIPanel.eRegisterUI, "Sheet/Password", "short");
        player.Click(EUIPanel.eRegisterUI, "Sheet/Register");
        Assert.Contains(player.Window(EUIPanel.eFloatWordUI).GetComponentsInChildren<Label>(), static label => StringHelper.ParseText(label.Text)!.StartsWith("A password has six"));
        // Typed without a look, it doesn't land in the name, where all could read it.
        client.Type(Password);
        // The refused password was "short", with five letters. What is typed next replaces it in
        // the password field and leaves the name alone.
        Assert.Equal(("mira", Password), (player.Field(EUIPanel.eRegisterUI, "Sheet/Name").Text, player.Field(EUIPanel.eRegisterUI, "Sheet/Password").Text));
        player.Click(EUIPanel.eRegisterUI, "Sheet/Back");
        // The name typed for the registration is carried back to the sign-in form. It is selected
        // there, so that "wren" replaces it instead of being added to it.
        Assert.Equal("mira", player.Field(EUIPanel.eAccountManagerUI, "Sheet/Name").Text);
        client.Type("wren");
        Assert.Equal("wren", player.Field(EUIPanel.eAccountManagerUI, "Sheet/Name").Text);
        player.Click(EUIPanel.eAccountManagerUI, "Sheet/Register");
        client.Type("pell");
        player.Write(EUIPanel.eRegisterUI, "Sheet/Password", Password);
        // That name is taken. He types another one, and it doesn't become the password that nobody sees.
        player.Click(EUIPanel.eRegisterUI, "Sheet/Register");
        Host.Step(30);
        client.Type("mira");
        Assert.Equal(("mira", Password), (player.Field(EUIPanel.eRegisterUI, "Sheet/Name").Text, player.Field(EUIPanel.eRegisterUI, "Sheet/Password").Text));
        // Emptied again right before the registration that succeeds; the road compared below would
        // otherwise begin with the refused attempts.
        client.Servers.Transcript.Lines.Clear();
        player.Click(EUIPanel.eRegisterUI, "Sheet/Register");
        player.Click(EUIPanel.eChooseRoleUI, "Sheet/Random");
        // The proposed name comes with a delay. Writing before it has arrived could let it
        // overwrite "Fernfoot".
        client.Await(() => player.Field(EUIPanel.eChooseRoleUI, "Sheet/Name").Text != "", "A proposed name");
        player.Write(EUIPanel.eChooseRoleUI, "Sheet/Name", "Fernfoot");
        player.Click(EUIPanel.eChooseRoleUI, "Sheet/Enter");

        Assert.Equal("Fernfoot", player.Text(Card, "Keeper/Name"));
        Assert.Equal([Card], Player.Open.Except([EUIPanel.eFloatWordUI]));
        // Reduces the transcript to connection, direction, command and the field directly behind
        // it, if that is a step, part or result: "3.25 game#1 -> 1006 part=2" loses its time.
        // Lines with 1012 or 1504 are dropped first. Lines of a second connection don't match,
        // give an empty text and fall out as well.
        var road = client.Servers.Transcript.Lines
            .Where(static line => !line.Contains(" 1012 ") && !line.Contains("1504"))
            .Select(static line => Regex.Match(line, @"(?<=^[0-9.]+ )(login|game)#1 (<-|->) [0-9]+( (step|part|result)=[0-9]+)?").Value)
            .Where(static line => line.Length > 0);
        // The arrows are seen from the servers: "<-" is what the client sent. The comparison
        // covers the exact order and stops before the first line with 2102.
        Assert.Equal(
            """
            login#1 <- 1055
            login#1 -> 1052
            login#1 <- 1093
            login#1 -> 1052
            game#1 <- 1052
            game#1 -> 1001 result=0
            game#1 <- 1083
            game#1 -> 1083
            game#1 <- 1001
            game#1 -> 1001 result=1
            game#1 -> 1006 part=2
            game#1 <- 1010 step=137
            game#1 -> 1017
            game#1 -> 2106
            game#1 -> 1006 part=21
            game#1 -> 2105 step=3
            game#1 -> 2107
            game#1 -> 1010 step=138
            game#1 <- 1010 step=138
            game#1 -> 1008
            game#1 -> 1010 step=139
            game#1 <- 1010 step=139
            game#1 -> 1006 part=3
            game#1 -> 1110
            game#1 <- 1010 step=140
            game#1 -> 1010 step=140
            game#1 <- 1010 step=105
            """.Split('\n'), road.TakeWhile(static line => !line.Contains("2102")));
        Assert.DoesNotContain(client.Servers.Transcript.Lines, static line => line.Contains(Password));
        // The waiting message must be gone by the time the card is open.
        Assert.True(GameInstance.waitMsg.GetIsFinish());

        player.Click(Card, "Ways/Settings");
        // The scene behind the first window comes slowly, and he doesn't wait for it.
        GameInstance.scene.DiyWaitComplete = false;
        // With the scene held back, he leaves and enters again at once. The role's data comes a
        // second time while the scene is unfinished; only then is the scene released, and the card
        // has to open all the same.
        player.Click(EUIPanel.eSystemSet, "Sheet/Leave");
        player.Click(EUIPanel.eLoginUI, "Enter");
        client.Await(() => client.Count("-> 1006 part=3") == 2, "The role's data");
        Host.Step(30);
        GameInstance.scene.DiyWaitComplete = true;
        player.Await(Card);
        client.Await(() => client.Count("<- 1010 step=105") == 2, "The second arrival");
        // Unlike a mere change of scene, a new entry goes through step 140 again, and through 1093
        // on the login server.
        Assert.Equal(2, client.Count("<- 1010 step=140"));
        Assert.Equal(2, client.Count("<- 1093"));
        Assert.Equal("s24", client.Servers.Game.Playing.Single().CurrentRole!.Server);
    }

    private static void SignInAfterRestart(string folder)
    {
        // The client remembers the last server from the run before. The role must stand on s24
        // too, or the stored choice would lead to a server without a role.
        using var client = new RunningClient(folder, static servers => AddPlayer(servers, "mira", "Fernfoot", "s24"));
        var player = new Player(client);
        Assert.Contains("24-Oakmantle", StringHelper.ParseText(player.Text(EUIPanel.eLoginUI, "Server/Name")));
        player.Click(EUIPanel.eLoginUI, "Server");
        // The first tab depends on who opens the list: from the login window it shows the known
        // player's own servers, from the account form it starts with the new and recommended ones.
        var known = Tabs(player)[0];
        player.Click(EUIPanel.eServerListUI, "Close");
        // This list is for whoever is going to sign in.
        player.Click(EUIPanel.eLoginUI, "Account");
        player.Click(EUIPanel.eAccountManagerUI, "Sheet/Server");
        Assert.Equal(("My servers", "New and recommended"), (known, Tabs(player)[0]));
        player.Click(EUIPanel.eServerListUI, "Close");

        // The window opens with his roles, and the list behind them may come later.
        player.Click(EUIPanel.eLoginUI, "Server");
        player.Await(EUIPanel.eServerListUI);
        // Sends a list of one server, s24 under a changed title, to the open window by hand. The
        // row of his role has to take over the new title, although it was drawn before the list
        // came.
        client.Servers.Login.Lines[^1].Send(new MessageWriter(1070).I32("list", 1).I32("total", 1).I32("chosen", 0).U8("count", 1)
            .Text("title", "24-New Oakmantle").Text("server", "s24").U8("status", 1).U8("lines", 1));
        player.Settled();
        Assert.Equal("24-New Oakmantle", player.Text(EUIPanel.eServerListUI, "Roles/Grid/0/ServerShowName"));
        player.Click(EUIPanel.eServerListUI, "Close");

        // The game server takes its time over a step, and he goes on clicking.
        client.Servers.Faults.Add(new Fault(FaultKind.Late, "game", 1010, 138, 2));
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Await(Crossing);
        // Step 138 is held back by the fault added above, so these clicks land on the login window
        // while the entry is under way. They must not open the account form.
        Host.Step(30);
        foreach (var button in (ReadOnlySpan<string>)["Server", "Account"])
            client.Click(player.Window(EUIPanel.eLoginUI).Find(button)!);
        Assert.DoesNotContain(EUIPanel.eAccountManagerUI, player.Settled());
        // A window that was asked for earlier may take as long to load.
        client.Await(() => client.Count("<- 1010 step=139") == 1, "The next step");
        // Asked for in the middle of the entry, this window may finish loading after the card has
        // opened. In the end the card has to stand alone.
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eRegisterUI, null);
        Assert.Equal("Fernfoot", player.Text(Card, "Keeper/Name"));
        Assert.Equal([Card], player.Settled());
    }

    private static void RefusedTwice(string folder)
    {
        using var client = new RunningClient(folder, static servers => AddPlayer(servers, "mira", "Fernfoot"));
        var player = new Player(client);
        player.ChooseServer("25-Tidegate (new)");
        player.SignIn("mira", "river sand");
        Assert.Contains("or the password is wrong", player.Text(EUIPanel.eMessageBox, "Window/Text"));
        // Return closes the box, also after a tap beside it, and doesn't reach the form behind it, however long it is held
        player.Click(EUIPanel.eMessageBox, "Shield");
        client.Hold(KeyCode.Return, 1.5);
        Assert.DoesNotContain(EUIPanel.eMessageBox, Player.Open);
        // Still one answer from the login server: the Return key, held for a second and a half,
        // has closed the box without sending the form again.
        Assert.Equal(1, client.Count("-> 1055"));
        Assert.True(GameInstance.waitMsg.GetIsFinish());
        client.Type(Password);
        // The wrong password is replaced, not continued.
        Assert.Equal(Password, player.Field(EUIPanel.eAccountManagerUI, "Sheet/Password").Text);

        // the server of an earlier visit may rest today
        GameInstance.model.login.userInfo.MissionWord = Password;
        // These values stand for an earlier visit. The server s07 is at rest, so Enter ends in a
        // floating notice instead of a connection.
        GameInstance.model.login.userInfo.ServerName = "s07";
        player.Click(EUIPanel.eAccountManagerUI, "Close");
        player.Click(EUIPanel.eLoginUI, "Enter");
        Assert.Contains(player.Window(EUIPanel.eFloatWordUI).GetComponentsInChildren<Label>(), static label => StringHelper.ParseText(label.Text)!.StartsWith("This server rests"));

        // a server may refuse without a word
        client.Servers.Login.Damage = static (command, body) => command == 1052 ? [.. body[..12], 0, 0, .. body[(14 + (body[12] << 8) + body[13])..]] : body;
        // The damage set above empties the text in the 1052 reply. Bytes 12 and 13 hold its
        // length, high byte first, and the text starts at 14: with 01 and 02 the length is 258,
        // and the rest of the body begins at 14 + 258 = 272. Both length bytes become 0.
        player.Click(EUIPanel.eLoginUI, "Enter");
        // Without a text from the server, the client shows its own string 430947.
        Assert.Contains(player.Window(EUIPanel.eFloatWordUI).GetComponentsInChildren<Label>(), static label => label.Text == StringHelper.GetCfgStringContent(430947));
        // Removed before the last attempt, which has to succeed with an undamaged reply.
        client.Servers.Login.Damage = null;

        player.Click(EUIPanel.eLoginUI, "Account");
        player.ChooseServer("25-Tidegate (new)");
        player.SignIn("mira", Password);
        player.Await(Card);
    }

    private static void BrowseServers(string folder)
    {
        using var client = new RunningClient(folder);
        var player = new Player(client);
        // Who just wants to play is asked for an account at once.
        player.Click(EUIPanel.eLoginUI, "Enter");
        Assert.Equal("25-Tidegate (new)", StringHelper.ParseText(player.Text(EUIPanel.eAccountManagerUI, "Sheet/Server/Name")));
        player.Click(EUIPanel.eAccountManagerUI, "Sheet/Server");
        // The numbered tabs run from the highest servers down, ten at a time from 1 on, so the
        // incomplete group, 21 to 25, comes first.
        Assert.Equal(["New and recommended", "21 - 25", "11 - 20", "1 - 10"], Tabs(player));
        var counts = new List<int>();
        // A copy of the tabs, because a click may change the grid that the loop goes through.
        foreach (var tab in player.Window(EUIPanel.eServerListUI).Find("Tabs/Grid")!.Children.ToList())
        {
            client.Click(tab);
            counts.Add(player.Servers.Count());
        }
        // Two new or recommended servers, five in the group from 21 on, and ten in each full
        // group.
        Assert.Equal([2, 5, 10, 10], counts);
        // The last tab clicked was "1 - 10", so its servers are the ones in view.
        Assert.Equal("1-Fernbrook", Player.NameOf(player.Servers.First()));

        // Server 7 is at rest: the click leaves the list open. The click on server 8 closes it and
        // puts the name into the account form.
        client.Click(player.Servers.Single(static server => Player.NameOf(server) == "7-Pebble Bay"));
        Host.Step(30);
        Assert.Equal([EUIPanel.eServerListUI], Player.Open);
        client.Click(player.Servers.Single(static server => Player.NameOf(server) == "8-Thornfield"));
        Assert.Equal("8-Thornfield", StringHelper.ParseText(player.Text(EUIPanel.eAccountManagerUI, "Sheet/Server/Name")));
    }

    private static void LeaveEverything(string folder)
    {
        using var client = new RunningClient(folder);
        var player = new Player(client);
        // The same way is walked twice by button, to show that a window that was left can be
        // opened and left again, and then once with Escape alone.
        foreach (var byKey in (ReadOnlySpan<bool>)[false, false, true])
        {
            player.Click(EUIPanel.eLoginUI, "Server");
            Leave(EUIPanel.eServerListUI, "Close");
            player.Click(EUIPanel.eLoginUI, "Account");
            player.Click(EUIPanel.eAccountManagerUI, "Sheet/Change");
            Host.Step(60);
            Leave(EUIPanel.eAccountManagerUI, "ChangePassword/Cancel");
            player.Click(EUIPanel.eAccountManagerUI, "Sheet/Register");
            Leave(EUIPanel.eRegisterUI, "Sheet/Back");
            Leave(EUIPanel.eAccountManagerUI, "Close");
            Assert.Equal([EUIPanel.eLoginUI], player.Settled());

            // Waits for the panel first, since Escape goes to whatever is in front and would hit
            // the wrong window if it came early. The five steps let the closing take effect before
            // the next click.
            void Leave(uint panel, string button)
            {
                player.Await(panel);
                if (byKey)
                    client.Strike(KeyCode.Escape);
                else
                    player.Click(panel, button);
                Host.Step(5);
            }
        }
        // Scripts may open the servers as a window of its own.
        GameInstance.signals.commanUI.HideAndLoad.Dispatch(EUIPanel.eLoginUI, EUIPanel.eServerListUIS, null);
        player.Click(EUIPanel.eServerListUIS, "Close");
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
        // The music behind the login windows has to be playing still after all the opening and
        // closing.
        const uint nightFerry = 5005;
        Assert.Equal(AudioManager.AudioNode.AudioState.Play, GameInstance.audioMgr.GetAudio(nightFerry)?.m_audioState);
        client.Servers.Accounts.Create("mira", Password);
        player.ChooseServer("25-Tidegate (new)");
        player.SignIn("mira", Password);
        // The name is typed but not sent. The next account, which has no role either, must find
        // the field empty.
        player.Write(EUIPanel.eChooseRoleUI, "Sheet/Name", "Fernfoot");
        player.Click(EUIPanel.eChooseRoleUI, "Close");
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
        client.Servers.Accounts.Create("pell", Password);
        player.Click(EUIPanel.eLoginUI, "Account");
        player.SignIn("pell", Password);
        Assert.Equal("", player.Field(EUIPanel.eChooseRoleUI, "Sheet/Name").Text);
        player.Click(EUIPanel.eChooseRoleUI, "Close");
        // Leaving the choice of a role also has to end the connection to the game server, not just
        // close the window.
        client.Await(() => !client.Servers.Game.Lines.Any(), "The end of the game's line");

        // The last login was one of a store's reviewers.
        GameInstance.model.login.IsNewCheckMode = true;
        // With this flag set, Enter leads to a box that asks him to start the program again.
        player.Click(EUIPanel.eLoginUI, "Enter");
        Assert.Contains("start it again", player.Text(EUIPanel.eMessageBox, "Window/Text"));
    }

    private static void ChangePassword(string folder)
    {
        using var client = new RunningClient(folder, static servers => AddPlayer(servers, "mira", "Fernfoot"));
        var player = new Player(client);
        player.ChooseServer("25-Tidegate (new)");
        player.Click(EUIPanel.eAccountManagerUI, "Sheet/Change");
        // Escape leaves the page for changing the password but not the window. The letters typed
        // next must arrive in the name field of the sign-in page.
        client.Strike(KeyCode.Escape);
        client.Type("mi");
        Assert.Equal("mi", player.Field(EUIPanel.eAccountManagerUI, "Sheet/Name").Text);

        // From here on he uses the keyboard only.
        player.Click(EUIPanel.eAccountManagerUI, "Sheet/Change");
        Host.Step(60);
        // Return sends the empty form, and the box asks for the name. The second Return closes the
        // box, and the keyboard is back in the name field without a click.
        client.Strike(KeyCode.Return);
        Assert.Equal("Please enter your account name.", player.Text(EUIPanel.eMessageBox, "Window/Text"));
        client.Strike(KeyCode.Return);
        client.Type("mira");
        client.Strike(KeyCode.Tab);
        client.Type(Password);
        client.Strike(KeyCode.Tab);
        // Too short, as the server says. What he types next replaces the letters that he can't see.
        client.Type("hill");
        client.Strike(KeyCode.Return);
        Host.Step(30);
        // "hill" has four letters and is refused. Had the new text been added to it, the password
        // would be "hillhill top", and the check further down would fail.
        client.Type("hill top");
        client.Strike(KeyCode.Return);
        Assert.Contains("its present password", player.Text(EUIPanel.eMessageBox, "Window/Text"));
        client.Strike(KeyCode.Return);
        Host.Step(30);
        // The window knows the new password. Who types name and password all the same finds the keys where he begins, also on the other page.
        client.Type("mira");
        // The name is replaced by itself, while the password field already holds the new one,
        // which nobody typed on this page.
        Assert.Equal(("mira", "hill top"),
            (player.Field(EUIPanel.eAccountManagerUI, "Sheet/Name").Text, player.Field(EUIPanel.eAccountManagerUI, "Sheet/Password").Text));
        player.Click(EUIPanel.eAccountManagerUI, "Sheet/Change");
        client.Type("mira");
        Assert.Equal("mira", player.Field(EUIPanel.eAccountManagerUI, "ChangePassword/Name").Text);
        client.Strike(KeyCode.Escape);
        Host.Step(30);
        // Return signs in with what the form already holds, so the new password is proved by the
        // server that accepts it.
        client.Strike(KeyCode.Return);
        player.Await(Card);

        // Later it is changed on another device.
        client.Servers.Accounts.Find("mira")!.SetPassword("river bend");
        // Leaving and entering uses the password that the client remembers, which the server no
        // longer accepts. The same message appears as after a successful change, here as a request
        // for the present password.
        player.Click(Card, "Ways/Settings");
        player.Click(EUIPanel.eSystemSet, "Sheet/Leave");
        player.Click(EUIPanel.eLoginUI, "Enter");
        Assert.Contains("its present password", player.Text(EUIPanel.eMessageBox, "Window/Text"));
        Host.Step(30);
        // The spaces are typed while the box is in front. The card at the end shows that neither
        // they nor the old password were left in the field together with "river bend".
        client.Strike(KeyCode.Space);
        client.Type(" ");
        client.Strike(KeyCode.Return);
        client.Type("river bend");
        Host.Step(30);
        client.Strike(KeyCode.Return);
        player.Await(Card);
    }

    /// <summary>
    /// Labels of the tabs in the order of the grid, trimmed. The server list must be open, and a
    /// tab without a label makes this throw.
    /// </summary>
    private static string[] Tabs(Player player) => [.. player.Window(EUIPanel.eServerListUI).Find("Tabs/Grid")!.Children
        .Select(static tab => tab.Find("Label")!.GetComponent<Label>()!.Text.Trim())];

    /// <summary>
    /// Makes an account with the shared password and one role. The session on the server is started
    /// before the role is created; the default s25 is the server that the list shows as
    /// 25-Tidegate. The name must not be taken, since a null from Create would fail in the next
    /// line.
    /// </summary>
    private static void AddPlayer(LocalServers servers, string account, string role, string server = "s25")
    {
        var made = servers.Accounts.Create(account, Password)!;
        made.StartSession(server);
        servers.Accounts.CreateRole(made, role, 111010);
    }
}
