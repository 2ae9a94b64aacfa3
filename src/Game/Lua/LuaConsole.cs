namespace Game;

/// <summary>Where the scripts and their binding write.</summary>
public static class LuaConsole
{
    private static readonly HashSet<string> reported = [];

    public static void Log(string text) => EngineLog.Info(text);

    public static void LogWarning(string text) => EngineLog.Warning(text);

    public static void LogError(string text) => EngineLog.Error(text);

    /// <summary>Reports a script's fault once: a hook that fails every frame must not bury the log.</summary>
    public static void Report(Exception fault)
    {
        lock (reported)
        {
            if (!reported.Add(fault.Message))
                return;
        }

        EngineLog.Exception(fault);
    }

    internal static void Reset()
    {
        lock (reported)
            reported.Clear();
    }
}
