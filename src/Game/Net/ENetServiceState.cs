namespace Game;

/// <summary>Whether a packet service has been started.</summary>
public enum ENetServiceState
{
    Stop = 0,
    Running = 1,
}
