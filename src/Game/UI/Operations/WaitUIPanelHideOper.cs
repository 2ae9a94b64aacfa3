namespace Game;

/// <summary>Lasts until a panel that someone else shows has closed.</summary>
public class WaitUIPanelHideOper(uint panelId) : PanelCloseOper(panelId)
{
    public override string ToString() => $"WaitUIPanelHideOper m_panelId = {m_panelId}";
}
