using System.Globalization;
using System.Security.Cryptography;

namespace Sample.Servers;

/// <summary>Sends codes to phones and mailboxes, which on this machine are the terminal, and takes each of them once.</summary>
public sealed class CodeDesk
{
    private const double Pause = 60;
    private const double Life = 600;
    private const int MostTries = 5;

    private sealed record Sent(string Code, double At)
    {
        public int Tries { get; set; }
    }

    private readonly Dictionary<string, Sent> waiting = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Hears what a phone or mailbox receives: the address and the code.</summary>
    public event Action<string, string>? Delivered;

    /// <summary>False when the last code for this address is too young.</summary>
    public bool Send(string address)
    {
        if (waiting.TryGetValue(address, out var last) && LocalServers.Now - last.At < Pause)
            return false;
        var code = RandomNumberGenerator.GetInt32(1_000_000).ToString("000000", CultureInfo.InvariantCulture);
        waiting[address] = new Sent(code, LocalServers.Now);
        Delivered?.Invoke(address, code);
        return true;
    }

    public bool Take(string address, string code)
    {
        if (!waiting.TryGetValue(address, out var sent) || LocalServers.Now - sent.At > Life || ++sent.Tries > MostTries || sent.Code != code)
            return false;
        waiting.Remove(address);
        return true;
    }
}
