namespace Game;

/// <summary>An answer of the service that binds accounts abroad.</summary>
public abstract class OverseasWebResponse(OverseasWebRequest.XKWebRequestType type, string text)
{
    public uint requestType { get; } = (uint)type;

    /// <summary>The answer's text, with the characters for which its escapes stand.</summary>
    public string response { get; } = WebText.Unescape(text);

    /// <summary>The status of a query and the account that is bound on the platform, if one is.</summary>
    protected (string Status, string Account) ReadBinding(string platform)
    {
        // A text within a text is damaged by unescaping; then the answer counts as it came.
        var members = WebText.Members(response) ?? WebText.Members(text);
        var status = members?.GetValueOrDefault("status") ?? "";
        var data = status == "0" ? WebText.Members(members!.GetValueOrDefault("data", "")) : null;
        return (status, data?.GetValueOrDefault(platform) ?? "");
    }

    /// <summary>What a binding is answered with: a code and a word.</summary>
    protected (string Code, string Message) ReadResult() => response.Split(' ') is [var code, var message] ? (code, message) : ("", "");
}
