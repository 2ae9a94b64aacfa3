namespace Game;

/// <summary>Brings the logger's buffers to their files: every few seconds, soon after an error, and at quit.</summary>
public sealed class LogFlusher : Component
{
    private const float Period = 3;
    private const float PeriodAfterError = 0.2f;

    private static LogFlusher? current;

    private double lastFlush;

    /// <summary>Makes the flusher unless there is one.</summary>
    public static void Ensure()
    {
        if (current.Alive() is null)
            current = new SceneObject(nameof(LogFlusher)) { Persistent = true }.AddComponent<LogFlusher>();
    }

    protected override void OnFrame()
    {
        if (Clock.UnscaledNow - lastFlush >= (Log.HasUnsavedError ? PeriodAfterError : Period))
            Flush();
    }

    protected override void OnQuit() => Flush();

    private void Flush()
    {
        lastFlush = Clock.UnscaledNow;
        try
        {
            Log.OutputLog();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The lines stay buffered; a full disk must not stop the game.
            EngineLog.Warning("The log files can't be written: " + error.Message);
        }
    }
}
