namespace Sample.Gallery;

/// <summary>What the log page tells its commands.</summary>
public sealed class LogPageSignals : SignalSet
{
    public Signal<LogLevel, string> Said => getSignal<LogLevel, string>("Said");
}
