using System.Text;

namespace Sample.Servers;

/// <summary>What a player says about a fault, with a picture of his screen.</summary>
public sealed record BugReport(string Text, byte[] Picture)
{
    /// <summary>Reads the two fields of the form; null when one is missing.</summary>
    public static BugReport? Read(byte[] form)
    {
        // One character a byte, so that places in the text are places in the form.
        var all = Encoding.Latin1.GetString(form);
        var separator = all[..Math.Max(0, all.IndexOf("\r\n", StringComparison.Ordinal))];
        if (separator == "" || Field("name=\"bug\"") is not { } text || Field("name=\"fileField\"") is not { } picture)
            return null;
        return new BugReport(Encoding.UTF8.GetString(text), picture);

        byte[]? Field(string name)
        {
            foreach (var part in all.Split(separator))
            {
                var end = part.IndexOf("\r\n\r\n", StringComparison.Ordinal);
                // A cut form must not end the servers.
                if (end > 0 && part.Length >= end + 6 && part[..end].Contains(name))
                    return Encoding.Latin1.GetBytes(part[(end + 4)..^2]);
            }
            return null;
        }
    }
}
