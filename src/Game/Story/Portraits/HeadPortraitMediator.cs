/*
 * Joins the owned ids of the model, the config tables and the hero's attributes to the view.
 * OnShow rebuilds both lists, has the view laid out and then sets the marks. A tap arrives as a
 * place in the view, is turned into an id through the list and goes to HeadPortraitService.
 * Nothing is marked at that point: the mark moves when UpdateAttr hears of the changed attribute.
 */
namespace Game;

/// <summary>
/// Lists the portraits and frames: first those that the player owns, then all others. The marks follow the hero's
/// attributes, which only the server changes.
/// </summary>
public class HeadPortraitMediator : UITemplateMediator<HeadPortraitView>
{
    // What can be touched, in the order shown. Something owned that the tables lack has no place.
    private readonly List<uint> icons = [];
    private readonly List<uint> frames = [];

    private HeadPortraitModel m_Model = null!;

    public override void OnCreated(object view, object?[]? args)
    {
        m_Model = GameInstance.model.headPortrait;
        base.OnCreated(view, args);
        GameInstance.hero.AddAttrListener(UpdateAttr);
        if (View?.signals is not { } signals)
            return;
        signals.onClickPortrait.AddListener(OnClickPortrait);
        signals.onClickPortraitFram.AddListener(OnClickPortraitFram);
        signals.onClickPortraitItem.AddListener(OnClickPortraitItem);
        signals.onClickPortraitFrameItem.AddListener(OnClickPortraitFrameItem);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        // Both lists must be filled before the marks are set, since marking looks up the hero's
        // choice in them.
        FillIcons();
        FillFrames();
        View.Alive()?.LayOut();
        MarkFrame();
        MarkIcon();
    }

    public void OnClickPortraitItem(int index)
    {
        // Owned entries come first, so a place from icons.Count on is a portrait the player lacks,
        // and nothing is sent for it.
        if (index >= 0 && index < icons.Count)
            HeadPortraitService.instance.SendChangHeadIcon(icons[index]);
    }

    public void OnClickPortraitFrameItem(int index)
    {
        if (index >= 0 && index < frames.Count)
            HeadPortraitService.instance.SendChangHeadFrameIcon(frames[index]);
    }

    public void OnClickPortrait() => View.Alive()?.ShowFrames(false);

    public void OnClickPortraitFram() => View.Alive()?.ShowFrames(true);

    public void UpdateAttr(int key, object? value, object? former)
    {
        if (key == (int)EAttrObjects.HeadFrameIcon)
            MarkFrame();
        else if (key == (int)EAttrObjects.HeadIcon)
            MarkIcon();
    }

    private void FillIcons()
    {
        if (View.Alive() is not { } view)
            return;
        var table = GameInstance.confgis.cfgHeadIconMgr.ItemTable;
        icons.Clear();
        // Ids without a row are dropped here, so the lookup by id below can't fail and a place in
        // this list equals the place in the view.
        icons.AddRange(m_Model.m_HeadIcon.Where(table.ContainsKey));
        var index = 0;
        // With 7 and 3 owned and table keys 1, 3, 7, 9, the order is 7, 3, 1, 9; places 0 and 1
        // are enabled, 2 and 3 are not.
        foreach (var id in icons.Concat(table.Keys.Except(icons)))
        {
            view.SetPortraitIcon(index, table[id].icon_id);
            view.SetPortraitEnbel(index, index < icons.Count);
            index++;
        }
    }

    private void FillFrames()
    {
        if (View.Alive() is not { } view)
            return;
        var table = GameInstance.confgis.cfgHeadFrameIconMgr.ItemTable;
        frames.Clear();
        frames.AddRange(m_Model.m_HeadFrameIcon.Where(table.ContainsKey));
        var index = 0;
        foreach (var id in frames.Concat(table.Keys.Except(frames)))
        {
            var row = table[id];
            view.SetFrame(index, row.icon_id, row.name, row.descrip);
            view.SetFrameEnabled(index, index < frames.Count);
            index++;
        }
    }

    private void MarkIcon()
    {
        ShowChosen();
        // A choice that isn't among the owned icons gives -1 and leaves the marks as they are; the
        // larger picture has been updated by then all the same.
        if (icons.IndexOf(GameInstance.hero.HeadIcon) is >= 0 and var chosen)
            View.Alive()?.MarkIcon(chosen, GameInstance.confgis.cfgHeadIconMgr.ItemTable.Count);
    }

    private void MarkFrame()
    {
        ShowChosen();
        if (frames.IndexOf(GameInstance.hero.HeadFrameIcon) is >= 0 and var chosen)
            View.Alive()?.MarkFrame(chosen, GameInstance.confgis.cfgHeadFrameIconMgr.ItemTable.Count);
    }

    private void ShowChosen()
    {
        var (hero, tables) = (GameInstance.hero, GameInstance.confgis);
        // A choice without a table row falls back to 0, which the view turns into the sprite name
        // "0".
        View.Alive()?.ShowChosen(tables.cfgHeadIconMgr.GetConfig(hero.HeadIcon)?.icon_id ?? 0, tables.cfgHeadFrameIconMgr.GetConfig(hero.HeadFrameIcon)?.icon_id ?? 0);
    }
}
