namespace Game;

/// <summary>The result of the last login through the platform.</summary>
public class SDKData
{
    private const short NoCommand = -999;

    public bool IsLogining { get; set; }

    public string UID { get; set; } = "";

    public string Password { get; set; } = "";

    public string ServerName { get; set; } = "";

    public short CmdType { get; set; } = NoCommand;

    public bool IsNewUser { get; set; }

    public void Exit()
    {
        IsLogining = false;
        UID = Password = ServerName = "";
        CmdType = NoCommand;
    }
}
