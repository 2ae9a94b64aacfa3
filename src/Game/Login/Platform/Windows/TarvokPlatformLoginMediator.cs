/*
 * Runs the login window from two choices: phone or mail, and password or code. Together they pick
 * one of four parts, each with its own account label and input; InitPwType shows that part and
 * InputInUse finds its input, so the two must agree. OnShow resets the inputs, and Breathe keeps
 * the buttons in step with the typed text and the waiters in the model. LoginCall sends the chosen
 * input, and Login_WebCall handles the answer.
 */
namespace Game;

/// <summary>Signs in with a phone number or mail address that has an account.</summary>
public class TarvokPlatformLoginMediator : XKAccountMediator<TarvokPlatformLoginView>
{
    private static readonly Vector3 PasswordTogglePlace = new(200, 93.4f, 0);

    private static XKLoginData Data => Model.loginData;

    /// <summary>
    /// Whatever isn't kPassword counts as a code here, which is why OnShow replaces the unset
    /// values first.
    /// </summary>
    private static bool TakesPassword => Data.CurPasswordType == XKPasswordType.kPassword;

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        var clicks = View!.signals!;
        clicks.CloseCall.AddListener(CloseCall);
        clicks.ReturnCall.AddListener(ReturnCall);
        clicks.LoginCall.AddListener(LoginCall);
        clicks.VerificationCall.AddListener(VerificationCall);
        clicks.PwCall.AddListener(PwCall);
        clicks.GetPhoneCodeCall.AddListener(GetPhoneCodeCall);
        clicks.GetMailCodeCall.AddListener(GetMailCodeCall);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        // The choice lives in the model and so survives closing the window. Only kInvalid and
        // kNone are replaced; left alone, they would bring up the code part. This must come before
        // InitPwType, which reads the choice.
        if (Data.CurPasswordType is XKPasswordType.kInvalid or XKPasswordType.kNone)
            Data.CurPasswordType = XKPasswordType.kPassword;
        ClearInputs();
        InitPwType();
    }

    public override void Breathe()
    {
        base.Breathe();
        if (!IsShow() || View is not { } view)
            return;
        CheckLoginEnable(view);
        CheckPhoneCode(view);
        CheckMailCode(view);
    }

    /// <summary>
    /// A password must pass IsPw, so "abc12" with its 5 characters leaves the button off and
    /// "abc123" turns it on. A code only has to be non-empty, as the server judges it. A login
    /// under way keeps the button off in both cases.
    /// </summary>
    private static void CheckLoginEnable(TarvokPlatformLoginView view)
    {
        var text = InputInUse(view).Text;
        var isFilled = TakesPassword ? TarvokPlatformTools.IsPw(text) : text.Length > 0;
        TarvokPlatformLoginView.SetButtonEnable(view.loginBtn.Owner, isFilled && Data.loginWaiter.GetWaitTime() == 0);
    }

    /// <summary>
    /// Hands the remaining wait to the label that requests a code. Only the label for the current
    /// kind of account is updated, since the other one is hidden.
    /// </summary>
    private static void CheckPhoneCode(TarvokPlatformLoginView view)
    {
        if (IsPhone)
            TarvokPlatformLoginView.SetGetCodeEnable(view.phoneVerNodeGetCode, Data.phoneCodeWaiter.GetWaitTime());
    }

    private static void CheckMailCode(TarvokPlatformLoginView view)
    {
        if (!IsPhone)
            TarvokPlatformLoginView.SetGetCodeEnable(view.mailVerNodeGetCode, Data.mailCodeWaiter.GetWaitTime());
    }

    /// <summary>
    /// Picks the input by the same pair of choices that InitPwType uses to show a part, so the text
    /// read is the text the player sees.
    /// </summary>
    private static InputField InputInUse(TarvokPlatformLoginView view) => (IsPhone, TakesPassword) switch
    {
        (true, true) => view.phonePWNodeInput,
        (true, false) => view.phoneVerNodeInput,
        (false, true) => view.mailPWNodeInput,
        (false, false) => view.mailVerNodeInput,
    };

    /// <summary>Shows the part for this account and for a password or a code.</summary>
    private void InitPwType()
    {
        if (View is not { } view)
            return;
        // Everything goes off first, so that a change of choice can't leave two parts showing.
        // With a login type other than phone or mail it stays that way.
        foreach (var one in (SceneObject[])
            [view.phonePWNode, view.mailPWNode, view.phoneVerNode, view.mailVerNode, view.passwordBtn.Owner, view.verificatioinBtn.Owner])
            one.SetActive(false);
        if (Model.loginTypeData.CurLoginType is not (XKLoginType.kPhone or XKLoginType.kMail))
            return;

        view.passwordBtn.Owner.SetActive(true);
        view.verificatioinBtn.Owner.SetActive(true);
        view.passwordBtn.Owner.LocalPosition = PasswordTogglePlace;
        // Only the call that gets true changes a toggle's value; the one with false merely sets
        // the label's colour.
        TarvokPlatformLoginView.SetToggleEnable(view.passwordBtn, TakesPassword);
        TarvokPlatformLoginView.SetToggleEnable(view.verificatioinBtn, !TakesPassword);
        var (part, label, text) = (IsPhone, TakesPassword) switch
        {
            (true, true) => (view.phonePWNode, view.phonePWNodeAccount, "{446117}" + Model.accEnterData.phoneNum),
            (true, false) => (view.phoneVerNode, view.phoneVerNodeAccount, "{446118}" + Model.accEnterData.phoneNum),
            (false, true) => (view.mailPWNode, view.mailPWNodeAccount, "{446119}" + Model.accEnterData.mailNum),
            (false, false) => (view.mailVerNode, view.mailVerNodeAccount, "{446120}" + Model.accEnterData.mailNum),
        };
        part.SetActive(true);
        label.Text = text;
        if (!TakesPassword)
            return;
        // Only password inputs are masked; code inputs keep the type they have. The type is set
        // before UpdateLabel so that the label is redrawn with it.
        var input = InputInUse(view);
        input.InputType = InputType.Password;
        input.UpdateLabel();
    }

    /// <summary>What was typed for one address isn't for the next.</summary>
    private void ClearInputs()
    {
        // This also runs when a login answer arrives, and the view may be gone by then, hence the
        // check with Alive.
        if (View.Alive() is { } view)
            view.phonePWNodeInput.Text = view.mailPWNodeInput.Text = view.mailVerNodeInput.Text = view.phoneVerNodeInput.Text = "";
    }

    private void PwCall() => ChangePwType(XKPasswordType.kPassword);

    private void VerificationCall() => ChangePwType(XKPasswordType.kVerification);

    /// <summary>
    /// The choice is stored first because InitPwType reads it back from the model. Inputs aren't
    /// cleared: each part has its own, so a half-typed password is still there after a look at the
    /// code part.
    /// </summary>
    private void ChangePwType(XKPasswordType type)
    {
        Data.CurPasswordType = type;
        InitPwType();
    }

    private static void CloseCall() => Panels.Hide.Dispatch(EUIPanel.eXKLogin);

    private static void ReturnCall()
    {
        Panels.Hide.Dispatch(EUIPanel.eXKLogin);
        Panels.Show.Dispatch(EUIPanel.eXKAccountEnter, null);
    }

    /// <summary>
    /// Restarting the waiter first makes the next Breathe turn the button off. Just one of password
    /// and code is filled: typing "abc123" as a password gives ("abc123", ""), as a code ("",
    /// "abc123").
    /// </summary>
    private void LoginCall()
    {
        Data.loginWaiter.RetsetNextActiveTime();
        var entered = Model.accEnterData;
        var text = InputInUse(View!).Text;
        var (password, code) = TakesPassword ? (text, "") : ("", text);
        var request = IsPhone
            ? new XKUserLogin(entered.phoneNum, password, code, GameId, XKLoginType.kPhone)
            : new XKUserLogin(entered.mailNum, password, code, GameId, XKLoginType.kMail);
        TarvokPlatformService.Instance.SendLogin_User(request, Login_WebCall);
    }

    /// <summary>
    /// CompleteLogin decides whether the lambda runs, which empties the inputs and closes both this
    /// window and the one with the ways to sign in. The waiter is cleared whatever the outcome, so
    /// that after a failed login the button can come back without the full wait.
    /// </summary>
    private void Login_WebCall(string error, XKWebResponse? response)
    {
        TarvokPlatform.Instance.CompleteLogin(error, response, _ =>
        {
            ClearInputs();
            Panels.Hide.Dispatch(EUIPanel.eTarvokPlatformLoginType);
            Panels.Hide.Dispatch(EUIPanel.eXKLogin);
        });
        Data.loginWaiter.Clear();
    }

    /// <summary>
    /// Starts the wait before sending, so that CheckPhoneCode sees it at once, and passes Clear
    /// along so that the wait can be ended early.
    /// </summary>
    private static void GetPhoneCodeCall()
    {
        Data.phoneCodeWaiter.RetsetNextActiveTime();
        SendPhoneCode(Data.phoneCodeWaiter.Clear);
    }

    private static void GetMailCodeCall()
    {
        Data.mailCodeWaiter.RetsetNextActiveTime();
        SendMailCode(Data.mailCodeWaiter.Clear);
    }
}
