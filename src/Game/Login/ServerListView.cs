/*
 * Lays out the servers of a ServerInfo as tabs over ten reused buttons, and the account's roles as
 * rows in a second container; one of the two containers shows at a time. Show counts the roles,
 * OnAddServerInfo then rebuilds the tabs, and a click on a tab refills the buttons or switches to
 * the roles. Zones are numbered from 1 at the bottom of the list, with the new servers and the
 * roles above the ordinary zones. Picking a server or a role writes its two names into the login
 * model's userInfo before another window or the platform login takes over.
 */
using System.Globalization;

namespace Game;

/// <summary>
/// Shows the game servers ten at a time, one tab for each zone; above them a tab for new and recommended servers, and one
/// for those where the account has roles.
/// </summary>
public class ServerListView : UIBaseView<ServerListViewSignal>
{
    private const int ZoneSize = 10;
    private const uint HeadAtlas = 1005;

    private static readonly Color Dark = Color.Black;

    /// <summary>One tab; zone 1 is the lowest.</summary>
    private sealed record ServerItem(SceneObject m_serverItem, int m_serverIndex);

    [Stored] public Widget? m_title;
    /// <summary>
    /// Both the pattern for the other tabs and the topmost tab itself, so a rebuild spares it while
    /// the clones are destroyed.
    /// </summary>
    [Stored] public Button m_sample = null!;
    [Stored] public ScrollView m_scrollView = null!;
    [Stored] public Grid m_gridContainer = null!;
    [Stored] public Button m_backBtn = null!;
    [Stored] public Label m_lastServerLbl = null!;
    [Stored] public Button m_lastServerBtn = null!;
    [Stored] public Button? m_chooseArea;
    [Stored] public Button m_intoBtn1 = null!;
    [Stored] public Button m_intoBtn2 = null!;
    [Stored] public Button m_intoBtn3 = null!;
    [Stored] public Button m_intoBtn4 = null!;
    [Stored] public Button m_intoBtn5 = null!;
    [Stored] public Button m_intoBtn6 = null!;
    [Stored] public Button m_intoBtn7 = null!;
    [Stored] public Button m_intoBtn8 = null!;
    [Stored] public Button m_intoBtn9 = null!;
    [Stored] public Button m_intoBtn10 = null!;
    [Stored] public SceneObject m_normalServersC = null!;
    [Stored] public SceneObject m_mineServersC = null!;
    [Stored] public Grid m_mineServersG = null!;
    /// <summary>
    /// Pattern for the role rows, kept inactive; LoadSaverInfo clones it and switches each clone on
    /// or off.
    /// </summary>
    [Stored] public SceneObject m_mineServerItem = null!;

    /// <summary>The picture for each state of a server.</summary>
    [Stored] public string[] m_stateTexture = [];

    /// <summary>
    /// Index here is the place within a zone. enterGame finds that place by sibling index, so the
    /// ten buttons must stand in the layout in this same order, from sibling 0 on.
    /// </summary>
    private Button[] m_serverUIList = [];
    /// <summary>
    /// The tab that takes no clicks at present; null when the buttons were filled without a tab.
    /// </summary>
    private ServerItem? m_chooseServer;
    /// <summary>
    /// Number of tabs, and so also the zone of the topmost one.
    /// </summary>
    private int m_nTotalIndex;
    /// <summary>
    /// Index in the displayed list of the server on the first button: 0 for the new servers, 20 for
    /// zone 3.
    /// </summary>
    private int m_nServerZoneIndex;
    private bool m_bNew;
    /// <summary>
    /// Counted in Show and kept until the next one, so that the number of tabs, their texts and
    /// their clicks agree with each other.
    /// </summary>
    private int m_nSaveServerCount;

    /// <summary>The view that was made last.</summary>
    public static ServerListView? m_pInstance { get; private set; }

    // The list on display, for both windows that show it.
    public static List<ServerItemInfo> m_serverList { get; private set; } = [];
    public static List<ServerItemInfo> m_newServerList { get; private set; } = [];

    private static LoginModel Model => GameInstance.model.login;

    private bool HasRoles => m_nSaveServerCount > 0;

    /// <summary>
    /// Zone of the tab for new servers: the top one, or the one below if the roles have the top. It
    /// is 0, which no tab has, when there are no new servers.
    /// </summary>
    private int NewZone => m_newServerList.Count == 0 ? 0 : m_nTotalIndex - (HasRoles ? 1 : 0);

    public override bool Init()
    {
        base.Init();
        WindowEffect.Add(Owner);
        m_pInstance = this;
        LuaHook.Call("GlobalFunction_ResetPositionBaseOnScreenSize", (int)EUIAnchor.eTop_Left, null, m_title);
        LuaHook.Call("GlobalFunction_ResetPositionBaseOnScreenSize", (int)EUIAnchor.eTop_Right, null, m_backBtn);
        m_serverUIList =
            [m_intoBtn1, m_intoBtn2, m_intoBtn3, m_intoBtn4, m_intoBtn5, m_intoBtn6, m_intoBtn7, m_intoBtn8, m_intoBtn9, m_intoBtn10];
        UIEventListener.Get(m_backBtn.Owner).onClick = BackToLoginUI;
        m_mineServerItem.SetActive(false);
        m_mineServersG.HideInactive = true;

        // The button for choosing an area is switched on only if the layout has one and the
        // channel offers several logins.
        var hasGroups = MultiPlatformLoginModel.instance.isMultiLoginChannel(ConfigFile.instance.m_streamingConfig.channelID);
        if (m_chooseArea != null && hasGroups)
        {
            m_chooseArea.Owner.SetActive(true);
            UIEventListener.Get(m_chooseArea.Owner).onClick = ChooseServer;
        }
        return true;
    }

    /// <summary>
    /// The role count has to be fresh before a list is laid out, since HasRoles decides whether
    /// there is a tab for the roles.
    /// </summary>
    public override void Show(object?[]? args)
    {
        m_nSaveServerCount = Model.GetOldAccountsCount();
        LoadSaverInfo();
        base.Show(args);
    }

    /// <summary>Shows a list from its top zone on.</summary>
    public void OnAddServerInfo(ServerInfo info)
    {
        ShowLastServer(info);
        (m_serverList, m_newServerList) = (info.serverItemList, info.newServerItemList);

        var template = m_sample.Owner;
        // Clones copy the state of the pattern, so it must be clickable before any are made; it
        // may still be disabled as the chosen tab of the previous list.
        SetClickable(template, true);
        // ToList takes a snapshot, because destroying tabs changes the children being walked.
        foreach (var tab in m_gridContainer.Owner.Children.Where(tab => tab != template).ToList())
            tab.DestroyNow();

        // The division rounds up. With 23 servers, 2 new ones and some roles there are 3 + 1 + 1 =
        // 5 tabs: zone 5 for the roles, 4 for the new servers, 3 to 1 for the rest.
        m_nTotalIndex = (m_serverList.Count + ZoneSize - 1) / ZoneSize + (m_newServerList.Count > 0 ? 1 : 0) + (HasRoles ? 1 : 0);
        ShowOwnServers(HasRoles);
        // With roles the buttons are hidden, so they are filled only once another tab is clicked.
        // Without roles the top zone is filled now; for an empty list that is zone 0, which hides
        // all ten.
        if (!HasRoles)
            ChangeIntoBtnState(m_nTotalIndex, null, true);
        // Goes from the top zone down, the pattern serving as the top tab and clones as the
        // others.
        for (var zone = m_nTotalIndex; zone > 0; zone--)
            AddTab(zone == m_nTotalIndex ? template : template.Clone(m_gridContainer.Owner), zone);
        // The top tab starts as the chosen one; this waits until the clones are made, or they
        // would be disabled as well.
        SetClickable(template, false);
        m_gridContainer.Reposition();
        m_scrollView.ResetPosition();
        // Repeated after Show because the roles take their servers' display names from the list
        // that has just been replaced.
        LoadSaverInfo();
    }

    // ---- last server ----

    private void ShowLastServer(ServerInfo info)
    {
        var listener = UIEventListener.Get(m_lastServerBtn.Owner);
        var stored = Preferences.GetText(Model.SAVE_SERVER_SHOW_NAME);
        listener.onClick = stored.Length > 0 ? OnClickLastServerBtn : null;
        m_lastServerBtn.Owner.SetActive(stored.Length > 0); // who plays for the first time misses nothing there
        if (stored.Length == 0)
            m_lastServerLbl.Text = StringHelper.GetCfgStringContent(502008);
        else if (info.serverItemList.Find(server => server.strSerShowName == stored) is { } last)
            m_lastServerLbl.Text = stored + " " + StringHelper.GetCfgStringContent(StateText(last.nServerStatus));
    }

    private static uint StateText(int status) => status switch
    {
        0 => 502006,
        1 => 502003,
        2 => 502004,
        _ => 502005,
    };

    /// <summary>
    /// Both names must be stored; the click then only selects that server and returns to the login
    /// window.
    /// </summary>
    private void OnClickLastServerBtn(SceneObject button)
    {
        var (showName, name) = (Preferences.GetText(Model.SAVE_SERVER_SHOW_NAME), Preferences.GetText(Model.SAVE_SERVER_NAME));
        if (showName.Length == 0 || name.Length == 0)
            return;
        (Model.userInfo.ServerShowName, Model.userInfo.ServerName) = (showName, name);
        BackToLoginUI(button);
    }

    // ---- zones ----

    private void AddTab(SceneObject tab, int zone)
    {
        tab.LocalScale = Vector3.One;
        tab.LocalRotation = Quaternion.Identity;
        tab.LocalPosition = tab.LocalPosition with { z = 0 };
        var item = new ServerItem(tab, zone);
        tab.Find("Label")!.GetComponent<Label>()!.Text = TabText(zone);
        UIEventListener.Get(tab).onClick = _ => OnShowServer(item);
        if (zone == m_nTotalIndex)
            m_chooseServer = item;
    }

    private string TabText(int zone)
    {
        if (zone == m_nTotalIndex && HasRoles)
            return StringHelper.GetCfgStringContent(502000);
        if (zone == NewZone)
            return StringHelper.GetCfgStringContent(502001);
        // For 23 servers, zone 3 gives 21 and min(23, 30), hence "21 - 23".
        var (first, last) = (ZoneSize * (zone - 1) + 1, Math.Min(m_serverList.Count, ZoneSize * zone));
        return $"{first} - {last}{StringHelper.GetCfgStringContent(502002)}";
    }

    private void OnShowServer(ServerItem item)
    {
        // The pattern is the top tab in every list, so it stands for the roles exactly when there
        // are any.
        var isOwn = item.m_serverItem == m_sample.Owner && HasRoles;
        ShowOwnServers(isOwn);
        ChangeIntoBtnState(item.m_serverIndex, item, !isOwn);
        // Must follow ChangeIntoBtnState, which enables the previously chosen tab; that can be
        // this very one.
        SetClickable(item.m_serverItem, false);
    }

    private void ShowOwnServers(bool shown)
    {
        m_mineServersC.SetActive(shown);
        m_normalServersC.SetActive(!shown);
    }

    /// <summary>
    /// Without fill the buttons keep their servers, and only the chosen tab changes.
    /// </summary>
    private void ChangeIntoBtnState(int zone, ServerItem? item, bool fill)
    {
        if (fill)
        {
            m_bNew = zone == NewZone;
            m_nServerZoneIndex = m_bNew ? 0 : ZoneSize * (zone - 1);
            var servers = m_bNew ? m_newServerList : m_serverList;
            for (var i = 0; i < ZoneSize; i++)
                Fill(m_serverUIList[i].Owner, servers.ElementAtOrDefault(m_nServerZoneIndex + i));
        }
        // Alive skips a tab that was destroyed when a new list came in.
        if (m_chooseServer?.m_serverItem.Alive() is { } earlier)
            SetClickable(earlier, true);
        m_chooseServer = item;
    }

    private void Fill(SceneObject button, ServerItemInfo? server)
    {
        // The buttons are reused across zones, so the handler of the server shown before has to go
        // first, also when this place stays empty or its server is closed.
        UIEventListener.Get(button).onClick = null;
        button.SetActive(server != null);
        if (server is null)
            return;
        button.Find("NameLbl")!.GetComponent<Label>()!.Text = server.strSerShowName;
        // A state that the layout has no picture for looks like the fullest one.
        if (m_stateTexture.Length > 0)
            button.Find("statesprite")!.GetComponent<Sprite>()!.SpriteName = m_stateTexture[Math.Min(server.nServerStatus, m_stateTexture.Length - 1)];
        var isOpen = server.nServerStatus > 0;
        foreach (var part in (string[])["Bg1", "Bg2"])
            button.Find(part)!.GetComponent<Widget>()!.Color = isOpen ? Color.White : Dark;
        if (isOpen)
            UIEventListener.Get(button).onClick = enterGame;
    }

    /// <summary>The chosen tab looks so and takes no clicks.</summary>
    private static void SetClickable(SceneObject tab, bool clickable)
    {
        if (tab.GetComponent<Button>() is { } button)
            button.IsEnabled = clickable;
    }

    // ---- entering ----

    private void enterGame(SceneObject button)
    {
        var place = button.SiblingIndex;
        // In zone 3 the offset is 20, so the third button, at sibling index 2, gives server 22.
        // m_bNew must still tell which list filled the buttons.
        var server = m_bNew ? m_newServerList[place] : m_serverList[place + m_nServerZoneIndex];
        (Model.userInfo.ServerName, Model.userInfo.ServerShowName) = (server.strServerName, server.strSerShowName);
        if (PlatformConfig.SDK_TYPE == PlatformConfig.SDKType.SDK_NONE)
            GameInstance.signals.commanUI.HideAndLoad.Dispatch(PanelKey, EUIPanel.eAccountManagerUI, null);
        else
            PlatformLogin.Enter(server.strSerShowName, server.strServerName);
    }

    /// <summary>
    /// Takes the names back from the labels that ShowRole filled, so those labels must hold the
    /// plain names.
    /// </summary>
    private void OnClickMyServerArea(SceneObject role)
    {
        Model.userInfo.ServerName = Text(role, "ServerName").Text;
        Model.userInfo.ServerShowName = Text(role, "ServerShowName").Text;
        if (PlatformConfig.SDK_TYPE == PlatformConfig.SDKType.SDK_NONE || !Model.sdkData.IsLogining)
            BackToLoginUI(role);
        else
            PlatformLogin.Enter(Model.userInfo.ServerShowName, Model.userInfo.ServerName);
    }

    /// <summary>
    /// PanelKey names the window this view belongs to, so the same code closes either window that
    /// shows the list.
    /// </summary>
    private void BackToLoginUI(SceneObject button) =>
        GameInstance.signals.commanUI.HideAndLoad.Dispatch(PanelKey, EUIPanel.eLoginUI, null);

    private void ChooseServer(SceneObject button)
    {
        if (Builtin.Get<SceneObject>("MultiPlatformLoginView") is not { } template)
            return;
        var window = template.Clone(Owner);
        window.Name = "MultiPlatformLoginView";
        (window.LocalPosition, window.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    // ---- roles of the account ----

    private void LoadSaverInfo()
    {
        var roles = Model.GetOldAccountsCount();
        var holder = m_mineServersG.Owner;
        // Runs past the roles to the last child, so that surplus rows are hidden: with 5 rows and
        // 2 roles, rows 2 to 4 go inactive. Rows are named by index and used again.
        for (var i = 0; i < Math.Max(holder.ChildCount, roles); i++)
        {
            var name = i.ToString(CultureInfo.InvariantCulture);
            var item = holder.Find(name);
            if (item is null)
            {
                if (i >= roles)
                    continue;
                item = m_mineServerItem.Clone(holder);
                item.Name = name;
                (item.LocalScale, item.LocalRotation) = (Vector3.One, Quaternion.Identity);
                item.LocalPosition = item.LocalPosition with { z = 0 };
            }
            item.SetActive(i < roles);
            if (Model.GetOldAccountByIndex(i) is { } role)
                ShowRole(item, role);
        }
        m_mineServersG.Reposition();
    }

    private void ShowRole(SceneObject item, OldAccount role)
    {
        // Writes the current display name into the role itself; a role whose server isn't in the
        // list keeps the name it had.
        if (m_serverList.Find(server => server.strServerName == role.ServerName) is { } server)
            role.ServerShowName = server.strSerShowName;
        Text(item, "ServerName").Text = role.ServerName;
        Text(item, "ServerShowName").Text = role.ServerShowName;
        Text(item, "Lvl").Text = role.Level.ToString(CultureInfo.InvariantCulture);
        Text(item, "Name").Text = role.Name;
        // The script's first result names the picture; no result or a null one becomes an empty
        // name.
        var head = LuaHook.Call("GetPlayerHead", role.Head) is [{ } first, ..] ? first.ToString() : null;
        UIDynamicAtlas.instance.SetSprite(item.Find("Head")?.GetComponent<Sprite>(), HeadAtlas, head ?? "");
        UIEventListener.Get(item).onClick = OnClickMyServerArea;
    }

    /// <summary>
    /// The child and its Label must exist in the layout; a missing one throws here.
    /// </summary>
    private static Label Text(SceneObject item, string child) => item.Find(child)!.GetComponent<Label>()!;
}
