namespace Game;

/// <summary>Brings the logger's buffers to their files: every few seconds, soon after an error, and at quit.</summary>
public sealed class LogFlusher : Component
{
    private const float Period = 3;
    private const float PeriodAfterError = 0.2f;

    private static LogFlusher? current;

    private static bool isFailing;

    private double lastFlush;

    static LogFlusher()
    {
        // Not the quit hook: other components still log in theirs.
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => Flush();
    }

    /// <summary>Makes the flusher unless there is one.</summary>
    public static void Ensure()
    {
        if (current.Alive() is null)
            current = new SceneObject(nameof(LogFlusher)) { Persistent = true }.AddComponent<LogFlusher>();
    }

    protected override void OnFrame()
    {
        if (Clock.UnscaledNow - lastFlush >= (Log.HasUnsavedError ? PeriodAfterError : Period))
        {
            lastFlush = Clock.UnscaledNow;
            Flush();
        }
    }

    private static void Flush()
    {
        try
        {
            Log.OutputLog();
            isFailing = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The lines stay buffered; a full disk must not stop the game, nor fill the console.
            if (!isFailing)
                EngineLog.Warning("The log files can't be written: " + error.Message);
            isFailing = true;
        }
    }
}
