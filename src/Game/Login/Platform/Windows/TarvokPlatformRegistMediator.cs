/*
 * Runs the registration window, with one path for phones and one for mail addresses. A phone is
 * registered by logging in with a code; a mail address is registered first, and WebCall_Regist
 * then logs in with the account and password from the answer. Both paths end in Login_WebCall,
 * which closes the windows. Breathe enables the buttons of the current path from the typed text,
 * the agreement toggle and the wait times.
 */
namespace Game;

/// <summary>Has the account platform make an account, and signs in to it.</summary>
public class TarvokPlatformRegistMediator : XKAccountMediator<TarvokPlatformRegistView>
{
    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        var clicks = View!.signals!;
        clicks.CloseCall.AddListener(CloseCall);
        clicks.ReturnCall.AddListener(ReturnCall);
        clicks.PhoneRegist.AddListener(PhoneRegist);
        clicks.MailRegist.AddListener(MailRegist);
        clicks.GetPhoneCode.AddListener(GetPhoneCode);
        clicks.GetMailCode.AddListener(GetMailCode);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (View is not { } view)
            return;
        // Each show starts with the agreement toggle on and both inputs empty, so nothing typed
        // for an earlier address is carried over.
        view.agreeTog.Value = true;
        view.mailCode.Text = view.phoneCode.Text = "";
        view.phoneNode.SetActive(IsPhone);
        view.mailNode.SetActive(!IsPhone);
        if (IsPhone)
            view.phoneNum.Text = "{446115}" + Model.accEnterData.phoneNum;
        else
            view.mailNum.Text = "{446116}" + Model.accEnterData.mailNum;
    }

    public override void Breathe()
    {
        base.Breathe();
        if (!IsShow() || View is not { } view)
            return;
        if (IsPhone)
        {
            CheckPhoneRegistState(view);
            CheckPhoneCodeReset(view);
        }
        else
        {
            CheckMailRegistState(view);
            CheckMailCodeReset(view);
        }
    }

    /// <summary>
    /// Any non-empty code will do here; whether it is right is for the server to say.
    /// </summary>
    private static void CheckPhoneRegistState(TarvokPlatformRegistView view) =>
        TarvokPlatformRegistView.SetButtonEnable(view.phoneRegist.Owner, view.agreeTog.Value && view.phoneCode.Text.Length > 0);

    /// <summary>
    /// The input called mailCode takes the password for the new account, so it is checked with
    /// IsPw: "secret1" passes, "secret-1" fails on its hyphen.
    /// </summary>
    private static void CheckMailRegistState(TarvokPlatformRegistView view) =>
        TarvokPlatformRegistView.SetButtonEnable(view.mailRegist.Owner, view.agreeTog.Value && TarvokPlatformTools.IsPw(view.mailCode.Text));

    private static void CheckPhoneCodeReset(TarvokPlatformRegistView view) =>
        TarvokPlatformRegistView.SetGetCodeEnable(view.phoneGetCode, Model.registData.GetPhoneCodeWaitTime());

    private static void CheckMailCodeReset(TarvokPlatformRegistView view)
    {
        // The label is optional, so a layout without mail codes simply skips this.
        if (view.mailGetCode is { } label)
            TarvokPlatformRegistView.SetGetCodeEnable(label, Model.registData.GetMailCodeWaitTime());
    }

    private static void CloseCall() => Panels.Hide.Dispatch(EUIPanel.eXKRegist);

    private static void ReturnCall()
    {
        Panels.Hide.Dispatch(EUIPanel.eXKRegist);
        Panels.Show.Dispatch(EUIPanel.eXKAccountEnter, null);
    }

    private static void GetPhoneCode()
    {
        // The wait starts before the request, and the method that ends it goes along so that it
        // can be cut short.
        Model.registData.ResetPhoneCodeGetTime();
        SendPhoneCode(Model.registData.ClearPhoneCodeWaitTime);
    }

    /// <summary>For layouts that have mail addresses confirmed.</summary>
    private static void GetMailCode()
    {
        // Works as for phones, except that the wait is ended by setting the next allowed time to 0
        // directly.
        Model.registData.ResetMailCodeGetTime();
        SendMailCode(static () => Model.registData.mailCodeNextTime = 0);
    }

    /// <summary>A login with a code makes the account of a new phone.</summary>
    private void PhoneRegist() => TarvokPlatformService.Instance.SendLogin_User(
        new XKUserLogin(Model.accEnterData.phoneNum, "", View!.phoneCode.Text, GameId, XKLoginType.kPhone), Login_WebCall);

    /// <summary>
    /// Only asks for the account. The login follows in WebCall_Regist, once the platform has
    /// confirmed it.
    /// </summary>
    private void MailRegist() => TarvokPlatformService.Instance.SendUserRegist(
        new XKUserRegist(Model.accEnterData.mailNum, View!.mailCode.Text, GameId, XKLoginType.kMail), WebCall_Regist);

    private void WebCall_Regist(string error, XKWebResponse? response)
    {
        // A transport error or an answer of another type ends the registration here, with no tip
        // and no report from this method.
        if (error.Length > 0 || response is not XKWebResponse_UserRegist answer)
            return;
        // Success must come with a login record, since the login that follows takes its account
        // and password from there. Without one, the failure branch runs.
        if (answer is { bSucc: true, loginInfo: { } record })
        {
            Log.Write(LogLevel.INFO, "web注册成功", []);
            TarvokPlatformService.Instance.SendLogin_User(
                new XKUserLogin(record.account, record.password, "", GameId, XKLoginType.kMail), Login_WebCall);
            TarvokPlatform.ReportNewAccount(answer.accountid);
            ERegisterProcessSts.Report(ERegisterProcessSts.RegistSuccess);
            TarvokPlatform.NoteAgreement();
        }
        else
        {
            TarvokPlatform.Instance.PopTip(answer.msg);
            ERegisterProcessSts.Report(ERegisterProcessSts.RegistFail);
        }
        TarvokPlatform.ReportRegistrationEnd("Mail", answer.bSucc);
    }

    /// <summary>
    /// Answers the logins of both paths. The view may be gone by the time the answer comes, so its
    /// inputs are emptied only if it is still alive.
    /// </summary>
    private void Login_WebCall(string error, XKWebResponse? response)
    {
        var login = TarvokPlatform.Instance.CompleteLogin(error, response, answer =>
        {
            if (View.Alive() is { } view)
                view.mailCode.Text = view.phoneCode.Text = "";
            Panels.Hide.Dispatch(EUIPanel.eTarvokPlatformLoginType);
            Panels.Hide.Dispatch(EUIPanel.eXKRegist);
            TarvokPlatform.ReportRegistration(answer);
        });
        // Only a new phone account is reported here, because for mail WebCall_Regist has already
        // reported the end. A null login matches nothing and is passed over.
        if (login is { loginInfo.loginType: XKLoginType.kPhone, isNew: 1 })
            TarvokPlatform.ReportRegistrationEnd("Phone", login.loginSuccess);
    }
}
