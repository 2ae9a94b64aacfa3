namespace Game;

/// <summary>Greets who has signed in, and leads to the account, to the other accounts of this device, or to the first one.</summary>
public class XKWelcomeMediator : XKAccountMediator<XKWelcomeView>
{
    private const float TipSeconds = 3.5f;

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        View!.signals!.UserCall.AddListener(UserCall);
        // A view may be made anew; its mediator listens once.
        var show = GameInstance.signals.tarvokPlatform.ShowAccMgr;
        show.RemoveListener(ShowAccMgr);
        show.AddListener(ShowAccMgr);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (args is [true, ..])
            InitTip(TipSeconds);
        else if (args is [false, ..])
            HideTip();
        Init();
    }

    public void Init()
    {
        if (View is not { } view)
            return;
        view.userRightNode.SetActive(true);
        // In the window's own units: on its first showing it hasn't its size yet.
        view.userRightNode.LocalPosition = GameInstance.Adapt.mRight;
    }

    public void InitTip(float time)
    {
        if (View is not { } view)
            return;
        view.loginTip.Owner.Parent!.SetActive(true);
        if (Model.userCenter.curLoginInfo is { } account)
            view.loginTip.Text = account.loginType == XKLoginType.kVisitor ? "{446106}" : account.account + "{446107}";
        foreach (var part in (Widget[])[view.loginTip, view.loginBg1, view.loginBg2])
        {
            Tweens.Kill(part);
            Tweens.To(static () => 1f, alpha => part.Alpha = alpha, 0f, time).SetTarget(part);
        }
    }

    public void HideTip() => View?.loginTip.Owner.Parent!.SetActive(false);

    public void ShowAccMgr(bool bShow)
    {
        if (IsShow())
            View!.userRightNode.SetActive(bShow);
    }

    public void UserCall() => Panels.Show.Dispatch(
        TarvokPlatform.Instance.IsLogining() ? EUIPanel.eXKAccCenter
        : Model.loginHistory.GetHistoryCount() > 0 ? EUIPanel.eXKChangeACC
        : EUIPanel.eTarvokPlatformLoginType, null);
}
