namespace Game;

/// <summary>Registers the built-in packet handlers and builds the fixed messages of world and battle.</summary>
public sealed class GameClient
{
    public static void SendReqOther() => throw new NotSupportedException("Sending is not built yet");
}
