using System.Globalization;
using System.Text.Json;

namespace Game;

/// <summary>
/// An answer of the account platform: a status, "0" when all went well, and words. An answer that can't be read has no
/// status and counts as a failure.
/// </summary>
public abstract class XKWebResponse
{
    private const string FAIL_STR = "fail";

    /// <summary>The status under which the server's own words are for the player.</summary>
    private const string OwnWords = "2";

    private readonly JsonElement root;

    protected XKWebResponse(XKWebRequest.XKWebRequestType type, string body)
    {
        requestType = type;
        // A text within a text is damaged by unescaping; then the answer counts as it came.
        root = WebText.Parse(WebText.Unescape(body)) ?? WebText.Parse(body) ?? default;
        (status, msg) = (Text(root, "status"), Text(root, "msg"));
        if (status.Length == 0)
            msg = ERR_STR;
    }

    public XKWebRequest.XKWebRequestType requestType { get; }

    public string status { get; }

    public string msg { get; private set; }

    /// <summary>What the player reads when the server's own words aren't for him.</summary>
    private static string ERR_STR => TarvokPlatformTools.GetConfigStr(446005);

    protected bool IsGood => status == "0";

    /// <summary>The part that only some answers have.</summary>
    protected JsonElement Data =>
        root.ValueKind == JsonValueKind.Object && root.TryGetProperty("data", out var data) ? data : default;

    protected static string Text(JsonElement holder, string name) =>
        holder.ValueKind == JsonValueKind.Object && holder.TryGetProperty(name, out var value) && value.ValueKind != JsonValueKind.Null
            ? value.ToString() : "";

    protected static int Number(JsonElement holder, string name) =>
        int.TryParse(Text(holder, name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>Puts words for the player in place of a code: this answer's own for a plain failure.</summary>
    protected void ExplainFailure(uint ownText)
    {
        if (!IsGood && status != OwnWords)
            msg = status == "1" && msg == FAIL_STR ? TarvokPlatformTools.GetConfigStr(ownText) : ERR_STR;
    }
}
