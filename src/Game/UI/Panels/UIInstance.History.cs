using System.Collections;

namespace Game;

/// <summary>What each panel displaced when it was opened, so that returning from it brings those panels back.</summary>
public partial class UIInstance
{
    public void AddTriggerShowTargetIDs(uint ePanel, List<uint> oldPanels)
    {
        if (!m_triggerShowTargetIDs.TryGetValue(ePanel, out var history))
            m_triggerShowTargetIDs.Add(ePanel, history = []);
        history.Add(oldPanels);
    }

    public void ClearTriggerShowTargetIDs(uint ePanel) => m_triggerShowTargetIDs.GetValueOrDefault(ePanel)?.Clear();

    public void ClearTriggerShowTargetIDs() => m_triggerShowTargetIDs.Clear();

    /// <summary>Drops the last entry, after showing its panels again when asked.</summary>
    public void ClearTriggerShowTargetIDsOnce(uint ePanel, bool bShowOld)
    {
        if (m_triggerShowTargetIDs.GetValueOrDefault(ePanel) is not { Count: > 0 } history)
            return;
        var last = history[^1];
        history.RemoveAt(history.Count - 1);
        if (!bShowOld)
            return;
        foreach (var panel in last)
            Show(panel, null);
    }

    /// <summary>Loads a panel, hides another one, or with 0 nearly all that are shown, and shows the loaded one in their place.</summary>
    public void HideAndLoad(uint eHidePanel, uint eLoadPanel, bool isDestory, object?[]? args)
    {
        var hidden = eHidePanel != 0 ? [eHidePanel] : GetCurrentShowPanel();
        // A panel that displaced itself would come back each time it is closed.
        hidden.Remove(eLoadPanel);
        if (GetUIControl(eLoadPanel) is not { } mediator)
        {
            GiveUp(eLoadPanel);
            return;
        }
        if (!mediator.IsResourceLoaded())
            ResourceManager.LoadResource(ResourcePanel.ResTypeName, eLoadPanel, null);
        CoroutineManager.StartCoroutine(ShowOnHideEndAndLoaded(hidden, eHidePanel == 0, eLoadPanel, mediator, args));
    }

    public void HideAndLoad(uint eHidePanel, uint eLoadPanel, object?[]? args) => HideAndLoad(eHidePanel, eLoadPanel, false, args);

    public void HideDestoryAndLoad(uint eHidePanel, uint eLoadPanel, object?[]? args) => HideAndLoad(eHidePanel, eLoadPanel, true, args);

    public void DudgeHideAndLoad(uint eHidePanel, uint eLoadPanel, object?[]? args)
    {
        if (GetUIControl(eHidePanel) is { } mediator && mediator.IsShow())
            HideAndLoad(eHidePanel, eLoadPanel, args);
    }

    /// <summary>Replaces a panel by another one, which returns to where the first would have returned.</summary>
    public void InheritHide(uint eOldPanel, uint eNewPanel, object?[]? args)
    {
        if (m_triggerShowTargetIDs.GetValueOrDefault(eOldPanel) is { } history)
        {
            if (!history.Exists(entry => entry.Contains(eNewPanel)))
                m_triggerShowTargetIDs[eNewPanel] = [.. history];
            history.Clear();
        }
        __Hide(eOldPanel, EHideType.eReturn);
        Show(eNewPanel, args);
    }

    private IEnumerator ShowOnHideEndAndLoaded(List<uint> hidden, bool isForAll, uint eLoadPanel, UIBaseMediator mediator, object?[]? args)
    {
        var withdrawals = mediator.Withdrawals;
        var template = Template(eLoadPanel);
        // A panel that has its view needs the template no more.
        while (!mediator.IsResourceLoaded() && template is { IsToAssets: false })
            yield return null;
        PopupHelper.ChangeWaitState(false, PanelLoad, false);
        // Without the new panel there would be nothing left on the screen.
        if (!mediator.IsResourceLoaded() && template?.res is null)
        {
            GiveUp(eLoadPanel);
            yield break;
        }
        if (IsTakenBack())
            yield break;
        // What was closed or answered meanwhile doesn't come back with the others.
        if (isForAll)
            hidden.RemoveAll(panel => !GetCurrentShowPanel().Contains(panel) && !IsDisplaced(panel));
        foreach (var panel in hidden)
            __Hide(panel, EHideType.eHide);
        // Their scripts may close every window beside their own; this one is yet to come, and to lead back to them.
        withdrawals = mediator.Withdrawals;
        // Shown alone, or asked for twice, it still returns to where it came from.
        if (hidden.Count > 0)
            AddTriggerShowTargetIDs(eLoadPanel, hidden);
        yield return null;
        if (!IsTakenBack())
            GameInstance.signals.commanUI.Show.Dispatch(eLoadPanel, args);

        bool IsTakenBack()
        {
            if (mediator.Withdrawals == withdrawals)
                return false;
            // Queued steps wait for its end.
            if (!mediator.IsShow())
                GameInstance.signals.commanUI.Active.Dispatch(eLoadPanel, false);
            return true;
        }
    }

    private bool IsDisplaced(uint panel) => m_triggerShowTargetIDs.Values.Any(history => history.Exists(entry => entry.Contains(panel)));
}
