namespace Game;

/// <summary>Asks the login server for its game servers, or only for the first that can be entered.</summary>
public class GetServerListCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        var service = LoginService.instance;
        service.m_getServerFirst = service.m_getServerFirstEnd = args is [true, ..];
        service.AtLoginServer(service.SendToGetServerList);
    }
}
