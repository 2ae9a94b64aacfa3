/*
 * Reads what clients send on the game port and turns it into calls on the world, its battles and
 * the accounts. A line first signs in, which gives it a Session. Once its account has a role, that
 * role joins the world and the client goes through the steps 137 to 140 in order. Read takes a
 * message apart and answers with an action, or null if there is nothing to do; InWorld and
 * InBattle build the actions that need a traveller or a battle. OnStep sends keep-alives and
 * closes silent lines, and OnClosed takes the traveller out of the world.
 */
using System.Security.Cryptography;

namespace Sample.Servers;

/// <summary>
/// Signs players in, leads the client through the steps of the login and keeps the line alive. What happens in the game
/// is the world's affair; here its messages are read.
/// </summary>
public sealed class GameServer : WireServer
{
    private const double KeepAliveEvery = 5;
    /// <summary>
    /// Looked at only when the next question is due, so a silent line ends somewhat after 30, by
    /// about 35 if steps come often.
    /// </summary>
    private const double KeepAlivePatience = 30;
    private const double AnnouncementAfter = 12;

    /// <summary>
    /// The longest pair has 4 + 6 = 10 letters, within the 12 that CreateRole accepts. Longer parts
    /// must keep to that.
    /// </summary>
    private static readonly string[] firstNames = ["Ash", "Bryn", "Cleo", "Dara", "Edda", "Finn", "Gale", "Hale", "Ivo", "June"];
    private static readonly string[] lastNames = ["brook", "field", "glen", "hollow", "marsh", "moor", "ridge", "thorn", "vale", "wick"];

    /// <summary>
    /// Holds a line from its sign-in until OnClosed. Messages other than the two that sign in are
    /// refused without an entry here.
    /// </summary>
    private readonly Dictionary<Line, Session> sessions = [];

    public GameServer(LocalServers servers, int port)
        : base(servers, "game", port)
    {
        // A world from the options goes before the packaged one. If neither is there, World stays
        // null and InWorld drops what is meant for it.
        if ((servers.Options.World ?? WorldData.Load(Folders.Packaged)) is { } data)
        {
            World = new OpenWorld(data, servers.Accounts.Save, Clock.Elapsed, servers.Options.Seed) { TellsStory = servers.Options.TellsStory };
            World.Fights.Recorded += (player, battle) => servers.Web.Replays.Add($"{Clock.UtcNow:yyyyMMdd-HHmmss}-{player}.log", battle);
        }
    }

    /// <summary>Null without a packaged world: players can sign in, and that is all.</summary>
    public OpenWorld? World { get; }

    /// <summary>Players whose login is complete.</summary>
    public IEnumerable<Account> Playing => sessions.Values.Where(one => one.IsComplete).Select(one => one.Account);

    protected override void OnFrame()
    {
        // the players go on while the machine is busy elsewhere
        World?.Step(Clock.Elapsed);
        // battles wait for what clients show, which runs on their frames
        World?.Fights.Step(LocalServers.Now);
    }

    /// <summary>
    /// Fields are taken in the order in which they lie in the message, so those nobody uses must
    /// still be read to reach the ones behind them. The work itself belongs in the action.
    /// </summary>
    protected override Action? Read(Line line, MessageReader message)
    {
        // Must come before the look into sessions, because a line that signs in has no entry yet.
        // 1087 resumes a broken line, 1052 starts afresh.
        if (message.Command is 1052 or 1087)
        {
            var (account, authorize) = (message.U32("account"), message.SecretU32("authorize"));
            message.U8("kind");
            message.U8(message.Command == 1087 ? "resume" : "review");
            message.Text("app");
            message.I32("version");
            message.I32("constant");
            message.U8("language");
            return () => SignIn(line, account, authorize, message.Command == 1087);
        }
        if (!sessions.TryGetValue(line, out var session))
            throw new InvalidDataException("not signed in");
        switch (message.Command)
        {
            case 1010:
                return ReadSceneRequest(line, session, message);
            case 1012:
                // First and count must repeat those of one question that OnStep sent.
                var first = message.U32("first");
                message.U32("clock"); // which may be wrong
                var count = message.U32("count");
                return () => CheckKeepAlive(line, session, first, count);
            case 1083:
                message.U8("kind");
                message.U8("gender");
                message.Text("extra");
                // Only a suggestion, which isn't reserved: CreateRole still decides on the name
                // that comes back.
                return () => line.Send(new MessageWriter(1083).Text("name", RandomName()));
            case 1001:
                var (name, look) = (message.Text("name"), message.U32("look"));
                message.U8("job");
                message.U8("gender");
                message.I32("extra1");
                message.I32("extra2");
                message.Text("extra3");
                message.U8("extra4");
                return () => CreateRole(line, session, name, look);
            case 1005:
                var id = message.U32("object");
                message.U8("direction");
                var (kind, x, z) = (message.U8("kind"), message.U16("x"), message.U16("z"));
                return InWorld(session, (world, traveller) => world.Report(traveller, id, kind, x, z));
            case 1006:
                var (part, choice) = (message.U16("part"), message.U32("id"));
                return InWorld(session, (world, traveller) => world.ChangeLook(traveller, part, choice));
            case 1041:
                return ReadBattleMessage(line, session, message);
            case 1148:
                message.I16("step");
                message.U8("percent");
                return null;
            case 1403:
                message.I16("step");
                message.U32("task");
                return null;
            case 1708:
                var (stall, lanterns) = (message.U8("kind"), message.U8("count"));
                return InWorld(session, (world, traveller) => world.Draw(traveller, stall, lanterns));
            case 2101:
                message.U32("number");
                return null;
            case 2105:
                var shown = (StoryStep)message.U8("shown");
                return InWorld(session, (world, traveller) => world.GoOn(traveller, shown));
            case 2110:
                // Only the beginning needs a traveller; the answer with the last match goes out
                // without a world too.
                return message.U8("begins") == 1 ? InWorld(session, static (_, traveller) => traveller.IsElsewhere = true) : () => SendLastMatch(line);
            case 2111:
                var (stray, place) = (message.U32("stray"), message.U8("place"));
                return InWorld(session, (world, traveller) => world.ShowStrays(traveller, stray, place));
            case 2112:
                var person = message.U32("person");
                return InWorld(session, (world, traveller) => world.LookClosely(traveller, person));
            default:
                // This command's number comes from the options, so it can't be a case label. Any
                // other number is skipped whole.
                if (message.Command != Servers.Options.Protocol.Buy)
                {
                    message.Skip();
                    return null;
                }
                var (shop, grid, times) = (message.U32("shop"), message.U32("grid"), message.U16("times"));
                return InWorld(session, (world, traveller) => world.Buy(traveller, shop, grid, times));
        }
    }

    private Action? ReadSceneRequest(Line line, Session session, MessageReader message)
    {
        var step = message.I16("step");
        // Steps that don't carry these fields leave them at zero. The length of the message
        // depends on the step, so a new step with fields needs a branch here as well as in the
        // switch below.
        var (first, fifth, sixth) = (0u, 0u, 0u);
        if (step == 122)
        {
            message.U32("id");
        }
        else if (step is 123 or 124 or 126 or 129 or 130)
        {
            first = message.U32("first");
            message.U16("second");
            message.U16("third");
            message.U8("fourth");
            (fifth, sixth) = (message.U32("fifth"), message.U32("sixth"));
        }
        // Steps 137 to 140 go past InWorld, so a login can be completed without a world. What ends
        // in null was read and has no effect.
        return step switch
        {
            105 => InWorld(session, static (world, traveller) => world.Arrive(traveller)),
            123 or 124 => InWorld(session, (world, traveller) => world.AskForBattle(traveller, first, sixth)),
            126 => InWorld(session, static (world, traveller) => world.LeaveBattle(traveller)),
            127 or 128 => InWorld(session, static (world, traveller) => world.GoHome(traveller)),
            130 => InWorld(session, (world, traveller) => world.Transfer(traveller, fifth, sixth)),
            >= 137 and <= 140 => () => LoginStep(line, session, step),
            _ => null,
        };
    }

    /// <summary>
    /// Answers null while there is no world or the account has no role yet, so such messages are
    /// dropped without a word. World and traveller are caught when the message is read, not when
    /// the action runs.
    /// </summary>
    private Action? InWorld(Session session, Action<OpenWorld, Traveller> action) =>
        World is { } world && session.Traveller is { } traveller ? () => action(world, traveller) : null;

    private Action? ReadBattleMessage(Line line, Session session, MessageReader message)
    {
        var step = message.I16("step");
        switch (step)
        {
            case 1:
                var fighter = message.U32("first");
                message.U32("second");
                message.U32("third");
                return InBattle((battle, player) => battle.ChooseFirst(player, fighter));
            case 4:
                var kind = (OrderKind)message.I32("action");
                var round = message.U8("round");
                // Owner, attacker and target are read only to get past them: who gives the order
                // follows from the session, not from what the client says.
                message.U32("owner");
                message.U32("attacker");
                message.U32("target");
                var skill = message.U32("skill");
                message.U8("auto");
                message.U8("mega");
                var called = message.U32("called");
                // Calling out another stray takes its number from "called"; other kinds of order
                // take theirs from "skill".
                return InBattle((battle, player) => battle.Take(player, round, new Order(kind, kind == OrderKind.CallOut ? called : skill)));
            case 2:
                // This report carries no round, so 0 stands in its place.
                return InBattle((battle, player) => battle.Report(player, step, 0));
            case 5 or 6 or 9:
                var shown = message.U8("round");
                return InBattle((battle, player) => battle.Report(player, step, shown));
            case 11:
                return InBattle(static (battle, player) => battle.Surrender(player));
            case 13 or 14:
                return InBattle((battle, player) => battle.Automate(player, step == 13));
            default:
                return null;
        }

        // Finds the battle by the traveller's id when the action runs. A missing battle and an
        // action that answers false end alike: Tell gets the step, and the line stays open.
        Action? InBattle(Func<Battle, uint, bool> action) => InWorld(session, (world, traveller) =>
        {
            if (world.Fights.Find(traveller.Id) is not { } battle || !action(battle, traveller.Id))
                Tell(line.Name, $"refused: 1041/{step}");
        });
    }

    protected override void OnStep(Line line)
    {
        if (!sessions.TryGetValue(line, out var session))
            return;
        // a notice would lie over the story, and over what it gives
        if (session.Traveller is { Role.Story: not StoryStep.IsOver })
            session.AnnounceAt = LocalServers.Now + AnnouncementAfter;
        // While the story runs, the time is pushed on at each step, so the notice comes 12 after
        // its end at the earliest. Infinity then keeps it from coming twice.
        if (session.IsComplete && LocalServers.Now >= session.AnnounceAt)
        {
            session.AnnounceAt = double.PositiveInfinity;
            line.Send(new MessageWriter(2101).U32("number", 1).Text("text", "{502126}"));
        }
        if (LocalServers.Now < session.NextKeepAlive)
            return;
        if (LocalServers.Now - session.LastHeard > KeepAlivePatience)
        {
            line.Close("no answer to the keep-alive");
            return;
        }
        // Counted from now and not from the time that was due, so a long pause is followed by one
        // question instead of a burst.
        session.NextKeepAlive = LocalServers.Now + KeepAliveEvery;
        var question = (uint)RandomNumberGenerator.GetInt32(int.MaxValue);
        // The count goes up first, so questions are numbered from 1 and no key is added twice.
        // Unanswered ones stay, and late answers can still find them.
        session.OpenQuestions.Add(++session.KeepAliveCount, question);
        line.Send(new MessageWriter(1012).U32("first", question).U32("copy", question).U32("count", session.KeepAliveCount));
    }

    protected override void OnClosed(Line line)
    {
        // A line that never signed in has no session, and one without a role has no traveller;
        // both leave nothing to clear away.
        if (sessions.Remove(line, out var session) && session.Traveller is { } traveller)
            World?.Leave(traveller);
    }

    private void SignIn(Line line, uint id, uint authorize, bool resumes)
    {
        // Refuses an unknown account, an authorisation that isn't the account's, and a second
        // sign-in on the same line.
        if (Servers.Accounts.Find(id) is not { } account || !account.HasSession(authorize) || sessions.ContainsKey(line))
        {
            // Somebody else has signed in while his line was broken.
            if (resumes && Servers.Accounts.Find(id) != null)
                line.Send(new MessageWriter(2113));
            line.Close("account and authorisation do not belong together");
            return;
        }
        // a resumed line goes on with the cipher it started with
        if (!resumes)
            line.Rekey(id, authorize);
        // Copied to a list first, since closing a line can lead to OnClosed, which removes from
        // sessions. The new line isn't entered yet, so it doesn't close itself.
        foreach (var (other, _) in sessions.Where(one => one.Value.Account == account).ToList())
        {
            // Who resumes has left that line himself.
            if (!resumes)
                other.Send(new MessageWriter(2113));
            other.Close("the same account signed in again");
        }
        var session = new Session(account, resumes);
        sessions.Add(line, session);
        // Without a role the client gets result 0 and has to send 1001 itself; CreateRole then
        // goes on from there. Its answers are 1 for a new role and 2 for a refusal.
        if (account.CurrentRole is { } role)
            StartLoginSteps(line, session, role);
        else
            line.Send(new MessageWriter(1001).U8("result", 0).Text("text", ""));
    }

    private void SendLastMatch(Line line) => line.Send(new MessageWriter(2110)
        .Text("endpoint", Servers.Web.Url).Text("bucket", ReplayStore.Bucket).Text("key", ReplayStore.KeyId).SecretText("secret", Servers.Web.Replays.SecretKey)
        .Text("battle", Servers.Web.Replays.Latest));

    private void CreateRole(Line line, Session session, string name, uint look)
    {
        // An account has one role at most, and its name has 1 to 12 characters once the blanks
        // around it are gone.
        if (session.Account.CurrentRole != null || name.Trim().Length is 0 or > 12)
            line.Send(new MessageWriter(1001).U8("result", 2).Text("text", "{502407}"));
        else if (Servers.Accounts.CreateRole(session.Account, name.Trim(), look) is not { } role)
            line.Send(new MessageWriter(1001).U8("result", 2).Text("text", "{502408}"));
        else
        {
            line.Send(new MessageWriter(1001).U8("result", 1).Text("text", ""));
            StartLoginSteps(line, session, role);
        }
    }

    private void StartLoginSteps(Line line, Session session, Role role)
    {
        // From here on LoginStep accepts 137. It stands at 0 before, so no step is taken while
        // there is no role.
        session.NextStep = 137;
        // The world gets the line's Send, so it can write to this player outside of any answer.
        session.Traveller = World?.Join(role, line.Send);
        // Throws if the role names a server that isn't in the list.
        var server = GameServerEntry.All.First(one => one.Key == role.Server);
        line.Send(new MessageWriter(1006).U16("part", 2)
            .U32("role", role.Id).Text("name", role.Name).U32("model", OpenWorld.LookOf(role)).I32("level", role.Level).Text("server", server.Title));
    }

    /// <summary>
    /// Takes each step once and in order, and answers with the next one. A new client goes 137,
    /// 138, 139, 140; one that resumes is done at 139. A step out of turn gets no answer and
    /// changes nothing.
    /// </summary>
    private void LoginStep(Line line, Session session, short step)
    {
        if (step != session.NextStep)
        {
            Tell(line.Name, $"step {step} is out of turn");
            return;
        }
        session.NextStep++;
        switch (step)
        {
            case 137:
                if (session.Traveller is { } described)
                    World!.Describe(described);
                line.Send(Step(138));
                break;
            case 138:
                if (session.Traveller is { } owner)
                    World!.ShowBag(owner);
                line.Send(Step(139));
                break;
            // a client that comes back has its data and never asks for the last step
            case 139 when session.Resumes:
            // Reached by 140 from a new client and by 139 from one that resumes; the case with the
            // condition must stay above the plain 139, or the latter would take both.
            case 140:
                session.IsComplete = true;
                // No step that gets here is 0, so any later one is out of turn.
                session.NextStep = 0;
                line.Send(Step(140));
                // A new client has already entered at 139; entering here too would welcome it
                // twice.
                if (session.Resumes)
                    Enter(session);
                break;
            // Sends the clock instead of a step: a new client asks for 140 by itself, and only
            // that completes the login.
            case 139:
                line.Send(new MessageWriter(1006).U16("part", 3).I64("clock", Clock.UtcMilliseconds));
                Enter(session);
                break;
        }
    }

    private void Enter(Session session)
    {
        // Only World.Join gives a session its traveller, so where there is one, World isn't null.
        if (session.Traveller is { } traveller)
            World!.Welcome(traveller, session.Resumes);
    }

    private static MessageWriter Step(short step) => new MessageWriter(1010).I16("step", step);

    /// <summary>Who was held up answers several questions at once.</summary>
    private static void CheckKeepAlive(Line line, Session session, uint first, uint count)
    {
        // Answers may come in any order, as the count finds the question. Each is taken out when
        // answered, so the same answer sent again closes the line.
        if (!session.OpenQuestions.Remove(count, out var question) || question != first)
            line.Close("wrong answer to the keep-alive");
        session.LastHeard = LocalServers.Now;
    }

    private static string RandomName() =>
        firstNames[RandomNumberGenerator.GetInt32(firstNames.Length)] + lastNames[RandomNumberGenerator.GetInt32(lastNames.Length)];

    /// <summary>A signed-in line, from its first message to its end.</summary>
    private sealed class Session(Account account, bool resumes)
    {
        public Account Account { get; } = account;

        public bool Resumes { get; } = resumes;

        /// <summary>The role in the world; null until there is one.</summary>
        public Traveller? Traveller { get; set; }

        public int NextStep { get; set; }

        /// <summary>
        /// Makes the account count as playing, and lets the announcement through.
        /// </summary>
        public bool IsComplete { get; set; }

        /// <summary>Scripts show this message and answer it. Who comes back has read it.</summary>
        public double AnnounceAt { get; set; } = resumes ? double.PositiveInfinity : LocalServers.Now + AnnouncementAfter;

        public uint KeepAliveCount { get; set; }

        /// <summary>Keep-alives without an answer yet, by their count.</summary>
        public Dictionary<uint, uint> OpenQuestions { get; } = [];

        public double NextKeepAlive { get; set; } = LocalServers.Now + KeepAliveEvery;

        /// <summary>
        /// Begins with the sign-in, so a new line has the whole patience before its first answer.
        /// </summary>
        public double LastHeard { get; set; } = LocalServers.Now;
    }
}
