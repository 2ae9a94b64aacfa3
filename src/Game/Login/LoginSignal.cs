namespace Game;

/// <summary>Signals between the login windows, the login service and the login commands.</summary>
public class LoginSignal : SignalSet
{
    public Signal selectRoleSuccess => getSignal(nameof(selectRoleSuccess));

    public Signal<bool> getServerList => getSignal<bool>(nameof(getServerList));

    public Signal<object?[]> enterGamge => getSignal<object?[]>("enterGame");

    public Signal updateLoginView => getSignal(nameof(updateLoginView));

    public Signal<ServerInfo> addServerInfo => getSignal<ServerInfo>(nameof(addServerInfo));

    public Signal dudgeEnterServerView => getSignal(nameof(dudgeEnterServerView));
}
