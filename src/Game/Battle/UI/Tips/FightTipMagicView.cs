/*
 * Shows a skill's figures and texts, and sorts signs for the target's two attributes into three
 * grids by how the attack works on each. SetMagicTipCombatAttr empties the grids, lets AddDefender
 * pick a grid and AddGridSprite put the sign there, then hides the sections that stayed empty and
 * shrinks the tip by their height. Each grid's parent is its section, and the sections are laid
 * out by m_Grid.
 */
using System.Globalization;

namespace Game;

/// <summary>What a skill does, and how it works against a creature's attributes if one is named.</summary>
public class FightTipMagicView : TipBaseView<FightTipMagicViewSignal>
{
    private const string Nothing = "-- ";
    private const int SignDepth = 5;
    private const int Room = 150;
    private const int Sections = 3;

    [Stored] public SpriteAtlas? AttrAtlas;
    [Stored] public SceneObject? m_TipMagic;
    [Stored] public Label? m_TipMagicPow;
    [Stored] public Label? m_TipMagicHit;
    [Stored] public Label? m_TipMagicDecs;

    /// <summary>Says what the two signs on the skill's button stand for.</summary>
    [Stored] public Label? kind;

    [Stored] public Grid? m_TipMagicGrid2000;
    [Stored] public Grid? m_TipMagicGrid500;
    [Stored] public Grid? m_TipMagicGrid0;
    [Stored] public SceneObject? m_Attr;
    [Stored] public Grid? m_Grid;
    [Stored] public SceneObject? m_Info;

    public override bool Init()
    {
        var isReady = base.Init();
        // Hidden sections must not take up a cell, or the height worked out from the visible ones
        // would be wrong.
        m_Grid.Alive()?.HideInactive = true;
        return isReady;
    }

    public void SetMagicTipPow(uint power) => m_TipMagicPow.Alive()?.Text = power == 0 ? Nothing : power.ToString();

    /// <summary>In thousandths.</summary>
    public void SetMagicTipHit(uint hit) => m_TipMagicHit.Alive()?.Text = hit == 0 ? Nothing : (hit / 10f).ToString("G7", CultureInfo.InvariantCulture);

    public void SetMagicTipDesc(string text) => m_TipMagicDecs.Alive()?.Text = text;

    public void SetKind(CfgMagicBase skill)
    {
        var tables = GameInstance.confgis;
        string?[] names = [tables.cfgEudemonAttrMgr.GetConfig(skill.dmg_type)?.name, tables.cfgMagicTypeMgr.GetConfig(skill.system)?.name];
        // A name that the tables lack is left out together with its separator.
        kind.Alive()?.Text = string.Join(" · ", names.Where(static name => name != null).Select(StringHelper.ParseText));
    }

    public void SetMagicTipCombatAttr(uint attribute, uint first, uint second)
    {
        if (m_TipMagic.Alive() is null || m_Grid.Alive() is not { } sections)
            return;
        ReadOnlySpan<Grid?> grids = [m_TipMagicGrid2000, m_TipMagicGrid500, m_TipMagicGrid0];
        foreach (var grid in grids)
        {
            // The old signs have to be gone at once, since the number of children decides below
            // whether a section is shown.
            RemoveGrid(grid);
            if (SectionOf(grid) is not { } section)
                continue;
            // An earlier call may have hidden it.
            section.SetActive(true);
            sections.AddChild(section);
        }
        if (GameInstance.confgis.cfgEudemonAttrMgr.GetConfig(attribute) is not { } attack)
            return;
        AddDefender(attack, first);
        AddDefender(attack, second);
        var left = 0;
        foreach (var grid in grids)
        {
            // A grid that is gone compares as false and so counts as empty.
            var isShown = grid.Alive()?.Owner.ChildCount > 0;
            left += isShown ? 1 : 0;
            SectionOf(grid)?.SetActive(isShown);
        }
        sections.Reposition();

        // Height of the hidden sections. With cells of 60 and one section left it is 120: the
        // background gets 180 + 150 - 120 = 210, and both the info and the sections move down by
        // half of it, 60, to y = -50 and y = -74.
        var shrink = (Sections - left) * sections.CellHeight;
        m_bg.Alive()?.Height = (int)(Sections * sections.CellHeight + Room - shrink);
        m_Info.Alive()?.LocalPosition = m_Info!.LocalPosition with { y = 10 - shrink / 2 };
        sections.Owner.LocalPosition = sections.Owner.LocalPosition with { y = -14 - shrink / 2 };
    }

    public void AddGridSprite(Grid grid, int icon)
    {
        // Becomes a child of the grid right here, which is what the count of children relies on.
        // The icon's number is also the sprite's name in the atlas.
        var sign = new SceneObject(icon.ToString(), grid.Owner) { Layer = grid.Owner.Layer };
        var sprite = sign.AddComponent<Sprite>();
        (sprite.Atlas, sprite.SpriteName, sprite.Depth) = (AttrAtlas, icon.ToString(), SignDepth);
        if (sprite.Picture != null)
            sprite.MakePixelPerfect();
        sign.LocalScale = new Vector3(0.8f, 0.8f, 1);
        grid.Reposition();
    }

    public void RemoveGrid(Grid? grid)
    {
        // Works on a copy, because destroying a sign changes the list of children.
        foreach (var sign in grid.Alive()?.Owner.Children.ToArray() ?? [])
            sign.DestroyNow();
    }

    private static SceneObject? SectionOf(Grid? grid) => grid.Alive()?.Owner.Parent;

    private void AddDefender(CfgEudemonAttr attack, uint attribute)
    {
        // Attributes count from 1 and the array from 0, so attribute 3 reads entry 2. Zero means
        // that the creature has no such attribute, and a number beyond the array gets no sign.
        if (attribute == 0 || attribute > attack.CombatAttrType.Length || GameInstance.confgis.cfgEudemonAttrMgr.GetConfig(attribute) is not { } row)
            return;
        // Only these three values have a grid; an attribute with another value is not shown. Both
        // attributes may land in the same grid, which then holds two signs.
        var grid = attack.CombatAttrType[attribute - 1] switch
        {
            2000 => m_TipMagicGrid2000,
            500 => m_TipMagicGrid500,
            0 => m_TipMagicGrid0,
            _ => null,
        };
        if (grid.Alive() != null)
            AddGridSprite(grid!, (int)row.icon_id);
    }
}
