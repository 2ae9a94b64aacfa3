namespace Game;

/// <summary>Tells the platform's crash collector where its reports go. A desktop has no collector; the log keeps what went wrong.</summary>
public class CatchCrash : Component
{
    public void registerException() =>
        Log.Write(LogLevel.INFO, "There is no crash collector on this platform; exceptions stand in the log", []);
}
