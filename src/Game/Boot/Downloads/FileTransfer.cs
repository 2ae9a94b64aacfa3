using System.Diagnostics;
using System.Net;

namespace Game;

/// <summary>
/// One file on its way over the web, continued from what is on disk. A worker runs it and others read how far it is.
/// A transfer that breaks off leaves its part to the next one.
/// </summary>
internal sealed class FileTransfer(string url, string path)
{
    private static readonly TimeSpan GentlePause = TimeSpan.FromMilliseconds(15);
    private static readonly TimeSpan Silence = TimeSpan.FromSeconds(5);

    private readonly byte[] block = new byte[1024];
    private long currentSize;
    private long totalSize;
    private long heardAt = long.MaxValue; // until it begins

    public TimeSpan AnswerTime { get; init; } = HttpFactory.AnswerTime;

    public int BlockSize
    {
        init => block = new byte[value];
    }

    /// <summary>What is on disk is of no use.</summary>
    public bool StartsAnew { get; init; }

    /// <summary>Asked before each block is stored; false ends the transfer.</summary>
    public Func<bool>? GoesOn { get; init; }

    /// <summary>Asked before each block is stored; true leaves the line and the disk to the game most of the time.</summary>
    public Func<bool>? IsGentle { get; init; }

    public CancellationToken Cancelled { get; init; }

    /// <summary>The server's length of the file; 0 when it doesn't tell.</summary>
    public long TotalSize => Interlocked.Read(ref totalSize);

    /// <summary>Bytes on disk.</summary>
    public long CurrentSize => Interlocked.Read(ref currentSize);

    /// <summary>Nothing has come for a while; it isn't given up yet.</summary>
    public bool StandsStill => Stopwatch.GetElapsedTime(Interlocked.Read(ref heardAt)) > Silence;

    public bool IsComplete => TotalSize > 0 && CurrentSize == TotalSize;

    /// <summary>The name of the last answer's status.</summary>
    public string Status { get; private set; } = "";

    /// <summary>How often it has waited for a block.</summary>
    public int Reads { get; private set; }

    /// <summary>Why the body stopped coming, if it did.</summary>
    public string? Interruption { get; private set; }

    /// <summary>Measures, and fetches what is missing of a file whose length the server knows.</summary>
    public void Complete()
    {
        Measure();
        if (TotalSize > 0 && !IsComplete)
            Fetch();
    }

    /// <summary>Asks how long the file is, and looks how much of it is there.</summary>
    public void Measure()
    {
        Interlocked.Exchange(ref heardAt, Stopwatch.GetTimestamp());
        using (var answer = HttpFactory.Get(url, AnswerTime, cancelled: Cancelled))
        {
            Status = answer.StatusCode.ToString();
            Interlocked.Exchange(ref totalSize, answer.Content.Headers.ContentLength ?? 0);
        }
        var onDisk = 0L;
        if (File.Exists(path))
        {
            using var file = File.OpenRead(path);
            onDisk = file.Length;
        }
        if (StartsAnew || onDisk > TotalSize)
        {
            File.Delete(path);
            onDisk = 0;
        }
        Interlocked.Exchange(ref currentSize, onDisk);
    }

    /// <summary>Fetches what is missing. The caller measures first, and afterwards asks whether the file is complete.</summary>
    public void Fetch()
    {
        using var rest = HttpFactory.Get(url, AnswerTime, CurrentSize, TotalSize, Cancelled);
        Status = rest.StatusCode.ToString();
        // A server that doesn't know ranges sends the whole file again.
        var isRest = rest.StatusCode == HttpStatusCode.PartialContent;
        // Without a buffer, so that only what is stored counts.
        using var file = new FileStream(path, isRest ? FileMode.Append : FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        if (!isRest)
            Interlocked.Exchange(ref currentSize, 0);
        else if (file.Length != CurrentSize)
            throw new IOException("The stored part has changed meanwhile");
        Copy(rest.Content.ReadAsStream(), file);
    }

    private void Copy(Stream body, FileStream file)
    {
        var written = Stopwatch.GetTimestamp();
        for (int read; (read = Read(body)) > 0 && GoesOn?.Invoke() != false; written = Stopwatch.GetTimestamp())
        {
            if (CurrentSize + read > TotalSize)
            {
                // It isn't the file that was measured, so what is stored is of no use either.
                file.Dispose();
                File.Delete(path);
                Interlocked.Exchange(ref currentSize, 0);
                throw new IOException("more than was announced has come");
            }
            if (IsGentle?.Invoke() == true && GentlePause - Stopwatch.GetElapsedTime(written) is { Ticks: > 0 } left)
                Thread.Sleep(left);
            file.Write(block, 0, read);
            Interlocked.Add(ref currentSize, read);
            Interlocked.Exchange(ref heardAt, Stopwatch.GetTimestamp());
        }
    }

    private int Read(Stream body)
    {
        Reads++;
        try
        {
            return HttpFactory.Read(body, block, Cancelled);
        }
        catch (Exception fault) when (fault is IOException or TimeoutException or HttpRequestException)
        {
            Interruption = fault.Message;
            return 0;
        }
    }
}
