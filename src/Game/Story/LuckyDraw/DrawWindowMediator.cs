using System.Globalization;

namespace Game;

/// <summary>
/// What both windows of the lucky draw do: they check the price, ask for the draw, and lay out what came. Each window listens
/// all the time, and acts while it shows.
/// </summary>
public abstract class DrawWindowMediator<TView, TSignal> : UITemplateMediator<TView>
    where TView : DrawWindowView<TSignal> where TSignal : DrawWindowSignal, new()
{
    private const int PriceOfOne = 100;
    private const int PriceOfMany = 1000;
    private const uint TooPoor = 505011;
    private const long MostShown = 99999;

    /// <summary>The laid out rewards in their order, and those that are still to pop in.</summary>
    public readonly List<SceneObject> tmpRewardObjectArray = [];

    /// <summary>From one reward to the next.</summary>
    public readonly float kItemSize;

    /// <summary>Rewards in a row.</summary>
    public readonly int kVerNum = 5;

    protected DrawWindowMediator(float itemSize)
    {
        kItemSize = itemSize;
        var hero = GameInstance.hero;
        hero.AddAttrListener(EAttrObjects.GameMoney, UpdateMoney);
        hero.AddAttrListener(EAttrObjects.RealMoney, UpdateEMoney);
        hero.AddAttrListener(EAttrObjects.Tried, UpdateChip);
        GameInstance.signals.luckyDraw.showRewardUi.AddListener(InitRewardObjArr);
    }

    protected static LuckyDrawModel Draw => GameInstance.model.luckyDraw;

    /// <summary>The same in the world, where the interface is smaller on high screens.</summary>
    protected float Step => kItemSize * QVAdapt.instance.Scale;

    /// <summary>The distance of the second row, in sizes of an item.</summary>
    protected virtual float RowStep => 1;

    public override void OnCreated(object view, object?[]? args)
    {
        if (view is TView { signals: { } raised })
            Listen(raised);
        base.OnCreated(view, args);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        // A change of scene may have taken the window away while rewards hung in it.
        ReleaseRewardUi();
        UpdateMoney();
        UpdateEMoney();
        UpdateChip();
    }

    public void UpdateMoney() => View.Alive()?.SetMoney(Shown(GameInstance.hero.GameMoney));

    public void UpdateEMoney() => View.Alive()?.SetEMoney(Shown(GameInstance.hero.RealMoney));

    public void UpdateChip() => View.Alive()?.SetChip(Shown(GameInstance.hero.Tried));

    public abstract void Close();

    public abstract void EnterIntoSkillBag();

    public void OneDraw() => Ask(LuckyDrawCount.kOne, PriceOfOne);

    public void ManyDraw() => Ask(LuckyDrawCount.kMany, PriceOfMany);

    /// <summary>Lays out what was drawn.</summary>
    public void InitRewardObjArr()
    {
        // The other window would show them when it opens the next time.
        if (View.Alive() is not { activeSelf: true } view)
            return;
        SetRewardUIVisible(true);
        view.ReleaseItems();
        tmpRewardObjectArray.Clear();
        view.SetRewardUiPosition(Vector3.Zero);
        foreach (var reward in Draw.luckyDrawRewards)
        {
            var (name, icon, atlas) = Describe(view, reward.idItemtype);
            Note(reward.idItemtype, icon, name);
            if (view.GetRewardItem(atlas, icon?.ToString(CultureInfo.InvariantCulture), name) is not { } item)
                continue;
            view.ShowRewardItem(item);
            Place(item);
            tmpRewardObjectArray.Add(item);
        }
        Centre(view, tmpRewardObjectArray.Count);
        view.SetFinishUiVisible(true);
    }

    /// <summary>A reward has popped in: the next one follows, and after the last one the player may go on.</summary>
    public void ActionFinish()
    {
        if (View.Alive() is not { } view)
            return;
        if (tmpRewardObjectArray.Count == 0)
        {
            view.SetFinishUiVisible(true);
            return;
        }
        var next = tmpRewardObjectArray[0];
        tmpRewardObjectArray.RemoveAt(0);
        view.PlayAction(next);
    }

    public void ReleaseRewardUi()
    {
        View.Alive()?.ReleaseItems();
        SetRewardUIVisible(false);
    }

    /// <summary>The player has seen enough. Strays that he owned before have left dust, and he is told how much.</summary>
    public void DrawFinish()
    {
        if (View.Alive() is not { } view)
            return;
        ReleaseRewardUi();
        var owned = Draw.luckyDrawRewards.Where(static reward => reward.state == LuckyDrawRewardState.kOld).ToList();
        if (Draw.drawType != LuckyDrawType.kSprite || owned.Count == 0)
            return;
        var names = owned.Select(static reward => reward.idItemtype).Distinct()
            .Select(static id => GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(id)?.name ?? "");
        view.SetFenjieTip(Tell(names, owned.Sum(static reward => (long)reward.nNum)));
        view.SetFenjieTipVisible(true);
    }

    public void ClickFenjieTip() => ReleaseRewardUi();

    public void SetRewardUIVisible(bool visible)
    {
        if (View.Alive() is not { } view)
            return;
        view.SetRewardUiVisible(visible);
        view.SetFinishUiVisible(false);
        view.SetFenjieTipVisible(false);
    }

    /// <summary>Before the view shows, so that scripts that follow it hear of everything later.</summary>
    protected virtual void Listen(TSignal raised)
    {
        raised.close.AddListener(Close);
        raised.skillBag.AddListener(EnterIntoSkillBag);
        raised.oneDraw.AddListener(OneDraw);
        raised.manyDraw.AddListener(ManyDraw);
        raised.drawFinish.AddListener(DrawFinish);
        raised.clickFenJieTip.AddListener(ClickFenjieTip);
        raised.actionFinish.AddListener(ActionFinish);
    }

    /// <summary>The text about strays that were owned before.</summary>
    protected abstract string Tell(IEnumerable<string> names, long dust);

    /// <summary>Follows the layout in the log, where a window wants that.</summary>
    protected virtual void Note(uint id, uint? icon, string? name)
    {
    }

    /// <summary>Moves the rewards to the middle of the screen.</summary>
    protected abstract void Centre(TView view, int count);

    private static string Shown(long value) => Math.Min(value, MostShown).ToString(CultureInfo.InvariantCulture);

    private static (string? Name, uint? Icon, SpriteAtlas? Atlas) Describe(TView view, uint id) => Draw.drawType switch
    {
        LuckyDrawType.kSkill when GameInstance.confgis.cfgSkillBookMgr.GetConfig(id) is { } thing => (thing.name, thing.icon, view.skillAtlas),
        LuckyDrawType.kSprite when GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(id) is { } stray => (stray.name, stray.icon_id, view.spriteAtlas),
        _ => default,
    };

    private void Ask(LuckyDrawCount count, int price)
    {
        if (View.Alive() is null)
            return;
        if (GameInstance.hero.GameMoney < price)
            PopupHelper.FloatWord(StringHelper.GetCfgStringContent(TooPoor));
        else
            LuckyDrawService.instance.SendLuckyDraw((int)Draw.drawType, (int)count);
    }

    private void Place(SceneObject item)
    {
        var placed = tmpRewardObjectArray.Count;
        if (placed == kVerNum)
            item.Position = tmpRewardObjectArray[0].Position - Vector3.Up * (Step * RowStep);
        else if (placed > 0)
            item.Position = tmpRewardObjectArray[^1].Position + Vector3.Right * Step;
    }
}
