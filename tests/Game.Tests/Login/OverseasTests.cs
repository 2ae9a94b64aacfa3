using Sample.Servers;

namespace Game.Tests;

public sealed class OverseasTests : IDisposable
{
    private readonly DataFolders folders = new();

    public void Dispose() => folders.Dispose();

    [Theory]
    [InlineData("""{"status":"0","data":{"google":"mira@gmail.com"}}""", false, "mira@gmail.com")]
    [InlineData("""{"status":0,"data":"{\"google\":\"mira@gmail.com\"}"}""", false, "mira@gmail.com")]
    [InlineData("""{"status":"0","data":{"fb":"mira"}}""", false, "")]
    [InlineData("""{"status":"0","data":""}""", false, "")]
    [InlineData("""{"status":"3","data":{"google":"mira@gmail.com"}}""", true, "")]
    [InlineData("<html>", true, "")]
    public void A_query_tells_which_account_is_bound(string answer, bool isError, string account)
    {
        var info = new OverseasAccBindGoogleInfo(answer);
        Assert.Equal((isError, account.Length > 0, account), (info.bError, info.bBindGoogle, info.bindGoogleAcc));
    }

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
