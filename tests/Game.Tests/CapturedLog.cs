/*
 * Sets up logging from warnings upwards, keeps it off the console, and undoes both on Dispose.
 */
namespace Game.Tests;

/// <summary>Collects the messages of the client's warnings and errors while it lives.</summary>
internal sealed class CapturedLog : IDisposable
{
    public List<string> Lines { get; } = [];

    public CapturedLog()
    {
        Log.Init("", "", "Default", 0, 0, LogLevel.WARN, (int)LogOutdevice.eConsole);
        EngineLog.PrintsToConsole = false;
        EngineLog.Received += Keep;
    }

    public void Dispose()
    {
        EngineLog.Received -= Keep;
        EngineLog.PrintsToConsole = true;
        Log.Reset();
    }

    private void Keep(string message, string stack, LogKind kind)
    {
        // Cuts off the log's own prefix: of "a Device:b, c" only "c" is kept, and a message
        // without that mark stays whole.
        var device = message.IndexOf(" Device:");
        Lines.Add(device < 0 ? message : message[(message.IndexOf(", ", device) + 2)..]);
    }
}
