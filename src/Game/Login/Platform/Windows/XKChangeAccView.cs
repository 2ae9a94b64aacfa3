namespace Game;

/// <summary>The accounts that have signed in on this device, in a list below the chosen one.</summary>
public class XKChangeAccView : XKWindowView<XKChangeAccViewSignal>
{
    [Stored] public Label name = null!;
    [Stored] public SceneObject nameBoxBtn = null!;
    [Stored] public ScrollView scroll = null!;
    [Stored] public Grid grid = null!;

    /// <summary>What lies behind the list.</summary>
    [Stored] public SceneObject scrollDrag = null!;

    /// <summary>One account: its name, a box to choose it and a button to forget it.</summary>
    [Stored] public SceneObject userPre = null!;

    [Stored] public SceneObject loginBtn = null!;
    [Stored] public SceneObject changeAccBtn = null!;
    [Stored] public SceneObject closeBtn = null!;
    [Stored] public SceneObject? returnBtn;

    public override bool Init()
    {
        var clicks = signals!;
        OnClick(nameBoxBtn, clicks.PopList);
        OnClick(closeBtn, clicks.CloseCall);
        OnClick(loginBtn, clicks.LoginCall);
        OnClick(changeAccBtn, clicks.ChangeAcc);
        return base.Init();
    }
}
