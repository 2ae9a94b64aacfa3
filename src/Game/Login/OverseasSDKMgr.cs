namespace Game;

/// <summary>The account that the platform signed in with abroad.</summary>
public class OverseasSDKMgr : QVSingleton<OverseasSDKMgr>
{
    public uint idAccount { get; set; }

    public int curLoginSdkType { get; set; }

    public string curLoginSdkAccount { get; set; } = "";

    public string lastServer { get; set; } = "";
}
