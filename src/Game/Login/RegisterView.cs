/*
 * Gathers a name and password for a new account and passes them on as one signal, which
 * RegisterMediator hears and turns into a request to the login server. Init wires the buttons and
 * lets ShowSaveServerName decide whether the server button is offered. Register stops at the first
 * empty field; otherwise it stores both texts in the shared login model, hides the window and only
 * then dispatches.
 */
namespace Game;

/// <summary>Where a player without a platform makes an account.</summary>
public class RegisterView : UIBaseView<RegisterSignal>
{
    [Stored] public InputField m_accountInput = null!;
    [Stored] public InputField m_missionInput = null!;
    [Stored] public Button m_registerBtn = null!;
    [Stored] public Button m_serverBtn = null!;
    [Stored] public Button m_backBtn = null!;
    [Stored] public Label m_serverIdLbl = null!;
    [Stored] public Label m_serverNameLbl = null!;

    /// <summary>Comes with the template; without it the window doesn't offer the server list.</summary>
    [Stored] public string m_serverId = "";

    private string m_serverName = "";

    public override bool Init()
    {
        base.Init();
        WindowEffect.Add(Owner);
        ShowSaveServerName();
        UIEventListener.Get(m_registerBtn.Owner).onClick = Register;
        PressOnEnter(m_registerBtn, m_accountInput, m_missionInput);
        UIEventListener.Get(m_backBtn.Owner).onClick = ClosePage;
        return true;
    }

    /// <summary>
    /// The server picked in this session goes before the one saved in the preferences.
    /// </summary>
    public void ShowSaveServerName()
    {
        var login = GameInstance.model.login;
        m_serverName = login.userInfo.ServerName.Length > 0 ? login.userInfo.ServerName : Preferences.GetText(login.SAVE_SERVER_NAME);
        if (m_serverName.Length == 0)
            m_serverId = "";
        // Needs both name and id. Without a name the id is cleared too, so a later call on this
        // view keeps the button hidden even if a name has turned up by then.
        var isKnown = m_serverName.Length > 0 && m_serverId.Length > 0;
        m_serverBtn.Owner.SetActive(isKnown);
        UIEventListener.Get(m_serverBtn.Owner).onClick = isKnown ? ChooseServer : null;
        if (isKnown)
            (m_serverIdLbl.Text, m_serverNameLbl.Text) = (m_serverId, m_serverName);
    }

    private void ChooseServer(SceneObject button) => GameInstance.signals.login.getServerList.Dispatch(false);

    private void Register(SceneObject button)
    {
        var (account, missionWord) = (m_accountInput.Text, m_missionInput.Text);
        if (!AccountManagerView.IsFilled(m_accountInput, AccountManagerView.NoAccount) || !AccountManagerView.IsFilled(m_missionInput, AccountManagerView.NoPassword))
            return;
        // The window that comes back shows whom it signs in.
        var user = GameInstance.model.login.userInfo;
        (user.AccountName, user.MissionWord) = (account, missionWord);
        // By the time the signal goes out, userInfo is filled and the window has been told to
        // hide, so whatever the request leads to finds the new account there.
        ClosePage(button);
        signals?.register.Dispatch(account, missionWord);
    }

    private void ClosePage(SceneObject button) => GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eRegisterUI);
}
