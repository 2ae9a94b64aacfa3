namespace Game;

/// <summary>The static entry to the platform layer.</summary>
public static class PlatformHelp
{
    private static PlatformSdkManager? _sdkManager;

    /// <summary>The one facade to the platform, on an object that survives scene loads.</summary>
    public static PlatformSdkManager SdkManager
    {
        get => _sdkManager.Alive() ?? (_sdkManager = new SceneObject("SdkManagerRoot") { Persistent = true }.AddComponent<PlatformSdkManager>());
        internal set => _sdkManager = value;
    }
}
