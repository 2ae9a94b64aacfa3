using System.Text;

namespace Game;

/// <summary>
/// A request to the account platform, ready to be sent: its address, and its form with the signature that proves that it
/// comes from a client.
/// </summary>
public class XKWebData
{
    /// <summary>Closes the signed text. The server has the same.</summary>
    public static string KEY => ProtocolSettings.Current.SigningKey;

    private readonly string m_url;
    private readonly string m_postData;

    protected XKWebData(XKWebRequest.XKWebRequestType type, string page, params ReadOnlySpan<(string Name, string Value)> fields)
        : this(type, page, true, fields)
    {
    }

    protected XKWebData(XKWebRequest.XKWebRequestType type, string page, bool signed, params ReadOnlySpan<(string Name, string Value)> fields)
    {
        m_url = $"http://{ConfigFile.instance.SdkWebServer}/interface/guanwang/{page}";
        RequestType = type;
        m_postData = string.Join('&', fields.ToArray().Select(static field => $"{field.Name}={WebText.FormValue(field.Value)}"));
        if (signed)
            m_postData += "&sign=" + Sign(fields);
    }

    public string URL => m_url;

    public XKWebRequest.XKWebRequestType RequestType { get; }

    public virtual byte[] GetPostData() => Encoding.UTF8.GetBytes(m_postData);

    /// <summary>The values count as they are, in the order of their names.</summary>
    private static string Sign(ReadOnlySpan<(string Name, string Value)> fields)
    {
        var sorted = fields.ToArray().OrderBy(static field => field.Name, StringComparer.Ordinal);
        return TarvokPlatformTools.GetMD5(string.Join('&', sorted.Select(static field => $"{field.Name}={field.Value}")) + KEY);
    }
}
