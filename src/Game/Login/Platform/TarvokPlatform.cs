namespace Game;

/// <summary>The driver of the maker's account platform.</summary>
public class TarvokPlatform
{
    public static TarvokPlatform Instance => QVSingleton<TarvokPlatform>.instance;

    /// <summary>The platform layer, and not this client, keeps the login data.</summary>
    public bool IsCloundPlatform() =>
        PlatformConfig.SDK_TYPE == PlatformConfig.SDKType.SDK_VELMIR && LuaHook.Call("GlobalFunction_IsCloundPlatform") is [true, ..];

    public void Init() => throw NotBuilt();

    public void Login() => throw NotBuilt();

    public void SwitchAcc() => throw NotBuilt();

    public void Exit() => throw NotBuilt();

    public void SetServerName(string name) => throw NotBuilt();

    public void ShowAccMgr(bool isShow) => throw NotBuilt();

    public void QuietVisitorLogin() => throw NotBuilt();

    private static NotSupportedException NotBuilt() => new("The account platform is not built yet; set SDKType to 0 in config.xml");
}
