namespace Game;

/// <summary>Makes an account: with a code for a phone, with a password for a mail address.</summary>
public class TarvokPlatformRegistView : XKWindowView<TarvokPlatformRegistSignal>
{
    [Stored] public SceneObject phoneNode = null!;
    [Stored] public Label phoneNum = null!;
    [Stored] public InputField phoneCode = null!;
    [Stored] public Label phoneGetCode = null!;
    [Stored] public Button phoneRegist = null!;
    [Stored] public SceneObject mailNode = null!;
    [Stored] public Label mailNum = null!;

    /// <summary>The new account's password.</summary>
    [Stored] public InputField mailCode = null!;

    /// <summary>Mail accounts need no code; a layout may leave this out.</summary>
    [Stored] public Label? mailGetCode;

    [Stored] public Button mailRegist = null!;
    [Stored] public Toggle agreeTog = null!;
    [Stored] public Button returnBtn = null!;
    [Stored] public Button clostBtn = null!;

    public SceneObject? velmirAlert1 { get; private set; }

    public override bool Init()
    {
        phoneCode.Placeholder = TarvokPlatformTools.GetConfigStr(446079);
        mailCode.Placeholder = TarvokPlatformTools.GetConfigStr(446074);
        velmirAlert1 = Owner.Find("RegistNode/Label");

        var clicks = signals!;
        OnClick(phoneRegist, clicks.PhoneRegist);
        OnClick(mailRegist, clicks.MailRegist);
        OnClick(returnBtn, clicks.ReturnCall);
        OnClick(clostBtn, clicks.CloseCall);
        OnClick(phoneGetCode, clicks.GetPhoneCode);
        OnClick(mailGetCode, clicks.GetMailCode);
        if (velmirAlert1 != null)
            UIEventListener.Get(velmirAlert1).onClick = static _ => ShowVelMirAlert();
        PressOnEnter(phoneRegist, phoneCode);
        PressOnEnter(mailRegist, mailCode);
        return base.Init();
    }

    /// <summary>The scripts show the platform's notice.</summary>
    public static void ShowVelMirAlert() => LuaHook.Call("Start.ShowVelMirAlert");
}
