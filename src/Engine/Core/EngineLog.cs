namespace Engine;

/// <summary>The engine's console. Any thread may write; every line is also raised as an event.</summary>
public static class EngineLog
{
    [ThreadStatic]
    private static bool raising;

    private static string? lastFault;

    /// <summary>Raised on the writing thread with text, stack and kind. A listener that logs is printed, not raised again.</summary>
    public static event Action<string, string, LogKind>? Received;

    /// <summary>Off in tests that expect errors and in benchmarks.</summary>
    public static bool PrintsToConsole { get; set; } = true;

    public static void Info(string message) => Write(message, "", LogKind.Info);

    public static void Warning(string message) => Write(message, "", LogKind.Warning);

    public static void Error(string message) => Write(message, Environment.StackTrace, LogKind.Error);

    public static void Exception(Exception exception) =>
        Write($"{exception.GetType().Name}: {exception.Message}", exception.ToString(), LogKind.Exception);

    private static void Write(string message, string stack, LogKind kind)
    {
        if (PrintsToConsole)
        {
            var output = kind is LogKind.Info ? Console.Out : Console.Error;
            output.WriteLine(kind is LogKind.Info ? message : $"{kind}: {message}");
            if (kind is LogKind.Exception)
                output.WriteLine(stack);
        }
        if (raising || Received is not { } received)
            return;
        raising = true;
        foreach (var listener in Delegate.EnumerateInvocationList(received))
        {
            try
            {
                listener(message, stack, kind);
            }
            catch (Exception fault)
            {
                // On a full disk every line would fail in the same way.
                if (fault.Message != lastFault)
                    Console.Error.WriteLine($"A log listener failed: {fault}");
                lastFault = fault.Message;
            }
        }
        raising = false;
    }
}
