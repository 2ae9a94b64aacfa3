namespace Game;

/// <summary>Asks whether the typed phone number or mail address has an account: it signs in, or registers.</summary>
public class XKAccountEnterMediator : XKAccountMediator<XKAccountEnterView>
{
    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        var clicks = View!.signals!;
        clicks.MailNext.AddListener(MailNext);
        clicks.PhoneNext.AddListener(PhoneNext);
        clicks.CloseCall.AddListener(CloseCall);
        clicks.ReturnCall.AddListener(ReturnCall);
        MailTypes.Fill(View.mailTypeGrid, View.NewMailTypeItem, View.MailEnterAccountNodeInput);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (View is not { } view)
            return;
        view.Phone.SetActive(IsPhone);
        view.Mail.SetActive(Model.loginTypeData.CurLoginType == XKLoginType.kMail);
        ChackPhone(view);
        CheckMail(view);
    }

    public override void Breathe()
    {
        base.Breathe();
        if (!IsShow() || View is not { } view)
            return;
        ChackPhone(view);
        CheckMail(view);
    }

    private static void ChackPhone(XKAccountEnterView view)
    {
        if (IsPhone)
            XKAccountEnterView.SetButtonEnable(view.PhoneEnterAccountNodeNext.Owner, TarvokPlatformTools.IsPhone(view.GetPhoneNumWithoutFormat()));
    }

    private static void CheckMail(XKAccountEnterView view)
    {
        if (IsPhone)
            return;
        var mail = view.MailEnterAccountNodeInput.Text;
        XKAccountEnterView.SetButtonEnable(view.MailEnterAccountNodeNext.Owner, TarvokPlatformTools.IsMail(mail));
        MailTypes.Offer(view.mailTypeGrid, mail);
    }

    private void PhoneNext()
    {
        Model.accEnterData.phoneNum = View!.GetPhoneNumWithoutFormat();
        TarvokPlatformService.Instance.SendIsRegist_Phone(new XKPhoneIsRegist(Model.accEnterData.phoneNum, GameId), GoOn);
    }

    private void MailNext()
    {
        Model.accEnterData.mailNum = View!.MailEnterAccountNodeInput.Text;
        TarvokPlatformService.Instance.SendIsMailRegist(new XKMailIsRegist(Model.accEnterData.mailNum, GameId), GoOn);
    }

    /// <summary>What kept the answer from coming has been shown already.</summary>
    private static void GoOn(string error, XKWebResponse? response)
    {
        if (error.Length > 0 || response is not XKWebResponse_IsRegist answer)
            return;
        if (answer.IsError())
            TarvokPlatform.Instance.PopTip(answer.msg);
        else if (answer.IsRegist() || answer.IsUnRegist())
        {
            Panels.Show.Dispatch(answer.IsRegist() ? EUIPanel.eXKLogin : EUIPanel.eXKRegist, null);
            CloseCall();
        }
    }

    private static void CloseCall() => Panels.Hide.Dispatch(EUIPanel.eXKAccountEnter);

    private static void ReturnCall()
    {
        Panels.Show.Dispatch(EUIPanel.eTarvokPlatformLoginType, null);
        CloseCall();
    }
}
