namespace Game;

/// <summary>The server list: keeps the lists that arrive while the window is closed, and opens it when one is to be shown.</summary>
public class ServerListMediator : UITemplateMediator<ServerListView>
{
    private readonly List<ServerInfo> m_HoldServer = [];

    public ServerListMediator()
    {
        var signals = GameInstance.signals.login;
        signals.addServerInfo.AddListener(AddServerInfo);
        signals.dudgeEnterServerView.AddListener(DudgeEnterServerView);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        PlatformHelp.SdkManager.ShowVelMirAccMgr(false);
        foreach (var list in m_HoldServer)
            View.Alive()?.OnAddServerInfo(list);
        m_HoldServer.Clear();
    }

    public override void OnHide()
    {
        base.OnHide();
        PlatformHelp.SdkManager.ShowVelMirAccMgr(true);
    }

    /// <summary>The roles of the account may have opened the window before the list is there.</summary>
    private void AddServerInfo(ServerInfo list)
    {
        if (IsShow())
            View!.OnAddServerInfo(list);
        else
            m_HoldServer.Add(list);
    }

    /// <summary>The list takes the place of the login or the account window, whichever shows.</summary>
    public void DudgeEnterServerView()
    {
        // The second window of this kind is opened by scripts.
        if (GameInstance.ui.GetUIControl(EUIPanel.eServerListUI) != this)
            return;
        if (m_HoldServer.Count == 0 && (View.Alive() is null || ServerListView.m_serverList.Count == 0))
            return;
        var panels = GameInstance.signals.commanUI;
        panels.DudgeHideAndLoad.Dispatch(EUIPanel.eLoginUI, EUIPanel.eServerListUI, null);
        panels.DudgeHideAndLoad.Dispatch(EUIPanel.eAccountManagerUI, EUIPanel.eServerListUI, null);
    }
}
