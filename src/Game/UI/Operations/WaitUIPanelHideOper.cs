namespace Game;

/// <summary>Lasts until a panel that someone else shows has closed.</summary>
public class WaitUIPanelHideOper(uint panelId) : PanelCloseOper(panelId)
{
    public override void Execute()
    {
        base.Execute();
        if (GameInstance.ui.GetUIControl(m_panelId) is not null)
            return;
        WriteLog(LogLevel.WARN, $"Panel {m_panelId} is not registered");
        PanelClose(m_panelId, false);
    }

    public override string ToString() => $"WaitUIPanelHideOper m_panelId = {m_panelId}";
}
