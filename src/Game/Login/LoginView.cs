/*
 * Shows the chosen server and turns clicks into sign-in, account or server requests. Init wires
 * the ordinary buttons and, if present, their ShenHe twins to the same three handlers.
 * UpdateBaseInfo copies account and server from the model into fields that the handlers read
 * later, so it has to run again after the model changes. Without a platform SDK the handlers send
 * signals; with one they go through PlatformHelp or PlatformLogin. The backdrop is held from
 * UpdateBaseInfo until the view is hidden or destroyed.
 */
namespace Game;

/// <summary>
/// The first screen of the login, over the backdrop that the start of the game brought along: the server to enter, the
/// account, the way into the game. A store's reviewers get buttons and pictures of their own.
/// </summary>
public class LoginView : UIBaseView<LoginViewSignal>
{
    /// <summary>
    /// Prefix of the Lua hooks; Init, for example, calls "LuaLoginView.Init".
    /// </summary>
    private const string table = "LuaLoginView";

    /// <summary>
    /// The stored fields are used without a null check, from Init on, so they must be filled before
    /// it runs.
    /// </summary>
    [Stored] public Button m_serverBtn = null!;
    [Stored] public Button m_accountBtn = null!;
    [Stored] public Button m_intoBtn = null!;
    [Stored] public Label m_serverNameLbl = null!;

    /// <summary>
    /// This and the next three stay null if the window's layout lacks the object, and each use
    /// allows for that.
    /// </summary>
    private SceneObject? m_shenheServerBtn;
    private Label? m_shenheServerNameLbl;
    private SceneObject? m_agreeInfo;
    private Toggle? m_agreeToggle;
    private string? m_serverShowName;
    private string? m_serverName;
    private string? m_accountName;
    private string? m_missionWord;
    /// <summary>
    /// The backdrop, either found in the scene or cloned by TakeBackdrop. This view destroys it,
    /// whichever way it came.
    /// </summary>
    private SceneObject? m_loadEffect;

    private static LoginModel Model => GameInstance.model.login;

    private static bool IsPlainAccount => PlatformConfig.SDK_TYPE == PlatformConfig.SDKType.SDK_NONE;

    public override bool Init()
    {
        base.Init();
        OnClick(m_accountBtn.Owner, ChangeAccount);
        OnClick(m_serverBtn.Owner, ChooseServer);
        OnClick(m_intoBtn.Owner, IntoGame);

        // The server button stands for the whole ShenHe group: without it the other two aren't
        // even looked up.
        m_shenheServerBtn = Owner.Find("ShenHeLogin/ShenHeServerBtn");
        if (m_shenheServerBtn != null)
        {
            m_shenheServerNameLbl = m_shenheServerBtn.Find("servername")?.GetComponent<Label>();
            OnClick(m_shenheServerBtn, ChooseServer);
            OnClick(Owner.Find("ShenHeLogin/ShenHeAccountBtn"), ChangeAccount);
            OnClick(Owner.Find("ShenHeLogin/ShenHeIntoBtn"), IntoGame);
        }
        m_agreeInfo = Owner.Find("Agreement/AgreementInfo");
        m_agreeToggle = Owner.Find("Agreement/AgreementToggle")?.GetComponent<Toggle>();
        ShowVersion();
        LuaHook.Call(table + ".Init", Owner);
        return true;
    }

    /// <summary>Takes the backdrop over and shows the chosen server.</summary>
    public void UpdateBaseInfo()
    {
        // Repeated calls refresh the texts but keep a backdrop that is still alive.
        if (m_loadEffect.Alive() is null)
            TakeBackdrop();
        m_accountName = Model.GetShowAccountName();
        m_missionWord = Model.GetShowMissionWord();
        m_serverShowName = Model.GetShowServerShowName();
        m_serverName = Model.GetShowServerName();

        // Both names are needed. With a server name but an empty title the server buttons are
        // hidden and the label keeps its old text; the account fields above are set all the same.
        var isKnown = !string.IsNullOrEmpty(m_serverName) && !string.IsNullOrEmpty(m_serverShowName);
        m_serverBtn.Owner.SetActive(isKnown);
        m_shenheServerBtn?.SetActive(isKnown);
        if (!isKnown)
            return;
        var text = $"{StringHelper.GetCfgStringContent(502023)}[FFF558FF]{m_serverShowName}[-]";
        m_serverNameLbl.Text = text;
        if (m_shenheServerNameLbl != null)
            m_shenheServerNameLbl.Text = text;
    }

    /// <summary>Shows the backdrop's parts for players or for a store's reviewers.</summary>
    public void GetCheckMode()
    {
        if (m_loadEffect.Alive() is not { } backdrop)
            return;
        var isReview = Model.IsCheckModeStatus();
        backdrop.Find("Panel/LOGO")?.SetActive(!isReview);
        backdrop.Find("Panel/LOGINBG")?.SetActive(isReview);
        backdrop.Find("BK")?.SetActive(!isReview);
        // Follows the service's CheckMode directly, whereas the three parts above follow the
        // model's review status.
        backdrop.Find("Normal/lanlvdi (1)")?.SetActive(ServiceInfo.CheckMode == 0);
    }

    /// <summary>The player has accepted the agreement, or needn't; else the text about it flashes.</summary>
    public bool CheckAgreement()
    {
        // Refuses only if the toggle exists, is itself active and is unticked. A layout without
        // the toggle, or with it switched off, therefore counts as accepted.
        if (m_agreeToggle.Alive() is not { Value: false } toggle || !toggle.Owner.ActiveSelf)
            return true;
        m_agreeInfo?.SetActive(true);
        if (m_agreeInfo?.GetComponent<AlphaTween>() is { } flash)
        {
            // Rewinding first lets the text flash again from the start on each refused click.
            flash.ResetToBeginning();
            flash.PlayForward();
        }
        return false;
    }

    public override void Hide(byte hideType, bool isDestory)
    {
        base.Hide(hideType, isDestory);
        // Lua is called on both sides of the backdrop's removal: ".Hide" while it still exists,
        // ".Hided" once it has been dropped. It goes whatever isDestory says, so the next
        // UpdateBaseInfo has to take one again.
        LuaHook.Call(table + ".Hide", hideType, isDestory);
        DropBackdrop();
        LuaHook.Call(table + ".Hided", hideType, isDestory);
    }

    public override void Destory()
    {
        DropBackdrop();
        base.Destory();
    }

    private void ChangeAccount(SceneObject? button)
    {
        if (!CheckAgreement())
            return;
        if (IsPlainAccount)
        {
            GameInstance.signals.commanUI.HideAndLoad.Dispatch(EUIPanel.eLoginUI, EUIPanel.eAccountManagerUI, null);
            return;
        }
        LuaHook.Call("HWAccLoginManage.C_OnSwitchAcc");
        PlatformHelp.SdkManager.SwitchAccount();
    }

    private void ChooseServer(SceneObject? button)
    {
        if (!CheckAgreement())
            return;
        // With a platform the empty names ask to enter without a server. A plain account without
        // stored name or password (null) requests the list instead; otherwise it signs in with
        // empty server names.
        if (!IsPlainAccount)
            PlatformLogin.Enter("", "");
        else if (m_accountName is null || m_missionWord is null)
            GameInstance.signals.login.getServerList.Dispatch(false);
        else
            GameInstance.signals.login.enterGamge.Dispatch([false, "", "", m_accountName, m_missionWord]);
    }

    private void IntoGame(SceneObject? button)
    {
        if (!CheckAgreement())
            return;
        // The checks run in the order in which things are needed: platform login, server,
        // credentials, then entry. With a platform that isn't logged in, a click starts its login
        // even if no server is known; once logged in, a known server with an empty UID leads to
        // ChangeAccount. In enterGamge's array the server's title comes before its name.
        var login = Model.sdkData;
        if (!IsPlainAccount && !login.IsLogining)
            PlatformHelp.SdkManager.LoginSdk();
        else if (string.IsNullOrEmpty(m_serverName) || string.IsNullOrEmpty(m_serverShowName))
            ChooseServer(button);
        else if (IsPlainAccount
            ? string.IsNullOrEmpty(m_accountName) || string.IsNullOrEmpty(m_missionWord)
            : login.UID.Length == 0 || login.Password.Length == 0)
            ChangeAccount(button);
        else if (IsPlainAccount)
            GameInstance.signals.login.enterGamge.Dispatch([false, m_serverShowName, m_serverName, m_accountName, m_missionWord]);
        else
            PlatformLogin.Enter(m_serverShowName, m_serverName);
    }

    private static void OnClick(SceneObject? button, Action<SceneObject> handler)
    {
        // Accepts null so that Init can pass the result of a lookup directly. Assigning replaces
        // an earlier handler, so wiring a button twice doesn't make it act twice.
        if (button != null)
            UIEventListener.Get(button).onClick = handler;
    }

    private void ShowVersion()
    {
        if (Owner.Find("Ver")?.GetComponent<Label>() is not { } label)
            return;
        label.Owner.SetActive(true);
        LuaHook.Call("GlobalFunction_ResetPositionBaseOnScreenSize", (int)EUIAnchor.eBottom_Right, null, label);
        // With IsShowButton set and a svnVersion of 123, "(123)" follows the version; otherwise
        // nothing does.
        var build = ConfigFile.instance.IsShowButton ? $"({ResourceManager.svnVersion})" : "";
        label.Text = StringHelper.GetCfgStringContent(502017) + ServiceInfo.CurVer + build;
    }

    private void TakeBackdrop()
    {
        // A backdrop already in the scene is adopted as it is; only if there is none does a clone
        // of the asset get set up. If both fail the field stays null, and the next UpdateBaseInfo
        // tries again.
        m_loadEffect = SceneObject.FindActive(LogoManager.BackdropName);
        if (m_loadEffect is null && LogoManager.LoadFromFile("Dengrujianmian_4.asset") is { } template)
        {
            m_loadEffect = template.Clone();
            // FindActive looks for this name, so a clone without it wouldn't be found again.
            m_loadEffect.Name = LogoManager.BackdropName;
            // Works on m_loadEffect, so it can only follow the assignment of the clone.
            GetCheckMode();
            m_loadEffect.Find("Normal")?.SetActive(ServiceInfo.CheckMode == 0);
            CoroutineManager.StartCoroutine(LogoManager.LoadLogo(m_loadEffect));
            CoroutineManager.StartCoroutine(LogoManager.LoadReviewBackground(m_loadEffect));
        }
        if (m_loadEffect is not { } backdrop)
            return;
        // The parent is set without keeping the world position, and the local values are then
        // reset, so the backdrop sits at the view's origin at normal scale wherever it was before.
        backdrop.SetParent(Owner, false);
        (backdrop.LocalPosition, backdrop.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    private void DropBackdrop()
    {
        // Clearing the field makes a second call harmless, as when Destory follows Hide.
        m_loadEffect.Alive()?.Destroy();
        m_loadEffect = null;
    }
}
