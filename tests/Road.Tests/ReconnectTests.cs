/*
 * Takes the game or login server away, or makes it fail at a chosen message, and checks which
 * windows the player is left with. Each test runs one scenario: it starts a RunningClient, mostly
 * signs in through SignIn, then calls GoAway or adds a Fault and steps the virtual clock until a
 * window or a transcript line appears. Counts of transcript lines cover the whole run, so they
 * rise from one check to the next. The outcomes are a resumed session, or a message box and,
 * behind it, the login window.
 */
using System.Net.Sockets;
using Sample.Servers;

namespace Game.Road;

/// <summary>What a player sees when the game server goes away, from the card on.</summary>
public sealed class ReconnectTests : IDisposable
{
    private const uint Card = 170, NoticeBoard = 1201, Crossing = 1202, Town = 1010600;
    private const uint FirstMatch = 1011;
    private const string Password = "river stone";

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Play_goes_on_when_the_server_is_back_in_time() => FreshStart.Run(installation, AwayFor20Seconds);

    [Fact]
    public void Who_signs_in_after_a_lost_battle_reads_of_it() => FreshStart.Run(installation, AwayFromBattle);

    [Fact]
    public void After_a_minute_the_player_signs_in_again() => FreshStart.Run(installation, AwayFor70Seconds);

    [Fact]
    public void A_server_that_refuses_the_session_leads_back_to_the_login() => FreshStart.Run(installation, RefusedSession);

    [Fact]
    public void So_does_one_that_takes_the_line_and_says_nothing() => FreshStart.Run(installation, UnansweredSession);

    [Fact]
    public void A_server_that_leaves_a_new_player_without_a_role_says_so() => FreshStart.Run(installation, LostBeforeTheRole);

    [Fact]
    public void Whose_account_is_opened_elsewhere_reads_so_at_once() => FreshStart.Run(installation, OpenedElsewhere);

    [Fact]
    public void Whichever_step_of_the_login_fails_the_player_has_a_way_on() => FreshStart.Run(installation, FailedSteps);

    [Fact]
    public void A_login_server_that_falls_silent_or_hangs_up_gets_a_new_line() => FreshStart.Run(installation, SilentLoginServer);

    /// <summary>
    /// Covers an absence short enough to be mended without a new sign-in, and then a second one
    /// during which another message box takes the place of the connection's own.
    /// </summary>
    private static void AwayFor20Seconds(string folder)
    {
        using var client = new RunningClient(folder, AddPlayer);
        var player = SignIn(client);
        client.Servers.Game.GoAway(20);

        player.Await(EUIPanel.eMessageBox);
        Assert.Contains("Trying to mend it", player.Text(EUIPanel.eMessageBox, "Window/Text"));
        Assert.True(GameInstance.waitMsg.GetIsFinish());
        // its seconds are the player's, also when a battle runs fast
        GameSpeed.instance.Chosen = 2;
        // These 270 frames are 4.5 seconds at 60 frames a second. A countdown that followed the
        // doubled speed would have lost about 9 seconds and would show far less than 6.
        Host.Step(270);
        Assert.EndsWith("(6s)", player.Text(EUIPanel.eMessageBox, "Window/Cancel/Caption"));
        GameSpeed.instance.Chosen = 1;
        // What he asks for now nobody hears, and he is told so.
        GameClient.SendMatch(0, FirstMatch);
        // The first such line belongs to the sign-in, so the second one marks the resumed session.
        // The request sent just before is not carried over, which the notice below tells the
        // player.
        client.Await(() => client.Count("-> 1010 step=140") == 2, "The resumed session");
        player.Await(NoticeBoard);
        Assert.Equal("{506099}", player.Text(NoticeBoard, "Window/Text"));
        Host.Step(60);
        Assert.Equal([Card, NoticeBoard], Player.Open.Order());
        // One 1087 is enough for this return; NeverResume counts the same message as the client's
        // attempts to resume.
        Assert.Equal(1, client.Count("<- 1087"));
        Assert.True(GameInstance.waitMsg.GetIsFinish());
        // the resumed line is watched like the first one
        Host.Step(600);
        // Ten more seconds have passed, and the server still counts one player on the line.
        Assert.Single(client.Servers.Game.Playing);

        // Somebody else's question stays when the line is mended.
        client.Servers.Game.GoAway(8);
        player.Await(EUIPanel.eMessageBox);
        client.Await(() => client.Count("game is back") == 2, "The server's return");
        player.Click(EUIPanel.eMessageBox, "Window/Cancel");
        // This question uses the same panel as the box about the lost line, which was answered
        // just before. Mending the line must therefore not simply close whatever stands in that
        // panel.
        PopupHelper.Alert("Really?", null, null, false);
        client.Await(() => client.Count("-> 1010 step=140") == 3, "The session, resumed again");
        Assert.Contains(EUIPanel.eMessageBox, player.Settled());
    }

    private static void AwayFor70Seconds(string folder)
    {
        using var client = new RunningClient(folder, AddPlayer);
        var player = SignIn(client);
        client.Servers.Game.GoAway(70);
        // The clock is read right after the server goes, so the range below measures how long the
        // client keeps trying: at least 60 seconds and no more than 80.
        var start = LocalServers.Now;
        client.Await(() => GameInstance.ui.GetUIControl(EUIPanel.eLoginUI)!.IsShow(), "The first window", 90);
        Assert.InRange(LocalServers.Now - start, 60, 80);
        ReadWhy(player);
        // No attempt to resume reached the server, so the way back to the login came from the
        // client's own limit.
        Assert.Equal(0, client.Count("<- 1087"));
        Assert.Empty(GameInstance.objectManager.GetAllObjects());
        Assert.False(GameInstance.hero.IsAppear);

        // Entering before the server is back would fail again, so the test waits for its return
        // first.
        client.Await(() => client.Count("game is back") == 1, "The server's return");
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Await(Card);

        // who gives up himself knows why
        client.Servers.Game.GoAway(30);
        player.Await(EUIPanel.eMessageBox);
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        // Only the login window is left. Unlike after the minute above, no box explains the loss
        // to somebody who chose it.
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
    }

    private static void AwayFromBattle(string folder)
    {
        using var client = new RunningClient(folder, AddPlayer);
        var player = SignIn(client);
        GameClient.SendMatch(0, FirstMatch);
        client.Await(static () => GameInstance.model.battle.IsBattleIng, "The battle's begin");
        GameInstance.net.ReturnLoginScene();
        player.Await(EUIPanel.eLoginUI);
        // The player stays signed out for 70 seconds, 4200 frames, while his battle is left
        // without him.
        Host.Step(70 * 60);
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Await(Card);
        // The greeting of everybody who signs in waits until he has read it.
        player.Await(NoticeBoard);
        // Text waits 5 frames for the window and 60 follow, so the eight rounds take 520 frames, a
        // little under 9 seconds. The first notice has to stay up through these rounds before the
        // greeting may follow in the same panel.
        for (var second = 0; second < 8; second++)
        {
            Assert.Equal("{506097}", player.Text(NoticeBoard, "Window/Text"));
            Host.Step(60);
        }
        client.Await(static () => !Player.Open.Contains(NoticeBoard), "The end of the notice");
        Assert.Equal("{502126}", player.Text(NoticeBoard, "Window/Text"));
    }

    /// <summary>
    /// A dropped line ends an attempt quickly, so at least four fit in before the client gives up.
    /// A stalled one uses up the waiting time, so there a single attempt is enough.
    /// </summary>
    private static void RefusedSession(string folder) => NeverResume(folder, FaultKind.Drop, 4);

    private static void UnansweredSession(string folder) => NeverResume(folder, FaultKind.Stall, 1);

    private static void NeverResume(string folder, FaultKind kind, int attempts)
    {
        using var client = new RunningClient(folder, AddPlayer);
        var player = SignIn(client);
        // A hundred faults are more than the 30 attempts allowed below, so no attempt finds the
        // server willing.
        for (var i = 0; i < 100; i++)
            client.Servers.Faults.Add(new Fault(kind, "game", 1087));
        client.Servers.Game.GoAway(1);
        client.Await(() => GameInstance.ui.GetUIControl(EUIPanel.eLoginUI)!.IsShow(), "The first window", 90);
        // The lower bound shows that the client did try, the upper one that it doesn't flood the
        // server while it is refused.
        Assert.InRange(client.Count("<- 1087"), attempts, 30);
        ReadWhy(player);
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Await(Card);
    }

    /// <summary>He may have been away, so it stays until he has read it.</summary>
    private static void ReadWhy(Player player)
    {
        // Ten seconds go by untouched to show that the box doesn't close by itself.
        Host.Step(600);
        Assert.StartsWith("The line to the island was lost", player.Text(EUIPanel.eMessageBox, "Window/Text"));
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
    }

    private static void LostBeforeTheRole(string folder)
    {
        // The account gets no role here, so signing in ends at the choice of a role and not in the
        // town.
        using var client = new RunningClient(folder, static servers => servers.Accounts.Create("mira", Password));
        var player = SignIn(client, EUIPanel.eChooseRoleUI);
        client.Servers.Game.GoAway(1);
        Host.Step(10);
        // Without a role the loss leads straight to a box whose confirmation returns to the login.
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Await(EUIPanel.eChooseRoleUI);

        // He may think about a name for as long as he likes; the server may not.
        Host.Step(90 * 60);
        // Ninety seconds of thinking have passed without a box, since the Click and Write that
        // follow need the role window free. The fault is set only now, so the limit applies to the
        // server's answer and not to the player.
        client.Servers.Faults.Add(new Fault(FaultKind.Stall, "game", 1001));
        player.Write(EUIPanel.eChooseRoleUI, "Sheet/Name", "Fernfoot");
        player.Click(EUIPanel.eChooseRoleUI, "Sheet/Enter");
        client.Await(static () => Player.Open.Contains(EUIPanel.eMessageBox), "The end of the wait", 65);
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
    }

    private static void FailedSteps(string folder)
    {
        using var client = new RunningClient(folder, AddPlayer);
        // The login stalls at step 137, which leaves the player before the Crossing window; that
        // is why SignIn is told to wait for it and not for the card.
        client.Servers.Faults.Add(new Fault(FaultKind.Stall, "game", 1010, 137));
        var player = SignIn(client, Crossing);
        // A click that began before the crossing came, or a script, turns to the login server again.
        GameInstance.signals.login.getServerList.Dispatch(false);
        player.Click(EUIPanel.eServerListUI, "Close");

        // Queued before he has signed in, for the time after it.
        var news = 0;
        // The queue waits for the town and then counts once. It has to outlast the failed logins
        // below and must not run early or twice, which the check of news proves later.
        QVQueue.DefaultQueue.Add(new WaitSwitchCompleteOper(Town));
        QVQueue.DefaultQueue.Add(new EventOper(() => news++));
        QVQueue.DefaultQueue.Start();
        // Different steps fail in different ways, by a dropped line or by silence, and each has to
        // end in the same box and the same way back.
        foreach (var (kind, step) in new[] { (FaultKind.Drop, 137), (FaultKind.Stall, 138), (FaultKind.Drop, 139) })
        {
            Fail(kind, step);
            player.Click(EUIPanel.eMessageBox, "Window/Confirm");
            Assert.Equal([EUIPanel.eLoginUI], player.Settled());
        }

        // Once the town is on its way, the first window comes after the box, not under it.
        player.Click(EUIPanel.eLoginUI, "Enter");
        // The condition catches the short time after the town has been chosen and before it has
        // loaded, so the server vanishes in the middle of the change.
        client.Await(static () => GameInstance.scene is { IsLoading: true, CurSceneType: GameSceneType.GameScene }, "The way to the town");
        client.Servers.Game.GoAway(20);
        player.Await(Card);
        Assert.Equal(1, news);
        // The login window must not be open yet, because the box is still unanswered; it comes
        // only after the confirmation.
        Assert.DoesNotContain(EUIPanel.eLoginUI, player.Settled());
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        Assert.Equal([EUIPanel.eLoginUI], player.Settled());
        client.Await(() => client.Count("game is back") == 1, "The server's return");

        // At the last step he stands in the town, where a line is mended. That settles what the box has said.
        Fail(FaultKind.Drop, 140);
        // Nobody confirms the box this time. Once the session is resumed it has to disappear by
        // itself, as its message no longer holds.
        GameClient.SendEnterHomeScene();
        client.Await(() => client.Servers.Game.Playing.Any(), "The resumed session");
        Assert.DoesNotContain(EUIPanel.eMessageBox, player.Settled());

        // The fault has to be set before the click on "Enter", or the login could run past the
        // step. The wait of 65 seconds leaves room for a silent step, which ends only when the
        // client's patience does.
        void Fail(FaultKind kind, int step)
        {
            client.Servers.Faults.Add(new Fault(kind, "game", 1010, step));
            player.Click(EUIPanel.eLoginUI, "Enter");
            client.Await(static () => Player.Open.Contains(EUIPanel.eMessageBox), $"The box about step {step}", 65);
            Assert.StartsWith("Signing in was interrupted", player.Text(EUIPanel.eMessageBox, "Window/Text"));
        }
    }

    private static void SilentLoginServer(string folder)
    {
        using var client = new RunningClient(folder, AddPlayer);
        var player = new Player(client);
        client.Servers.Faults.Add(new Fault(FaultKind.Stall, "login", 1070));
        player.Click(EUIPanel.eLoginUI, "Server");
        // Both halves are needed: before the request has gone out no wait has begun, and
        // GetIsFinish alone could be true at once.
        client.Await(() => client.Count("<- 1070") > 0 && GameInstance.waitMsg.GetIsFinish(), "The end of the wait", 40);
        Assert.Equal("No server answers. Please try again.", player.Text(EUIPanel.eMessageBox, "Window/Text"));
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");

        // Who was hung up on needn't wait to be told.
        client.Servers.Faults.Add(new Fault(FaultKind.Cut, "login", 1070));
        player.Click(EUIPanel.eLoginUI, "Server");
        // The transcript numbers the lines to the login server. The silent one was the first, so
        // this click had to open a second.
        client.Await(() => client.Count("login#2 closed: cut") > 0, "The end of the line");
        // Five seconds are allowed here against 40 for the silent server, because a closed line
        // can be noticed without waiting.
        client.Await(static () => GameInstance.ui.GetUIControl(EUIPanel.eMessageBox)!.IsShow(), "The end of the wait", 5);
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");

        player.Click(EUIPanel.eLoginUI, "Server");
        player.Await(EUIPanel.eServerListUI);
        // The third line carries the request exactly once, so nothing from the two failed ones was
        // sent again.
        Assert.Equal(1, client.Count("login#3 <- 1070"));
    }

    private static void OpenedElsewhere(string folder)
    {
        using var client = new RunningClient(folder, AddPlayer);
        var player = SignIn(client);
        SignInElsewhere(client.Servers);
        Read();
        // Once told that the account is in use elsewhere, the client must not try to take its
        // session back.
        Assert.Equal(0, client.Count("<- 1087"));

        // He may have been away when it happened.
        player.Click(EUIPanel.eLoginUI, "Enter");
        player.Await(Card);
        // A new session makes the one held by the client outdated. When the line breaks, its
        // single attempt to resume is answered with the same message as before.
        client.Servers.Accounts.Find("mira")!.StartSession("s25");
        client.Servers.Game.GoAway(1);
        Read();
        Assert.Equal(1, client.Count("<- 1087"));

        void Read()
        {
            client.Await(static () => Player.Open.Contains(EUIPanel.eMessageBox), "The server's word", 5);
            Assert.StartsWith("Your account was opened elsewhere", player.Text(EUIPanel.eMessageBox, "Window/Text"));
            player.Click(EUIPanel.eMessageBox, "Window/Confirm");
            Assert.Equal([EUIPanel.eLoginUI], player.Settled());
        }
    }

    /// <summary>A second client, as far as it matters to the first.</summary>
    private static void SignInElsewhere(LocalServers servers)
    {
        var account = servers.Accounts.Find("mira")!;
        // The new session's value goes into the message itself, so the server sees a valid sign-in
        // for an account that is already playing.
        var session = new MessageWriter(1052).U32("account", account.Id).U32("authorize", account.StartSession("s25")).U8("kind", 1).U8("review", 0)
            .Text("app", "").I32("version", 0).I32("constant", 1).U8("language", 0).Body;
        // The head has four bytes: a zero, the length of the whole frame, and the message number
        // with its high byte first. A body of 30 bytes gives 0, 34, 4, 28. The length has one byte
        // to itself, so the body may not exceed 251 bytes.
        byte[] frame = [0, (byte)(4 + session.Length), 1052 >> 8, 1052 & 0xFF, .. session];
        // The cipher changes the frame in place, head included. The greeting sent before it stays
        // as it is.
        new StreamCipher(ProtocolSettings.Current.CipherNumbers).Apply(frame);
        // No answer is read, and the connection closes when the method ends; the message alone has
        // to push out the first client.
        using var other = new TcpClient("127.0.0.1", servers.Game.Port);
        other.GetStream().Write([.. ProtocolSettings.Current.Greeting, .. frame]);
    }

    /// <summary>
    /// Returns only when the window named by arrival is open and at rest, so a scenario can break
    /// the line from a known state.
    /// </summary>
    private static Player SignIn(RunningClient client, uint arrival = Card)
    {
        var player = new Player(client);
        player.ChooseServer("25-Tidegate (new)");
        player.SignIn("mira", Password);
        player.Await(arrival);
        return player;
    }

    /// <summary>
    /// Runs before the client starts, since RunningClient prepares the servers first. The role it
    /// creates is what lets the sign-in go on into the town.
    /// </summary>
    private static void AddPlayer(LocalServers servers)
    {
        var account = servers.Accounts.Create("mira", Password)!;
        account.StartSession("s25");
        servers.Accounts.CreateRole(account, "Fernfoot", 111010);
    }
}
