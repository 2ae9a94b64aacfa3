namespace Engine;

/// <summary>Writes files so that a crash or a full disk leaves either the old content or the new, never half.</summary>
public static class SafeFile
{
    private const int NoSpaceLeft = 28;
    private const int WindowsDiskFull = unchecked((int)0x80070070);
    private const int ReadOnlyDisk = 30;
    private const int WindowsReadOnlyDisk = unchecked((int)0x80070013);
    private const int LargestLog = 4_000_000;
    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Whether a write failed because there is no room left.</summary>
    public static bool IsForWantOfRoom(Exception fault) => fault is IOException { HResult: NoSpaceLeft or WindowsDiskFull };

    /// <summary>Whether a write failed because this player may not write there, or nobody.</summary>
    public static bool IsForbidden(Exception fault) => fault is UnauthorizedAccessException or IOException { HResult: ReadOnlyDisk or WindowsReadOnlyDisk };

    public static void WriteAllText(string path, string text) => WriteAllBytes(path, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>For what comes bit by bit. Who begins while another still writes the same file is refused.</summary>
    /// <param name="isPrivate">Nobody else on the machine may read it.</param>
    public static void Write(string path, Action<Stream> write, bool isPrivate = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None };
        if (isPrivate && !OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnerOnly;
        var file = new FileStream(temporary, options);
        try
        {
            using (file)
            {
                write(file);
                file.Flush(true);
            }
            File.Move(temporary, path, true);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
    }

    public static void WriteAllBytes(string path, byte[] bytes, bool isPrivate = false) => Write(path, file => file.Write(bytes), isPrivate);

    public static void Copy(string source, string target)
    {
        var temporary = target + ".new";
        try
        {
            File.Copy(source, temporary, true);
            File.Move(temporary, target, true);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
    }

    /// <summary>The older half of a log goes once it has grown too big.</summary>
    public static void DropOldLines(string log)
    {
        if (new FileInfo(log).Length <= LargestLog)
            return;
        var bytes = File.ReadAllBytes(log);
        var start = Array.IndexOf(bytes, (byte)'\n', bytes.Length - LargestLog / 2) + 1;
        WriteAllBytes(log, bytes[start..]);
    }

    /// <summary>Deletes a folder that is of no more use. One that can't be deleted is reported and stays: nothing waits for it.</summary>
    public static void RemoveFolder(string path)
    {
        try
        {
            if (Directory.Exists(path))
                Directory.Delete(path, recursive: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"{path} stays: {fault.Message}");
        }
    }

    /// <summary>Puts a damaged file out of the way, where its owner can still look at it.</summary>
    public static void SetAside(string path)
    {
        if (!File.Exists(path))
            return;
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(path, OwnerOnly);
        File.Move(path, path + ".damaged", true);
    }
}
