/*
 * Adapts the shared draw window to the kind held in Draw.drawType, with rewards 150 apart. The
 * base class handles prices, requests and the laying out of rewards; this class supplies the
 * titles, the dust text, the centring and the ways out. The kind must be chosen before the window
 * shows, because OnShow dresses the view from it.
 */
namespace Game;

/// <summary>Fills the draw window for the chosen kind.</summary>
public class LuckyDrawMediator() : DrawWindowMediator<LuckyDrawView, LuckyDrawViewSignal>(150)
{
    private const uint OwnedBefore = 505012;

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        InitUi();
    }

    public override bool Hide(byte hideType, bool isDestory)
    {
        // The models go first, while the view can still be reached.
        View.Alive()?.Destory3DModel();
        return base.Hide(hideType, isDestory);
    }

    public override void Close()
    {
        var panels = GameInstance.signals.commanUI;
        panels.Hide.Dispatch(EUIPanel.eLuckyDraw);
        // There one chooses anew.
        Draw.drawType = LuckyDrawType.kNotType;
        panels.Show.Dispatch(EUIPanel.eLuckyDrawSelect, []);
    }

    public override void EnterIntoSkillBag()
    {
        var panels = GameInstance.signals.commanUI;
        panels.Hide.Dispatch(EUIPanel.eLuckyDraw);
        // MagicBagMediator takes this argument as the panel to return to. Unlike Close, drawType
        // is kept, so the window comes back dressed for the same kind.
        panels.Show.Dispatch(EUIPanel.eMagicBag, [EUIPanel.eLuckyDraw]);
    }

    protected override void Listen(LuckyDrawViewSignal raised)
    {
        base.Listen(raised);
        raised.releaseRewardUi.AddListener(ReleaseRewardUi);
    }

    /// <summary>
    /// Each name is followed by a space, so two names give "A B " as the first value and the dust
    /// as the second.
    /// </summary>
    protected override string Tell(IEnumerable<string> names, long dust) =>
        StringHelper.Format(StringHelper.GetCfgStringContent(OwnedBefore), [string.Concat(names.Select(static name => name + " ")), dust]);

    protected override void Note(uint id, uint? icon, string? name)
    {
        Log.Write("{0}", [id]);
        Log.Write(" img:{0} name:{1}one.idItemtype{2}", [icon, name, id]);
    }

    protected override void Centre(LuckyDrawView view, int count)
    {
        // The offset is subtracted, so a negative y moves up. Ten rewards at scale 1 make two
        // rows: they move 4 * 150 / 2 = 300 left and 75 up. A single reward stays at zero.
        if (count > kVerNum)
            view.SetRewardUiOffset((kVerNum - 1) * Step / 2, -Step / 2);
        else if (count > 1)
            view.SetRewardUiOffset(count * Step / 2, 0);
    }

    private void InitUi()
    {
        if (View.Alive() is not { } view)
            return;
        // Any other kind, such as kNotType, leaves the view as it was.
        switch (Draw.drawType)
        {
            case LuckyDrawType.kSkill:
                view.ActiveSpriteChip(false, "");
                Dress(view, "1400130", "1400129", view.posSkill, true);
                break;
            case LuckyDrawType.kSprite:
                view.ActiveSpriteChip(true, "");
                // The call above passes an empty text, so the hero's amount is written after it.
                UpdateChip();
                Dress(view, "1400139", "1400141", view.posSpr, false);
                break;
        }
    }

    private static void Dress(LuckyDrawView view, string title, string ground, SceneObject? bagPlace, bool hasBag)
    {
        view.SetTitleSprite(title);
        view.SetStoreTitle(ground);
        // Without a living marker the bag button's position is left alone.
        if (bagPlace.Alive() is { } place)
            view.skillBagPos = place.Position;
        view.skillBag.Alive()?.Owner.SetActive(hasBag);
    }
}
