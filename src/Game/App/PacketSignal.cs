namespace Game;

/// <summary>Signals of the resource and table packages that the boot waits for.</summary>
public class PacketSignal : SignalSet
{
    public Signal ResourceFileReady => getSignal(nameof(ResourceFileReady));

    public Signal DBFileLoadReady => getSignal(nameof(DBFileLoadReady));
}
