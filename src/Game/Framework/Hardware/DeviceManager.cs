namespace Game;

/// <summary>Facts that only the phone's own system knows.</summary>
public static class DeviceManager
{
    public static string GetMemory() => throw new PlatformNotSupportedException("Only Android reports its memory this way");
}
