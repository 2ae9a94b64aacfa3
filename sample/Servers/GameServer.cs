using System.Security.Cryptography;

namespace Sample.Servers;

/// <summary>
/// Signs players in, leads the client through the steps of the login and keeps the line alive. The world behind it is
/// a single role card so far.
/// </summary>
public sealed class GameServer(LocalServers servers, int port) : WireServer(servers, "game", port)
{
    private const double KeepAliveEvery = 5;
    private const double KeepAlivePatience = 30;
    private const uint ClockTolerance = 60_000;
    private const double AnnouncementAfter = 12;

    private static readonly string[] firstNames = ["Ash", "Bryn", "Cleo", "Dara", "Edda", "Finn", "Gale", "Hale", "Ivo", "June"];
    private static readonly string[] lastNames = ["brook", "field", "glen", "hollow", "marsh", "moor", "ridge", "thorn", "vale", "wick"];

    private readonly Dictionary<Line, Session> sessions = [];

    /// <summary>Players whose login is complete.</summary>
    public IEnumerable<Account> Playing => sessions.Values.Where(one => one.IsComplete).Select(one => one.Account);

    protected override Action? Read(Line line, MessageReader message)
    {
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
                var step = ReadSceneRequest(message);
                return () => LoginStep(line, session, step);
            case 1012:
                var (first, clock, count) = (message.U32("first"), message.U32("clock"), message.U32("count"));
                return () => CheckKeepAlive(line, session, first, clock, count);
            case 1083:
                message.U8("kind");
                message.U8("gender");
                message.Text("extra");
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
                message.U32("object");
                message.U8("direction");
                message.U8("kind");
                message.U16("x");
                message.U16("z");
                return null;
            case 1041:
                ReadBattleOrder(message);
                return null;
            case 1148:
                message.I16("step");
                message.U8("percent");
                return null;
            case 1403:
                message.I16("step");
                message.U32("task");
                return null;
            case 2101:
                message.U32("number");
                return null;
            default:
                message.Skip();
                return null;
        }
    }

    private static short ReadSceneRequest(MessageReader message)
    {
        var step = message.I16("step");
        if (step == 122)
        {
            message.U32("id");
        }
        else if (step is 123 or 124 or 126 or 129 or 130)
        {
            message.U32("first");
            message.U16("second");
            message.U16("third");
            message.U8("fourth");
            message.U32("fifth");
            message.U32("sixth");
        }
        return step;
    }

    /// <summary>These servers fight no battles yet, but know what an order looks like.</summary>
    private static void ReadBattleOrder(MessageReader message)
    {
        switch (message.I16("step"))
        {
            case 1:
                message.U32("first");
                message.U32("second");
                message.U32("third");
                break;
            case 4:
                message.I32("action");
                message.U8("round");
                message.U32("owner");
                message.U32("attacker");
                message.U32("target");
                message.U32("skill");
                message.U8("auto");
                message.U8("mega");
                message.U32("called");
                break;
            case 5 or 6 or 9:
                message.U8("round");
                break;
        }
    }

    protected override void OnStep(Line line)
    {
        if (!sessions.TryGetValue(line, out var session))
            return;
        if (session.IsComplete && LocalServers.Now >= session.AnnounceAt)
        {
            session.AnnounceAt = double.PositiveInfinity;
            line.Send(new MessageWriter(2101).U32("number", 1).Text("text", "Lanternfield is open. Be kind to the foxes."));
        }
        if (LocalServers.Now < session.NextKeepAlive)
            return;
        if (LocalServers.Now - session.LastHeard > KeepAlivePatience)
        {
            line.Close("no answer to the keep-alive");
            return;
        }
        session.NextKeepAlive = LocalServers.Now + KeepAliveEvery;
        session.KeepAlive = (uint)RandomNumberGenerator.GetInt32(int.MaxValue);
        session.KeepAliveCount++;
        line.Send(new MessageWriter(1012)
            .U32("first", session.KeepAlive).U32("copy", session.KeepAlive).U32("count", session.KeepAliveCount));
    }

    protected override void OnClosed(Line line) => sessions.Remove(line);

    private void SignIn(Line line, uint id, uint authorize, bool resumes)
    {
        if (Servers.Accounts.Find(id) is not { } account || !account.HasSession(authorize) || sessions.ContainsKey(line))
        {
            line.Close("account and authorisation do not belong together");
            return;
        }
        // a resumed line goes on with the cipher it started with
        if (!resumes)
            line.Rekey(id, authorize);
        foreach (var (other, _) in sessions.Where(one => one.Value.Account == account).ToList())
            other.Close("the same account signed in again");
        var session = new Session(account, resumes);
        sessions.Add(line, session);
        if (account.CurrentRole is { } role)
            StartLoginSteps(line, session, role);
        else
            line.Send(new MessageWriter(1001).U8("result", 0).Text("text", ""));
    }

    private void CreateRole(Line line, Session session, string name, uint look)
    {
        if (session.Account.CurrentRole != null || name.Trim().Length is 0 or > 12)
            line.Send(new MessageWriter(1001).U8("result", 2).Text("text", "A name has 1 to 12 characters."));
        else if (Servers.Accounts.CreateRole(session.Account, name.Trim(), look) is not { } role)
            line.Send(new MessageWriter(1001).U8("result", 2).Text("text", "This name is taken."));
        else
        {
            line.Send(new MessageWriter(1001).U8("result", 1).Text("text", ""));
            StartLoginSteps(line, session, role);
        }
    }

    private static void StartLoginSteps(Line line, Session session, Role role)
    {
        session.NextStep = 137;
        var server = GameServerEntry.All.First(one => one.Key == role.Server);
        line.Send(new MessageWriter(1006).U16("part", 2)
            .U32("role", role.Id).Text("name", role.Name).U32("look", role.Look).I32("level", role.Level).Text("server", server.Title));
    }

    private void LoginStep(Line line, Session session, short step)
    {
        if (step is < 137 or > 140)
            return;
        if (step != session.NextStep)
        {
            Tell(line.Name, $"step {step} is out of turn");
            return;
        }
        session.NextStep++;
        switch (step)
        {
            case 137:
                line.Send(Step(138));
                break;
            case 138:
                line.Send(Step(139));
                break;
            // a client that comes back has its data and never asks for the last step
            case 139 when session.Resumes:
            case 140:
                session.IsComplete = true;
                session.NextStep = 0;
                line.Send(Step(140));
                break;
            case 139:
                line.Send(new MessageWriter(1006).U16("part", 3).I64("clock", Clock.UtcMilliseconds));
                break;
        }
    }

    private static MessageWriter Step(short step) => new MessageWriter(1010).I16("step", step);

    private static void CheckKeepAlive(Line line, Session session, uint first, uint clock, uint count)
    {
        var late = unchecked((uint)Clock.UtcMilliseconds - (clock ^ first) + ClockTolerance);
        if (first != session.KeepAlive || count != session.KeepAliveCount || late > 2 * ClockTolerance)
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

        public int NextStep { get; set; }

        public bool IsComplete { get; set; }

        /// <summary>Scripts show this message and answer it. Who comes back has read it.</summary>
        public double AnnounceAt { get; set; } = resumes ? double.PositiveInfinity : LocalServers.Now + AnnouncementAfter;

        public uint KeepAlive { get; set; }

        public uint KeepAliveCount { get; set; }

        public double NextKeepAlive { get; set; } = LocalServers.Now + KeepAliveEvery;

        public double LastHeard { get; set; } = LocalServers.Now;
    }
}
