/*
 * Writes the load errors of table managers to the log, each naming the manager by its type's short
 * name. The methods only log, so a caller must end or skip the load itself.
 */
namespace Game;

/// <summary>The messages that the table managers share.</summary>
internal static class ConfigManagerLog
{
    /// <summary>Stands for the line when rows come from a stored list.</summary>
    public const string NoLine = "XXX";

    public static void TextIsNull(Type manager) =>
        Log.Write(LogLevel.ERROR, "[ERROR] Failed to init TabManager:{0}, text is null", [manager.Name]);

    public static void AlreadyInited(Type manager) =>
        Log.Write(LogLevel.ERROR, "[ERROR] Failed to init TabManager:{0}, already inited", [manager.Name]);

    public static void ReadLineError(Type manager, int line) =>
        Log.Write(LogLevel.ERROR, "[ERROR] Failed to init TabManager:{0}, read line error, line:{1}", [manager.Name, line]);

    /// <summary>
    /// The line is an object so that either a row number or NoLine fits: key 7 at row 12 ends in
    /// "multi key:7, line:12".
    /// </summary>
    public static void MultiKey(Type manager, object key, object line) =>
        Log.Write(LogLevel.ERROR, "[ERROR] Failed to init TabManager:{0}, multi key:{1}, line:{2}", [manager.Name, key, line]);

    public static void MultiKey(Type manager, object key1, object key2, object line) =>
        Log.Write(LogLevel.ERROR, "[ERROR] Failed to init TabManager:{0}, multi key:{1},{2}, line:{3}", [manager.Name, key1, key2, line]);
}
