namespace Game;

/// <summary>
/// Starts the logger as the configuration asks for it, and draws the developers' panel over the game. The platform
/// layer fills in the fields and then enables the component.
/// </summary>
public partial class LogControl : Component
{
    [Stored] public LogLevel logLvel = LogLevel.END;
    [Stored] public ConsoleLog? cl;
    [Stored] public string logUrl = "";
    [Stored] public bool bAutoSendLog = true;
    [Stored] public bool isDownload = true;
    [Stored] public bool isNormal = true;
    [Stored] public bool isBattle = true;
    [Stored] public bool isQVQueue = true;
    [Stored] public bool isPlot = true;

    public void RegisterLog(LogLevel level)
    {
        (bool IsOn, string Name)[] systems =
            [(isNormal, Log.defaultLogSystem), (isBattle, "Battle"), (isDownload, "download"), (isQVQueue, "QVQueue"), (isPlot, "Plot")];
        var names = string.Join('+', systems.Where(static system => system.IsOn).Select(static system => system.Name));
        Log.Init(Folders.Persistent, logUrl, names, ServiceInfo.Version, ServiceInfo.CLIENT_VER, level, (int)(LogOutdevice.eConsole | LogOutdevice.eLocal));
        if (bAutoSendLog)
            Log.bAutoSendLog = true;
    }

    protected override void OnStart() => RegisterLog(logLvel);

    protected override void OnGui()
    {
        if (ConfigFile.instance.IsShowButton)
            DrawPanel();
    }
}
