namespace Game;

/// <summary>Gives a visitor's account a mail address and a password, once the server knows that the address is free.</summary>
public class XKBindMediator : XKAccountMediator<XKBingView>
{
    private const uint AddressTaken = 446006;
    private const uint Bound = 446008;
    private const uint PasswordRule = 502218;

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        var clicks = View!.signals!;
        clicks.BindCall.AddListener(BindCall);
        clicks.PhoneRegistCall.AddListener(PhoneRegistCall);
        clicks.MailRegistCall.AddListener(MailRegistCall);
        clicks.CloseCall.AddListener(CloseCall);
        MailTypes.Fill(View.mailTypeGrid, View.NewMailTypeItem, View.mailBindInput);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (View is { } view)
            view.mailBindInput.Text = view.mailPW.Text = "";
        CheckMail();
    }

    public override void Breathe()
    {
        base.Breathe();
        CheckMail();
    }

    private void CheckMail()
    {
        if (!IsShow() || View is not { } view)
            return;
        var mail = view.mailBindInput.Text;
        XKBingView.SetButtonEnable(view.bindBtn, TarvokPlatformTools.IsMail(mail));
        MailTypes.Offer(view.mailTypeGrid, mail);
    }

    private void BindCall()
    {
        var (mail, password) = (View!.mailBindInput.Text, View.mailPW.Text);
        // With another password the login window would keep the player out.
        if (!TarvokPlatformTools.IsPw(password))
        {
            Tell(TarvokPlatformTools.GetConfigStr(PasswordRule));
            return;
        }
        TarvokPlatformService.Instance.SendIsMailRegist(new XKMailIsRegist(mail, GameId), (error, response) =>
        {
            // What kept the answer from coming has been shown already.
            if (error.Length > 0 || response is not XKWebResponse_MailIsRegist answer)
                return;
            if (answer.IsRegist())
                Tell(TarvokPlatformTools.GetConfigStr(AddressTaken));
            else if (answer.IsError())
                Tell(answer.msg);
            else if (answer.IsUnRegist() && Model.userCenter.curLoginInfo is { } visitor)
            {
                TarvokPlatformService.Instance.SendBindMail_Visitor(
                    new XKVisitorBind_Mail(mail, visitor.account, password, GameId), Bind_WebCall);
            }
        });
    }

    private static void Bind_WebCall(string error, XKWebResponse? response)
    {
        if (error.Length > 0 || response is not XKWebResponse_MailBind answer)
            return;
        if (!answer.IsSucc())
        {
            Tell(answer.msg);
            return;
        }
        Model.userCenter.VisitorBind(answer.loginInfo);
        Tell(TarvokPlatformTools.GetConfigStr(Bound));
        CloseCall();
    }

    private static void PhoneRegistCall()
    {
    }

    private static void MailRegistCall()
    {
        Model.loginTypeData.CurLoginType = XKLoginType.kMail;
        Panels.Show.Dispatch(EUIPanel.eXKAccountEnter, null);
        CloseCall();
    }

    private static void CloseCall() => Panels.Hide.Dispatch(EUIPanel.eXKBind);

    private static void Tell(string text) => TarvokPlatform.Instance.PopTip(text);
}
