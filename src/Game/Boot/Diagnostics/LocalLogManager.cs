using System.Text;

namespace Game;

/// <summary>The local log file: what battle code notes, and the errors that the engine reports.</summary>
public class LocalLogManager : QVSingleton<LocalLogManager>
{
    private const int FirstVersion = 2150;
    private const int LastVersion = 2199;

    private readonly object gate = new();
    private StreamWriter? srWriter;

    public LocalLogManager()
    {
        InitFile();
        EngineLog.Received += LogCallback;
    }

    /// <summary>Copies errors of the engine into the file.</summary>
    public static bool IsLogError { get; set; } = true;

    /// <summary>How much of a file that has grown too big goes, in percent.</summary>
    public static int ClearPercent { get; set; } = 70;

    public static bool Active { get; set; } = true;

    public static uint MaxFileSize { get; set; } = 5 * 1024 * 1024;

    private static string FilePath => Folders.Persistent + "/LocalLogFile";

    /// <summary>Appends a line. Only the versions under observation write.</summary>
    public void WriteFile(string format, params object?[] args)
    {
        if (!Active || PlatformHelp.SdkManager.GetClientVer() is < FirstVersion or > LastVersion)
            return;
        lock (gate)
        {
            srWriter?.WriteLine($"{Clock.UtcNow.ToLocalTime():yyyy-MM-dd HH:mm:ss} {StringHelper.Format(format, args)}");
            srWriter?.Flush();
        }
    }

    private void LogCallback(string condition, string stackTrace, LogKind type)
    {
        if (IsLogError && condition.Contains("[ERROR]"))
            WriteFile("{0}", condition);
    }

    private void InitFile()
    {
        if (!Active)
            return;
        try
        {
            if (File.Exists(FilePath) && new FileInfo(FilePath).Length > MaxFileSize)
            {
                var text = File.ReadAllText(FilePath);
                File.WriteAllText(FilePath, text[(int)((long)ClearPercent * text.Length / 100)..]);
            }
            srWriter = new StreamWriter(FilePath, true, new UTF8Encoding(false));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error("LocalLogManager 初始化失败！" + fault.Message);
        }
    }
}
