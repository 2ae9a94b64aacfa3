/*
 * Places the buttons of the two buff rows, limits how many icons a closed row shows, and opens the
 * tips. A click flips the row's open flag and dispatches it; the mediator answers by calling
 * LimitOwn or LimitArea and then the matching update method, which moves and turns the button. The
 * icons come from the mediator's lists, which the grids hold as data providers.
 */
namespace Game;

// Two rows of icons, the combatant's own and those of its side, and a button for what is special.
public partial class FightRoleInfoView
{
    private const string NewTip = "NewTipBuffMediator.ShowView";
    private const int OwnSide = 1;
    private const int OtherSide = 3;
    private const uint OwnLimit = 4;
    private const float BelowOwnRow = -87;
    private const float BelowOwnRowOfNewLayout = -127;
    private const float BelowAreaRow = -122;

    private static readonly Vector3 TurnedOver = new(180, 0, 0);

    [Stored] public QVUIGrid? m_BuffGrid;
    [Stored] public QVUIGrid? m_AreaBuffGrid;
    [Stored] public QVGrid? m_BuffTPGrid;
    [Stored] public QVGrid? m_AreaBuffTPGrid;
    [Stored] public SceneObject? m_buffInstant;
    [Stored] public BuffObjWidget? m_ExceBtn;
    [Stored] public Button? m_BuffListBtn;
    [Stored] public Button? m_AreaBuffListBtn;

    /// <summary>The row shows all its icons.</summary>
    public bool m_buffList;

    public bool m_AreabuffList;
    public int areaBuffLimit = 3;

    /// <summary>Leaves as many icons as fit into a closed row.</summary>
    public void LimitOwn(bool isOpen) => m_BuffTPGrid.Alive()?.LimitCount = isOpen ? 0 : OwnLimit;

    /// <summary>
    /// As in LimitOwn, 0 stands for an open row without a limit.
    /// </summary>
    public void LimitArea(bool isOpen) => m_AreaBuffTPGrid.Alive()?.LimitCount = isOpen ? 0 : (uint)areaBuffLimit;

    public void UpdateEudemonBuff(QVList list)
    {
        if (m_BuffGrid.Alive() is not { } grid)
            return;
        // A MaxPerLine of 0 means no button, and keeps the division below from failing.
        var hasMore = grid.MaxPerLine > 0 && list.getCount() > grid.MaxPerLine;
        // Whole-number division: 9 icons at 4 to a line give 2, so the button of an open row sinks
        // by two cell heights. A closed row gives 0.
        var rows = hasMore && m_buffList ? list.getCount() / grid.MaxPerLine : 0;
        PlaceButton(m_BuffListBtn, hasMore, m_buffList, (BattleDefine.IsNewFightUI ? BelowOwnRowOfNewLayout : BelowOwnRow) - rows * grid.CellHeight);
    }

    public void UpdateAreaBuff(QVList list)
    {
        if (m_AreaBuffGrid.Alive() is not { } grid)
            return;
        var hasMore = list.getCount() > areaBuffLimit;
        // Counts icons, not lines: 5 icons with a limit of 3 move the button of an open row down
        // by two cell heights.
        var more = hasMore && m_AreabuffList ? list.getCount() - areaBuffLimit : 0;
        PlaceButton(m_AreaBuffListBtn, hasMore, m_AreabuffList, BelowAreaRow - more * grid.CellHeight);
    }

    public void SetExceBtnView(bool show, uint buffId)
    {
        if (m_ExceBtn.Alive() is not { } button)
            return;
        button.Owner.SetActive(show);
        // The widget is left untouched when hidden, as there is no buff to show.
        if (show)
            button.SetWidget(buffId, false);
    }

    /// <summary>
    /// The flag is flipped first and its new value sent; the row itself changes when the mediator
    /// answers.
    /// </summary>
    public void OnClickBuffList(SceneObject clicked) => signals?.OnClickBuffList.Dispatch(m_buffList = !m_buffList);

    public void OnClickAreaBuffList(SceneObject clicked) => signals?.OnClickAreaBuffList.Dispatch(m_AreabuffList = !m_AreabuffList);

    public void OnPressBuff(SceneObject clicked)
    {
        if (InFront is { } character)
            ShowTip(character, true, Beside(m_Info, TipBesideBuffs));
    }

    public void OnPressAreaBuff(SceneObject clicked) => ShowTip(battle.GetBattleObjectByID(battle.GetAreaObjID(Group)), true);

    private static void PlaceButton(Button? button, bool shown, bool isOpen, float y)
    {
        if (button.Alive()?.Owner is not { } target)
            return;
        target.SetActive(shown);
        // An open row has its button turned by 180 degrees about the x axis; a closed or hidden
        // one is set back. Only y of the position changes.
        target.LocalEulerAngles = shown && isOpen ? TurnedOver : Vector3.Zero;
        target.LocalPosition = target.LocalPosition with { y = y };
    }

    private static void ShowTip(params object?[] args) => GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eFightUITipBuff, args);

    private void SetUpBuffs()
    {
        Listen(m_ExceBtn.Alive()?.Owner, OnClickExce);
        Listen(m_BuffListBtn.Alive()?.Owner, OnClickBuffList);
        Listen(m_AreaBuffListBtn.Alive()?.Owner, OnClickAreaBuffList);
        // Stays hidden until UpdateAreaBuff finds more buffs than the limit.
        m_AreaBuffListBtn.Alive()?.Owner.SetActive(false);

        var shared = FightUIManage.instance;
        var special = m_ExceBtn.Alive()?.Owner.Position ?? Vector3.Zero;
        // Each side writes to fields of its own, so the two panels do not overwrite one another.
        if (IsLeft)
            (shared.RoleInfo_BuffGridLeft, shared.RoleInfo_AreaBuffGridLeft, shared.PosRoleInfo_ExceBtnLeft) = (m_BuffGrid, m_AreaBuffGrid, special);
        else
            (shared.RoleInfo_BuffGridRight, shared.RoleInfo_AreaBuffGridRight, shared.PosRoleInfo_ExceBtnRight) = (m_BuffGrid, m_AreaBuffGrid, special);
        // Both rows start closed, in line with the open flags, which begin as false.
        LimitOwn(false);
        LimitArea(false);
    }

    private void OnClickExce(SceneObject clicked)
    {
        // Without a combatant, or with one that has no buffs, a click does nothing.
        if (InFront is not { buffGroup.m_ExistBuff.Count: > 0 } character)
            return;
        // The Lua tip needs the new layout, a battle that is not nvn, and the function itself.
        // Failing any of these, the common tip opens beside the panel.
        if (BattleDefine.IsNewFightUI && !battle.Isnvn && LuaScriptMgr.Instance.IsFuncExists(NewTip))
            LuaHook.Call(NewTip, IsLeft ? OwnSide : OtherSide);
        else
            ShowTip(character, true, Beside(m_Info, TipBesideBuffs));
    }
}
