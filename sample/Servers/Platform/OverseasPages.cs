using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Sample.Servers;

/// <summary>Binds game accounts to those of Google and Facebook. Nobody asks these who a token belongs to: it stands for its owner itself.</summary>
internal sealed class OverseasPages(AccountBook accounts)
{
    /// <summary>The bound account under the name of its platform, when there is one.</summary>
    public Dictionary<string, string>? Find(string platform, WebForm form) =>
        FindAccount(form["account_id"])?.Bindings.TryGetValue(platform, out var bound) == true ? new() { [platform] = bound } : null;

    /// <summary>The form names the account as "id_platform_country"; the answer is a code and a word.</summary>
    public string Bind(WebForm form)
    {
        var parts = form["ext"].Split('_');
        if (form["token"].Length == 0 || parts.Length != 3 || parts[1] is not ("google" or "fb") || FindAccount(parts[0]) is not { } account)
            return "1 failed";
        account.Bindings[parts[1]] = "user-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(form["token"])))[..8];
        accounts.Save();
        return "0 success";
    }

    private Account? FindAccount(string id) =>
        uint.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? accounts.Find(number) : null;
}
