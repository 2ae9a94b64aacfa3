namespace Game;

/// <summary>Shows the account in use and what can be done with it; its two halves lie at the sides of the screen.</summary>
public class XKAccountCenterView : XKAccountView<XKAccountCenterViewSignal>
{
    [Stored] public Widget? m_title;
    [Stored] public SceneObject userCenterNode = null!;
    [Stored] public SceneObject ucLeftNode = null!;
    [Stored] public SceneObject ucRightNode = null!;
    [Stored] public SceneObject ucReturnBtn = null!;
    [Stored] public Label ucTitle = null!;
    [Stored] public SceneObject visitorNode = null!;
    [Stored] public SceneObject visitorNodeBindBtn = null!;
    [Stored] public Label visitorNodeAccount = null!;
    [Stored] public SceneObject visitorNodeExitBtn = null!;
    [Stored] public SceneObject registerNode = null!;
    [Stored] public SceneObject registerNodeChangeAccountBtn = null!;
    [Stored] public Label registerNodeAccount = null!;
    [Stored] public SceneObject registerNodeSetPWBtn = null!;
    [Stored] public SceneObject SetPWNode = null!;
    [Stored] public SceneObject xkCloseBtn = null!;
    [Stored] public InputField xkInput = null!;
    [Stored] public Label xkShowPW = null!;
    [Stored] public SceneObject xkNext = null!;

    public override bool Init()
    {
        xkInput.Placeholder = TarvokPlatformTools.GetConfigStr(446091);
        LuaHook.Call("GlobalFunction_ResetPositionBaseOnScreenSize", (int)EUIAnchor.eTop_Left, null, m_title);
        LuaHook.Call("GlobalFunction_ResetPositionBaseOnScreenSize", (int)EUIAnchor.eTop_Right, null, ucReturnBtn.GetComponent<Widget>());
        var clicks = signals!;
        OnClick(ucReturnBtn, clicks.UCReturn);
        OnClick(visitorNodeExitBtn, clicks.VisitorExit);
        OnClick(visitorNodeBindBtn, clicks.VisitorBind);
        OnClick(registerNodeSetPWBtn, clicks.UCSetPW);
        OnClick(registerNodeChangeAccountBtn, clicks.UCChangeAccount);
        OnClick(xkCloseBtn, clicks.XKClose);
        OnClick(xkShowPW, clicks.XKShowPW);
        OnClick(xkNext, clicks.XKNext);
        PressOnEnter(xkNext.GetComponent<Button>()!, xkInput);
        return base.Init();
    }
}
