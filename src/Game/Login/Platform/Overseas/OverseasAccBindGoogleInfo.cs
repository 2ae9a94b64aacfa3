namespace Game;

/// <summary>Which account of Google's is bound to the game's.</summary>
public class OverseasAccBindGoogleInfo : OverseasWebResponse
{
    public OverseasAccBindGoogleInfo(string text)
        : base(OverseasWebRequest.XKWebRequestType.kGetBindGoogleAcc, text) => (status, bindGoogleAcc) = ReadBinding("google");

    public bool bBindGoogle => bindGoogleAcc.Length > 0;

    public string bindGoogleAcc { get; }

    public bool bError => status != "0";

    public string status { get; }
}
