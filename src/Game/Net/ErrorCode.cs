namespace Game;

/// <summary>Collects as bits what has gone wrong while connecting.</summary>
public sealed class ErrorCode : QVSingleton<ErrorCode>
{
    public uint mConnectToServer { get; private set; }

    public void AndConnectToServer(uint e) => mConnectToServer |= e;
}
