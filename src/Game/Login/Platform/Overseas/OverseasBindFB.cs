namespace Game;

/// <summary>What came of binding an account of Facebook's.</summary>
public class OverseasBindFB : OverseasWebResponse
{
    public OverseasBindFB(string text)
        : base(OverseasWebRequest.XKWebRequestType.KBindFB, text) => (code, msg) = ReadResult();

    public string code { get; }

    public string msg { get; }
}
