using System.Net.Http.Headers;
using System.Text;

namespace Engine;

/// <summary>
/// A request for an http or file address. Tasks wait for it; a file request is done before the call returns.
/// <see cref="Error"/> is null when all went well.
/// </summary>
public sealed class WebRequest : IWaitable
{
    private const int BlockSize = 16 * 1024;

    private static readonly TimeSpan longest = TimeSpan.FromSeconds(60);

    private volatile bool done;
    private string? text;

    private WebRequest(string address) => Address = address;

    public string Address { get; }
    public bool Done => done;
    public string? Error { get; private set; }
    public int Status { get; private set; }
    public byte[] Bytes { get; private set; } = [];
    public string Text => text ??= Decode(Bytes);

    /// <summary>It may take as long as it likes, but not stay silent for longer than <see cref="HttpFactory.AnswerTime"/>.</summary>
    public static WebRequest Get(string address) => Send(address, static uri => new HttpRequestMessage(HttpMethod.Get, uri), null);

    /// <summary>Posts ready-made bytes, by default with the content type of a web form.</summary>
    public static WebRequest Post(string address, byte[] body, string contentType = "application/x-www-form-urlencoded", TimeSpan? timeout = null) =>
        Send(address, uri =>
        {
            var content = new ByteArrayContent(body);
            content.Headers.ContentType = MediaTypeHeaderValue.Parse(contentType);
            return new HttpRequestMessage(HttpMethod.Post, uri) { Content = content };
        }, timeout ?? longest);

    public static WebRequest PostForm(string address, IEnumerable<KeyValuePair<string, string>> fields) =>
        Send(address, uri => new HttpRequestMessage(HttpMethod.Post, uri) { Content = new FormUrlEncodedContent(fields) }, longest);

    /// <summary>The path behind a file address or a plain absolute path; null for other addresses.</summary>
    public static string? LocalPath(string address)
    {
        if (address.StartsWith("file://", StringComparison.OrdinalIgnoreCase))
            return Uri.UnescapeDataString(address["file://".Length..]);
        return Path.IsPathRooted(address) ? address : null;
    }

    private static WebRequest Send(string address, Func<Uri, HttpRequestMessage> make, TimeSpan? timeout)
    {
        var request = new WebRequest(address);
        if (LocalPath(address) is { } path)
            request.ReadFile(path);
        else if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https")
            _ = request.Exchange(make(uri), timeout, RealWork.Begin());
        else
            request.Finish($"'{address}' is no address");
        return request;
    }

    private void ReadFile(string path)
    {
        try
        {
            Bytes = File.ReadAllBytes(path);
            Finish(null);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Finish(fault.Message);
        }
    }

    /// <param name="timeout">For the whole exchange; without one each silence has its limit.</param>
    private async Task Exchange(HttpRequestMessage message, TimeSpan? timeout, IDisposable waiting)
    {
        try
        {
            using var limit = new CancellationTokenSource(timeout ?? HttpFactory.AnswerTime);
            using var answer = await HttpFactory.Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token).ConfigureAwait(false);
            Status = (int)answer.StatusCode;
            using var body = await answer.Content.ReadAsStreamAsync(limit.Token).ConfigureAwait(false);
            using var received = new MemoryStream();
            var block = new byte[BlockSize];
            for (int read; (read = await body.ReadAsync(block, limit.Token).ConfigureAwait(false)) > 0;)
            {
                received.Write(block, 0, read);
                if (timeout == null)
                    limit.CancelAfter(HttpFactory.AnswerTime);
            }
            Bytes = received.ToArray();
            Finish(Status >= 400 ? $"{Status} {answer.ReasonPhrase}" : null);
        }
        catch (Exception fault)
        {
            Finish(fault is OperationCanceledException ? "no answer in time" : fault.Message);
        }
        finally
        {
            message.Dispose();
            waiting.Dispose();
        }
    }

    private void Finish(string? error)
    {
        Error = error;
        done = true;
    }

    private static string Decode(byte[] bytes)
    {
        var utf8 = Encoding.UTF8;
        return bytes.AsSpan().StartsWith(utf8.Preamble) ? utf8.GetString(bytes.AsSpan(3)) : utf8.GetString(bytes);
    }
}
