namespace Game;

/// <summary>The server and account that the player chose.</summary>
public class UserInfo
{
    public string ServerShowName { get; set; } = "";

    public string ServerName { get; set; } = "";

    public string AccountName { get; set; } = "";

    /// <summary>The account's password; never stored, never logged.</summary>
    public string MissionWord { get; set; } = "";
}
