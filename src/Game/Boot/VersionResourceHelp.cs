namespace Game;

/// <summary>Fetches the packages of the higher levels in the background while the player plays.</summary>
public static class VersionResourceHelp
{
    public static void Init() => throw new NotSupportedException("The background download of levels is not built yet");
}
