/*
 * Turns static calls into popups and keeps no state: messages go out as a Show signal for the
 * message box panel, while wait states go straight to GameInstance.waitMsg, where a wait lasts
 * until a hide for its command, a direct hide or its time limit.
 */
namespace Game;

/// <summary>The one entry through which features and scripts raise the standard popups.</summary>
public static class PopupHelper
{
    private const uint MessageBox = 26;

    public static void Alert(string text, Action<SceneObject>? okHandler, Action<SceneObject>? cancelHandler, bool bOnlySure) =>
        AlertWithText(text, "", "", okHandler, cancelHandler, bOnlySure);

    /// <summary>Shows the message box; an empty caption keeps the button's own.</summary>
    public static void AlertWithText(
        string text, string leftText, string rightText, Action<SceneObject>? okHandler, Action<SceneObject>? cancelHandler, bool bOnlySure) =>
        GameInstance.signals.commanUI.Show.Dispatch(MessageBox, [okHandler, cancelHandler, text, bOnlySure, leftText, rightText]);

    public static void ChangeWaitState(bool bShow, uint nCmd, bool bDirect = false)
    {
        if (bShow)
            GameInstance.waitMsg.Show(nCmd);
        else
            GameInstance.waitMsg.Hide(bDirect, nCmd);
    }

    /// <summary>
    /// Hiding is decided first, so maxShowTime and bReconnect matter only for a show. A limit of 10
    /// ends after 9 seconds, and 0 sets no limit.
    /// </summary>
    public static void ChangeWaitStateNew(bool bShow, uint maxShowTime, bool bReconnect, uint nCmd, bool bDirect = false)
    {
        if (!bShow)
            GameInstance.waitMsg.Hide(bDirect, nCmd);
        else if (bReconnect)
            GameInstance.waitMsg.ShowReconnect(nCmd, maxShowTime);
        else
            GameInstance.waitMsg.Show(nCmd, maxShowTime);
    }
}
