namespace Game;

/// <summary>Which account of Facebook's is bound to the game's.</summary>
public class OverseasAccBindFBInfo : OverseasWebResponse
{
    public OverseasAccBindFBInfo(string text)
        : base(OverseasWebRequest.XKWebRequestType.KGetBindFBAcc, text) => (status, bindFBAcc) = ReadBinding("fb");

    public bool bBindFB => bindFBAcc.Length > 0;

    public string bindFBAcc { get; }

    public bool bError => status != "0";

    public string status { get; }
}
