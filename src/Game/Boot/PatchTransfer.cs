using System.Net;

namespace Game;

/// <summary>One file on its way, continued from what is on disk. A worker runs it; the main thread reads how far it is.</summary>
internal sealed class PatchTransfer(string url, string path)
{
    private const int BlockSize = 1024;

    private long currentSize;
    private long totalSize;
    private int readTotalSize;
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

    public long CurrentSize => Interlocked.Read(ref currentSize);

    public long TotalSize => Interlocked.Read(ref totalSize);

    /// <summary>The bytes that came since the last call.</summary>
    public int TakeReadSize() => Interlocked.Exchange(ref readTotalSize, 0);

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
        }
        isBegin = isFinished = true;
    }

    private void Transfer()
    {
        using (var answer = HttpFactory.Get(url, HttpFactory.AnswerTime))
        {
            netCode = answer.StatusCode.ToString();
            Interlocked.Exchange(ref totalSize, answer.Content.Headers.ContentLength ?? 0);
        }
        if (totalSize <= 0)
        {
            haveError = true;
            return;
        }
        var onDisk = File.Exists(path) ? new FileInfo(path).Length : 0;
        if (onDisk > totalSize)
        {
            File.Delete(path);
            onDisk = 0;
        }
        Interlocked.Exchange(ref currentSize, onDisk);
        if (onDisk == totalSize)
            return;

        using var rest = HttpFactory.Get(url, HttpFactory.AnswerTime, onDisk, totalSize);
        netCode = rest.StatusCode.ToString();
        // A server that doesn't know ranges sends the whole file again.
        var goesOn = rest.StatusCode == HttpStatusCode.PartialContent;
        using var file = new FileStream(path, goesOn ? FileMode.Append : FileMode.Create, FileAccess.Write);
        if (!goesOn)
            Interlocked.Exchange(ref currentSize, 0);
        isBegin = true;
        Copy(rest.Content.ReadAsStream(), file);
        if (currentSize < totalSize)
            haveError = true;
    }

    private void Copy(Stream body, FileStream file)
    {
        var block = new byte[BlockSize];
        while (true)
        {
            int read;
            try
            {
                read = HttpFactory.Read(body, block);
            }
            catch (Exception fault) when (fault is IOException or TimeoutException or HttpRequestException)
            {
                netCode = "internet connection is poor, " + fault.Message;
                haveError = haveNetError = true;
                return;
            }
            if (read == 0)
                return;
            file.Write(block, 0, read);
            Interlocked.Add(ref currentSize, read);
            Interlocked.Add(ref readTotalSize, read);
        }
    }
}
