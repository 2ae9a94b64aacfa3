namespace Game;

/// <summary>What the account platform keeps over the login screen: a greeting that fades, and the way to one's account.</summary>
public class XKWelcomeView : UIBaseView<XKWelcomeViewSignal>
{
    [Stored] public Label loginTip = null!;
    [Stored] public Sprite loginBg1 = null!;
    [Stored] public Sprite loginBg2 = null!;
    [Stored] public SceneObject userRightNode = null!;
    [Stored] public Button userBtn = null!;

    public override bool Init()
    {
        UIEventListener.Get(userBtn.Owner).onClick = _ => signals!.UserCall.Dispatch();
        return base.Init();
    }
}
