namespace Game;

/// <summary>Lets the player sign in with another account of this device, or forget one.</summary>
public class XKChangeAccMediator : XKAccountMediator<XKChangeAccView>
{
    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        var clicks = View!.signals!;
        clicks.PopList.AddListener(PopList);
        clicks.CloseCall.AddListener(CloseCall);
        clicks.LoginCall.AddListener(LoginCall);
        clicks.ChangeAcc.AddListener(ChangeAcc);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (View is not { } view)
            return;
        view.scroll.Owner.SetActive(false);
        view.scrollDrag.SetActive(false);
        InitHistoryNode(view);
    }

    public override void Breathe()
    {
        base.Breathe();
        if (IsShow() && View is { } view)
            XKChangeAccView.SetButtonEnable(view.loginBtn, view.name.Text.Length > 0);
    }

    /// <summary>Fills the list, the latest account first, which is also the one that is chosen.</summary>
    private void InitHistoryNode(XKChangeAccView view)
    {
        foreach (var item in view.grid.GetChildList())
        {
            item.SetParent(null, false);
            item.Destroy();
        }
        foreach (var account in Model.loginHistory.history.Values.Reverse())
        {
            var item = view.userPre.Clone(view.grid.Owner);
            item.LocalScale = Vector3.One;
            item.SetActive(true);
            item.Name = account.loginType == XKLoginType.kVisitor ? Model.VisitorName : account.account;
            item.Find("Name")!.GetComponent<Label>()!.Text = item.Name;
            UIEventListener.Get(item.Find("Del")!).onClick = DelRecord;
            UIEventListener.Get(item.Find("NameBox")!).onClick = ClickUser;
        }
        view.grid.Reposition();
        view.scroll.ResetPosition();
        var latest = Model.loginHistory.GetLastUser();
        SelectUser(latest == null ? "" : latest.loginType == XKLoginType.kVisitor ? Model.VisitorName : latest.account);
    }

    /// <summary>The name under which the history knows an account of the list.</summary>
    private static string GetKey(string shownName) => shownName == Model.VisitorName ? PlatformHelp.SdkManager.GetMac() : shownName;

    private void SelectUser(string account) => View!.name.Text = account;

    private void PopList()
    {
        var list = View!.scroll.Owner;
        View.scrollDrag.SetActive(!list.ActiveSelf);
        list.SetActive(!list.ActiveSelf);
        // A hidden list has no size, and so no place.
        if (list.ActiveSelf)
            View.scroll.ResetPosition();
    }

    private void ClickUser(SceneObject item)
    {
        SelectUser(item.Parent!.Name);
        PopList();
    }

    private void DelRecord(SceneObject item)
    {
        var account = GetKey(item.Parent!.Name);
        Model.loginHistory.RemoveUser(account);
        if (Model.userCenter.curLoginInfo?.account == account)
        {
            TarvokPlatform.Instance.Exit();
            Model.userCenter.Forget();
        }
        InitHistoryNode(View!);
        if (Model.loginHistory.GetHistoryCount() == 0)
            ChangeAcc();
    }

    private void LoginCall()
    {
        if (!Model.loginHistory.history.TryGetValue(GetKey(View!.name.Text), out var account))
            return;
        var platform = TarvokPlatform.Instance;
        switch (account.loginType, account.pwType)
        {
            case (XKLoginType.kVisitor, _):
                platform.SendVisitorLogin(LoginVisitor_WebCall, true);
                break;
            case (XKLoginType.kPhone or XKLoginType.kMail, XKPasswordType.kPassword):
                platform.LoginByPassword(account, static _ => CloseCall());
                break;
            case (XKLoginType.kPhone or XKLoginType.kMail, XKPasswordType.kVerification):
                CloseCall();
                platform.LoginByToken(account);
                break;
        }
    }

    private static void LoginVisitor_WebCall(string error, XKWebResponse? response) =>
        TarvokPlatform.Instance.CompleteLogin(error, response, static login =>
        {
            CloseCall();
            TarvokPlatform.ReportRegistration(login);
        });

    private static void CloseCall() => Panels.Hide.Dispatch(EUIPanel.eXKChangeACC);

    private static void ChangeAcc()
    {
        CloseCall();
        Panels.Show.Dispatch(EUIPanel.eTarvokPlatformLoginType, null);
    }
}
