namespace Game;

/// <summary>Takes the phone number or mail address of an account.</summary>
public class XKAccountEnterView : XKWindowView<XKAccountEnterViewSignal>
{
    [Stored] public Button closeBtn = null!;
    [Stored] public Button returnBtn = null!;
    [Stored] public SceneObject Phone = null!;
    [Stored] public InputField PhoneEnterAccountNodeInput = null!;
    [Stored] public Button PhoneEnterAccountNodeNext = null!;
    [Stored] public SceneObject Mail = null!;
    [Stored] public InputField MailEnterAccountNodeInput = null!;
    [Stored] public Button MailEnterAccountNodeNext = null!;

    /// <summary>Common ends of mail addresses, offered while the player types.</summary>
    [Stored] public Grid mailTypeGrid = null!;

    [Stored] public SceneObject mailTypeItem = null!;

    public override bool Init()
    {
        PhoneEnterAccountNodeInput.Placeholder = TarvokPlatformTools.GetConfigStr(446053);
        MailEnterAccountNodeInput.Placeholder = TarvokPlatformTools.GetConfigStr(446052);

        var clicks = signals!;
        OnClick(PhoneEnterAccountNodeNext, clicks.PhoneNext);
        OnClick(MailEnterAccountNodeNext, clicks.MailNext);
        OnClick(closeBtn, clicks.CloseCall);
        OnClick(returnBtn, clicks.ReturnCall);
        PressOnEnter(PhoneEnterAccountNodeNext, PhoneEnterAccountNodeInput);
        PressOnEnter(MailEnterAccountNodeNext, MailEnterAccountNodeInput);
        return base.Init();
    }

    public SceneObject NewMailTypeItem() => mailTypeItem.Clone();

    public string GetPhoneNumWithoutFormat() => PhoneEnterAccountNodeInput.Text;

    public string GetPhoneNumWithFormat() => "+86" + PhoneEnterAccountNodeInput.Text;
}
