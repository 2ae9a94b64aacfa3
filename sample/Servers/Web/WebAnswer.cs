using System.Text;

namespace Sample.Servers;

/// <summary>An answer on its way: its head, where its bytes come from, and what is to go wrong with them.</summary>
internal sealed class WebAnswer : IDisposable
{
    private readonly Stream body;
    private readonly WebFault? fault;

    public WebAnswer(string status, string kind, Stream body, long length, string headers = "", WebFault? fault = null)
    {
        this.body = body;
        this.fault = fault;
        Status = status;
        Length = length;
        Head = $"HTTP/1.1 {status}\r\nContent-Type: {kind}\r\nContent-Length: {length}\r\n{headers}Connection: close\r\n\r\n";
    }

    public string Status { get; }

    public string Head { get; }

    public long Length { get; }

    /// <summary>How many body bytes will be sent in the end.</summary>
    public long EndsAfter => fault is { Kind: WebFaultKind.Cut } ? Math.Min(Length, fault.Number) : Length;

    public static WebAnswer Text(string status, string text, string kind = "application/json", WebFault? fault = null)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        return new WebAnswer(status, kind, new MemoryStream(bytes), bytes.Length, fault: fault);
    }

    /// <summary>How many more bytes may go now.</summary>
    public long Allowance(long sent, double seconds)
    {
        var until = fault is { Kind: WebFaultKind.Slow } ? Math.Min(EndsAfter, (long)(seconds * fault.Number)) : EndsAfter;
        return Math.Max(0, until - sent);
    }

    public int Read(Span<byte> block)
    {
        var start = body.Position;
        var count = body.Read(block);
        if (fault is { Kind: WebFaultKind.Wrong } && fault.Number >= start && fault.Number < start + count)
            block[(int)(fault.Number - start)] ^= 0xFF;
        return count;
    }

    public void Dispose() => body.Dispose();
}
