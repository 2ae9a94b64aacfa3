/*
 * Setting ItemType starts all the work: Dress hands out the shared atlas and fonts, one of the
 * Take methods fills the private fields from a table or a script, and InitUI draws them. GoodsType
 * chooses the source and redraws nothing by itself, so it has to be set first. If an item or
 * creature isn't in its table, the drawing is skipped and the former picture stays. InitUI also
 * resets several parts, so callers change name colour, count and marks after the id.
 */
namespace Game;

/// <summary>
/// The icon of an item, a creature, a currency or a badge, with frame, count, name and marks. Set the type, then the id.
/// Tables and scripts tell what it shows; parts that the template lacks are left out.
/// </summary>
public class QVGoods : Component
{
    public enum EGoodsType
    {
        eItem = 0,
        eEudemon = 1,
        eCurrency = 2,
        eBadge = 3,
    }

    private const uint ItemAtlas = 1001;
    private const uint CreatureAtlas = 1002;
    private const uint PlainFrame = 140119;
    private const uint PlainGround = 140169;
    private const string TagSprite = "3021";
    private const int PlateMargin = 16;

    private static readonly string[] cornerMarks = ["3023", "1201", "3025", "3026"];

    [Stored] public Sprite? uiIcon;
    [Stored] public Sprite? uiFrame;
    [Stored] public Sprite? uiFrameBg;
    [Stored] public Label? uiOwnNum;
    [Stored] public Sprite? uiOwnNumBg;
    [Stored] public Sprite? uiTag;
    [Stored] public Sprite? uiNewGoodsFlag;
    [Stored] public Button? uiClick;
    [Stored] public Sprite? uiReel;

    /// <summary>Holds the stars, Star_1 to Star_5.</summary>
    [Stored] public SceneObject? uiStars;

    [Stored] public Sprite? uiCornerMark;
    [Stored] public Label? uiName;
    [Stored] public bool bShowNum;

    /// <summary>Added to the depth of every widget at each new id, so cells that are used again leave <see cref="bSortDepth"/> off.</summary>
    [Stored] public int baseDepth;

    [Stored] public bool bSortDepth;

    private uint m_itemType;
    private string m_icon = "0";
    private uint m_frame;
    private uint m_frameBg;
    private uint m_ownNum;
    private uint m_tag;
    private uint m_goodsSort;
    private string m_name = "";
    private Color m_nameColor = Color.White;
    private uint m_itemAtlasId = ItemAtlas;

    public EGoodsType GoodsType { get; set; }

    /// <summary>The id of the item, creature, currency or badge; setting it shows it.</summary>
    public uint ItemType
    {
        get => m_itemType;
        set
        {
            // There is no check for an equal value, so assigning the same id again refreshes the
            // cell. The field must be set before InitData, which passes it to tables and scripts.
            m_itemType = value;
            InitData();
        }
    }

    /// <summary>The count that is shown; the plate behind it is as wide as it needs.</summary>
    public uint CustomOwnNum
    {
        get => m_ownNum;
        set
        {
            m_ownNum = value;
            if (uiOwnNum.Alive() is not { } label)
                return;
            // The text comes first because the label's width is read from it below. A label 30
            // wide gives a plate of 46 and puts the label at x = -23.
            label.Text = value.ToString();
            if (uiOwnNumBg.Alive() is not { } plate)
                return;
            plate.Width = label.Width + PlateMargin;
            label.Owner.LocalPosition = label.Owner.LocalPosition with { x = -(plate.Width / 2) };
        }
    }

    public Color NameColor
    {
        set
        {
            // Holds until the next id, when InitUI writes m_nameColor over it.
            if (uiName.Alive() is { } label)
                label.Color = value;
        }
    }

    public bool bShowTag
    {
        set => Show(uiTag, value);
    }

    public bool bShowOwnNum
    {
        // Holds until the next id, when InitUI sets the plate back to what bShowNum says.
        set => Show(uiOwnNumBg, value);
    }

    public bool bShowNewFlag
    {
        // InitUI switches this mark off at each drawn id, so set it after ItemType.
        set => Show(uiNewGoodsFlag, value);
    }

    public bool bClickEnable
    {
        set => Show(uiClick, value);
    }

    public bool bNameEnable
    {
        set => Show(uiName, value);
    }

    public Vector3 bNamePos
    {
        set
        {
            if (uiName.Alive() is { } label)
                label.Owner.LocalPosition = value;
        }
    }

    /// <summary>The callback gets the click area's object, which is named after the id.</summary>
    public void SetClickEvent(Action<SceneObject> callback)
    {
        if (uiClick.Alive() is not { } area)
            return;
        // Takes the id of this moment. A later id doesn't rename the object, so call this again
        // after changing ItemType.
        area.Owner.Name = m_itemType.ToString();
        // An assignment, not an addition: the new callback replaces the one before.
        UIEventListener.Get(area.Owner).onClick = callback;
    }

    private void InitData()
    {
        Dress();
        // Currencies and badges have no table here; scripts give their icon and name, and a
        // missing answer becomes "0" or an empty name. The last arm also catches any value outside
        // the enum.
        if (!(GoodsType switch
        {
            EGoodsType.eItem => TakeItem(),
            EGoodsType.eEudemon => TakeCreature(),
            EGoodsType.eCurrency => Take(ItemAtlas, Ask("GlobalFunction_GetCurrIcon") ?? "0", PlainGround, Ask("GlobalFunction_GetCurrName") ?? ""),
            _ => Take(ItemAtlas, Number("LuaPersonalCenterModel.C_GetBadgeIcon").ToString(), 0, Ask("LuaPersonalCenterModel.C_GetBadgeName") ?? ""),
        }))
            return;
        InitUI();
        if (!bSortDepth)
            return;
        foreach (var widget in Owner.GetComponentsInChildren<Widget>())
            widget.Depth += baseDepth;
    }

    private void Dress()
    {
        // Without the app the parts keep the atlas and fonts of their template, and the rest of
        // the drawing goes on.
        if (LogicApp.instance.Alive() is not { } app)
            return;
        foreach (var part in (ReadOnlySpan<Sprite?>)[uiFrame, uiFrameBg, uiOwnNumBg, uiNewGoodsFlag])
        {
            if (part.Alive() is { } sprite)
                sprite.Atlas = app.CommonAtlas;
        }
        if (uiOwnNum.Alive() is { } count)
            count.Font = app.mssong26;
        if (uiName.Alive() is { } name)
            name.Font = app.mssong24;
    }

    private bool TakeItem()
    {
        if (GameInstance.confgis.cfgSkillBookMgr[m_itemType] is not { } item)
        {
            Log.Write(LogLevel.WARN, "CfgSkillBookMgr, can't find id:{0}", [m_itemType]);
            return false;
        }
        (m_itemAtlasId, m_icon, m_name) = (ItemAtlas, item.icon.ToString(), item.name);
        (m_tag, m_goodsSort) = (item.tag, item.star_rell_debris);
        (m_frame, m_frameBg) = (Number("LuaBagModel.C_GetFrameIcon"), Number("LuaBagModel.C_GetFrameBgIcon"));
        m_ownNum = Number("LuaBagModel.C_GetOwnNum");
        // White stands in when the script's first result is missing or isn't a Color.
        m_nameColor = LuaHook.Call("LuaBagModel.C_GetColor", m_itemType) is [Color color, ..] ? color : Color.White;
        return true;
    }

    private bool TakeCreature()
    {
        if (GameInstance.confgis.cfgEudemonBaseMgr[m_itemType] is { } creature)
            return Take(CreatureAtlas, creature.icon_id.ToString(), PlainGround, creature.name);
        Log.Write(LogLevel.WARN, "CfgEudemonBaseMgr, can't find id:{0}", [m_itemType]);
        return false;
    }

    private bool Take(uint atlas, string icon, uint ground, string name)
    {
        (m_itemAtlasId, m_icon, m_frame, m_frameBg, m_name) = (atlas, icon, PlainFrame, ground, name);
        // Clears what only items fill in, so that a cell used before for an item doesn't carry
        // over its count, tag and sort.
        m_ownNum = m_tag = m_goodsSort = 0;
        return true;
    }

    /// <summary>
    /// Passes the current id and uses only the first result. No result, or a null one, gives null.
    /// </summary>
    private string? Ask(string function) => LuaHook.Call(function, m_itemType) is [{ } answer, ..] ? Convert.ToString(answer) : null;

    /// <summary>
    /// Anything that doesn't parse as a whole number from 0 up gives 0, a null answer included. An
    /// answer of 5 gives 5, while -1 or 2.5 gives 0.
    /// </summary>
    private uint Number(string function) => uint.TryParse(Ask(function), out var number) ? number : 0;

    private void InitUI()
    {
        // From sort 1000 up the picture comes from the creature atlas, even though the goods are
        // an item.
        Set(uiIcon, m_goodsSort < 1000 ? m_itemAtlasId : CreatureAtlas, m_icon);
        Name(uiFrame, m_frame.ToString());
        Name(uiFrameBg, m_frameBg.ToString());
        // Goes through the property, so the text and the width of the plate follow. Whether the
        // plate is seen is settled further down.
        CustomOwnNum = m_ownNum;
        // SetMarks fills only the marks that the sort calls for, so those of the former id have to
        // be emptied first. The stars are hidden for the same reason, and SetStars shows them
        // again.
        foreach (var mark in (ReadOnlySpan<Sprite?>)[uiTag, uiReel, uiCornerMark])
            UIDynamicAtlas.instance.Clear(mark);
        uiStars.Alive()?.SetActive(false);
        if (uiName.Alive() is { } name)
            (name.Text, name.Color) = (m_name, m_nameColor);
        SetMarks();
        Show(uiOwnNumBg, bShowNum);
        Show(uiNewGoodsFlag, false);
    }

    private void SetMarks()
    {
        // The size of the number picks the kind of mark, and its digits add more. 3 gives three
        // stars and 50 a reel. 215 gives the tag, and its tens digit 1 a reel as well. 2100 gives
        // the corner mark "1201", and its hundreds digit 1 the tag as well.
        var sort = m_goodsSort;
        if (sort < 10)
            SetStars(sort);
        else if (sort < 100)
            SetReel();
        else if (sort < 1000)
        {
            Set(uiTag, ItemAtlas, TagSprite);
            if (sort / 10 % 10 == 1)
                SetReel();
        }
        else
        {
            // 1000 to 4999 map to indexes 0 to 3 of cornerMarks, so the bound of 5000 must move
            // with the array's length. Above that a script names the mark, with "0" if it gives
            // none.
            Set(uiCornerMark, ItemAtlas, sort < 5000
                ? cornerMarks[sort / 1000 - 1]
                : LuaHook.Call("GlobalFunction_GetCornerMark", sort) is [{ } mark, ..] ? Convert.ToString(mark) ?? "0" : "0");
            if (sort / 100 % 10 == 1)
                Set(uiTag, ItemAtlas, TagSprite);
        }
    }

    private void SetStars(uint count)
    {
        if (uiStars.Alive() is not { } holder)
            return;
        holder.SetActive(true);
        // A count of 6 to 9 can arrive here and fills all five stars. A star missing from the
        // template is passed over.
        for (var i = 1; i <= 5; i++)
        {
            if (holder.Find($"Star_{i}")?.GetComponent<Sprite>() is { } star)
                UIDynamicAtlas.instance.SetSprite(star, m_itemAtlasId, i <= count ? m_tag.ToString() : "");
        }
    }

    /// <summary>
    /// The scaling is handed over as the last step, so it runs after the reel has been given its
    /// picture's own size.
    /// </summary>
    private void SetReel() => Set(uiReel, ItemAtlas, m_tag.ToString(), static reel => reel.Owner.LocalScale = new Vector3(0.4f, 0.4f, 1));

    /// <summary>Gives a part its picture, in the picture's own size, as soon as the atlas is there.</summary>
    private static void Set(Sprite? part, uint atlas, string name, Action<Sprite>? done = null)
    {
        if (part.Alive() is not { } sprite)
            return;
        // The work on the sprite waits in the callback, because the size can only be taken from a
        // picture that is there.
        UIDynamicAtlas.instance.SetSprite(sprite, atlas, name, false, () =>
        {
            sprite.MakePixelPerfect();
            done?.Invoke(sprite);
        });
    }

    private static void Name(Sprite? part, string name)
    {
        // Changes the name alone and loads nothing: the frame parts look it up in the atlas that
        // Dress gave them.
        if (part.Alive() is { } sprite)
            sprite.SpriteName = name;
    }

    /// <summary>
    /// Switches the part's whole object, so whatever hangs below it appears and vanishes with it.
    /// </summary>
    private static void Show(Component? part, bool shown) => part.Alive()?.Owner.SetActive(shown);
}
