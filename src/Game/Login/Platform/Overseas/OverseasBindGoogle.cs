namespace Game;

/// <summary>What came of binding an account of Google's.</summary>
public class OverseasBindGoogle : OverseasWebResponse
{
    public OverseasBindGoogle(string text)
        : base(OverseasWebRequest.XKWebRequestType.kBindGoogle, text) => (code, msg) = ReadResult();

    public string code { get; }

    public string msg { get; }
}
