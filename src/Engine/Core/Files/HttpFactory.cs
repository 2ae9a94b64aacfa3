using System.Net;
using System.Net.Http.Headers;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Engine;

/// <summary>
/// Where all connections to web servers come from: direct, limited in number, with one rule for certificates and one set of
/// time-outs. Whoever tries again after a failure first waits <see cref="AttemptPause"/>.
/// </summary>
public static class HttpFactory
{
    private const int ConnectionsPerHost = 50;

    /// <summary>How long the head of an answer may take.</summary>
    public static readonly TimeSpan AnswerTime = TimeSpan.FromSeconds(30);

    /// <summary>How long a transfer may stand still.</summary>
    public static readonly TimeSpan ReadTime = TimeSpan.FromSeconds(10);

    /// <summary>Between a failed attempt and the next one.</summary>
    public static readonly TimeSpan AttemptPause = TimeSpan.FromSeconds(2);

    /// <summary>Shared by all requests, which limit their own time.</summary>
    public static HttpClient Client { get; } = new(MakeHandler()) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>For libraries that want a client of their own.</summary>
    public static SocketsHttpHandler MakeHandler() => new()
    {
        UseProxy = false,
        ConnectTimeout = TimeSpan.FromSeconds(10),
        // Some requests only ask for the length; none of their body shall be fetched.
        MaxResponseDrainSize = 0,
        MaxConnectionsPerServer = ConnectionsPerHost,
        SslOptions = new SslClientAuthenticationOptions
        {
            CertificateRevocationCheckMode = X509RevocationMode.Online,
            RemoteCertificateValidationCallback = static (_, _, chain, errors) => IsTrusted(chain, errors),
        },
    };

    /// <summary>Accepts what the platform finds sound, and a certificate of which only the revocation could not be looked up.</summary>
    public static bool IsTrusted(X509Chain? chain, SslPolicyErrors errors)
    {
        const X509ChainStatusFlags unknown = X509ChainStatusFlags.RevocationStatusUnknown | X509ChainStatusFlags.OfflineRevocation;
        return errors == SslPolicyErrors.None
            || errors == SslPolicyErrors.RemoteCertificateChainErrors
            && chain is { ChainStatus.Length: > 0 }
            && chain.ChainStatus.All(static status => (status.Status & ~unknown) == 0);
    }

    /// <summary>For workers: the head of the answer, its body still to be read. An error status is thrown as a failure.</summary>
    /// <param name="from">First byte wanted; the body then ends with <paramref name="to"/>.</param>
    public static HttpResponseMessage Get(string url, TimeSpan timeout, long? from = null, long? to = null, CancellationToken cancelled = default)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        limit.CancelAfter(timeout);
        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        if (from != null)
            request.Headers.Range = new RangeHeaderValue(from, to);
        try
        {
            var answer = Client.Send(request, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            if (answer.StatusCode < HttpStatusCode.BadRequest)
                return answer;
            using (answer)
                throw new HttpRequestException($"{(int)answer.StatusCode} {answer.ReasonPhrase}", null, answer.StatusCode);
        }
        catch (OperationCanceledException) when (!cancelled.IsCancellationRequested)
        {
            throw new TimeoutException("no answer in time");
        }
        catch (HttpRequestException fault) when (fault.HttpRequestError is HttpRequestError.ConnectionError or HttpRequestError.NameResolutionError)
        {
            // Players read these words; addresses and the system's own terms say nothing to them.
            throw new HttpRequestException(fault.HttpRequestError, "no connection", fault);
        }
    }

    /// <summary>For workers: reads what has come, waiting no longer than <see cref="ReadTime"/> for the next bytes.</summary>
    public static int Read(Stream body, byte[] block, CancellationToken cancelled = default)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        limit.CancelAfter(ReadTime);
        try
        {
            return body.ReadAsync(block, limit.Token).AsTask().GetAwaiter().GetResult();
        }
        catch (OperationCanceledException) when (!cancelled.IsCancellationRequested)
        {
            throw new TimeoutException("the transfer stands still");
        }
        catch (HttpIOException fault)
        {
            throw new IOException("the transfer was cut off", fault);
        }
    }
}
