namespace Game;

/// <summary>Where log lines go. Web capture depends on the web path alone, not on its bit.</summary>
[Flags]
public enum LogOutdevice
{
    eConsole = 1,
    eLocal = 2,
    eWeb = 4,
}
