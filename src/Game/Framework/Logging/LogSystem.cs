namespace Game;

/// <summary>Shortcuts to the logger's default system, one for each level.</summary>
public static class LogSystem
{
    public static void Info(string format, object?[] args) => Log.Write(LogLevel.INFO, format, args);

    public static void Warn(string format, object?[] args) => Log.Write(LogLevel.WARN, format, args);

    public static void Error(string format, object?[] args) => Log.Write(LogLevel.ERROR, format, args);
}
