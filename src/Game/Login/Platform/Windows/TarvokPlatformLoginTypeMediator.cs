/*
 * Runs the window with the ways to sign in. CheckAgreement stands before all three: phone and mail
 * then store the login type and open the account entry, while a visitor is signed in directly and
 * Login_WebCall handles the answer. The agreement toggle is set through the RefreshAgreementToggle
 * signal, which this mediator both sends and listens to. OnShow decides between the return and
 * close buttons and prepares the toggle.
 */
namespace Game;

/// <summary>Signs a visitor in, or goes on to the phone number or mail address.</summary>
public class TarvokPlatformLoginTypeMediator : XKAccountMediator<TarvokPlatformLoginTypeView>
{
    /// <summary>Whether the window is the first, or was reached from the choice of accounts.</summary>
    public enum ShowType
    {
        kNormalLogin = 0,
        kChangeAccount = 1,
    }

    /// <summary>
    /// Starts as kNormalLogin and is kept between shows: OnShow without arguments, or with null as
    /// the first one, reuses the last value.
    /// </summary>
    private ShowType m_showType;

    private static TarvokPlatform Platform => TarvokPlatform.Instance;

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        var clicks = View!.signals!;
        clicks.VisitorCallBack.AddListener(VisitorCallBack);
        clicks.PhoneCallBack.AddListener(PhoneCallBack);
        clicks.MailCallBack.AddListener(MailCallBack);
        clicks.ReturnCallBack.AddListener(Close);
        clicks.CloseCallBack.AddListener(Close);
        clicks.AgreementToggleCallBack.AddListener(AgreementToggleCallBack);
        clicks.AgreementCallBack.AddListener(AgreementCallBack);
        clicks.PrivacyCallBack.AddListener(PrivacyCallBack);
        // A view may be made anew; its mediator listens once.
        var refresh = GameInstance.signals.tarvokPlatform.RefreshAgreementToggle;
        refresh.RemoveListener(RefreshAgreementToggle);
        refresh.AddListener(RefreshAgreementToggle);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        // Convert.ToInt32 takes a boxed enum as well as a boxed number. Text that isn't a number
        // would throw here.
        if (args is [{ } type, ..])
            m_showType = (ShowType)Convert.ToInt32(type);
        SetShowTypeUI(m_showType);
        InitAgreementToggle();
    }

    /// <summary>The player has agreed, or isn't asked; else the text that asks for it flashes.</summary>
    public bool CheckAgreement(TarvokPlatformLoginTypeView view)
    {
        // Only a toggle that exists, is active and is off holds the player back. A layout without
        // a toggle, or one whose toggle is hidden, lets the player through.
        if (view.agreementToggle is not { Value: false, Owner.ActiveSelf: true })
            return true;
        view.agreeInfo?.SetActive(true);
        if (view.agreeInfo?.GetComponent<AlphaTween>() is { } flash)
        {
            // Rewinding first lets the text flash from its beginning again on each refused click,
            // even if the last flash has already ended.
            flash.ResetToBeginning();
            flash.PlayForward();
        }
        return false;
    }

    private void SetShowTypeUI(ShowType type)
    {
        // An undefined value, such as 2, leaves both buttons as they were. Otherwise exactly one
        // shows: return for kChangeAccount, close for kNormalLogin.
        if (View is not { } view || !Enum.IsDefined(type))
            return;
        view.returnBtn.Owner.SetActive(type == ShowType.kChangeAccount);
        view.closeBtn.Owner.SetActive(type == ShowType.kNormalLogin);
    }

    /// <summary>
    /// The Lua side decides whether the player is asked. If so, the toggle is shown and set to off,
    /// so consent must be given anew each time the window opens. If not, the toggle's active state
    /// is left alone, and CheckAgreement goes by that state.
    /// </summary>
    private void InitAgreementToggle()
    {
        if (View is not { agreement: { } agreement } view)
            return;
        agreement.SetActive(true);
        if (!LuaHook.Ask("LoginExt.CheckAgreementToggleActive"))
            return;
        view.agreementToggle?.Owner.SetActive(true);
        GameInstance.signals.tarvokPlatform.RefreshAgreementToggle.Dispatch(false);
    }

    private void RefreshAgreementToggle(bool isOn)
    {
        if (View.Alive()?.agreementToggle is { } toggle)
            toggle.Value = isOn;
    }

    /// <summary>
    /// Switching off also writes 0 to the stored flag; switching on writes nothing here. The signal
    /// then carries the new state to its listeners, and a missing view or toggle counts as off.
    /// </summary>
    private void AgreementToggleCallBack()
    {
        var isOn = View?.agreementToggle is { Value: true };
        if (!isOn)
            Preferences.SetInt(TarvokPlatform.AgreementFlag, 0);
        GameInstance.signals.tarvokPlatform.RefreshAgreementToggle.Dispatch(isOn);
    }

    private static void AgreementCallBack() => LuaHook.Call("LoginExt.ShowAgreementContent");

    private static void PrivacyCallBack() => LuaHook.Call("LoginExt.ShowPrivacyContent");

    private static void Close() => Panels.Hide.Dispatch(EUIPanel.eTarvokPlatformLoginType);

    private void PhoneCallBack() => EnterAccount(XKLoginType.kPhone);

    private void MailCallBack() => EnterAccount(XKLoginType.kMail);

    /// <summary>
    /// The login type must be stored before the next window opens, because the windows that follow
    /// read it from the model to choose between phone and mail.
    /// </summary>
    private void EnterAccount(XKLoginType type)
    {
        if (!CheckAgreement(View!))
            return;
        Model.loginTypeData.CurLoginType = type;
        Panels.Show.Dispatch(EUIPanel.eXKAccountEnter, null);
        Close();
    }

    private void VisitorCallBack()
    {
        if (CheckAgreement(View!))
            VisitorLogin();
    }

    private static void VisitorLogin() => Platform.SendVisitorLogin(Login_WebCall, true);

    /// <summary>
    /// CompleteLogin may run the lambda, which closes the login windows and reports the answer. A
    /// null result means there is no login to look at, so nothing further is reported.
    /// </summary>
    private static void Login_WebCall(string error, XKWebResponse? response)
    {
        var login = Platform.CompleteLogin(error, response, answer =>
        {
            Close();
            Panels.Hide.Dispatch(EUIPanel.eXKLogin);
            TarvokPlatform.ReportRegistration(answer);
        });
        if (login == null)
            return;
        if (!login.loginSuccess)
            TarvokPlatform.NoteAgreement();
        // Only a visitor account that is new ends a registration here. Success and failure are
        // both reported, told apart by the flag.
        if (login is { loginInfo.loginType: XKLoginType.kVisitor, isNew: 1 })
            TarvokPlatform.ReportRegistrationEnd("Visitor", login.loginSuccess);
    }
}
