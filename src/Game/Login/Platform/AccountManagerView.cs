/*
 * Turns what a player types into signals and leaves the work with the login server to others. Init
 * wires the buttons and toggles once and starts the download of the developers' server list.
 * UpdateBaseInfo, which the mediator runs at each show, copies the chosen server and the saved
 * account out of the login model. EnterGame reads those copies with the typed text and dispatches
 * the sign-in in one of three forms. The second page, for changing a password, raises
 * changeMission, which the mediator passes to the login service.
 */
using System.Collections;

namespace Game;

/// <summary>
/// Where a player without a platform types account and password, registers, or changes the password. For developers it can
/// also choose the login server and sign in through the account platform.
/// </summary>
public class AccountManagerView : UIBaseView<AccountManagerSignal>
{
    private const uint PlainAccount = 0;
    private const uint AccountPlatform = 1;
    /// <summary>
    /// Goes out as the command type beside a ticket, where the account platform's login sends its
    /// own CmdType.
    /// </summary>
    private const short TicketCommand = 701;

    /// <summary>
    /// These are ids of configured texts, which IsFilled looks up and shows when the field in
    /// question is empty.
    /// </summary>
    internal const uint NoAccount = 502128;
    internal const uint NoPassword = 502129;
    private const uint NoNewPassword = 502139;

    private static readonly Vector3 BesideTheScreen = new(590, 0, 0);

    [Stored] public Widget? m_title;
    [Stored] public Button m_serverBtn = null!;
    [Stored] public Label m_serverNameLbl = null!;
    [Stored] public Button m_closeBtn = null!;
    [Stored] public Button m_enterBtn = null!;
    [Stored] public InputField m_accountInput = null!;
    [Stored] public InputField m_missionInput = null!;
    [Stored] public Button m_registerBtn = null!;
    [Stored] public Button m_missionWordBtn = null!;
    [Stored] public SceneObject m_changeMissionUI = null!;
    [Stored] public InputField m_chAccountInput = null!;
    [Stored] public InputField m_chMissionInput = null!;
    [Stored] public InputField m_chNewMissionInput = null!;
    [Stored] public Button m_changeMissionCloseBtn = null!;
    [Stored] public Button m_changeMissionSureBtn = null!;
    /// <summary>
    /// Both toggles are optional. Unless the two exist, Init subscribes to neither and sdkType
    /// stays PlainAccount.
    /// </summary>
    [Stored] public Toggle? m_NoneSDK;
    [Stored] public Toggle? m_VelmirSDK;
    [Stored] public QVGrid? m_AccountSerGrid;

    /// <summary>Holds the list of login servers; hidden until there is one.</summary>
    [Stored] public SceneObject? developerTools;

    private readonly QVList mAccountSerList = new("");
    private uint sdkType = PlainAccount;
    /// <summary>
    /// Both server names are copies that UpdateBaseInfo takes from the model. A server chosen
    /// elsewhere counts here once that method has run again.
    /// </summary>
    private string? m_serverShowName;
    private string? m_serverName;

    private static LoginModel Model => GameInstance.model.login;

    public override bool Init()
    {
        base.Init();
        WindowEffect.Add(Owner);
        LuaHook.Call("GlobalFunction_ResetPositionBaseOnScreenSize", (int)EUIAnchor.eTop_Left, null, m_title);
        LuaHook.Call("GlobalFunction_ResetPositionBaseOnScreenSize", (int)EUIAnchor.eTop_Right, null, m_closeBtn);
        OnClick(m_serverBtn, ChooseServer);
        OnClick(m_closeBtn, ClosePage);
        OnClick(m_enterBtn, EnterGame);
        OnClick(m_registerBtn, RegisterAccount);
        OnClick(m_missionWordBtn, ChangeMissionWord);
        OnClick(m_changeMissionCloseBtn, CloseMissionChangeUI);
        OnClick(m_changeMissionSureBtn, SureChangeMission);
        PressOnEnter(m_enterBtn, m_accountInput, m_missionInput);
        PressOnEnter(m_changeMissionSureBtn, m_chAccountInput, m_chMissionInput, m_chNewMissionInput);
        // Init doesn't wait for the list: the coroutine goes on by itself when the download has
        // ended.
        CoroutineManager.StartCoroutine(GetAccountServerList());
        if (m_NoneSDK != null && m_VelmirSDK != null)
        {
            m_NoneSDK.Changed += () => ChooseLogin(m_NoneSDK, PlainAccount);
            m_VelmirSDK.Changed += () => ChooseLogin(m_VelmirSDK, AccountPlatform);
        }
        return true;
    }

    /// <summary>Begins on the first page, filled with what the player chose last.</summary>
    public void UpdateBaseInfo()
    {
        // Closing also empties the two password fields of that page and puts it back to where it
        // slides in from. The argument merely fills the handler's signature and isn't read.
        if (m_changeMissionUI.ActiveSelf)
            CloseMissionChangeUI(m_changeMissionUI);
        (m_serverShowName, m_serverName) = (Model.GetShowServerShowName(), Model.GetShowServerName());
        m_serverNameLbl.Text = HasServer ? m_serverShowName! : "";
        var (account, missionWord) = (Model.GetShowAccountName(), Model.GetShowMissionWord());
        // Account and password are shown together or not at all: a saved account "ann" without a
        // password leaves both fields empty.
        var isKnown = !string.IsNullOrEmpty(account) && !string.IsNullOrEmpty(missionWord);
        m_accountInput.Text = isKnown ? account! : "";
        m_missionInput.Text = isKnown ? missionWord! : "";
        m_accountInput.SelectAll();
    }

    private bool HasServer => !string.IsNullOrEmpty(m_serverShowName) && !string.IsNullOrEmpty(m_serverName);

    /// <summary>
    /// This assigns the handler rather than adding it, so a second call for the same button
    /// replaces the first.
    /// </summary>
    private static void OnClick(Button button, Action<SceneObject> handler) => UIEventListener.Get(button.Owner).onClick = handler;

    private void ChooseServer(SceneObject button) => GameInstance.signals.login.getServerList.Dispatch(false);

    private void ClosePage(SceneObject button) =>
        GameInstance.signals.commanUI.HideAndLoad.Dispatch(EUIPanel.eAccountManagerUI, EUIPanel.eLoginUI, null);

    private void RegisterAccount(SceneObject button) =>
        GameInstance.signals.commanUI.HideAndLoad.Dispatch(EUIPanel.eAccountManagerUI, EUIPanel.eRegisterUI, null);

    // ---- signing in ----

    private void EnterGame(SceneObject button)
    {
        var (account, missionWord) = (m_accountInput.Text, m_missionInput.Text);
        // The check stops at the first empty field, so the player gets one message at a time. It
        // runs for either kind of login.
        if (!IsFilled(m_accountInput, NoAccount) || !IsFilled(m_missionInput, NoPassword))
            return;
        (Model.userInfo.AccountName, Model.userInfo.MissionWord) = (account, missionWord);
        // Without a server the player gets the list and must press the button again. What he typed
        // is in the model by then.
        if (!HasServer)
        {
            GameInstance.signals.login.getServerList.Dispatch(false);
            return;
        }
        var login = Model.sdkData;
        // The arms are tried in order. A plain login with the test password sends false and then
        // account and password as typed, five values in all. The others send true and six values:
        // user, password and command type. For a plain login the ticket stands in the user's place
        // and the account in the password's.
        GameInstance.signals.login.enterGamge.Dispatch(sdkType switch
        {
            PlainAccount when missionWord == ConfigFile.instance.TestPassword => [false, m_serverShowName, m_serverName, account, missionWord],
            AccountPlatform => [true, m_serverShowName, m_serverName, login.UID, login.Password, login.CmdType],
            _ => [true, m_serverShowName, m_serverName, Ticket(account, missionWord), account, TicketCommand],
        });
    }

    /// <summary>The password as a token of the account platform, with a digest that its servers check.</summary>
    private static string Ticket(string account, string missionWord)
    {
        // For account "ann", password "pw" and game id 7, the digest covers
        // "account_id=ann&game_id=7&token=pw" followed directly by the signing key, and the result
        // is "pw_ann_" plus the digest. The order of the parts is fixed, since another order gives
        // another digest.
        var platform = PlatformHelp.SdkManager;
        var signed = $"account_id={account}&game_id={platform.GetGameId()}&token={missionWord}{ProtocolSettings.Current.SigningKey}";
        return $"{missionWord}_{account}_{TarvokPlatformTools.GetMD5(signed)}";
    }

    /// <summary>An empty field gets the keys, and a message tells what is missing.</summary>
    internal static bool IsFilled(InputField field, uint complaint)
    {
        // Only the length counts, so a single space passes as filled.
        if (field.Text.Length > 0)
            return true;
        field.IsSelected = true;
        PopupHelper.Alert(StringHelper.GetCfgStringContent(complaint), null, null, true);
        return false;
    }

    // ---- changing the password ----

    private void ChangeMissionWord(SceneObject button)
    {
        m_changeMissionUI.SetActive(true);
        m_chAccountInput.SelectAll();
    }

    /// <summary>Closes the page and leaves it beside the screen, from where it slides in the next time.</summary>
    private void CloseMissionChangeUI(SceneObject button)
    {
        // The account stays in its field for the next time; only the passwords are emptied.
        m_chMissionInput.Text = m_chNewMissionInput.Text = "";
        m_changeMissionUI.SetActive(false);
        m_changeMissionUI.Position = BesideTheScreen;
        if (m_changeMissionUI.GetComponent<SpringMover>() is { } spring)
            spring.Enabled = true;
        m_accountInput.IsSelected = true;
    }

    private void SureChangeMission(SceneObject button)
    {
        var (account, missionWord, changed) = (m_chAccountInput.Text, m_chMissionInput.Text, m_chNewMissionInput.Text);
        // The three checks stop at the first empty field. Whether the old password is right isn't
        // judged here, and the page stays open after the dispatch.
        if (IsFilled(m_chAccountInput, NoAccount) && IsFilled(m_chMissionInput, NoPassword) && IsFilled(m_chNewMissionInput, NoNewPassword))
            signals?.changeMission.Dispatch(account, missionWord, changed);
    }

    // ---- for developers ----

    private void ChooseLogin(Toggle toggle, uint kind)
    {
        // A toggle reports being switched off as well, and only the one that is now on may set the
        // kind.
        if (!toggle.Value)
            return;
        sdkType = kind;
        // The platform's login is started on choosing the toggle, because EnterGame later reads
        // its UID and password from sdkData. One that is already marked as running isn't started
        // again.
        if (kind == AccountPlatform && !Model.sdkData.IsLogining)
            TarvokPlatform.Instance.Login();
    }

    /// <summary>Login servers to choose from, where a development setting names a list of them.</summary>
    private IEnumerator GetAccountServerList()
    {
        // A setting that is null or empty ends the coroutine here, and the developer tools aren't
        // switched on.
        if (ConfigFile.instance.TestServerList is not { Length: > 0 } address)
            yield break;
        var request = WebRequest.Get(address);
        yield return request;
        if (request.Error != null)
        {
            Log.Write(LogLevel.ERROR, "GetAccountServerList.error {0}", [request.Error]);
            yield break;
        }
        // Both kinds of line end are split, so no carriage return stays on a name: "a\r\n\r\nb\n"
        // gives "a" and "b".
        foreach (var line in request.Text.Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries))
            mAccountSerList.Add(line);
        // The download may outlast the window, so the grid is checked after the wait and not
        // before it.
        if (m_AccountSerGrid.Alive() is not { } grid)
            yield break;
        developerTools.Alive()?.SetActive(true);
        grid.SetDataProvider(mAccountSerList);
    }
}
