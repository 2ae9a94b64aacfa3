/*
 * Answers the messages of the login connection. Read takes a message apart and returns an action;
 * the look-ups, changes and replies happen only when that action runs. A sign-in that succeeds
 * ends in LetIn, which hands the player to the game server he named or, when he named none, sends
 * him the list and his roles so that he can choose. Registering hands over at once. Accounts live
 * in the book reached through Servers, and a new password or session is saved there before the
 * reply goes out. HandOver builds acceptance and refusal alike, told apart by account number 0.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Sample.Servers;

/// <summary>Lists the game servers, keeps accounts, and hands players over to a game server.</summary>
public sealed class LoginServer(LocalServers servers, int port) : WireServer(servers, "login", port)
{
    /// <summary>
    /// The 25 servers thus go out as packets of 10, 10 and 5.
    /// </summary>
    private const int ServersInPacket = 10;
    private const int DigestLength = 32;
    private const int ShortestPassword = 6;

    // The kinds of 1097: who vouches for the player.
    private const short TypedAccount = 701;
    private const short PlatformAccount = 1;
    private const short StoreAccount = 2;

    // Texts of the client's string table, which shows them in the player's language.
    private const string ServerRests = "{502401}";
    private const string SignInAgain = "{502402}";
    private const string IncompleteAccount = "{502403}";
    private const string NameTaken = "{502404}";
    private const string ShortPassword = "{502405}";
    private const string WrongOldPassword = "{502406}";

    /// <summary>A refusal whose text the client shows as it comes. It ends the platform's login, too.</summary>
    private const uint RefusedWithText = 1003;

    /// <summary>The same for a player who stays signed in.</summary>
    private const uint NotThere = 1000;

    /// <summary>
    /// The reads follow the order of the fields in the message, so fields that nobody uses are read
    /// too. Moving, dropping or adding a read shifts the meaning of those behind it.
    /// </summary>
    protected override Action? Read(Line line, MessageReader message)
    {
        switch (message.Command)
        {
            case 1070:
                message.I32("list");
                message.I32("version");
                message.Text("app");
                message.I32("channel");
                return () => SendServers(line);
            case 1093:
                {
                    var (name, password, server) = (message.Text("account"), message.Secret("password"), message.Text("server"));
                    message.I32("version");
                    message.Text("app");
                    message.U8("kind");
                    message.I32("extra");
                    return () => SignIn(line, Servers.Accounts.Find(name), password, server, rolesFirst: true);
                }
            case 1097:
                {
                    var kind = message.I16("kind");
                    // A platform's user is named by the session's secret; only a typed account comes with a name.
                    var user = message.Secret("user");
                    // For a typed account the two variables swap their roles: user holds the
                    // signed ticket and password holds the account's name. That is why the action
                    // below looks the account up by password and gets the real password from
                    // CheckTicket.
                    var password = kind == TypedAccount ? message.Text("account") : message.Secret("password");
                    var server = message.Text("server");
                    message.I32("version");
                    message.Text("app");
                    message.U8("mobile");
                    message.Text("channel");
                    message.Secret("device");
                    message.Text("model");
                    message.Text("extra");
                    return kind switch
                    {
                        TypedAccount => () => SignIn(line, Servers.Accounts.Find(password), CheckTicket(user, password), server, rolesFirst: false),
                        PlatformAccount => () => LetIn(line, FindPlatformAccount(user), server),
                        StoreAccount => () => LetIn(line, FindStoreAccount(user, password), server),
                        _ => () => RefuseSession(line),
                    };
                }
            // The guard itself reads the action byte. When it isn't 6, the byte is already
            // consumed and the next case goes on with the field after it, so the two cases must
            // keep this order and the second must not read the action again.
            case 1055 when message.U8("action") == 6:
                {
                    var (name, password, again) = (message.Text("account"), message.Secret("password"), message.Secret("again"));
                    message.Text("source");
                    message.I32("extra");
                    message.U8("flag");
                    message.Text("note");
                    return () => Register(line, name, password, again);
                }
            case 1055:
                {
                    var (name, old, changed) = (message.Text("account"), message.Secret("old"), message.Secret("new"));
                    return () => ChangePassword(line, name, old, changed);
                }
            default:
                message.Skip();
                return null;
        }
    }

    private static void SendServers(Line line)
    {
        // Each packet repeats the total of 25 beside its own count, which tells the client how
        // many entries follow in this one.
        foreach (var packet in GameServerEntry.All.Chunk(ServersInPacket))
        {
            var answer = new MessageWriter(1070)
                .I32("list", 1).I32("total", GameServerEntry.All.Count).I32("chosen", 0).U8("count", (byte)packet.Length);
            foreach (var one in packet)
                answer.Text("title", one.Title).Text("server", one.Key).U8("status", one.Status).U8("lines", one.Lines);
            line.Send(answer);
        }
    }

    /// <summary>
    /// Without a server the player gets to see them, with his roles there. What comes last opens the window, which depends
    /// on the kind of login.
    /// </summary>
    private void SignIn(Line line, Account? account, string? password, string server, bool rolesFirst)
    {
        // An unknown name, a ticket that CheckTicket turned down and a wrong password all get the
        // same answer. A ticket with a good digest is not enough; the password in it must match
        // the account, too.
        if (account == null || password == null || !account.HasPassword(password))
            line.Send(new MessageWriter(1055).U8("refused", 1));
        else
            LetIn(line, account, server, rolesFirst);
    }

    private void LetIn(Line line, Account account, string server, bool rolesFirst)
    {
        // An empty server name means that the player has not chosen yet.
        if (server.Length > 0)
        {
            // A platform's player never registers: his account is new until its first session.
            var isNew = account.Platform.Length > 0 && account.Server.Length == 0;
            // A key that isn't in the list gives null and fails the pattern just as status 0 does,
            // so "s99" and the closed "s07" are both answered with ServerRests. NotThere keeps the
            // player signed in, and he can choose another server.
            if (GameServerEntry.All.FirstOrDefault(one => one.Key == server) is { Status: > 0 } chosen)
                line.Send(HandOver(account.Id, StartSession(account, chosen), "127.0.0.1", isNew ? (byte)1 : (byte)0, null));
            else
                line.Send(HandOver(0, NotThere, ServerRests, 0, null));
            return;
        }
        if (rolesFirst)
            SendRoles(line, account);
        SendServers(line);
        if (!rolesFirst)
            SendRoles(line, account);
    }

    /// <summary>Lets somebody in for whom a platform has vouched.</summary>
    private void LetIn(Line line, Account? account, string server)
    {
        if (account == null)
            RefuseSession(line);
        else
            LetIn(line, account, server, rolesFirst: false);
    }

    /// <summary>Not with 1055, which opens the window for typed accounts.</summary>
    private void RefuseSession(Line line) => Refuse(line, SignInAgain);

    /// <summary>The game account of whom the account platform has signed in with this token; the first time it is made.</summary>
    private Account? FindPlatformAccount(string token)
    {
        // The platform's token only identifies its user. The game account is filed under that
        // user's number, so a later token of the same user leads to the same game account.
        if (Servers.Web.Platform.Accounts.FindToken(token) is not { } user)
            return null;
        var name = user.Id.ToString(CultureInfo.InvariantCulture);
        return Servers.Accounts.Find("platform", name) ?? Servers.Accounts.Add("platform", name);
    }

    /// <summary>A store account is known by the secret that it first came with.</summary>
    private Account? FindStoreAccount(string user, string secret)
    {
        // Without this, all who come with an empty name would share one account.
        if (user.Length == 0 || secret.Length == 0)
            return null;
        // The first secret was stored as the account's password, so a known user with another
        // secret gets null, which LetIn turns into a refusal.
        if (Servers.Accounts.Find("store", user) is { } known)
            return known.HasPassword(secret) ? known : null;
        var made = Servers.Accounts.Add("store", user);
        made.SetPassword(secret);
        Servers.Accounts.Save();
        return made;
    }

    /// <summary>
    /// The checks go from the form itself to the account book, and each failure sends its own text
    /// and stops. Create comes last because it changes the book; it answers null when the name
    /// can't be had.
    /// </summary>
    private void Register(Line line, string name, string password, string again)
    {
        if (name.Length == 0 || password != again)
        {
            Refuse(line, IncompleteAccount);
            return;
        }
        if (IsTooShort(line, password))
            return;
        if (Servers.Accounts.Create(name, password) is not { } account)
        {
            Refuse(line, NameTaken);
            return;
        }
        // A new player goes straight to the last entry, number 25 with key "s25", whose status is
        // 1 + 24 % 3 = 1 and so open. He never saw the list, so key and title travel with the
        // reply.
        var server = GameServerEntry.All[^1];
        line.Send(HandOver(account.Id, StartSession(account, server), "127.0.0.1", 1, server));
    }

    /// <summary>
    /// Sends the refusal itself when it answers true, so the caller must only return; another reply
    /// would be a second one. Six characters pass, five don't.
    /// </summary>
    private bool IsTooShort(Line line, string password)
    {
        if (password.Length < ShortestPassword)
            Refuse(line, ShortPassword);
        return password.Length < ShortestPassword;
    }

    /// <summary>
    /// The new password's length is checked before the old password, so a short one is reported
    /// even when the old one is wrong as well. An unknown name and a wrong old password get the
    /// same text.
    /// </summary>
    private void ChangePassword(Line line, string name, string old, string changed)
    {
        if (IsTooShort(line, changed))
            return;
        if (Servers.Accounts.Find(name) is not { } account || !account.HasPassword(old))
        {
            Refuse(line, WrongOldPassword);
            return;
        }
        account.SetPassword(changed);
        Servers.Accounts.Save();
        line.Send(new MessageWriter(1055).U8("changed", 1));
    }

    /// <summary>
    /// Account 0 makes HandOver write RefusedWithText as the reason, and the text takes the place
    /// of the address.
    /// </summary>
    private void Refuse(Line line, string reason) => line.Send(HandOver(0, RefusedWithText, reason, 0, null));

    private static void SendRoles(Line line, Account account)
    {
        var answer = new MessageWriter(1098).U8("count", (byte)account.Roles.Count);
        foreach (var role in account.Roles)
            answer.Text("server", role.Server).Text("role", role.Name).I32("level", role.Level).I32("head", (int)role.Portrait);
        line.Send(answer);
    }

    /// <summary>
    /// Saves before the number is returned, so the session is in the book before the client can use
    /// it.
    /// </summary>
    private uint StartSession(Account account, GameServerEntry server)
    {
        var authorize = account.StartSession(server.Key);
        Servers.Accounts.Save();
        return authorize;
    }

    /// <summary>
    /// The layout is the same for both outcomes, but account 0 changes what two fields carry:
    /// authorize is then the reason for the refusal, and address is the text to show. The port is
    /// the game server's own, since the option may be 0 for any free port.
    /// </summary>
    private MessageWriter HandOver(uint account, uint authorize, string address, byte isNew, GameServerEntry? server)
    {
        var answer = new MessageWriter(1052).U32("account", account);
        answer = account == 0 ? answer.U32("reason", authorize) : answer.SecretU32("authorize", authorize);
        return answer.I32("port", Servers.Game.Port).Text("address", address).U8("new", isNew).U8("review", 0)
            .Text("data", "").Text("server", server?.Key ?? "").Text("title", server?.Title ?? "").Text("sdk", "");
    }

    /// <summary>A platform user comes as "password_account_digest". Answers the password if the digest is right.</summary>
    private string? CheckTicket(string ticket, string account)
    {
        // Counted from the end, because the password in front may contain underscores itself. For
        // account "bob" the tail is 5 + 32 = 37 characters, so a ticket of 43 leaves a password of
        // 6.
        var end = $"_{account}_".Length + DigestLength;
        // The length comes first, as the slice would throw on a shorter ticket.
        if (ticket.Length < end || !ticket[^end..].StartsWith($"_{account}_", StringComparison.Ordinal))
            return null;
        var password = ticket[..^end];
        // Order, names and the key at the end without a separator are all part of what is signed;
        // the client must build the same text to reach the same digest.
        var signed = $"account_id={account}&game_id={Servers.Options.GameId}&token={password}{Servers.Options.Protocol.SigningKey}";
        var digest = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(signed)));
        // The comparison is exact, so the digest has to come in lower-case hex.
        return digest == ticket[^DigestLength..] ? password : null;
    }
}
