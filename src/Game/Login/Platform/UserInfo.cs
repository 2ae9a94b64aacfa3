namespace Game;

/// <summary>The server and account that the player chose. The account platform always sees the current choice.</summary>
public class UserInfo
{
    private static XKCloundPlatformData Platform => GameInstance.model.tarvokPlatform.cloundPlatformInfo;

    public string ServerShowName
    {
        get;
        set => field = Platform.ServerShowNameEx = value;
    } = "";

    public string ServerName
    {
        get;
        set => field = Platform.ServerNameEx = value;
    } = "";

    public string AccountName
    {
        get;
        set => field = Platform.AccountNameEx = value;
    } = "";

    /// <summary>The account's password; never logged.</summary>
    public string MissionWord
    {
        get;
        set => field = Platform.MissionWordEx = value;
    } = "";
}
