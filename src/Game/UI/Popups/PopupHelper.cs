using System.Collections;

namespace Game;

/// <summary>The one entry through which features and scripts raise the standard popups.</summary>
public static partial class PopupHelper
{
    public static void Alert(string text, Action<SceneObject>? okHandler, Action<SceneObject>? cancelHandler, bool bOnlySure) =>
        AlertWithText(text, "", "", okHandler, cancelHandler, bOnlySure);

    /// <summary>Shows the message box; an empty caption keeps the button's own.</summary>
    public static void AlertWithText(
        string text, string leftText, string rightText, Action<SceneObject>? okHandler, Action<SceneObject>? cancelHandler, bool bOnlySure) =>
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eMessageBox, [okHandler, cancelHandler, text, bOnlySure, leftText, rightText]);

    /// <summary>Takes back the message that was given this handler, unless another has taken its place.</summary>
    internal static void CloseAlert(Action<SceneObject> okHandler)
    {
        if (GameInstance.ui.GetUIControl(EUIPanel.eMessageBox) is MessageBoxMediator box && okHandler.Equals(box.Confirm))
            GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eMessageBox);
    }

    public static void ChangeWaitState(bool bShow, uint nCmd, bool bDirect = false)
    {
        if (bShow)
            GameInstance.waitMsg.Show(nCmd);
        else
            GameInstance.waitMsg.Hide(bDirect, nCmd);
    }

    public static void ChangeWaitStateNew(bool bShow, uint maxShowTime, bool bReconnect, uint nCmd, bool bDirect = false)
    {
        if (!bShow)
            GameInstance.waitMsg.Hide(bDirect, nCmd);
        else if (bReconnect)
            GameInstance.waitMsg.ShowReconnect(nCmd, maxShowTime);
        else
            GameInstance.waitMsg.Show(nCmd, maxShowTime);
    }

    /// <summary>Covers the screen, so that clicks do nothing, or uncovers it.</summary>
    public static void ChangeClickState(bool bActive) =>
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eBannedClick, [bActive]);

    public static void FloatWord(string text) => FloatWord(text, Color.White);

    /// <summary>Has a short notice float up the screen.</summary>
    public static void FloatWord(string text, Color color) => CoroutineManager.StartCoroutine(ShowFloatWord(text, color));

    /// <summary>Queues a panel: the next step waits until it has closed.</summary>
    public static void PopupPanel(uint panelId, QVQueue? queue, params object?[]? args) =>
        (queue ?? QVQueue.DefaultQueue).Add(new UIPanelOper(panelId, args));

    private static IEnumerator ShowFloatWord(string text, Color color)
    {
        var template = ResourceManager.LoadResource(ResourcePanel.ResTypeName, EUIPanel.eFloatWordUI, null);
        while (template is { } loading && !loading.IsLoadAndAssetDone())
            yield return null;
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eFloatWordUI, [text, color]);
    }
}
