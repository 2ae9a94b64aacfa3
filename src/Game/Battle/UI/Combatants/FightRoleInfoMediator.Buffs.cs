/*
 * Keeps one list for the buffs of the combatant in front and one for those of its side's area
 * object, and has the view follow them. Signals come in by id; AddBuff with an id sorts out area,
 * special and stage buffs, and AddBuff with an item does the change to the list. ResetBuff fills a
 * list anew from the character's buff group. A combatant's special buff goes to mExceBuffID and
 * its button instead of the row.
 */
namespace Game;

// A buff gets its icon when it is added, or when its name has flown here. Both may happen.
public partial class FightRoleInfoMediator
{
    private const uint PlainIcon = 1;
    /// <summary>
    /// AddEudBuff passes over higher ids. They come in through CharacterHeadFlyEnd, ResetBuff, or
    /// an update of a buff that is already shown.
    /// </summary>
    private const uint LastPlainBuff = 99998;
    private const string NoIcon = "0";
    private const uint Special = 100;
    private const uint Stage = 200;
    private const uint OtherStage = 702;
    private const uint StageZero = 100;

    // A creature of the air with its feet on the ground counts as plain.
    private const uint Grounded = 7160000;
    private const uint Air = 3;
    private const uint Plain = 1;

    /// <summary>
    /// The view's grids get both lists as data providers in Listen, so the lists are cleared and
    /// refilled, never replaced.
    /// </summary>
    private readonly QVList mBuffList = new("");
    private readonly QVList mAreaBuffList = new("");
    /// <summary>
    /// The special buff on the button; 0 means none and hides it.
    /// </summary>
    private uint mExceBuffID;

    // ---- what happens ----

    public void CreateBattleObj(BattleCharacter? character) => ResetBuff(character);

    public void AddEudBuff(uint id, uint buffId)
    {
        if (buffId <= LastPlainBuff && RowOf(buffId) is { } row && HasIcon(row))
            AddBuff(id, buffId);
    }

    /// <summary>An icon follows its buff at once: after a silent change no name comes flying.</summary>
    public void UpdateBuff(uint id, uint buffId, uint oldId)
    {
        // A new id without an icon takes the old icon away. One above LastPlainBuff is let through
        // if the old one is on show; otherwise it waits for its name to fly in.
        if (RowOf(buffId) is not { icon_grb: not NoIcon } row || !HasIcon(row))
            RemoveBuff(id, oldId);
        else if (buffId <= LastPlainBuff || IsShown(id, oldId))
            AddBuff(id, buffId);
    }

    public void CharacterHeadFlyEnd(uint kind, object?[] args)
    {
        // The buff's id travels on the widget of the object that flew.
        if (kind == EFlyType.eFlyType_AddBuff && args is [Character character, SceneObject flown, ..] && flown.GetComponent<BuffObjWidget>() is { } widget)
            AddBuff(character.ID, widget.id);
    }

    public void AddBuff(uint id, uint buffId)
    {
        if (CharacterOfGroup(id) is not { } character)
            return;
        var buff = character.buffGroup.GetBuff(buffId);
        // For an area object the special and stage cases below do not apply, and the row is
        // refreshed even if the group no longer has the buff.
        if (IsArea(character))
        {
            if (buff != null)
                AddBuff(id, buff);
            UpdateAreaBuff();
            return;
        }
        if (RowOf(buffId) is not { } row || row.icon_grb == NoIcon)
            return;
        if (row.sort == Special)
        {
            if (buff is null)
                return;
            // There is room for one special buff, so a later one takes the button over.
            mExceBuffID = row.id;
            SetExceBtnView();
            return;
        }
        var isStage = row.sort is Stage or OtherStage;
        // A stage buff that is gone from the group, or whose id is a multiple of 100, is removed
        // instead of shown: 5100 % 100 is 0 and goes, 5103 % 100 is 3 and stays. It leaves the
        // character's group as well as the list.
        if (isStage && (buff is null || buff.BuffId % StageZero == 0))
        {
            RemoveBuff(id, buff?.BuffId ?? buffId);
            if (buff != null)
                character.buffGroup.RemoveBuff(buff.BuffId);
            return;
        }
        if (buff != null)
            AddBuff(id, buff);
        UpdateEudemonBuff(character);
    }

    /// <summary>
    /// Checks neither the side nor the bench, so the caller must: AddBuff with an id does it
    /// through CharacterOfGroup, ResetBuff by tests of its own.
    /// </summary>
    public void AddBuff(uint id, BuffItem buff)
    {
        if (RowOf(buff.BuffId) is not { } row || !HasIcon(row) || battle.GetBattleObjectByID(id) is not { } character)
            return;
        var list = IsArea(character) ? mAreaBuffList : mBuffList;
        // One that takes another's place is the same item with a new id.
        if (list.Contains(buff))
            list.DataChangeSignal.Dispatch(buff);
        else if (list == mAreaBuffList || IsWanted(buff.BuffId))
            list.Add(buff);
    }

    public void RemoveBuff(uint id, uint buffId)
    {
        if (CharacterOfGroup(id) is not { } character)
            return;
        // NameOfAbility depends on this buff, so the name is written again when it goes.
        if (buffId == HiddenAbility)
            updateName(character);
        var list = IsArea(character) ? mAreaBuffList : mBuffList;
        var key = BuffGroup.GetBuffKey(buffId);
        // Items are matched by key, not by id. The search runs from the end and stops at the first
        // match, so one call removes at most one item.
        for (var i = list.getCount() - 1; i >= 0; i--)
        {
            if (BuffGroup.GetBuffKey(((BuffItem)list[i]).BuffId) != key)
                continue;
            list.Remove(list[i]);
            break;
        }
        if (list == mAreaBuffList)
        {
            UpdateAreaBuff();
            return;
        }
        UpdateEudemonBuff(character);
        // The button is compared by exact id; the removal of any other buff leaves it alone.
        if (buffId != mExceBuffID)
            return;
        mExceBuffID = 0;
        SetExceBtnView();
    }

    /// <summary>Shows what a combatant or a side has now.</summary>
    public void ResetBuff(BattleCharacter? character)
    {
        if (character is null || View.Alive() is not { } view)
            return;
        if (character.ID == battle.GetAreaObjID(view.Group))
        {
            mAreaBuffList.Clear();
            foreach (var buff in character.buffGroup.m_ExistBuff.Values)
                AddBuff(character.ID, buff);
            UpdateAreaBuff();
            return;
        }
        // One on the bench must not overwrite the list of the combatant who holds the place.
        if (!IsOfThisSide(character.ID) || IsBenched(character))
            return;
        mBuffList.Clear();
        foreach (var buff in character.buffGroup.m_ExistBuff.Values)
        {
            switch (RowOf(buff.BuffId))
            {
                // Buffs without a row or an icon and stages of level 0 or 100 are left out. A
                // special one goes to the button, and mExceBuffID stays as it was if none is
                // found.
                case null or { icon_grb: NoIcon } or { sort: Stage, level: 0 or StageZero }:
                    break;
                case { sort: Special } row:
                    mExceBuffID = row.id;
                    break;
                default:
                    AddBuff(character.ID, buff);
                    break;
            }
        }
        UpdateEudemonBuff(character);
        SetExceBtnView();
    }

    // ---- what is shown ----

    public void UpdateEudemonBuff(BattleCharacter character)
    {
        View.Alive()?.UpdateEudemonBuff(mBuffList);
        updataAttrOfBuff(character);
    }

    public void UpdateAreaBuff() => View.Alive()?.UpdateAreaBuff(mAreaBuffList);

    public void SetExceBtnView() => View.Alive()?.SetExceBtnView(mExceBuffID != 0, mExceBuffID);

    public void OnClickBuffList(bool isOpen)
    {
        if (View.Alive() is not { } view)
            return;
        // The limit changes before the refresh, which then places the button for the new state.
        view.LimitOwn(isOpen);
        if ((view.IsLeft ? FightOrders.Own : FightOrders.Enemy) is { } character)
            UpdateEudemonBuff(character);
    }

    public void OnClickAreaBuffList(bool isOpen)
    {
        View.Alive()?.LimitArea(isOpen);
        UpdateAreaBuff();
    }

    /// <summary>One kind of buff takes an attribute away, and gives another to whoever had only that.</summary>
    public void updataAttrOfBuff(BattleCharacter character)
    {
        if (View.Alive() is not { } view || GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(character.m_idEudType) is not { } kind)
            return;
        var (first, second) = (kind.attr_1, kind.attr_2);
        var attributes = character.attrBattleCharacter;
        if (mBuffList.Exists(static buff => BuffGroup.GetBuffKey(((BuffItem)buff).BuffId) == Grounded))
        {
            if (first != Air && second != Air)
                return;
            // Air beside another attribute leaves 0 in its slot: (3, 5) becomes (0, 5). Air alone
            // turns plain: (3, 0) becomes (1, 0).
            var instead = first != 0 && second != 0 ? 0 : Plain;
            (attributes.removeAttr, attributes.addAttr) = (Air, instead);
            (first, second) = (first == Air ? instead : first, second == Air ? instead : second);
        }
        else if (attributes is { removeAttr: 0, addAttr: 0 })
            return;
        else
            attributes.removeAttr = attributes.addAttr = 0;
        // Also reached when the grounding buff has just gone: both fields are 0 again, and the
        // creature's own attributes come back. Had they been 0 before, the method would have
        // returned without drawing.
        view.SetAttr(first, 0);
        view.SetAttr(second, 1);
    }

    private static CfgBuffBase? RowOf(uint buffId) => GameInstance.confgis.cfgBuffBaseMgr.GetConfig(buffId);

    /// <summary>
    /// PlainIcon is tested as a bit: an IconShowMode of 3 contains it, 2 does not. A buff without
    /// an effect row has no icon.
    /// </summary>
    private static bool HasIcon(CfgBuffBase row) =>
        GameInstance.confgis.cfgBuffEffectMgr.GetConfig(row.effect_id) is { } effect && (effect.IconShowMode & PlainIcon) != 0;

    private static bool IsArea(BattleCharacter character) => character.ID == battle.GetAreaObjID((uint)(character.curBattlePos?.Group ?? 0));

    /// <summary>
    /// The old layout wants every buff. In the new one the Lua filter refuses with false, 0 or null
    /// as its first result; an empty result counts as consent.
    /// </summary>
    private static bool IsWanted(uint buffId) => !BattleDefine.IsNewFightUI || LuaHook.Call("NewTipBuffMediator.FilterBuff", buffId) is not [false or 0 or 0.0 or null, ..];

    /// <summary>Another of its team has the place, and so the panel.</summary>
    private static bool IsBenched(BattleCharacter character) =>
        character.curBattlePos is { } place && BattleDisplayerMgr.instance.GetBattleObject(place) is { } inFront && inFront != character;

    private bool IsShown(uint id, uint buffId) =>
        buffId == mExceBuffID || CharacterOfGroup(id)?.buffGroup.GetBuff(buffId) is { } buff && (mBuffList.Contains(buff) || mAreaBuffList.Contains(buff));

    /// <summary>
    /// Gives null for an unknown id, for the other side's combatants and for one on the bench,
    /// which is how the callers drop signals that do not concern this panel.
    /// </summary>
    private BattleCharacter? CharacterOfGroup(uint id) =>
        battle.GetBattleObjectByID(id) is { } character && (uint?)character.curBattlePos?.Group == View.Alive()?.Group && !IsBenched(character) ? character : null;
}
