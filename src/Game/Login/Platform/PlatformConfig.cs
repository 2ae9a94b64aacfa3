namespace Game;

/// <summary>The kind of platform SDK, which decides how a player signs in.</summary>
public static class PlatformConfig
{
    public enum SDKType
    {
        /// <summary>A plain account with a password.</summary>
        SDK_NONE = 0,

        /// <summary>The maker's own account platform.</summary>
        SDK_VELMIR = 1,

        /// <summary>A store's SDK.</summary>
        SDK_THIRD_PARTY = 2,
    }

    public static SDKType SDK_TYPE { get; private set; }

    public static void InitSDKType(int value) =>
        SDK_TYPE = Enum.IsDefined((SDKType)value) ? (SDKType)value : SDKType.SDK_NONE;
}
