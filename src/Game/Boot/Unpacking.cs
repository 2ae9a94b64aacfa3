using System.IO.Compression;
using System.IO.Hashing;

namespace Game;

/// <summary>One archive on its way into a folder. A worker runs it; the main thread reads how far it is.</summary>
internal sealed class Unpacking(string file, string dir, bool isCover)
{
    private const int BlockSize = 2048;

    /// <summary>Where a failure happened, as the error report counts it.</summary>
    private enum Step
    {
        ReadEntry = 164,
        SplitName = 167,
        JoinFolder = 171,
        MakeFolder = 173,
        OpenTarget = 187,
        Copy = 188,
        CloseTarget = 189,
    }

    private readonly CancellationTokenSource cancelled = new();
    private readonly byte[] block = new byte[BlockSize];
    private Step step = Step.ReadEntry;
    private string entryFolder = "";
    private DirectoryInfo? folder;
    private long total;
    private long handled;

    private volatile bool hasStarted;
    private volatile bool isDone;
    private volatile Exception? fault;
    private volatile float progress;
    private volatile string error = "";

    public bool HasStarted => hasStarted;

    public bool IsDone => isDone;

    /// <summary>The disk is full; nothing is wrong with the archive.</summary>
    public bool LacksRoom => fault is { } reason && SafeFile.IsForWantOfRoom(reason);

    /// <summary>What has ended it early, if that wasn't the archive's format.</summary>
    public Exception? Fault => fault;

    /// <summary>From 0 to 1, by the size of the unpacked files.</summary>
    public float Progress => progress;

    /// <summary>Empty while all is well.</summary>
    public string Error => error;

    public void Start()
    {
        var working = RealWork.Begin();
        new Thread(() =>
        {
            Run();
            working.Dispose();
        })
        { IsBackground = true, Name = nameof(Decompression) }.Start();
    }

    /// <summary>The worker stops before its next block, with its files closed.</summary>
    public void Cancel() => cancelled.Cancel();

    private void Run()
    {
        try
        {
            if (!Directory.Exists(dir))
                DecompressionFileHelper.CreateDirectory(dir);
            hasStarted = true;
            using var stream = File.OpenRead(file);
            if (!Decompression.IsZip(stream))
            {
                error = "解压包格式不对";
                return;
            }
            using var archive = new ZipArchive(stream, ZipArchiveMode.Read);
            total = archive.Entries.Sum(static entry => entry.Length);
            foreach (var entry in archive.Entries)
                Unpack(entry);
            progress = 1;
            isDone = true;
        }
        catch (OperationCanceledException)
        {
            // Another archive has taken this one's place; nobody waits for it any more.
        }
        catch (Exception reason)
        {
            fault = reason;
            error = Describe(reason);
        }
    }

    private void Unpack(ZipArchiveEntry entry)
    {
        cancelled.Token.ThrowIfCancellationRequested();
        step = Step.SplitName;
        var name = entry.FullName.Replace('\\', '/');
        entryFolder = name[..(name.LastIndexOf('/') + 1)];
        step = Step.JoinFolder;
        var target = Path.GetFullPath(Path.Combine(dir, name));
        if (!target.StartsWith(Path.TrimEndingDirectorySeparator(Path.GetFullPath(dir)) + Path.DirectorySeparatorChar, StringComparison.Ordinal))
        {
            Log.Write(LogLevel.WARN, "The archive entry \"{0}\" leads out of its folder and is left out", [name]);
            Advance(entry.Length);
            return;
        }

        step = Step.MakeFolder;
        var path = name.EndsWith('/') ? target : Path.GetDirectoryName(target)!;
        folder = Directory.Exists(path) ? new DirectoryInfo(path) : DecompressionFileHelper.CreateDirectory(path);
        if (name.EndsWith('/'))
            return;
        if (!isCover && File.Exists(target))
        {
            Advance(entry.Length);
            return;
        }

        step = Step.OpenTarget;
        // Only a whole file gets its name: the next attempt may keep what it finds.
        var part = target + ".part";
        try
        {
            using (var output = DecompressionFileHelper.CreateFileStream(part, FileMode.Create))
            {
                step = Step.Copy;
                Copy(entry, output);
                // An empty script on the disk counts as damaged.
                if (output.Length == 0 && Path.GetExtension(target) == ".lua")
                    output.WriteByte((byte)'\n');
                step = Step.CloseTarget;
                // With its name it counts as whole, so its bytes must be on the disk first.
                output.Flush(flushToDisk: true);
            }
            if (IsPackage(target) && !Package.IsWhole(part))
                Log.Write(LogLevel.WARN, "{0} came damaged and is left out", [entry.FullName]);
            else
                File.Move(part, target, overwrite: true);
        }
        finally
        {
            File.Delete(part);
        }
        step = Step.ReadEntry;
    }

    /// <summary>What the client reads as a package is left out when it is none: a damaged one that is found installed has all of them installed anew.</summary>
    private static bool IsPackage(string target) =>
        Path.GetExtension(target) is ".asset" or ".ab" && target.StartsWith(ServiceInfo.persistentDataPathNoHead, StringComparison.Ordinal);

    private void Copy(ZipArchiveEntry entry, FileStream output)
    {
        var sum = new Crc32();
        using var input = entry.Open();
        for (int read; (read = input.Read(block)) > 0; Advance(read))
        {
            cancelled.Token.ThrowIfCancellationRequested();
            sum.Append(block.AsSpan(0, read));
            output.Write(block, 0, read);
        }
        if (sum.GetCurrentHashAsUInt32() != entry.Crc32)
            throw new InvalidDataException($"{entry.FullName} is damaged");
    }

    private void Advance(long bytes)
    {
        handled += bytes;
        progress = total == 0 ? 1 : (float)((double)handled / total);
    }

    private string Describe(Exception reason)
    {
        var place = folder is null
            ? "mCurDirInfo is null!"
            : $"Exists:{folder.Exists},Attributes{folder.Attributes},CreationTime:{folder.CreationTime},mCurDirInfo{folder.FullName}";
        return $"{reason} {reason.Message}({entryFolder}:{(int)step})\r\n{reason.StackTrace}\r\n{(int)step}\r\n{place}";
    }
}
