/*
 * Checks the account requests sent to the login server and the reading of its answers. For
 * requests, the page and the whole posted form are compared, signature included, so a change in
 * field order, escaping or signing shows up. For answers, JSON bodies go straight into the
 * response classes, without a network. DataFolders is held for the length of each test and
 * disposed after it.
 */
using System.Text;

namespace Game.Tests;

public sealed class AccountRequestTests : IDisposable
{
    private const string Mira = "mira@example.com";

    private readonly DataFolders folders = new();

    public void Dispose() => folders.Dispose();

    /// <summary>The values are signed as they are, in the order of their names, and posted in an order of their own.</summary>
    public static TheoryData<Func<XKWebData>, string, string> Requests => new()
    {
        { static () => new XKUserLogin(Mira, "a+b&c%1", "", "8", XKLoginType.kMail), "token_new.php", $"username={Mira}&password=a%2Bb%26c%251&game_id=8&sign=f19bffde631f3e73c7c4d85690542a80" },
        { static () => new XKUserLogin(Mira, "", "123456", "8", XKLoginType.kMail), "token_new.php", $"username={Mira}&code=123456&game_id=8&sign=19015f01b9b34c93df785a2b079e36db" },
        { static () => new XKUserLogin(Mira, "", "", "8", XKLoginType.kMail), "token_new.php", "" },
        { static () => new XKVisitorLogin("d1", "8"), "token_new.php", "username=d1&game_id=8&sign=1f437dacaf477fdce7b6da511129ebbd" },
        { static () => new XKVisitorBind_Mail(Mira, "d1", "pebble7", "8"), "bind.php", $"username={Mira}&password=pebble7&encoding=d1&game_id=8&sign=c1d848894abeaf65c483c37d25f0f1f9" },
        { static () => new XKCode_Mail(Mira, "8"), "mail_send.php", $"email={Mira}&game_id=8&sign=5859fba13bab7a00228b5888c1e4bb85" },
        { static () => new XKSetPassword("t1", "pebble7", "8"), "setPass.php", "token=t1&password=pebble7&game_id=8" },
    };

    /// <summary>
    /// The rows hold functions, so each request is built inside the test. A mail login sends the
    /// password or, without one, the code; with neither its form is empty. The password is escaped
    /// in the form, a+b&amp;c%1 becoming a%2Bb%26c%251, and setPass.php gets no signature.
    /// </summary>
    [Theory]
    [MemberData(nameof(Requests))]
    public void A_request_is_signed_with_the_key_that_the_server_has(Func<XKWebData> make, string page, string form)
    {
        var request = make();
        Assert.Equal((page, form), (request.URL.Split('/')[^1], Encoding.UTF8.GetString(request.GetPostData())));
    }

    [Theory]
    [InlineData("""{"status":"0","msg":"ok","data":{"token":"t1","is_new":1,"account_id":77,"autherized":"2"}}""", true, "ok")]
    [InlineData("""{"status":0,"msg":"\u6b22\u8fce","data":{"token":"t1","is_new":"1","account_id":"77","autherized":2}}""", true, "欢迎")]
    [InlineData("""{"status":"0","msg":"say \"hi\"","data":{"token":"t1","is_new":1,"account_id":"77","autherized":2}}""", true, "say \"hi\"")]
    [InlineData("""{"status":"0","msg":"\ud83d\ude00 \ud83d","data":{"token":"t1","is_new":1,"account_id":"77","autherized":2}}""", true, "😀 \ufffd")]
    [InlineData("""{"status":"2","msg":"\"\ud83d\ude00 \uDE00 \\ud83d\"","data":{"is_new":1}}""", false, "\"😀 \ufffd \\ud83d\"")]
    [InlineData("""{"status":"2","msg":"Come back tomorrow","data":{"is_new":1}}""", false, "Come back tomorrow")]
    [InlineData("""{"status":"1","msg":"anything","data":{"is_new":1}}""", false, "")]
    public void An_answer_to_a_login_tells_the_session_or_the_reason(string body, bool isGood, string message)
    {
        // With no password given, loginInfo carries the code in its password field. A good answer
        // overwrites that with the token and fills in the account; a failed one leaves it as it
        // was.
        var answer = new XKWebResponse_UserLogin(body, new XKUserLogin(Mira, "", "123456", "8", XKLoginType.kMail).loginInfo);
        Assert.Equal((isGood, message, 1), (answer.loginSuccess, answer.msg, answer.isNew));
        // The code is spent: what is kept for the next start is the token.
        Assert.Equal(isGood ? ("t1", "77", 2) : ("123456", "", 0),
            (answer.loginInfo!.password, answer.loginInfo.serverAccountId, answer.loginInfo.autherized));
    }

    /// <summary>
    /// The bodies are empty, not JSON, an array instead of an object, and cut off within an escape.
    /// The constructors must take them without throwing and report a failure, even with no login
    /// info.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<p>not what you asked for")]
    [InlineData("[1]")]
    [InlineData("{\"status\":\"0\\")]
    public void An_answer_that_cannot_be_read_is_a_failure(string body)
    {
        Assert.True(new XKWebResponse_MailIsRegist(body).IsError());
        Assert.False(new XKWebResponse_VisitorLogin(body, null).loginSuccess);
    }
}
