namespace Game;

/// <summary>The way into the game for players whom a platform signs in.</summary>
internal static class PlatformLogin
{
    /// <summary>Enters a server with the login that the platform gave; before that comes the login itself, and the identity check where one is due.</summary>
    public static void Enter(string showName, string serverName)
    {
        var model = GameInstance.model.login;
        var login = model.sdkData;
        if (!login.IsLogining)
            PlatformHelp.SdkManager.LoginSdk();
        else if (model.IsNeedShowIdentityAuthView())
            IdentityAuth.instance.OpenIdentityAuthView(GameInstance.model.tarvokPlatform.userCenter.accountId, model.SetIdentityAuthValue);
        else
            GameInstance.signals.login.enterGamge.Dispatch([true, showName, serverName, login.UID, login.Password, login.CmdType]);
    }
}
