using System.Text;

namespace Game;

/// <summary>The local log file: what battle code and scripts note, and the errors that the engine reports.</summary>
public class LocalLogManager : QVSingleton<LocalLogManager>
{
    private const int FirstVersion = 2150;
    private const int LastVersion = 2199;

    private const string logFileName = "LocalLogFile";

    private readonly object gate = new();
    private StreamWriter? srWriter;

    public LocalLogManager()
    {
        InitFile();
        EngineLog.Received += LogCallback;
        LiveInstances.Add(Close);
    }

    /// <summary>Copies errors of the engine into the file.</summary>
    public static bool IsLogError { get; set; } = true;

    /// <summary>How much of a file that has grown too big goes, in percent.</summary>
    public static int ClearPercent { get; set; } = 70;

    public static bool Active { get; set; } = true;

    public static uint MaxFileSize { get; set; } = 5 * 1024 * 1024;

    private static string logFilePath => Folders.Persistent + "/" + logFileName;

    /// <summary>Appends a line. Only the versions under observation write.</summary>
    public void WriteFile(string format, params object?[] args)
    {
        if (!Active || PlatformHelp.SdkManager.GetClientVer() is < FirstVersion or > LastVersion)
            return;
        var line = $"{Clock.UtcNow.ToLocalTime():yyyy-MM-dd HH:mm:ss} {StringHelper.Format(format, args)}";
        lock (gate)
        {
            try
            {
                srWriter?.WriteLine(line);
                srWriter?.Flush();
            }
            catch (IOException fault)
            {
                // A full disk ends the log, not the battle that writes it.
                srWriter = null;
                EngineLog.Warning("The local log ends here: " + fault.Message);
            }
        }
    }

    public void LogCallback(string condition, string stackTrace, LogKind type)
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
            if (File.Exists(logFilePath) && new FileInfo(logFilePath).Length > MaxFileSize)
            {
                var text = File.ReadAllText(logFilePath);
                SafeFile.WriteAllText(logFilePath, text[(int)((long)ClearPercent * text.Length / 100)..]);
            }
            srWriter = new StreamWriter(logFilePath, true, new UTF8Encoding(false));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error("LocalLogManager 初始化失败！" + fault.Message);
        }
    }

    private void Close()
    {
        EngineLog.Received -= LogCallback;
        lock (gate)
        {
            srWriter?.Dispose();
            srWriter = null;
        }
    }
}
