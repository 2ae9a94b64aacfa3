/*
 * Requests the panel by signal, in place of another one if hidePanel names it, and leaves the
 * ending to the base class.
 */
namespace Game;

/// <summary>Shows a panel and lasts until it has closed.</summary>
public class UIPanelOper(uint panelId, uint hidePanel, object?[]? args) : PanelCloseOper(panelId)
{
    private const uint HideNone = uint.MaxValue;

    public UIPanelOper(uint panelId, object?[]? args) : this(panelId, HideNone, args)
    {
    }

    public override void Execute()
    {
        // The base must listen first, or a panel that closes within the dispatch would go unheard.
        base.Execute();
        var signals = GameInstance.signals.commanUI;
        if (hidePanel == HideNone)
            signals.Show.Dispatch(m_panelId, args);
        else
            signals.HideAndLoad.Dispatch(hidePanel, m_panelId, args);
    }

    public override string ToString() => $"UIPanelOper m_panelId = {m_panelId} m_hidePanelId = {hidePanel}";
}
