/*
 * Sorts the attack attributes into three grids by the damage they do to a creature, and fits the
 * tip's height to the result. Init ties the lists to the grids and remembers the laid-out sizes
 * and places. SetAttrTipComBatAttr then refills the lists and calls UpdateBgSizePos, which works
 * from those remembered values, so repeated calls don't add up. It must come after Init.
 */
namespace Game;

/// <summary>What harms a creature of one or two attributes much, little, or not at all. Empty sections take no room.</summary>
public class FightTipAttrView : TipBaseView<FightTipAttrViewSignal>
{
    private const float MarkerX = 110;
    private const float MarkerY = -16;
    /// <summary>
    /// Factors in the attribute table are in thousandths: 1000 is plain damage.
    /// </summary>
    private const float Usual = 1000;

    [Stored] public SpriteAtlas? AttrAtlas;
    [Stored] public SceneObject? m_TipAttrObj;
    [Stored] public Grid? m_TipAttrIconGrid;
    [Stored] public Sprite? m_TipAttr0Icon;
    [Stored] public Sprite? m_TipAttr1Icon;
    [Stored] public Sprite? m_AttrBg;
    [Stored] public Sprite? m_AttrLine;
    [Stored] public QVGrid? m_TipAttrGrid2000;
    [Stored] public QVGrid? m_TipAttrGrid500;
    [Stored] public QVGrid? m_TipAttrGrid0;
    [Stored] public Sprite? m_TipAttrGridFlag2000;
    [Stored] public Sprite? m_TipAttrGridFlag500;
    public readonly QVList m_AttrList2000 = new("");
    public readonly QVList m_AttrList500 = new("");
    public readonly QVList m_AttrList0 = new("");

    private Vector2 mbgInitSize;
    private Vector2 mAttrbgInitSize;
    private Vector2 mAttrLineInitSize;
    private Vector3 mAttr500InitPos;
    private Vector3 mAttr0InitPos;

    public override bool Init()
    {
        var isReady = base.Init();
        m_TipAttrGrid2000.Alive()?.SetDataProvider(m_AttrList2000);
        m_TipAttrGrid500.Alive()?.SetDataProvider(m_AttrList500);
        m_TipAttrGrid0.Alive()?.SetDataProvider(m_AttrList0);
        (mbgInitSize, mAttrbgInitSize, mAttrLineInitSize) = (SizeOf(m_bg), SizeOf(m_AttrBg), SizeOf(m_AttrLine));
        mAttr500InitPos = Section(m_TipAttrGrid500)?.LocalPosition ?? Vector3.Zero;
        mAttr0InitPos = Section(m_TipAttrGrid0)?.LocalPosition ?? Vector3.Zero;
        return isReady;

        static Vector2 SizeOf(Widget? widget) => widget.Alive() is { } alive ? new Vector2(alive.Width, alive.Height) : Vector2.Zero;
    }

    public void SetAttrTipComBatAttr(uint attr1, uint attr2)
    {
        SetAttrIcon(attr1, attr2);
        m_AttrList2000.Clear();
        m_AttrList500.Clear();
        m_AttrList0.Clear();
        foreach (var row in GameInstance.confgis.cfgEudemonAttrMgr.ItemTable.Values)
        {
            // Multiplies both factors and scales back. 2000 and 2000 give 2 * 2 * 1000 = 4000, a
            // double entry; 2000 and 500 cancel out to 1000, which has no case and isn't listed.
            // Halves, quarters and doubles are exact in a float, so the constants match.
            switch (Against(row, attr1) * Against(row, attr2) * Usual)
            {
                case 0:
                    AddItem(m_AttrList0, row, false);
                    break;
                case 250:
                    AddItem(m_AttrList500, row, true);
                    break;
                case 500:
                    AddItem(m_AttrList500, row, false);
                    break;
                case 2000:
                    AddItem(m_AttrList2000, row, false);
                    break;
                case 4000:
                    AddItem(m_AttrList2000, row, true);
                    break;
            }
        }
        UpdateBgSizePos();

        static float Against(CfgEudemonAttr attack, uint attribute) =>
            attribute == 0 || attribute > attack.CombatAttrType.Length ? 1 : attack.CombatAttrType[attribute - 1] / Usual;
    }

    public void SetAttrIcon(uint attr1, uint attr2)
    {
        Show(m_TipAttr0Icon, attr1);
        Show(m_TipAttr1Icon, attr2);
        m_TipAttrIconGrid.Alive()?.RepositionLater();

        static void Show(Sprite? icon, uint attribute)
        {
            icon.Alive()?.Owner.SetActive(attribute != 0);
            // An attribute without a row keeps the sprite shown before.
            if (GameInstance.confgis.cfgEudemonAttrMgr.GetConfig(attribute) is { } row)
                icon.Alive()?.SpriteName = row.icon_id.ToString();
        }
    }

    public void AddItem(QVList list, CfgEudemonAttr row, bool isDouble) => list.Add(new FightAttrIconData((uint)row.icon_id, isDouble));

    /// <summary>Each section is as high as its lines; those below it move along.</summary>
    public void UpdateBgSizePos()
    {
        // The laid-out background holds three sections of equal height, so this is what an empty
        // one gives back.
        var third = mAttrbgInitSize.y / 3;
        var growth = 0f;
        var (fromFirst, fromSecond) = (0f, 0f);

        var extra = Measure(m_TipAttrGrid2000, m_AttrList2000);
        // Heights count upwards, so extra lines are subtracted to push the lower sections down. An
        // empty section has a negative extra and pulls them up.
        fromFirst -= extra;
        fromSecond -= extra;
        PlaceMarker(m_TipAttrGridFlag2000, m_AttrList2000, extra);

        extra = Measure(m_TipAttrGrid500, m_AttrList500);
        fromSecond -= extra;
        PlaceMarker(m_TipAttrGridFlag500, m_AttrList500, extra);

        // Nothing lies below the last section, so only its share of growth matters.
        Measure(m_TipAttrGrid0, m_AttrList0);
        // A marker parts two sections: the first lies over the others, the second over the last.
        m_TipAttrGridFlag2000.Alive()?.Owner.SetActive(m_AttrList2000.getCount() > 0 && m_AttrList500.getCount() + m_AttrList0.getCount() > 0);
        m_TipAttrGridFlag500.Alive()?.Owner.SetActive(m_AttrList500.getCount() > 0 && m_AttrList0.getCount() > 0);

        Section(m_TipAttrGrid500)?.LocalPosition = mAttr500InitPos + new Vector3(0, fromFirst, 0);
        Section(m_TipAttrGrid0)?.LocalPosition = mAttr0InitPos + new Vector3(0, fromSecond, 0);
        m_bg.Alive()?.Height = (int)(mbgInitSize.y + growth);
        m_AttrBg.Alive()?.Height = (int)(mAttrbgInitSize.y + growth);
        // The line takes the growth as width, not height.
        m_AttrLine.Alive()?.Width = (int)(mAttrLineInitSize.x + growth);

        float Measure(QVGrid? grid, QVList list)
        {
            var isShown = list.getCount() > 0;
            Section(grid)?.SetActive(isShown);
            // With a background of 300 and an empty first section, this is -100: the tip shrinks
            // by 100 and the sections below rise by 100.
            var way = isShown ? ExtraLines(grid, list) : -third;
            growth += way;
            return way;
        }

        static void PlaceMarker(Sprite? marker, QVList list, float extra) =>
            marker.Alive()?.Owner.LocalPosition = new Vector3(MarkerX, MarkerY - (list.getCount() > 0 ? extra : 0), 0);
    }

    private static SceneObject? Section(QVGrid? grid) => grid.Alive()?.Owner.Parent;

    /// <summary>
    /// Counts the lines after the first, which the layout already has room for. Seven entries at
    /// six per line give (7 - 1) / 6 = 1 extra line, six give 0. The test of MaxPerLine also
    /// prevents a division by zero.
    /// </summary>
    private static float ExtraLines(QVGrid? grid, QVList list) => grid.Alive()?.GetComponent<QVUIGrid>() is { MaxPerLine: > 0 } layout
        ? layout.CellHeight * ((list.getCount() - 1) / layout.MaxPerLine) * layout.Owner.LocalScale.y
        : 0;
}
