using System.Net;
using System.Net.Http.Headers;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Game;

/// <summary>The web requests of all file downloads: streamed, direct, with one rule for certificates. Workers wait for them.</summary>
internal static class DownloadRequests
{
    private const int ConnectionsPerHost = 50;

    private static readonly HttpClient client = new(new SocketsHttpHandler
    {
        UseProxy = false,
        // The first request only asks for the length; none of its body shall be fetched.
        MaxResponseDrainSize = 0,
        MaxConnectionsPerServer = ConnectionsPerHost,
        SslOptions = new SslClientAuthenticationOptions
        {
            CertificateRevocationCheckMode = X509RevocationMode.Online,
            RemoteCertificateValidationCallback = HttpDownLoadManager.MyRemoteCertificateValidationCallback,
        },
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>The head of the answer, its body still to be read. An error status is thrown as a failure.</summary>
    /// <param name="from">First byte wanted; the body then ends with <paramref name="to"/>.</param>
    public static HttpResponseMessage Get(string url, TimeSpan timeout, long? from = null, long? to = null)
    {
        using var limit = new CancellationTokenSource(timeout);
        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        if (from != null)
            request.Headers.Range = new RangeHeaderValue(from, to);
        try
        {
            var answer = client.Send(request, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            if (answer.StatusCode < HttpStatusCode.BadRequest)
                return answer;
            using (answer)
                throw new HttpRequestException($"{(int)answer.StatusCode} {answer.ReasonPhrase}", null, answer.StatusCode);
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException("no answer in time");
        }
    }

    /// <summary>Reads what has come, waiting no longer than the time-out for the next bytes.</summary>
    public static int Read(Stream body, byte[] block, TimeSpan timeout)
    {
        using var limit = new CancellationTokenSource(timeout);
        try
        {
            return body.ReadAsync(block, limit.Token).AsTask().GetAwaiter().GetResult();
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException("the transfer stands still");
        }
    }
}
