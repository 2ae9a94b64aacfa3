/*
 * Listens to the Active signal from Execute on; when it reports the panel as no longer shown, a
 * coroutine waits out the hide tween, stops listening and completes the step.
 */
using System.Collections;

namespace Game;

/// <summary>Base of the steps that end when a panel has closed, with its closing movement.</summary>
public abstract class PanelCloseOper(uint panelId) : Oper
{
    protected uint m_panelId { get; } = panelId;

    public override void Execute()
    {
        // With ImmediateComplete the queue moves on here already; the Complete after the closing
        // is then ignored, as the step is no longer current.
        base.Execute();
        WriteLog(LogLevel.INFO, $"{GetType().Name} Execute {m_panelId}");
        GameInstance.signals.commanUI.Active.AddListener(PanelClose);
    }

    protected void PanelClose(uint panel, bool shown)
    {
        if (panel == m_panelId && !shown)
            CoroutineManager.StartCoroutine(CompleteOnceHidden());
    }

    private IEnumerator CompleteOnceHidden()
    {
        yield return CoroutineManager.StartCoroutine(GameInstance.ui.WaiteHideTweenComplete(m_panelId));
        WriteLog(LogLevel.INFO, $"{GetType().Name} Complete {m_panelId}");
        GameInstance.signals.commanUI.Active.RemoveListener(PanelClose);
        CompleteOutsideBattle();
    }
}
