namespace Game;

/// <summary>Takes the mail address and the password under which a visitor's account goes on.</summary>
public class XKBingView : XKWindowView<XKBingViewSignal>
{
    [Stored] public InputField mailBindInput = null!;
    [Stored] public InputField mailPW = null!;

    /// <summary>Common ends of mail addresses, offered while the player types.</summary>
    [Stored] public Grid mailTypeGrid = null!;

    [Stored] public SceneObject mailTypeItem = null!;
    [Stored] public SceneObject bindBtn = null!;
    [Stored] public SceneObject mailRegistBtn = null!;
    [Stored] public SceneObject closeBtn = null!;
    [Stored] public Label? visitorName;

    public override bool Init()
    {
        mailBindInput.Placeholder = TarvokPlatformTools.GetConfigStr(446095);
        mailPW.Placeholder = TarvokPlatformTools.GetConfigStr(446096);

        var clicks = signals!;
        OnClick(mailRegistBtn, clicks.MailRegistCall);
        OnClick(bindBtn, clicks.BindCall);
        OnClick(closeBtn, clicks.CloseCall);
        PressOnEnter(bindBtn.GetComponent<Button>()!, mailBindInput, mailPW);
        return base.Init();
    }

    public SceneObject NewMailTypeItem() => mailTypeItem.Clone();
}
