using System.Globalization;

namespace Game;

/// <summary>
/// The one logger of the client: filters lines by level, buffers them by log system, echoes them to the engine's
/// console and writes the buffers of chosen systems to dated files. It may be called from any thread.
/// </summary>
public static partial class Log
{
    /// <summary>How many lines of one system wait for a flush; beyond that the oldest go.</summary>
    public const int MAX_LOGS = 20480;

    public static string defaultLogSystem = "Default";

    private static readonly Lock gate = new();
    private static readonly Dictionary<string, Queue<LogData>> m_logs = [];
    private static string m_logPath = "";
    private static string[] m_outputSystem = [];
    private static LogOutdevice m_device = LogOutdevice.eConsole;
    private static LogLevel m_outputLevel = LogLevel.DEBUG;

    /// <summary>One buffered line.</summary>
    public readonly record struct LogData(LogLevel logLevel, string logSystem, string logContent, string logTime)
    {
        // The name is read when the line is printed: a player may rename the device meanwhile.
        public override string ToString() => $"[{logLevel}] {logTime} Device:{Device.Name}, {logContent}";
    }

    /// <summary>Set by an error line, cleared by a flush: such a line should reach its file soon.</summary>
    internal static bool HasUnsavedError { get; private set; }

    /// <summary>Scripts may call this too, so the files stay in the client's folder. No path means no files.</summary>
    public static void Init(
        string logPath, string webPath, string outputSystem, int clientVersion, int sourceClient, LogLevel outputLevel,
        int device)
    {
        var folder = logPath == "" ? "" : PathGuard.ForWriting(logPath + "/MrbexLog");
        var systems = outputSystem.Split('+');
        if (Array.Find(systems, static name => name.AsSpan().ContainsAny('/', '\\', '\0')) is { } wrong)
            throw new UnauthorizedAccessException($"The log system \"{wrong}\" names no file");
        lock (gate)
        {
            m_logPath = folder;
            m_outputSystem = systems;
            m_device = (LogOutdevice)device;
            m_outputLevel = outputLevel;
        }
        m_webPath = webPath;
        client_version = clientVersion;
        source_client = sourceClient;
        // The console control comes here again whenever its button is pressed.
        EngineLog.Received -= LogCallback;
        EngineLog.Received += LogCallback;
        EngineLog.Received -= MyExpception.OnLogCallback;
        EngineLog.Received += MyExpception.OnLogCallback;
        LogFlusher.Ensure();
    }

    /// <summary>Whether lines of this level are kept; asked first where making the line would cost something.</summary>
    public static bool Passes(LogLevel level) => level >= m_outputLevel;

    public static void Write(string format, object?[]? args) => Write(LogLevel.DEBUG, defaultLogSystem, format, args);

    public static void Write(LogLevel level, string format, object?[]? args) =>
        Write(level, defaultLogSystem, format, args);

    public static void Write(LogLevel level, string logSystem, string format, object?[]? args)
    {
        if (!Passes(level))
            return;
        var line = new LogData(level, logSystem, FormatMessage(format, args), TimeText());
        lock (gate)
        {
            if (!m_logs.TryGetValue(logSystem, out var buffer))
                m_logs.Add(logSystem, buffer = new Queue<LogData>());
            if (buffer.Count >= MAX_LOGS)
                buffer.Dequeue();
            buffer.Enqueue(line);
            HasUnsavedError |= level == LogLevel.ERROR;
        }
        Echo(line);
    }

    /// <summary>Back to the console alone, as before the configuration is read.</summary>
    internal static void Reset()
    {
        Init("", "", "", 0, 0, LogLevel.DEBUG, (int)LogOutdevice.eConsole);
        bAutoSendLog = false;
        MyExpception.GetErrorList().Clear();
        lock (gate)
            m_logs.Clear();
    }

    private static void Echo(LogData line)
    {
        var systems = m_outputSystem;
        if (systems.Length == 0 || !m_device.HasFlag(LogOutdevice.eConsole))
            return;
        if (line.logLevel == LogLevel.ERROR)
        {
            EngineLog.Error(line.ToString());
            return;
        }
        foreach (var system in systems)
        {
            if (system != line.logSystem)
                continue;
            if (line.logLevel is LogLevel.DEBUG or LogLevel.INFO)
                EngineLog.Info(line.ToString());
            else if (line.logLevel == LogLevel.WARN)
                EngineLog.Warning(line.ToString());
        }
    }

    private static string FormatMessage(string format, object?[]? args)
    {
        if (args is null)
            return format;
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }
        catch (Exception)
        {
            return format + args;
        }
    }

    private static string TimeText() =>
        TimeUtils.DateTime2DateTimeStr(TimeUtils.LocalNow) + string.Create(CultureInfo.InvariantCulture, $"({(float)Clock.Now:G7})");
}
