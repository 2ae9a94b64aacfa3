/*
 * Wires the login module together in two steps. Init fetches the service and the model, and
 * Startup initialises them, registers the windows with their mediators and binds commands to the
 * login signals. Init must come first, because Startup uses the fields it fills.
 */
namespace Game;

/// <summary>The login: its service, its windows and the commands behind its signals.</summary>
public class LoginFacade : QVFacade
{
    private LoginService m_loginService = null!;
    private LoginModel m_loginModel = null!;

    public override void Init()
    {
        m_loginService = LoginService.instance;
        m_loginModel = GameInstance.model.login;
    }

    public override void Startup()
    {
        Log.Write(LogLevel.INFO, "==========>>>初始化注册有登入模块", []);
        m_loginService.Init();
        m_loginModel.Init();

        var panels = GameInstance.ui;
        panels.RegiestUI(EUIPanel.eLoginUI, new LoginMediator(), EUIAnchor.eCenter, 0);
        // Both server list panels use the same mediator type, but each gets its own instance and
        // so its own state.
        panels.RegiestUI(EUIPanel.eServerListUIS, new ServerListMediator(), EUIAnchor.eCenter, 0);
        panels.RegiestUI(EUIPanel.eServerListUI, new ServerListMediator(), EUIAnchor.eCenter, 0);
        panels.RegiestUI(EUIPanel.eAccountManagerUI, new AccountManagerMediator(), EUIAnchor.eCenter, 0);
        panels.RegiestUI(EUIPanel.eRegisterUI, new RegisterMediator(), EUIAnchor.eCenter, 0);

        var signals = GameInstance.signals.login;
        // From here on, dispatching one of these signals is enough to run its command; the sender
        // needs no reference to it.
        commandMap.Map<SelectRole_SuccessCommand>(signals.selectRoleSuccess, true);
        commandMap.Map<GetServerListCommand>(signals.getServerList);
        commandMap.Map<EnterGameCommand>(signals.enterGamge);
    }
}
