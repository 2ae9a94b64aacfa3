namespace Game;

/// <summary>The conversation with the login server, and the hand-over to the game server.</summary>
public class LoginService : QVActor
{
    private static LoginService? m_instance;

    public static LoginService instance => m_instance ??= new LoginService();

    public override void Init() => throw new NotSupportedException("The login-server conversation is not built yet");
}
