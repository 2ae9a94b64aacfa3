namespace Game;

/// <summary>The login data that the platform layer keeps for the account platform: what the player chose last.</summary>
public class XKCloundPlatformData
{
    public string CloundPlatformLoginInfo { get; set; } = "";

    public string ServerShowNameEx { get; set; } = "";

    public string ServerNameEx { get; set; } = "";

    public string AccountNameEx { get; set; } = "";

    public string MissionWordEx { get; set; } = "";

    public XKLoginInfo? GetCloundPlatformXKLoginInfo() => null;
}
