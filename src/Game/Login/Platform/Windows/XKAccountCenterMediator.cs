namespace Game;

/// <summary>What a signed-in player can do with his account: give it an address or another password, or leave it.</summary>
public class XKAccountCenterMediator : XKAccountMediator<XKAccountCenterView>
{
    private const uint PasswordSet = 446007;

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        var clicks = View!.signals!;
        clicks.UCReturn.AddListener(UCReturn);
        clicks.VisitorExit.AddListener(TarvokPlatform.Instance.Exit);
        clicks.VisitorBind.AddListener(VisitorBind);
        clicks.UCSetPW.AddListener(UCSetPW);
        clicks.UCChangeAccount.AddListener(UCChangeAccount);
        clicks.XKClose.AddListener(XKClose);
        clicks.XKShowPW.AddListener(XKShowPW);
        clicks.XKNext.AddListener(XKNext);
        clicks.PlayEnd.AddListener(PlayEnd);
        SpreadHalves(View);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (View is not { } view)
            return;
        view.userCenterNode.SetActive(true);
        view.SetPWNode.SetActive(false);
        ShowPassword(view, false);
        view.xkShowPW.Text = "{446108}";

        var account = Model.userCenter.curLoginInfo;
        var isVisitor = account?.loginType == XKLoginType.kVisitor;
        var isRegistered = account?.loginType is XKLoginType.kPhone or XKLoginType.kMail;
        view.visitorNode.SetActive(isVisitor);
        view.visitorNodeBindBtn.SetActive(isVisitor);
        view.registerNode.SetActive(isRegistered);
        view.registerNodeChangeAccountBtn.SetActive(isRegistered);
        if (isVisitor)
        {
            view.ucTitle.Text = "{446109}";
            view.visitorNodeAccount.Text = Model.VisitorName;
        }
        else if (isRegistered)
        {
            view.ucTitle.Text = account!.loginType == XKLoginType.kPhone ? "{446110}" : "{446111}";
            view.registerNodeAccount.Text = account.account;
        }
    }

    public override void Breathe()
    {
        base.Breathe();
        if (IsShow() && View is { } view)
            CheckSetPWNext(view);
    }

    private static void CheckSetPWNext(XKAccountCenterView view) => XKAccountCenterView.SetButtonEnable(
        view.xkNext, Model.userCenter.setPWaiter.GetWaitTime() == 0 && TarvokPlatformTools.IsPw(view.xkInput.Text));

    /// <summary>The halves begin at the edges of the screen, from where an opening animation may bring them in.</summary>
    private static void SpreadHalves(XKAccountCenterView view)
    {
        if (LogicApp.instance?.UICamera is not { } camera)
            return;
        var depth = camera.WorldToScreen(view.ucLeftNode.Position).z;
        view.ucLeftNode.Position = camera.ScreenToWorld(new Vector3(0, Screen.Height / 2, depth));
        view.ucRightNode.Position = camera.ScreenToWorld(new Vector3(Screen.Width, Screen.Height / 2, depth));
    }

    /// <summary>The opening animation has ended.</summary>
    private void PlayEnd()
    {
        if (View is not { } view)
            return;
        if (GameInstance.ui.GetAnchor(EUIAnchor.eLeft) is { } left)
            view.ucLeftNode.Position = left.Position;
        if (GameInstance.ui.GetAnchor(EUIAnchor.eRight) is { } right)
            view.ucRightNode.Position = right.Position;
    }

    private static void UCReturn() => Panels.Hide.Dispatch(EUIPanel.eXKAccCenter);

    private static void VisitorBind()
    {
        Panels.Hide.Dispatch(EUIPanel.eXKAccCenter);
        Panels.Show.Dispatch(EUIPanel.eXKBind, null);
    }

    private static void UCChangeAccount()
    {
        TarvokPlatform.Instance.Exit();
        Panels.Show.Dispatch(Model.loginHistory.GetHistoryCount() == 0 ? EUIPanel.eTarvokPlatformLoginType : EUIPanel.eXKChangeACC, null);
    }

    // ---- another password ----

    private void UCSetPW()
    {
        View!.SetPWNode.SetActive(true);
        View.xkInput.Text = "";
    }

    private void XKClose() => View!.SetPWNode.SetActive(false);

    private void XKShowPW()
    {
        var isHidden = View!.xkInput.InputType == InputType.Password;
        ShowPassword(View, isHidden);
        View.xkShowPW.Text = isHidden ? "{446112}" : "{446113}";
    }

    private static void ShowPassword(XKAccountCenterView view, bool isClear)
    {
        view.xkInput.InputType = isClear ? InputType.Standard : InputType.Password;
        view.xkInput.UpdateLabel();
    }

    private void XKNext()
    {
        Model.userCenter.setPWaiter.RetsetNextActiveTime();
        TarvokPlatformService.Instance.SendSetPassword(
            new XKSetPassword(Model.userCenter.token, View!.xkInput.Text, GameId), SetPw_WebCall);
    }

    private void SetPw_WebCall(string error, XKWebResponse? response)
    {
        Model.userCenter.setPWaiter.Clear();
        if (error.Length > 0 || response is not XKWebResponse_SetPassword answer)
            return;
        if (!answer.IsSucc())
        {
            TarvokPlatform.Instance.PopTip(answer.msg);
            return;
        }
        Model.userCenter.SetPassword(answer.password);
        View.Alive()?.SetPWNode.SetActive(false);
        TarvokPlatform.Instance.PopTip(TarvokPlatformTools.GetConfigStr(PasswordSet));
    }
}
