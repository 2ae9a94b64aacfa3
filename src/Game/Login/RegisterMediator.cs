namespace Game;

/// <summary>The registration window: has the login server make the account.</summary>
public class RegisterMediator : UITemplateMediator<RegisterView>
{
    private readonly LoginService m_service = LoginService.instance;

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        View?.signals?.register.AddListener(Register);
    }

    public void Register(string accountName, string missionWord) =>
        m_service.AtLoginServer(() => m_service.SendToRegister(accountName, missionWord));
}
