using System.Net;

namespace Game;

/// <summary>The download of a patch. A worker runs it; the main thread reads how far it is and what went wrong.</summary>
internal sealed class PatchTransfer(string url, string path)
{
    private readonly FileTransfer transfer = new(url, path);
    private long sizeAtSample;
    private volatile bool isBegin;
    private volatile bool isFinished;
    private volatile bool haveError;
    private volatile bool haveNetError;
    private volatile string netCode = "";

    /// <summary>Bytes come in, or it is over already.</summary>
    public bool IsBegin => isBegin;

    public bool IsFinished => isFinished;

    public bool HaveError => haveError;

    /// <summary>The network is to blame for the error.</summary>
    public bool HaveNetError => haveNetError;

    /// <summary>The status of the last answer, or what went wrong.</summary>
    public string NetCode => netCode;

    /// <summary>What has ended it early, apart from the network.</summary>
    public Exception? Fault { get; private set; }

    public long CurrentSize => transfer.CurrentSize;

    public long TotalSize => transfer.TotalSize;

    /// <summary>The bytes that came since the last call.</summary>
    public long TakeReadSize()
    {
        var (before, now) = (sizeAtSample, CurrentSize);
        sizeAtSample = now;
        return Math.Max(0, now - before);
    }

    public void Run()
    {
        try
        {
            Transfer();
        }
        catch (Exception fault)
        {
            netCode = $"{url}  {fault.Message}".ToLowerInvariant();
            haveError = true;
            haveNetError = fault is HttpRequestException or TimeoutException or WebException;
            Fault = haveNetError ? null : fault;
        }
        isBegin = isFinished = true;
    }

    private void Transfer()
    {
        transfer.Measure();
        netCode = transfer.Status;
        sizeAtSample = transfer.CurrentSize;
        if (transfer.IsComplete)
            return;
        if (transfer.TotalSize > 0)
        {
            isBegin = true;
            transfer.Fetch();
            netCode = transfer.Status;
        }
        haveError = !transfer.IsComplete;
        if (transfer.Interruption is not { } reason)
            return;
        netCode = "internet connection is poor, " + reason;
        haveError = haveNetError = true;
    }
}
