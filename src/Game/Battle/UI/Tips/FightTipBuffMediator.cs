/*
 * Fills the buff tip from one combatant and keeps it in step with the battle. OnShow remembers
 * whom the list is about, SetBuffTip filters that combatant's buffs and hands them to the view,
 * and RemoveBuff runs it again when one of them goes. With nothing left to list, the tip is closed
 * through the UI's hide signal. Functions in the script table run beside creation and showing, and
 * one can replace the filling.
 */
namespace Game;

/// <summary>Lists somebody's buffs, and follows while the list is open.</summary>
public class FightTipBuffMediator : TipBaseMediator<FightTipBuffView>
{
    /// <summary>
    /// Tested as a bit of IconShowMode: 2 and 3 are listed, 1 and 4 are not.
    /// </summary>
    private const uint ListedInTip = 2;

    public string table = "LuaFightTipBuffMediator";

    private BattleCharacter? m_character;
    private bool m_isbool;

    private static BattleModel battle => GameInstance.model.battle;

    public override void OnCreated(object view, object?[]? args)
    {
        LuaHook.CallIn(table, "OnCreate", this, view, args);
        base.OnCreated(view, args);
        GameInstance.signals.battle.removeBuff.AddListener(RemoveBuff);
        LuaHook.CallIn(table, nameof(OnCreated), this, view, args);
    }

    public override void OnShow(object?[]? args)
    {
        if (args is [BattleCharacter character, bool flag, ..])
        {
            (m_character, m_isbool) = (character, flag);
            // Tied to this showing, as the next one may be about another combatant with signals of
            // its own.
            character.signals.DisAppear.ListenDuring(View!.Showing, DisAppearBattleObj);
            SetBuffTip(character, flag);
        }
        base.OnShow([args?.ElementAtOrDefault(2) as Vector3? ?? WidgetEvents.LastWorldPosition]);
        LuaHook.CallIn(table, nameof(OnShow), this, args);
    }

    public void SetBuffTip(BattleCharacter character, bool flag)
    {
        var hook = table + "." + nameof(SetBuffTip);
        if (LuaScriptMgr.Instance.IsFuncExists(hook))
        {
            LuaHook.Call(hook, character, flag);
            return;
        }
        // Keyed by BuffId, so rows come in ascending order of id, and several buffs with the same
        // id share one row, where the last one met wins.
        var listed = new SortedList<uint, BuffItem>();
        foreach (var buff in character.buffGroup.m_ExistBuff.Values)
        {
            var tables = GameInstance.confgis;
            if (tables.cfgBuffBaseMgr.GetConfig(buff.BuffId) is { } row
                && tables.cfgBuffEffectMgr.GetConfig(row.effect_id) is { } effect && (effect.IconShowMode & ListedInTip) != 0)
            {
                listed[buff.BuffId] = buff;
            }
        }
        if (listed.Count == 0)
            Close();
        else
            View.Alive()?.SetBuffTip(listed);
    }

    /// <summary>Also while the tip is closed: the next show fills it anew.</summary>
    public void RemoveBuff(uint id, uint buffId)
    {
        if (IsShow() && m_character is { } character && character.ID == id)
            SetBuffTip(character, m_isbool);
    }

    public void DisAppearBattleObj(uint id)
    {
        // The id needs no check, because the listener sits on the shown combatant's own signals.
        if (!battle.Isnvn)
            Close();
    }

    private static void Close() => GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eFightUITipBuff);
}
