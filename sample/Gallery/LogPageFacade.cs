namespace Sample.Gallery;

/// <summary>Starts the logger for the gallery's own log system and maps the page's signal.</summary>
public sealed class LogPageFacade : QVFacade
{
    public LogPageSignals Signals { get; } = new();

    public override void Startup()
    {
        Log.Init(Folders.Persistent, "", WriteLineCommand.LogSystem, 0, 0, LogLevel.INFO, (int)(LogOutdevice.eConsole | LogOutdevice.eLocal));
        commandMap.Map<WriteLineCommand>(Signals.Said);
    }
}
