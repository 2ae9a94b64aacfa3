/*
 * Serves the web pages by which a player signs in to the account platform, registers, and binds an
 * address or a foreign account. Answer cuts the folder off the path, finds the page by the rest
 * and gives it the parsed form; the page returns its whole reply as a string. Pages wrapped in
 * Signed run only after the form's signature has been checked. Platform accounts are kept in
 * Accounts and codes in Codes, while the Google and Facebook pages work on the game accounts of
 * the servers instead. A page that changes a platform account must call Accounts.Save before it
 * answers, as those here do.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Sample.Servers;

/// <summary>
/// The pages of the account platform. Each takes a signed form and answers a status, "0" when all went well, and words:
/// with status "2" they are for the player, who may read either language.
/// </summary>
public sealed partial class AccountPages
{
    /// <summary>
    /// Ends with a slash, so that what is left of the path is the bare key of the dictionary, such
    /// as "bind.php".
    /// </summary>
    private const string Folder = "/interface/guanwang/";

    private readonly LocalServers servers;
    private readonly Dictionary<string, Func<WebForm, string>> pages;

    public AccountPages(LocalServers servers)
    {
        this.servers = servers;
        Accounts = new PlatformBook(servers.Options.DataFolder);
        // Gets the game's account book, not the PlatformBook above; the account numbers in those
        // forms are game accounts.
        var overseas = new OverseasPages(servers.Accounts);
        // Four pages stand without Signed. setPass.php goes by its session token and
        // fast_login.php checks a digest of its own. The two bind pages share one method, which
        // takes the platform from the form rather than from the page's name and answers plain
        // words instead of JSON.
        pages = new Dictionary<string, Func<WebForm, string>>
        {
            ["checkPhone.php"] = Signed(form => PhoneNumber().IsMatch(form["phone"]) ? IsKnown(form["phone"]) : RefuseNumber()),
            ["checkEmail.php"] = Signed(form => IsKnown(form["email"])),
            ["sms_sent.php"] = Signed(form => SendCode(form["phone"])),
            ["mail_send.php"] = Signed(form => SendCode(form["email"])),
            ["token_new.php"] = Signed(SignIn),
            ["register_new.php"] = Signed(Register),
            ["bind.php"] = Signed(Bind),
            ["identity.php"] = Signed(PassIdentityCheck),
            ["setPass.php"] = SetPassword,
            ["fast_login.php"] = KeepFastLogin,
            ["google.php"] = Signed(form => Good(data: overseas.Find("google", form))),
            ["fb.php"] = Signed(form => Good(data: overseas.Find("fb", form))),
            ["bind_google.php"] = overseas.Bind,
            ["bind_fb.php"] = overseas.Bind,
        };
    }

    public PlatformBook Accounts { get; }

    /// <summary>
    /// Codes are held in memory only, so those not yet used are gone after a restart. Whoever shall
    /// see them subscribes to Delivered.
    /// </summary>
    public CodeDesk Codes { get; } = new();

    /// <summary>Null when there is no such page.</summary>
    internal string? Answer(string path, string form) =>
        path.StartsWith(Folder, StringComparison.Ordinal) && pages.TryGetValue(path[Folder.Length..], out var page) ? page(new WebForm(form)) : null;

    /// <summary>
    /// The names of the anonymous members are the names in the JSON. Without data the field is
    /// still written, as null, which is also how the Google and Facebook pages say that nothing is
    /// bound.
    /// </summary>
    private static string Good(string message = "success", object? data = null) => JsonSerializer.Serialize(new { status = "0", msg = message, data });

    /// <summary>The client has words of its own for this.</summary>
    private static string Failed() => """{"status":"1","msg":"fail"}""";

    private static string Refused(string english, string chinese) => JsonSerializer.Serialize(new { status = "2", msg = $"{english} / {chinese}" });

    private static string RefusePassword() => Refused("Take 6 to 16 letters or digits.", "密码须为6到16位字母或数字。");

    private static string RefuseNumber() => Refused("Please check the number.", "请检查手机号码。");

    private static string RefuseTaken() => Refused("This address has an account already.", "该地址已有账号。");

    /// <summary>
    /// Wraps a page so that it sees no form whose signature fails. The key is read at each request,
    /// not when the dictionary is built.
    /// </summary>
    private Func<WebForm, string> Signed(Func<WebForm, string> page) => form => form.IsSigned(servers.Options.Protocol.SigningKey)
        ? page(form) : Refused("Please update the game first.", "请先更新游戏。");

    /// <summary>
    /// Status is "0" whether or not the address has an account; only the word in msg tells the two
    /// apart.
    /// </summary>
    private string IsKnown(string address) =>
        address.Length == 0 ? Refused("Please enter your address.", "请输入邮箱。")
        : Good(Accounts.FindAddress(address) == null ? "unregistered" : "registered");

    /// <summary>
    /// Codes.Send answers false while the last code for the address is less than 60 seconds old.
    /// That gets words for the player, an empty address only the plain failure.
    /// </summary>
    private string SendCode(string address) =>
        address.Length == 0 ? Failed()
        : Codes.Send(address) ? Good()
        : Refused("Please wait a minute first.", "请等一分钟后再试。");

    /// <summary>A visitor has only a device; others have a password or a code, and a code for a new phone makes its account.</summary>
    private string SignIn(WebForm form)
    {
        // Holds an address when a password or code comes along, and otherwise the device itself.
        var user = form["username"];
        if (user.Length == 0)
            return Failed();
        PlatformAccount? account;
        var isNew = false;
        // The field that is present decides the way, password before code before device. An
        // unknown address and a wrong password both end as null and get the same failure.
        if (form.Has("password"))
            account = Accounts.FindAddress(user) is { } known && known.HasPassword(form["password"]) ? known : null;
        else if (form.Has("code"))
            account = Codes.Take(user, form["code"]) ? Accounts.FindAddress(user) ?? Make(null, user) : null;
        else
            account = Accounts.FindDevice(user) ?? Make(user, null);
        if (account == null)
            return Failed();
        var token = account.StartSession();
        // One save covers both the new session and an account that Make may just have added. The
        // account keeps only the token's hash, so this reply is the one chance to hand the token
        // out.
        Accounts.Save();
        return Good(data: new { token, is_new = isNew ? 1 : 0, account_id = account.Id.ToString(), autherized = account.Autherized });

        // Sets isNew of the surrounding method as a side effect, so is_new is 1 exactly when an
        // account was made in this call.
        PlatformAccount Make(string? device, string? address)
        {
            isNew = true;
            return Accounts.Add(device, address);
        }
    }

    /// <summary>
    /// Checks everything before Add, so a refused form leaves no account behind. Unlike SignIn it
    /// starts no session; the reply has the account's number but no token.
    /// </summary>
    private string Register(WebForm form)
    {
        var (address, password) = (form["username"], form["password"]);
        if (!MailAddress().IsMatch(address))
            return Refused("Please check the address.", "请检查邮箱地址。");
        if (!GoodPassword().IsMatch(password))
            return RefusePassword();
        if (Accounts.FindAddress(address) != null)
            return RefuseTaken();
        var account = Accounts.Add(null, address);
        account.SetPassword(password);
        Accounts.Save();
        return Good(data: new { account_id = account.Id.ToString() });
    }

    /// <summary>From now on the address leads to the visitor's account as well.</summary>
    private string Bind(WebForm form)
    {
        var (address, password) = (form["username"], form["password"]);
        // The form's "encoding" is the visitor's device. An unknown device or a malformed address
        // gets the plain failure, while the later refusals carry words for the player.
        if (Accounts.FindDevice(form["encoding"]) is not { } account || !MailAddress().IsMatch(address))
            return Failed();
        if (!GoodPassword().IsMatch(password))
            return RefusePassword();
        // An account takes an address here only while it has none, so a second bind can't replace
        // the first.
        if (account.Address != null)
            return Refused("This account has an address already.", "该账号已绑定邮箱。");
        if (Accounts.FindAddress(address) != null)
            return RefuseTaken();
        account.Address = address;
        account.SetPassword(password);
        Accounts.Save();
        return Good();
    }

    /// <summary>The token says whose password it is, and that he is signed in.</summary>
    private string SetPassword(WebForm form)
    {
        if (Accounts.FindToken(form["token"]) is not { } account)
            return Refused("Please sign in again.", "请重新登录。");
        if (!GoodPassword().IsMatch(form["password"]))
            return RefusePassword();
        account.SetPassword(form["password"]);
        Accounts.Save();
        return Good();
    }

    /// <summary>
    /// Needs nothing but a valid token. The mark it sets is what SignIn reports as autherized from
    /// then on.
    /// </summary>
    private string PassIdentityCheck(WebForm form)
    {
        if (Accounts.FindToken(form["token"]) is not { } account)
            return Failed();
        account.Autherized = 1;
        Accounts.Save();
        return Good();
    }

    /// <summary>The client sends "token_account_digest" and reads the answer letter by letter.</summary>
    private string KeepFastLogin(WebForm form)
    {
        var parts = form["token"].Split('_');
        // The count is tested first, as the indexes need three parts. From "abc_7_digest" the
        // signed text starts with account_id=7 and ends with token=abc and the key.
        var good = parts.Length == 3 && parts[2] == WebForm.Digest(
            $"account_id={parts[1]}&game_id={form["game_id"]}&mac={form["mac"]}&token={parts[0]}{servers.Options.Protocol.SigningKey}");
        // Written out by hand because the status is the number 0 here, not the string "0" that
        // Good gives, and no data field may follow.
        return good ? """{"status":0,"msg":"success"}""" : Failed();
    }

    [GeneratedRegex(@"^[\w\-.]+@[\w\-.]+\.[a-zA-Z0-9]+\z")]
    private static partial Regex MailAddress();

    /// <summary>
    /// Five to fifteen digits with an optional plus in front; spaces and dashes fail.
    /// </summary>
    [GeneratedRegex(@"^\+?[0-9]{5,15}\z")]
    private static partial Regex PhoneNumber();

    /// <summary>
    /// RefusePassword tells the player this same rule in words, so the two must change together.
    /// </summary>
    [GeneratedRegex(@"^[a-zA-Z0-9]{6,16}\z")]
    private static partial Regex GoodPassword();
}
