/*
 * Plays the client's network manager and login service against sample servers on loopback sockets
 * and a virtual clock. A test typically signs up a player through OnlineGame, disturbs the line,
 * the server or the client, steps the clock and then reads the servers' transcript, the number of
 * message boxes and the scene. In the transcript "<-" marks what a server received and "->" what
 * it sent, and a name such as game#2 is the second connection to that server. Transcript lines
 * stay, so tests that wait for a repeated message first note the line count and search from there.
 */
using System.Net;
using System.Net.Sockets;
using Sample.Servers;

namespace Game.Tests;

public class OnlineTests
{
    /// <summary>
    /// The server asks about every five seconds, so 600 seconds bring some 120 answers; the range
    /// leaves room for the sign-up and for a question under way at the end.
    /// </summary>
    [Fact]
    public void The_line_is_kept_alive_for_ten_minutes()
    {
        using var game = new OnlineGame();
        game.SignUp();
        game.Step(600);
        Assert.InRange(game.Servers.Transcript.Lines.Count(line => line.Contains("<- 1012")), 118, 122);
        Assert.Single(game.Servers.Game.Playing);

        // What owes no answer doesn't make the line a silent one.
        GameClient.SendEnterHideOther(true);
        game.Step(30);
        // Asking for the server that is already in use must leave one player in the game, neither
        // two nor none.
        game.Net.ConnectToGameServer(null, "127.0.0.1", game.Servers.Game.Port);
        game.Step(1);
        Assert.Single(game.Servers.Game.Playing);
    }

    /// <summary>
    /// Both cases last 80 seconds. The first leaves gaps of 40 seconds between keep-alives but has
    /// nothing outstanding, so the line must live. The second hears one every 5 seconds, yet its
    /// unanswered request must still close the line and show one box.
    /// </summary>
    [Theory]
    [InlineData(40, false)]
    [InlineData(5, true)]
    public void Only_a_request_that_is_never_answered_ends_the_line_to_the_login_server(double keepAliveEvery, bool asks)
    {
        using var game = new OnlineGame();
        game.AtLoginServer(() =>
        {
            if (asks)
                game.Net.SendDataToServer(2001, ByteBuffer.Allocate(0)); // which it doesn't know
        });
        game.Step(1);
        // Held from the start, so that its state can still be read after the server has closed it.
        var line = game.Servers.Login.Lines[0];
        for (var time = 0.0; time < 80; time += keepAliveEvery)
        {
            line.Send(new MessageWriter(1012).U32("first", 1).U32("copy", 1).U32("count", 1));
            game.Step(keepAliveEvery);
        }
        Assert.Equal((asks, asks ? 1 : 0), (line.IsClosed, game.Boxes));
    }

    [Fact]
    public void A_client_that_was_held_up_answers_several_questions_at_once()
    {
        using var game = new OnlineGame();
        game.SignUp();
        var client = SceneObject.FindActive("Client")!;
        // The inactive object no longer calls Breathe, so the client reads nothing while the
        // servers run on. At one question in about five seconds, 17 seconds pile up three or so.
        client.SetActive(false);
        game.Step(17);
        client.SetActive(true);
        game.Step(10);
        // The ten seconds after waking give the server time to close the line if the late answers
        // didn't satisfy it.
        Assert.DoesNotContain(game.Servers.Transcript.Lines, static line => line.Contains("game#1 closed"));
    }

    /// <summary>
    /// The second number counts how often the box was shown, not how many separate troubles there
    /// were; a short break of three seconds must pass without any.
    /// </summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(20, 20)]
    [InlineData(50, 40)]
    public void A_broken_line_is_resumed_when_the_server_is_back(double away, int boxes)
    {
        using var game = new OnlineGame();
        game.SignUp();
        // A marker in the client's model: resuming has to keep it, whereas a new login for a
        // player without a role clears it.
        GameInstance.model.unLock.AddUnLockWithData(5);
        var heard = new List<object?>();
        // The handler notes the parameter that comes with a packet. If the answer were matched to
        // the old request, "asked" and "answered" would end up in the list.
        game.Net.MapHandle(2001, packet => heard.Add(packet.ClientParm), false);
        game.Net.RegiestMsgRelation(new NetHead(2001), [new NetHead(2001)]);
        game.Net.SendDataToServerParam(2001, ByteBuffer.Allocate(0), false, _ => heard.Add("answered"), -1, "asked");
        // Taken before the break, so that messages of the sign-up can't pass for those of the
        // resumption.
        var left = game.Servers.Transcript.Lines.Count;
        game.Servers.Game.GoAway(away);
        game.Step(away + 20);
        Assert.True(GameInstance.model.unLock.IsUnLock(5));

        game.Await("<- 1087", left);
        game.Await("-> 1010 step=140", left);
        // The server sends step 140 when it resumes a player, but the client must not ask for it
        // again as it does in a login.
        Assert.DoesNotContain(game.Servers.Transcript.From(left), line => line.Contains("step=140") && line.Contains("<-"));
        Assert.Equal(boxes, game.Boxes);
        Assert.Single(game.Servers.Game.Playing);
        Assert.Equal(GameSceneType.GameScene, GameInstance.scene.CurSceneType);

        // Nobody answers on this line what was asked on the other.
        game.Servers.Game.Lines[0].Send(new MessageWriter(2001));
        game.Step(30);
        // One null means that the handler ran once, without the old request's parameter, and that
        // the request's callback didn't run.
        Assert.Equal([null], heard);
        // One resume request has to be enough, even in the 30 seconds after it succeeded.
        Assert.Single(game.Servers.Transcript.From(left), line => line.Contains("<- 1087"));
    }

    [Fact]
    public void After_a_minute_without_the_server_the_client_goes_back_to_the_login()
    {
        using var game = new OnlineGame();
        var scenes = new List<(uint, double)>();
        GameInstance.signals.scene.switchScene.AddListener((scene, _) => scenes.Add((scene, LocalServers.Now)));
        game.SignUp();
        // Longer than the test lasts, so no attempt to reconnect can succeed.
        game.Servers.Game.GoAway(1000);
        var start = LocalServers.Now;
        // Runs well past the expected minute, so that a second scene switch would show up as well.
        game.Step(100);
        var (id, time) = Assert.Single(scenes);
        Assert.Equal(6u, id);
        Assert.InRange(time - start, 60, 75);
        Assert.Equal(GameSceneType.LoginScene, GameInstance.scene.CurSceneType);
    }

    /// <summary>
    /// Each row gives the time away, the message that is spoiled by its command and step, whether
    /// the server goes on speaking, and whether the client should count as resumed. Without
    /// 1010/140 it still does; without 1006/2 it does if other messages keep coming.
    /// </summary>
    [Theory]
    [InlineData(1, 1010, 140, false, true)]
    [InlineData(56, 1010, 140, false, true)]
    [InlineData(1, 1006, 2, true, true)]
    [InlineData(1, 1006, 2, false, false)]
    [InlineData(1, 1010, 139, false, false)]
    public void A_server_that_plays_on_has_resumed_whatever_step_it_leaves_out(double away, ushort command, byte step, bool speaks, bool resumes)
    {
        using var game = new OnlineGame();
        game.SignUp();
        // The step is a two-byte number with the high byte first, so body[1] holds it: 140 is 0,
        // 140. Zeroing both bytes keeps the length but turns the message into one for step 0. It
        // is set after the sign-up, which must go undisturbed.
        game.Servers.Game.Damage = (sent, body) => sent == command && body[1] == step ? [0, 0, .. body[2..]] : body;
        game.Servers.Game.GoAway(away);
        // The default wait of 20 seconds would be too short for a server that is away for 56.
        game.Await("<- 1087", seconds: 70);
        for (var second = 0; second < 70; second++)
        {
            game.Step(1);
            if (speaks)
                game.Servers.Game.Lines[0].Send(new MessageWriter(2001));
        }
        // Whether or not the resumption succeeded, the client must have stopped mending after 70
        // seconds.
        Assert.Equal((resumes, false), (GameInstance.scene.CurSceneType == GameSceneType.GameScene, game.Net.IsMending));
        Assert.Single(game.Servers.Transcript.Lines, static line => line.Contains("<- 1087"));
    }

    [Fact]
    public void Who_tries_again_because_a_script_proposed_it_has_a_minute_for_that()
    {
        using var game = new OnlineGame();
        game.SignUp();
        // Longer than a minute, so that a limit counted from the sign-in instead of from the new
        // attempt would already have run out.
        game.Step(70);
        game.Servers.Game.GoAway(20);
        game.Net.ReconnectFaildReset(null); // the right button of GameSeverTimeOut
        // The server is back after 20 seconds; the wait leaves as much again for the client to
        // find out.
        game.Await("<- 1087", seconds: 40);
        game.Step(1);
        Assert.Single(game.Servers.Game.Playing);
        Assert.Equal(GameSceneType.GameScene, GameInstance.scene.CurSceneType);
    }

    [Fact]
    public void Nothing_is_heard_behind_a_message_that_ends_the_line()
    {
        using var game = new OnlineGame();
        game.SignUp();
        // The handler leaves for the login scene, and so ends the line while the next message may
        // already have been received.
        game.Net.MapHandle(2001, _ => game.Net.ReturnLoginScene(), false);
        var heard = new List<int>();
        // Notes the command of each packet that the manager passes on, whichever handler it has.
        game.Net.Received += packet => heard.Add(packet.Head.Command);
        var line = game.Servers.Game.Lines[0];
        // No frame runs between the two sends, so the client can find both messages waiting in the
        // same turn.
        line.Send(new MessageWriter(2001));
        line.Send(new MessageWriter(1110).U32("server", 1).U32("scene", 1).U16("x", 3).U16("z", 9));
        game.Await("game#1 closed");
        Assert.Equal([2001], heard);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(6)] // the box already counts down
    public void A_server_that_has_said_it_closes_is_not_asked_again(double brokenFor)
    {
        using var game = new OnlineGame();
        game.SignUp();
        // The server returns one second after the close is announced. From then on it could be
        // reached, so a missing second connection is the client's decision.
        game.Servers.Game.GoAway(brokenFor + 1);
        game.Step(brokenFor);
        var boxes = game.Boxes;
        game.Net.GameSeverClose();
        game.Step(1);
        // A request on a closed line must not start a new connection either.
        GameClient.SendEnterHomeScene();
        game.Step(20);
        Assert.DoesNotContain(game.Servers.Transcript.Lines, static line => line.Contains("game#2"));
        // Counted from just before the announcement: in the second case the countdown has already
        // shown boxes of its own.
        Assert.Equal(boxes + 1, game.Boxes);
    }

    [Fact]
    public void Known_players_sign_in_with_their_password_only()
    {
        using var game = new OnlineGame();
        game.SignUp();
        var start = game.Servers.Transcript.Lines.Count;

        // The sign-up used login#1, so this attempt is login#2. The wrong password gets 1055,
        // which leaves the line open.
        game.AtLoginServer(() => LoginService.instance.SendToEnterGame("mira", "river sand", "s25"));
        Assert.Contains("-> 1055", game.Servers.Transcript.Lines[game.Await("login#2 ->", start)]);

        // the same line serves another attempt; this server has no role of hers yet, who would own anything
        GameInstance.model.unLock.AddUnLockWithData(5);
        GameInstance.model.headPortrait.m_HeadIcon.Add(5);
        game.AtLoginServer(() => LoginService.instance.SendToEnterGame("mira", "river stone", "s03"));
        game.Await("login#2 -> 1052", start);
        // This answer comes when the account has no role on the chosen server; SignUp waits for
        // the same one before it creates hers.
        game.Await("-> 1001 result=0", start);
        Assert.False(GameInstance.model.unLock.IsUnLock(5));
        Assert.Empty(GameInstance.model.headPortrait.m_HeadIcon);

        game.AtLoginServer(() => LoginService.instance.SendToEnterGame("mira", "river stone", "s25"));
        // The inner wait runs first and gives the place of the new answer, so FinishLogin can't
        // mistake messages of the first login for those of this one.
        game.FinishLogin(game.Await("login#3 -> 1052", start));
    }

    /// <summary>
    /// The second case signs a wrong password correctly, the third signs the right one with a wrong
    /// key. Both must be refused, so neither check can stand in for the other.
    /// </summary>
    [Theory]
    [InlineData("river stone", "", "1052")]
    [InlineData("river sand", "", "1055")]
    [InlineData("river stone", "another key", "1055")]
    public void A_platform_ticket_needs_the_right_password_and_digest(string password, string key, string answer)
    {
        using var game = new OnlineGame();
        game.Servers.Accounts.Create("mira_b", "river stone");
        var signed = $"account_id=mira_b&game_id=8&token={password}{(key.Length > 0 ? key : ProtocolSettings.Current.SigningKey)}";
        // Underscores separate password, account and digest, and this account name contains one
        // itself, so splitting at each underscore would tear it apart.
        var ticket = $"{password}_mira_b_{Log.GetMD5(signed)}";
        game.AtLoginServer(() => LoginService.instance.SendLogin_Sdk(ticket, "mira_b", 701, "s01"));
        Assert.Contains("-> " + answer, game.Servers.Transcript.Lines[game.Await("login#1 ->")]);
    }

    [Fact]
    public void A_store_account_is_known_by_the_secret_that_it_first_came_with()
    {
        using var game = new OnlineGame();
        // The third round repeats the first secret: it must still lead to account 1001, which
        // shows that the refused one in between replaced nothing. The space at the end keeps
        // longer numbers such as 10010 from matching.
        foreach (var (secret, answer) in new[] { ("river stone", "account=1001 "), ("river sand", "account=0 reason=1003"), ("river stone", "account=1001 ") })
        {
            var start = game.Servers.Transcript.Lines.Count;
            game.AtLoginServer(() => LoginService.instance.SendLogin_Sdk("store-1", secret, 2, "s01"));
            Assert.Contains(answer, game.Servers.Transcript.Lines[game.Await("-> 1052", start)]);
            // An accepted account goes on to the game server; waiting for it here lets that login
            // settle before the next one starts.
            if (secret == "river stone")
                game.Await("-> 1001 result=0", start);
        }
        // Both secrets contain this word, so neither of them may be logged.
        Assert.DoesNotContain(game.Servers.Transcript.Lines, static line => line.Contains("river"));
    }

    /// <summary>
    /// The list holds the commands that the client sent on its first login connection. A
    /// registration is followed by one sign-in, 1093, although the answer to that again calls the
    /// account new; a store login is not followed by any.
    /// </summary>
    [Theory]
    [InlineData(true, "1055 1093")]
    [InlineData(false, "1097")]
    public void Only_a_registration_signs_in_again_at_the_chosen_server_and_only_once(bool registers, string requests)
    {
        using var game = new OnlineGame();
        var login = LoginService.instance;
        GameInstance.model.login.userInfo.ServerName = "s03";
        // To this server every account is new, and it never names the player's choice.
        game.Servers.Login.Damage = static (command, body) => command == 1052 ? [.. body[..23], 1, .. body[24..]] : body;
        game.AtLoginServer(registers ? () => login.SendToRegister("mira", "river stone") : () => login.SendLogin_Sdk("store-1", "river stone", 2, "s03"));
        game.Await("-> 1001 result=0");
        Assert.Equal(1, login.GameSeverConnectInfo!.remark1);
        // Cuts the four digits of the command from behind the arrow and joins them in the order of
        // arrival.
        Assert.Equal(requests, string.Join(' ', game.Servers.Transcript.Lines.Where(static line => line.Contains("login#1 <- ")).Select(static line => line.Split("<- ")[1][..4])));
        Assert.Equal("s03", game.Servers.Accounts.Find(1001)!.Server);
    }

    [Fact]
    public void Accounts_roles_sessions_and_battles_outlive_the_servers()
    {
        var folder = Directory.CreateTempSubdirectory("servers").FullName;
        var options = new ServerOptions { DataFolder = folder, World = TwoFields.Make() };
        // Each line has 29 letters and a line end, so the file starts at about 6 million bytes.
        // The size check further down expects it to have been shortened.
        File.WriteAllLines(folder + "/transcript.txt", Enumerable.Repeat("what was said on earlier days", 200_000));
        using (var game = new OnlineGame(options))
        {
            game.SignUp();
            GameClient.SendEnterTransComplete();
            // The walk starts and ends at 3, 9; the new server has to report this place when the
            // player returns.
            GameClient.SendMove(new SC_StartMove { ObjectId = 1_000_001, MoveType = 1, PosX = 3, PosZ = 9 });
            game.Step(1);
            GameClient.SendMove(new SC_StartMove { ObjectId = 1_000_001, MoveType = 2, PosX = 3, PosZ = 9 });
            GameClient.SendBuy(1, 1, 2);
            // The purchase must have been handled before the servers stop, or there would be
            // nothing to find again.
            game.Await("-> 1008 action=1 count=1 item=4 kind=7");
            // The client reconnects to the address it knows, so the new server has to listen on
            // the same port.
            options.GamePort = game.Servers.Game.Port;
            game.Servers.Web.Replays.Add("last.log", [1, 2, 3]);
            // Stopped early, so that the files are complete and the port is free. OnlineGame
            // disposes the servers once more at the end, so a second call has to do no harm.
            game.Servers.Dispose();
            // Part of the password: neither file may contain it in plain text.
            Assert.DoesNotContain("river", File.ReadAllText(folder + "/accounts.json") + File.ReadAllText(folder + "/transcript.txt"));

            Assert.InRange(new FileInfo(folder + "/transcript.txt").Length, 1_000_000, 4_000_000);

            // the client is still there and resumes with the new process
            using var restarted = new LocalServers(options);
            restarted.JoinFrames();
            game.Step(5);
            // Five seconds are enough for the client to resume by itself; the role then comes from
            // the files that the first servers left.
            var role = Assert.Single(restarted.Game.Playing).CurrentRole!;
            Assert.Equal(("Fernfoot", 200, 4), (role.Name, role.Money, role.Bag[^1].Amount));
            Assert.Contains(restarted.Transcript.Lines, static line => line.EndsWith("-> 1110 server=1 scene=1 x=3 z=9"));
            Assert.Equal("last.log", restarted.Web.Replays.Latest);
        }
        // Done after the block has closed the servers and the client, which work with files in
        // this folder.
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Five kinds of fault at six messages make 30 cases. The messages follow the login from the
    /// request at the login server to the last step at the game server.
    /// </summary>
    public static TheoryData<FaultKind, string> Faults()
    {
        var cases = new TheoryData<FaultKind, string>();
        foreach (var kind in new[] { FaultKind.Drop, FaultKind.Stall, FaultKind.Twice, FaultKind.Cut, FaultKind.Late })
        {
            foreach (var message in new[] { "login 1093", "game 1052", "game 1010/137", "game 1010/138", "game 1010/139", "game 1010/140" })
                cases.Add(kind, message);
        }
        return cases;
    }

    [Theory]
    [MemberData(nameof(Faults))]
    public void Whatever_goes_wrong_the_player_can_sign_in_again(FaultKind kind, string message)
    {
        using var game = new OnlineGame();
        game.SignUp();
        GameInstance.scene.CurSceneType = GameSceneType.LoginScene;
        var errors = new List<string>();
        void Note(string text, string stack, LogKind log)
        {
            if (log == LogKind.Exception)
                errors.Add(text);
        }
        // The log event is static, so the handler is taken off again before the checks, where a
        // failure would end the test.
        EngineLog.Received += Note;
        Assert.True(Fault.TryParse($"{kind} {message} 2", out var fault));
        game.Servers.Faults.Add(fault);
        // The first attempt runs into the fault and gets five seconds, however far it comes. The
        // second has to reach the end of the login.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            var start = game.Servers.Transcript.Lines.Count;
            game.Net.curServerConnType = ServerConnType.Server_None; // as the login screen does for another try
            game.AtLoginServer(() => LoginService.instance.SendToEnterGame("mira", "river stone", "s25"));
            if (attempt == 1)
            {
                game.FinishLogin(start);
                continue;
            }
            game.Step(2);
            // Set to false first, so that setting it to true is a change again and this login's
            // data counts as newly loaded.
            GameInstance.IsInitData = false;
            GameInstance.IsInitData = true;
            game.Step(3);
        }
        EngineLog.Received -= Note;
        // The fault has to have been used up, otherwise the case would have tested an ordinary
        // login.
        Assert.Empty(game.Servers.Faults);
        Assert.Empty(errors);
        Assert.Single(game.Servers.Game.Playing);
    }

    /// <summary>
    /// A dropped line is noticed at once, a stalled one after a minute without an answer. The last
    /// number is the time expected until the box appears.
    /// </summary>
    [Theory]
    [InlineData(FaultKind.Drop, 139, 0)]
    [InlineData(FaultKind.Drop, 140, 0)]
    [InlineData(FaultKind.Stall, 139, 60)]
    [InlineData(FaultKind.Stall, 140, 60)]
    public void A_game_server_that_leaves_during_the_login_leads_to_a_new_one(FaultKind kind, int step, double seconds)
    {
        using var game = new OnlineGame();
        game.SignUp();
        game.Servers.Faults.Add(new Fault(kind, "game", 1010, step));
        var start = game.Servers.Transcript.Lines.Count;
        GameInstance.scene.CurSceneType = GameSceneType.LoginScene;
        game.AtLoginServer(() => LoginService.instance.SendToEnterGame("mira", "river stone", "s25"));
        // Step 140 is asked for after the game scene has loaded its data, so this case has to play
        // that part; step 139 comes earlier by itself.
        if (step == 140)
        {
            game.Await("-> 1006 part=3", start);
            GameInstance.scene.CurSceneType = GameSceneType.GameScene;
            GameInstance.IsInitData = false;
            GameInstance.IsInitData = true;
        }
        game.Await($"<- 1010 fault: {kind}", start);
        var broken = LocalServers.Now;
        // 6000 frames are 100 seconds, enough for the stalled case with its 60.
        Assert.True(Host.StepUntil(() => game.Boxes > 0, 6000));
        Assert.InRange(LocalServers.Now - broken, seconds - 1, seconds + 1);
        game.Step(5);
        Assert.Equal(1, game.Boxes);
        Assert.Equal(ServerConnType.Server_None, game.Net.curServerConnType);
        // A login that wasn't finished can't be resumed, so 1087 may appear in neither direction;
        // the player has to start a new one.
        Assert.Equal(0, game.Servers.Transcript.From(start).Count(static line => line.Contains("1087")));
    }

    [Fact]
    public void A_line_that_broke_after_the_last_step_of_the_login_is_mended_without_a_word()
    {
        using var game = new OnlineGame();
        game.SignUp();
        var start = game.Servers.Transcript.Lines.Count;
        GameInstance.scene.CurSceneType = GameSceneType.LoginScene;
        game.AtLoginServer(() => LoginService.instance.SendToEnterGame("mira", "river stone", "s25"));
        game.Await("-> 1006 part=3", start);
        // The client hears nothing for a while, and then everything at once.
        var client = SceneObject.FindActive("Client")!;
        // From here on the servers' messages wait in the socket, and keep-alives go unanswered.
        client.SetActive(false);
        game.Await("-> 1012", start);
        GameInstance.scene.CurSceneType = GameSceneType.GameScene;
        // Data counts as loaded while the client is still held up, so the last step of the login
        // is sent but its answer is not read.
        GameInstance.IsInitData = false;
        GameInstance.IsInitData = true;
        // The server gives the line up. On waking, the client finds the rest of the login and the
        // end of the connection together.
        game.Await("no answer to the keep-alive", start, 60);
        client.SetActive(true);
        game.Await("<- 1087", start);
        game.Step(5);
        // The login was complete by then, so the break is resumed with 1087 like one in the middle
        // of the game, without a box.
        Assert.Equal(0, game.Boxes);
    }

    [Fact]
    public void A_connection_that_never_stands_ends_with_the_wait()
    {
        using var game = new OnlineGame();
        using var full = new TcpListener(IPAddress.Loopback, 0);
        // Nothing is ever accepted here, and the first client takes up the queue. The next attempt
        // is neither accepted nor refused and stays pending.
        full.Start(0);
        var port = ((IPEndPoint)full.LocalEndpoint).Port;
        using var first = new TcpClient("127.0.0.1", port);
        var stands = false;
        game.Net.ConnectToLoginServer(() => stands = true, "127.0.0.1", port);
        // Host.Step counts frames, 60 to a second, unlike OnlineGame.Step: this is a sixth of a
        // second, too early for a box.
        Host.Step(10);
        Assert.Equal(0, game.Boxes);
        // Moves the clock on without running the frames between; the two frames after it have to
        // notice that the wait is over.
        Clock.SkipVirtual(24);
        Host.Step(2);
        Assert.Equal((1, false), (game.Boxes, stands));
    }

    [Fact]
    public void Clients_that_send_nonsense_or_never_read_lose_nothing_but_their_line()
    {
        using var game = new OnlineGame();
        var nonsense = ByteBuffer.Allocate(0);
        nonsense.writeBytes([6, 0, 1, 0xFF]);
        game.AtLoginServer(() => game.Net.SendDataToServer(1055, nonsense));
        // The server must have dropped the first line before the same client signs up, which then
        // has to work as usual.
        game.Await("closed: bad message");
        game.SignUp();
        var line = Assert.Single(game.Servers.Game.Lines);
        var news = new MessageWriter(2001).Text("text", new string('x', 6000));
        // Up to 30 million letters with no frame between, so the client can't read any of them.
        // The server has to give up the line instead of blocking or storing without end; the count
        // merely stops the loop if it doesn't.
        for (var i = 0; i < 5000 && !line.IsClosed; i++)
            line.Send(news);
        Assert.True(line.IsClosed);
        game.Step(5);
        // The client itself is in order, so it comes back on a second connection and is resumed.
        game.Await("game#2 -> 1010 step=140");
    }

    /// <summary>The world speaks to everybody between their turns, when the servers may not know yet.</summary>
    [Fact]
    public void A_client_that_was_killed_can_still_be_spoken_to()
    {
        using var game = new OnlineGame();
        // Lingering for zero seconds makes the close reset the connection, as when a process is
        // killed. The client is disposed after the server has accepted it.
        using (var client = new TcpClient("127.0.0.1", game.Servers.Game.Port) { LingerState = new LingerOption(true, 0) })
            Assert.True(Host.StepUntil(() => game.Servers.Game.Lines.Count > 0));
        var line = game.Servers.Game.Lines[0];
        // No step lies between the reset and these sends, so the server first learns of it here.
        // Send has to close the line and must not throw.
        for (var i = 0; i < 2; i++)
            line.Send(new MessageWriter(2101).U32("number", 1).Text("text", "Is anybody there?"));
        Assert.True(line.IsClosed);
    }

    [Fact]
    public void Refusals_come_with_the_servers_own_words()
    {
        using var game = new OnlineGame();
        game.Servers.Accounts.Create("mira", "river stone");
        var login = LoginService.instance;
        (Action Send, int Reason, string Words)[] cases =
        [
            (() => login.SendToEnterGame("mira", "river stone", "s07"), 1000, "{502401}"),
            (() => login.SendToRegister("mira", "river sand"), 1003, "{502404}"),
            (() => login.SendToChangeMissionWord("mira", "river sand", "hill top"), 1003, "{502406}"),
        ];
        // Each request is wrong in its own way: a server that doesn't take her, a name that
        // exists, a wrong old password.
        foreach (var (send, reason, words) in cases)
        {
            var start = game.Servers.Transcript.Lines.Count;
            game.AtLoginServer(send);
            // The space after the number keeps a longer reason that starts with the same digits
            // from matching.
            game.Await($"-> 1052 account=0 reason={reason} ", start);
            // The transcript shows what was sent; the client needs frames to read it before its
            // model can be checked.
            game.Step(1);
            // In a refusal the address field carries the number of a text instead of an address,
            // so nothing may connect to it.
            Assert.Equal(words, login.GameSeverConnectInfo!.gameServerIp);
        }
        Assert.Empty(game.Servers.Game.Lines);
        // Neither the second registration nor the refused change may have touched the password.
        Assert.True(game.Servers.Accounts.Find("mira")!.HasPassword("river stone"));
    }

    /// <summary>The answer to a change that was made is also that to a refused one.</summary>
    [Fact]
    public void A_changed_password_is_stored_once_it_has_signed_in()
    {
        using var game = new OnlineGame();
        var model = GameInstance.model.login;
        (model.userInfo.AccountName, model.userInfo.MissionWord) = ("mira", "river stone");
        game.SignUp();
        game.AtLoginServer(() => LoginService.instance.SendToChangeMissionWord("mira", "river stone", "hill top"));
        game.Await("-> 1055");
        game.Step(1);
        // The new password is shown to the player already, while the stored one is still that of
        // the last successful sign-in.
        Assert.Equal(("hill top", "river stone"), (model.GetShowMissionWord(), StoredSecrets.Get(model.SAVE_MISSION_WORD)));
        var start = game.Servers.Transcript.Lines.Count;
        game.AtLoginServer(() => LoginService.instance.SendToEnterGame("mira", "hill top", "s25"));
        // The first sign-in with the new password confirms the change, and by this message it must
        // have been stored.
        game.Await("-> 1006 part=2", start);
        Assert.Equal("hill top", StoredSecrets.Get(model.SAVE_MISSION_WORD));
    }

    [Fact]
    public void A_disk_that_takes_no_password_doesnt_stop_the_sign_in()
    {
        using var game = new OnlineGame();
        // A folder takes the name, so a file can't be written there. SignUp must reach its end all
        // the same, and the stored password reads as empty.
        Directory.CreateDirectory(Folders.Persistent + ".key");
        GameInstance.model.login.userInfo.MissionWord = "river stone";
        game.SignUp();
        Assert.Equal("", StoredSecrets.Get(GameInstance.model.login.SAVE_MISSION_WORD));
    }

    [Fact]
    public void Twenty_five_servers_arrive_as_one_list_in_the_order_of_their_numbers()
    {
        using var game = new OnlineGame();
        var lists = new List<ServerInfo>();
        GameInstance.signals.login.addServerInfo.AddListener(lists.Add);
        // who once asked for the first open server alone still gets the next list
        var login = LoginService.instance;
        // Flags left over from asking for the first open server; they must not hold back the full
        // list.
        login.m_getServerFirst = login.m_getServerFirstEnd = true;
        game.AtLoginServer(login.SendToGetServerList);
        Assert.True(Host.StepUntil(() => GameInstance.model.login.userInfo.ServerName == "s01", 600));
        // a list that breaks off must not run into the next one, whichever way that is asked for
        game.Servers.Accounts.Create("mira", "river stone");
        foreach (var ask in (Action[])[() => LoginService.instance.SendToEnterGame("mira", "river stone", ""), LoginService.instance.SendToGetServerList])
        {
            // Each round needs a fault of its own, as a fault is gone once it has struck.
            game.Servers.Faults.Add(new Fault(FaultKind.Cut, "login", 1070));
            game.AtLoginServer(LoginService.instance.SendToGetServerList);
            game.Await("cut in the middle", game.Servers.Transcript.Lines.Count);
            // Whatever the broken list has raised is dropped, so the check below sees what the
            // next request brings.
            lists.Clear();
            game.AtLoginServer(ask);
            Host.StepUntil(() => lists.Count > 0, 600);
            // One list with the numbers 1 to 25 in order: rows kept from the broken one would show
            // as duplicates, and a list per message would fail the count.
            Assert.Equal(Enumerable.Range(1, 25), Assert.Single(lists).serverItemList.Select(server => server.nIndex));
        }
    }

    [Fact]
    public void A_login_server_that_hung_up_is_connected_anew()
    {
        using var game = new OnlineGame();
        game.AtLoginServer(LoginService.instance.SendToGetServerList);
        game.Await("-> 1070");
        // No frame runs between this and the next request, so the client has to find out about the
        // closed line while it asks.
        game.Servers.Login.Lines[0].Close("idle");
        game.AtLoginServer(LoginService.instance.SendToGetServerList);
        game.Await("login#2 -> 1070");
    }

    [Fact]
    public void A_second_attempt_in_the_same_frame_fails_and_leaves_the_first_alone()
    {
        using var game = new OnlineGame();
        var results = new List<string>();
        // Both attempts start before any frame has run. The second is turned down while the first
        // is still under way, so its error stands first in the list.
        foreach (var name in new[] { "first", "second" })
        {
            game.Net.ConnectToUpdateServer(
                () => results.Add(name + " connected"), error => results.Add($"{name}: {error}"), "127.0.0.1", game.Servers.Update.Port);
        }
        game.Step(1);
        Assert.Equal(["second: Tcp PeerAgent is Running", "first connected"], results);
    }

    [Fact]
    public void An_attempt_that_cannot_start_fails_once()
    {
        using var game = new OnlineGame();
        var errors = new List<string>();
        game.Net.ConnectToUpdateServer(null, errors.Add, "no such host", 1);
        game.Step(1);
        // The text ends with host and port run together, "no such host" and 1. A single entry
        // shows that the failure isn't reported again by a later frame.
        Assert.Equal(["Dns.GetHostEntry Errorno such host1"], errors);
    }

    [Fact]
    public void The_old_line_stays_until_another_server_has_taken_over()
    {
        using var game = new OnlineGame();
        game.SignUp();
        var results = new List<string>();
        // Port 1 stands for a server that can't be reached; the player has to stay connected to
        // the game server after this.
        game.Net.SwitchServer(() => results.Add("connected"), () => results.Add("failed"), "127.0.0.1", 1);
        game.Step(1);
        game.Net.SwitchServer(() => results.Add("connected"), () => results.Add("failed"), "127.0.0.1", game.Servers.Update.Port);
        game.Step(1);
        Assert.Equal(["failed", "connected"], results);
        // The new connection takes over, but the old one is closed only by SwitchServerSuccess, so
        // the game server still has its line.
        game.Net.SwitchTcp();
        game.Step(1);
        Assert.Single(game.Servers.Game.Lines);
        game.Net.SwitchServerSuccess();
        game.Step(1);
        Assert.Empty(game.Servers.Game.Lines);
        Assert.Single(game.Servers.Update.Lines);
    }

    [Fact]
    public void World_and_battle_messages_arrive_field_by_field()
    {
        using var game = new OnlineGame();
        game.SignUp();
        // Steps 5, 6 and 9 take their round from the model, not from an argument, hence round=3 in
        // the expected texts.
        GameInstance.model.battle.curRoundID = 3;
        // Different values in each field, so that two fields written in the wrong order would
        // show.
        var order = new CS_EudemonOrder
        {
            nAction = -1,
            ucBout = 2,
            idOwner = 3,
            idAtker = 4,
            idTarget = 5,
            idMagicType = 6,
            ucAutoFight = 7,
            ucMega = 8,
            idCallOutEud = 9,
        };
        (Action Send, string Message)[] cases =
        [
            (() => GameClient.SendMove(new SC_StartMove { ObjectId = 1, Diction = 2, MoveType = 1, PosX = 24, PosZ = 65535 }),
                "1005 object=1 direction=2 kind=1 x=24 z=65535"),
            (GameClient.SendEnterHomeScene, "1010 step=127"),
            (GameClient.SendEnterZhuChengScene, "1010 step=128"),
            (GameClient.SendEnterTransComplete, "1010 step=105"),
            (() => GameClient.SendShare(7), "1010 step=122 id=7"),
            (() => GameClient.SendMatch(3, 9), "1010 step=123 first=3 second=0 third=0 fourth=0 fifth=0 sixth=9"),
            (() => GameClient.SendEnterIns(7), "1010 step=124 first=0 second=0 third=0 fourth=0 fifth=0 sixth=7"),
            (() => GameClient.SendExitFightScene(7), "1010 step=126 first=0 second=0 third=0 fourth=0 fifth=0 sixth=7"),
            (() => GameClient.SendEnterHideOther(true), "1010 step=129 first=0 second=0 third=0 fourth=0 fifth=0 sixth=0"),
            (() => GameClient.SendEnterHideOther(false), "1010 step=129 first=0 second=0 third=0 fourth=0 fifth=0 sixth=1"),
            (() => GameClient.SendEnterTransPoint(5, 6), "1010 step=130 first=0 second=0 third=0 fourth=0 fifth=5 sixth=6"),
            (() => GameClient.SendEnterMap(8), "1403 step=16 task=8"),
            (() => GameClient.SendLoadProcess(80), "1148 step=2 percent=80"),
            (() => GameClient.SendFirstEudemon(1, 2, 3), "1041 step=1 first=1 second=2 third=3"),
            (GameClient.SendFirstEudemonShowEnd, "1041 step=2"),
            (() => GameClient.SendEudemonOrder(null), ""),
            (() => GameClient.SendEudemonOrder(order), "1041 step=4 action=-1 round=2 owner=3 attacker=4 target=5 skill=6 auto=7 mega=8 called=9"),
            (GameClient.SendShowEnd, "1041 step=5 round=3"),
            (GameClient.SendStatusShowEnd, "1041 step=6 round=3"),
            (GameClient.SendShowEndChangeEudemon, "1041 step=9 round=3"),
            (GameClient.SendSurrender, "1041 step=11"),
            (() => GameClient.SendSetAutoFight(true), "1041 step=13"),
            (() => GameClient.SendSetAutoFight(false), "1041 step=14"),
        ];
        foreach (var (send, message) in cases)
        {
            var start = game.Servers.Transcript.Lines.Count;
            send();
            Host.Step(2);
            // An empty text means that nothing may be sent, as for an order that is null.
            // Keep-alives can fall into any of these frames and are left out.
            Assert.Equal(message.Length == 0 ? [] : ["game#1 <- " + message], game.Servers.Transcript.From(start).Where(line => !line.Contains("1012")));
        }
    }

    [Fact]
    public void A_long_message_arrives_in_fragments()
    {
        using var game = new OnlineGame();
        game.SignUp();
        var received = new List<byte[]>();
        game.Net.MapHandle(2001, packet => received.Add(packet.Message), false);
        var message = new MessageWriter(2001);
        // 5000 numbers of 4 bytes make a body of 20,000 bytes. The handler must get it once and
        // whole, not piece by piece.
        for (var i = 0; i < 5000; i++)
            message.I32("n", i);
        game.Servers.Game.Lines[0].Send(message);
        game.Step(1);
        Assert.Equal(message.Body, Assert.Single(received));
    }
}
