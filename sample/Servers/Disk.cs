namespace Sample.Servers;

/// <summary>Where the servers write. Without room they play on, and say so once: accounts are always written whole, so the next time makes up for it.</summary>
internal static class Disk
{
    private static bool isFull;

    public static void Write(string file, Action write)
    {
        try
        {
            write();
            isFull = false;
        }
        catch (IOException fault) when (SafeFile.IsForWantOfRoom(fault))
        {
            if (!isFull)
                EngineLog.Error($"There is no room for {file}. Make some before the servers end, or what players do now is lost");
            isFull = true;
        }
    }
}
