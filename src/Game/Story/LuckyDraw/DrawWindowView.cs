namespace Game;

/// <summary>What both windows of the lucky draw show: money, the rewards, and the tip about strays that are owned already. A template may lack any of it.</summary>
public abstract class DrawWindowView<T> : UIBaseView<T> where T : DrawWindowSignal, new()
{
    private const float PopInTime = 0.4f;

    /// <summary>One reward, with the children "Label" and "Sprite".</summary>
    [Stored] public SceneObject? rewardItem;
    [Stored] public SceneObject? rewardUi;
    [Stored] public SceneObject? rewardNode;
    [Stored] public Button? Finish;
    [Stored] public SpriteAtlas? skillAtlas;
    [Stored] public SpriteAtlas? spriteAtlas;
    [Stored] public SceneObject? Fenjietip;
    [Stored] public Label? FenjietipStr;
    [Stored] public Button? tipSure;
    [Stored] public Label? money;
    [Stored] public Label? eMoney;
    [Stored] public Button? close;
    [Stored] public Button? skillBag;

    public override bool Init()
    {
        if (!base.Init() || signals is not { } raised)
            return false;
        OnClick(Finish, raised.drawFinish.Dispatch);
        OnClick(tipSure, raised.clickFenJieTip.Dispatch);
        OnClick(skillBag, raised.skillBag.Dispatch);
        return true;
    }

    public void SetMoney(string num) => SetText(money, num);

    public void SetEMoney(string num) => SetText(eMoney, num);

    /// <summary>How much dust the hero has.</summary>
    public abstract void SetChip(string num);

    public void SetFenjieTip(string str) => SetText(FenjietipStr, str);

    public void SetRewardUiVisible(bool visible) => rewardNode.Alive()?.SetActive(visible);

    public void SetFinishUiVisible(bool visible) => Finish.Alive()?.Owner.SetActive(visible);

    public void SetFenjieTipVisible(bool visible) => Fenjietip.Alive()?.SetActive(visible);

    public void SetRewardUiPosition(Vector3 pos) => rewardUi.Alive()?.Position = pos;

    /// <summary>Moves the rewards to the left and down.</summary>
    public void SetRewardUiOffset(float x, float y) => rewardUi.Alive()?.Position -= new Vector3(x, y, 0);

    public void ReleaseItems()
    {
        if (rewardUi.Alive() is not { } parent)
            return;
        for (var i = parent.ChildCount - 1; i >= 0; i--)
            parent.GetChild(i).DestroyNow();
    }

    /// <summary>A reward's picture and name; nothing without a template.</summary>
    public SceneObject? GetRewardItem(SpriteAtlas? atlas, string? iconId, string? describe)
    {
        if (rewardItem.Alive() is not { } template)
            return null;
        var item = template.Clone(template.Parent);
        item.SetActive(true);
        SetText(item.Find("Label")?.GetComponent<Label>(), describe ?? "");
        if (iconId != null && atlas.Alive() != null && item.Find("Sprite")?.GetComponent<Sprite>() is { } picture)
            (picture.Atlas, picture.SpriteName) = (atlas, iconId);
        return item;
    }

    public void ShowRewardItem(SceneObject item) => item.SetParent(rewardUi.Alive());

    // ---- popping in one by one, for scripts that want it ----

    public void AddAction(SceneObject go)
    {
        var tween = go.GetOrAddComponent<ScaleTween>();
        (tween.From, tween.To, tween.Duration, tween.Enabled) = (Vector3.Zero, Vector3.One, PopInTime, false);
        tween.Finished = ActionFinish;
    }

    public void PlayAction(SceneObject go) => go.GetComponent<ScaleTween>()?.PlayForward();

    public void ActionFinish() => signals?.actionFinish.Dispatch();

    protected static void SetText(Label? label, string text) => label.Alive()?.Text = text;

    /// <summary>Takes the place of what a click on the widget did before.</summary>
    protected static void OnClick(Component? widget, Action action)
    {
        if (widget.Alive() is { } target)
            UIEventListener.Get(target.Owner).onClick = _ => action();
    }
}
