namespace Game;

/// <summary>Which kind of server the client is connected to.</summary>
public enum ServerConnType
{
    Server_None = 0,
    Server_Login = 1,
    Server_Game = 2,
    Server_Update = 3,
}
