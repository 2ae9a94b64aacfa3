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

    /// <summary>A refused password takes the keys: the next one, typed into the name, could be read.</summary>
    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        (args is [AccountManagerMediator.AfterRefusal] ? View.Alive()?.m_missionInput : View.Alive()?.m_accountInput)?.SelectAll();
    }

    public void Register(string accountName, string missionWord) =>
        m_service.AtLoginServer(() => m_service.SendToRegister(accountName, missionWord));
}
