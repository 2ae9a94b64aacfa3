/*
 * Fills a grid cell from a BuffItem or a bare id, which BuffIdOf brings down to one id, and passes
 * that to the widget and, in the new fight UI, to a Lua hook. A click opens the list of buffs for
 * the owner named by mCharacterObjType, either through Lua or through the eFightUITipBuff panel.
 */
namespace Game;

/// <summary>One buff in the row of a combatant or a side; a click lists them all.</summary>
public class BuffItemRender : QVGridItemRender
{
    private const byte Own = 1;
    private const byte OwnArea = 2;
    private const byte Enemy = 3;
    private const byte EnemyArea = 4;
    private const string NewTip = "NewTipBuffMediator.ShowView";
    private static readonly Vector3 BesideRow = new(100, -50, 0);

    public BuffObjWidget? mbuffWidget;

    /// <summary>Whose row it is: 1 the player's combatant, 2 his side, 3 the enemy, 4 its side.</summary>
    [Stored] public byte mCharacterObjType;

    /// <summary>Rows hold buffs or their ids.</summary>
    public static uint? BuffIdOf(object? data) => data switch
    {
        BuffItem item => item.BuffId,
        uint id => id,
        _ => null,
    };

    public override void Init()
    {
        base.Init();
        mbuffWidget = GetComponent<BuffObjWidget>();
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (BuffIdOf(data) is not { } id)
            return;
        // Covers data that arrives before Init has looked the widget up.
        mbuffWidget ??= GetComponent<BuffObjWidget>();
        mbuffWidget?.SetWidget(id, false);
        if (BattleDefine.IsNewFightUI)
            LuaHook.Call("BuffItemRender.SetData", Owner, id);
    }

    public override void OnClickHandler(SceneObject clicked)
    {
        base.OnClickHandler(clicked);
        var battle = GameInstance.model.battle;
        // A row whose owner was not set, or is out of range, opens nothing; this also leaves
        // EnemyArea as the only case for the default arm below.
        if (mCharacterObjType is < Own or > EnemyArea)
            return;
        // All three conditions must hold for the Lua view; if the script lacks the function, the
        // click falls through to the panel.
        if (BattleDefine.IsNewFightUI && !battle.Isnvn && LuaScriptMgr.Instance.IsFuncExists(NewTip))
        {
            LuaHook.Call(NewTip, mCharacterObjType == EnemyArea ? OwnArea : mCharacterObjType);
            return;
        }
        // Single combatants also pass a place beside the row; the two sides pass none.
        object?[] args = mCharacterObjType switch
        {
            Own => [BattleDisplayerMgr.instance.GetBattleObject(battle.GetHeroPos()), true, PlaceBeside(clicked)],
            Enemy => [BattleDisplayerMgr.instance.GetBattleObject(battle.GetEnemyGroup(), battle.DefaultPos), true, PlaceBeside(clicked)],
            OwnArea => [battle.GetBattleObjectByID(battle.GetAreaObjID(battle.GetHeroGroup())), true],
            _ => [battle.GetBattleObjectByID(battle.GetAreaObjID(battle.GetEnemyGroup())), true],
        };
        // The lookup may find nobody, and the panel is then not opened.
        if (args[0] != null)
            GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eFightUITipBuff, args);
    }

    /// <summary>
    /// A parent at (10, 20, 0) gives (110, -30, 0); without a parent it counts from zero.
    /// </summary>
    private static Vector3 PlaceBeside(SceneObject clicked) => (clicked.Parent?.Position ?? Vector3.Zero) + BesideRow;
}
