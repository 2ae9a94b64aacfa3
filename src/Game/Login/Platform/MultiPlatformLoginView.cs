namespace Game;

/// <summary>Lets the player of a shared package choose the group of servers to play on. Another group counts from the next start on.</summary>
public class MultiPlatformLoginView : Component
{
    [Stored] public Button agreeBtn = null!;
    [Stored] public Grid channelGrid = null!;
    [Stored] public SceneObject channelItem = null!;
    [Stored] public Button tipAgreeBtn = null!;
    [Stored] public SceneObject tipView = null!;
    [Stored] public Button? tipChooseErrorAgreeBtn;
    [Stored] public SceneObject? tipChooseErrorView;

    private static MultiPlatformLoginModel Model => MultiPlatformLoginModel.instance;

    /// <summary>0 until the player has picked a group.</summary>
    public int curChooseIndex { get; private set; }

    protected override void OnStart()
    {
        foreach (var group in Model.getServerList())
            AddRow(group);
        channelItem.SetActive(false);
        channelGrid.Reposition();
        tipView.SetActive(false);
        tipChooseErrorView?.SetActive(false);
        UIEventListener.Get(agreeBtn.Owner).onClick = _ => onClickAgreeBtn();
        UIEventListener.Get(tipAgreeBtn.Owner).onClick = static _ => Host.Quit();
        if (tipChooseErrorAgreeBtn != null)
            UIEventListener.Get(tipChooseErrorAgreeBtn.Owner).onClick = _ => tipChooseErrorView?.SetActive(false);
    }

    public void onClickAgreeBtn()
    {
        if (curChooseIndex == 0)
        {
            tipChooseErrorView?.SetActive(true);
            return;
        }
        var stored = Model.getOpenedServerItem()?.channelIndex;
        if (stored != curChooseIndex)
        {
            Model.UpdateServerStatus(curChooseIndex);
            ForgetAccount();
        }
        if (stored is null || stored == curChooseIndex)
            closeView();
        else
            tipView.SetActive(true);
    }

    public void closeView()
    {
        Model.isMultiPlatformChoose = true;
        Owner.SetActive(false);
        Owner.Destroy();
    }

    /// <summary>Servers and accounts of one group mean nothing to another.</summary>
    private static void ForgetAccount()
    {
        File.Delete(Folders.Persistent + XKLoginHistory.FileName);
        var login = GameInstance.model.login;
        foreach (var key in (string[])[login.SAVE_SERVER_SHOW_NAME, login.SAVE_SERVER_NAME, login.SAVE_ACCOUNT_NAME, login.SAVE_MISSION_WORD])
            Preferences.SetText(key, "");
    }

    private void AddRow(MultiPlatformLoginServerItem group)
    {
        var row = channelItem.Clone(channelGrid.Owner);
        row.SetActive(true);
        row.LocalScale = Vector3.One;
        row.Find("Label")!.GetComponent<Label>()!.Text = group.channelName;
        if (group.channelStatus == 1)
        {
            row.GetComponentInChildren<Toggle>()!.Value = true;
            curChooseIndex = group.channelIndex;
        }
        UIEventListener.Get(row).onClick = _ => curChooseIndex = group.channelIndex;
    }
}
