namespace Game;

/// <summary>The account that the platform signed in with abroad.</summary>
public class OverseasSDKMgr : QVSingleton<OverseasSDKMgr>
{
    public uint idAccount { get; set; }

    public int curLoginSdkType { get; set; }

    public string curLoginSdkAccount { get; set; } = "";

    public string lastServer { get; set; } = "";

    /// <summary>A new account on a new installation.</summary>
    public bool IsNewUser() => GameInstance.model.login.sdkData.IsNewUser && IsNewInstall();

    public bool IsNewInstall() => LuaHook.Call("HWAccLoginManage.C_GetNewInstallFlag") is [true, ..];

    public void EnterGame(string showName, string serverName, string uid, string password, short cmdType) =>
        GameInstance.signals.login.enterGamge.Dispatch([true, showName, serverName, uid, password, cmdType]);
}
