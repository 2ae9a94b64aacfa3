using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Sample.Servers;

/// <summary>The fields of a posted form or of a query.</summary>
public sealed class WebForm
{
    private const string Signature = "sign";

    private readonly SortedDictionary<string, string> fields = new(StringComparer.Ordinal);

    public WebForm(string text)
    {
        foreach (var field in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var pair = field.Split('=', 2);
            fields[pair[0]] = WebUtility.UrlDecode(pair[^1]);
        }
    }

    /// <summary>Empty when the form has no such field.</summary>
    public string this[string name] => fields.GetValueOrDefault(name, "");

    public bool Has(string name) => this[name].Length > 0;

    /// <summary>The signature is the digest of all other fields in the order of their names, and of the key.</summary>
    public bool IsSigned(string key) =>
        this[Signature] == Digest(string.Join('&', fields.Where(static field => field.Key != Signature).Select(static field => $"{field.Key}={field.Value}")) + key);

    public static string Digest(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
