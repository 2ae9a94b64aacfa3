namespace Game;

/// <summary>
/// Signs in at the login server. The arguments are whether a platform has signed the player in, the server's show name
/// and name, account and password, and for a platform login the kind of its command.
/// </summary>
public class EnterGameCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        var service = LoginService.instance;
        if (args is [object?[] inner]) // the signal's one parameter is the array itself
            args = inner;
        if (args is not [bool isPlatform, string showName, string server, string account, string password, ..])
        {
            Log.Write(LogLevel.ERROR, "enterGame was dispatched without server and account", []);
            return;
        }
        if (server.Length > 0 && showName.Length > 0)
        {
            var user = GameInstance.model.login.userInfo;
            (user.ServerShowName, user.ServerName) = (showName, server);
            // what a platform gives in their place is a secret of its own
            if (!isPlatform)
                (user.AccountName, user.MissionWord) = (account, password);
        }
        var command = args.Length > 5 ? Convert.ToInt16(args[5]) : (short)0;
        service.AtLoginServer(() =>
        {
            if (isPlatform)
                service.SendLogin_Sdk(account, password, command, server);
            else
                service.SendToEnterGame(account, password, server);
        });
        ERegisterProcessSts.Report(ERegisterProcessSts.ClickEnterGame);
    }
}
