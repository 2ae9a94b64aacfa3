/*
 * Tests binding a player's account to an overseas one, first against a running game server and
 * then on the answer texts alone. OverseasSDKMgr sends the requests and hands a typed response to
 * a callback, which the first test turns into a short text to compare. The other tests build the
 * response classes directly from an answer, to pin down which forms are accepted.
 */
namespace Game.Tests;

public class OverseasTests
{
    [Fact]
    public void A_player_binds_an_account_of_google_s()
    {
        using var game = new OnlineGame();
        game.SignUp();
        var (address, overseas) = ($"{game.Servers.Web.Url}/interface/guanwang/", OverseasSDKMgr.instance);
        var answer = "";
        Assert.Equal("google False ", Ask(() => overseas.SendGetBindGoogleAcc(address + "google.php", Note)));
        // The token contains & and =, which would split the form field if it were sent unencoded.
        // The account name expected next depends on the whole token arriving.
        Assert.Equal("0 success", Ask(() => overseas.SendBindGoogleAcc(address + "bind_google.php", "1", "a&b=c", Note)));
        Assert.Equal("google True user-1f36e4b9", Ask(() => overseas.SendGetBindGoogleAcc(address + "google.php", Note)));
        Assert.Equal("fb False ", Ask(() => overseas.SendGetBindFBAcc(address + "fb.php", Note)));

        // Answers arrive while the host steps, so this waits for up to 600 steps. Clearing the
        // text first keeps an earlier answer from passing for the new one, and works because Note
        // gives no empty text.
        string Ask(Action send)
        {
            answer = "";
            send();
            Assert.True(Host.StepUntil(() => answer.Length > 0, 600));
            return answer;
        }

        void Note(OverseasWebResponse response) => answer = response switch
        {
            OverseasAccBindGoogleInfo google => $"google {google.bBindGoogle} {google.bindGoogleAcc}",
            OverseasAccBindFBInfo facebook => $"fb {facebook.bBindFB} {facebook.bindFBAcc}",
            OverseasBindGoogle result => $"{result.code} {result.msg}",
            _ => "?",
        };
    }

    /// <summary>
    /// The status may be a number or a text, and the data an object or JSON inside a string. Half a
    /// surrogate pair becomes U+FFFD instead of failing. Data without a google entry means "not
    /// bound", whereas another status or a text that isn't JSON is an error, and then no account is
    /// reported.
    /// </summary>
    [Theory]
    [InlineData("""{"status":"0","data":{"google":"mira@gmail.com"}}""", false, "mira@gmail.com")]
    [InlineData("""{"status":0,"data":"{\"google\":\"mira@gmail.com\"}"}""", false, "mira@gmail.com")]
    [InlineData("""{"status":"0","\ud800":1,"data":{"google":"mira\ud800"}}""", false, "mira\ufffd")]
    [InlineData("""{"status":"0","data":{"fb":"mira"}}""", false, "")]
    [InlineData("""{"status":"0","data":""}""", false, "")]
    [InlineData("""{"status":"3","data":{"google":"mira@gmail.com"}}""", true, "")]
    [InlineData("<html>", true, "")]
    public void A_query_tells_which_account_is_bound(string answer, bool isError, string account)
    {
        var info = new OverseasAccBindGoogleInfo(answer);
        Assert.Equal((isError, account.Length > 0, account), (info.bError, info.bBindGoogle, info.bindGoogleAcc));
    }

    /// <summary>
    /// Just two words are accepted. Three words leave both code and message empty instead of a
    /// guessed split.
    /// </summary>
    [Theory]
    [InlineData("1 bound", "1", "bound")]
    [InlineData("1 already bound", "", "")]
    [InlineData("", "", "")]
    public void A_binding_is_answered_with_a_code_and_a_word(string answer, string code, string word)
    {
        var result = new OverseasBindFB(answer);
        Assert.Equal((code, word), (result.code, result.msg));
    }
}
