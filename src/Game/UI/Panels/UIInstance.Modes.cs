namespace Game;

/// <summary>Switches between the screens of the game: panels say by their mode mask where they belong.</summary>
public partial class UIInstance
{
    /// <summary>The wait indicator's key while a panel loads; no request of the protocol has this number.</summary>
    private const uint PanelLoad = 1;

    /// <summary>Hides every panel that its mask doesn't exempt, and forgets what they had displaced.</summary>
    public void HideAllUI()
    {
        foreach (var (panel, mediator) in panels)
        {
            if (HasMode(mediator, UI_MODE.UI_MODE_DYNAMIC))
                Leave(panel, mediator);
        }
        foreach (var (panel, mediator) in panels)
        {
            if (!HasMode(mediator, UI_MODE.UI_MODE_NO_OP))
                Leave(panel, mediator);
        }
        ForgetWaiting();

        void Leave(uint panel, UIBaseMediator mediator)
        {
            ClearTriggerShowTargetIDs(panel);
            Withdraw(mediator, EHideType.eReturn);
        }
    }

    public void HideAllUI(int evt, object?[]? args) => HideAllUI();

    /// <summary>Shows the panels of a mode and hides the others.</summary>
    public void ShowByMode(uint mode)
    {
        SwitchMode((int)mode, static panel => panel is 272 or 279 or EUIPanel.eDelayLoadingView, panel => Show(panel, null));
        OnUpdataMask();
        ForgetWaiting();
    }

    /// <summary>Hides the panels outside a mode, but for the login.</summary>
    public void HileOtherUIByMode(uint mode)
    {
        SwitchMode((int)mode, static panel => panel is 272 or 279 or EUIPanel.eDelayLoadingView or EUIPanel.eLoginUI, static _ => { });
        ForgetWaiting();
    }

    /// <summary>Prepares a change of mode: loads the panel to come under the wait indicator.</summary>
    public void ModeToMode(UIParm hidePanel, UIParm showPanel)
    {
        if (GetUIControl(showPanel.panelID) is not { } mediator)
            return;
        if (!mediator.IsResourceLoaded())
            ResourceManager.LoadResource(ResourcePanel.ResTypeName, showPanel.panelID, null);
        PopupHelper.ChangeWaitState(true, PanelLoad, false);
    }

    private void SwitchMode(int mode, Predicate<uint> isSpared, Action<uint> enter)
    {
        foreach (var panel in panels)
        {
            if (HasMode(panel.Value, UI_MODE.UI_MODE_DYNAMIC))
                Withdraw(panel.Value, EHideType.eReturn);
        }
        foreach (var (panel, mediator) in panels)
        {
            if (HasMode(mediator, mode))
                enter(panel);
            else if (!HasMode(mediator, UI_MODE.UI_MODE_NO_OP) && !isSpared(panel))
                Withdraw(mediator, EHideType.eReturn);
        }
    }

    private void ForgetWaiting()
    {
        PopupHelper.ChangeWaitState(false, 0, true);
        m_oneByOneList.Clear();
        mOneByOnePanel = 0;
    }
}
