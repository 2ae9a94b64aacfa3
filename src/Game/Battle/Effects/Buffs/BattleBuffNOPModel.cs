namespace Game;

/// <summary>
/// Which buffs exert which function on the player's own creature on stage; the sleep of others must not lock his orders. It is
/// filled anew when an order round begins, when that creature comes or goes, and with each change of its buffs.
/// </summary>
public class BattleBuffNOPModel : QVSingleton<BattleBuffNOPModel>
{
    private const uint LastPlainFunction = 100;

    /// <summary>Function, then buff id.</summary>
    public readonly SortedDictionary<uint, SortedDictionary<uint, BuffFunInfo>> BuffNOP = [];

    public BattleBuffNOPModel()
    {
        var signals = GameInstance.signals.battle;
        signals.battlePhaseStart.AddListener(_ => Refresh());
        signals.appearBattleObj.AddListener(_ => Refresh());
        signals.disAppearBattleObj.AddListener(_ => Refresh());
        signals.addBuff.AddListener((_, _) => Refresh());
        signals.updateBuff.AddListener((_, _, _) => Refresh());
        signals.removeBuff.AddListener((_, _) => Refresh());
    }

    public void AddBuffFunInfo(uint buffID)
    {
        if (RowOf(buffID) is not { } row)
            return;
        if (GameInstance.confgis.cfgBuffEffectMgr.GetConfig(row.effect_id) is not { } effect)
        {
            Log.Write(LogLevel.ERROR, "找不到CfgBuffBase = {0},CfgBuffEffect = {1}", [buffID, row.effect_id]);
            return;
        }
        for (var i = 0; i < effect.Funs.Length; i++)
        {
            if (effect.Funs[i] == 0)
                continue;
            var key = KeyOf(effect.Funs[i]);
            var tip = GameInstance.strConfgis.cfgStringMgr.GetConfig(effect.Funs_String[i])?.Content ?? "";
            if (!BuffNOP.TryGetValue(key, out var buffs))
                BuffNOP.Add(key, buffs = []);
            buffs.TryAdd(buffID, new BuffFunInfo((int)key, buffID, tip));
        }
    }

    public void RemoveBuffFunInfo(uint buffID)
    {
        if (RowOf(buffID) is not { } row)
            return;
        if (GameInstance.confgis.cfgBuffEffectMgr.GetConfig(row.effect_id) is not { } effect)
        {
            Log.Write(LogLevel.ERROR, "找不到CfgBuffEffect = {0}", [buffID]);
            return;
        }
        foreach (var function in effect.Funs)
            BuffNOP.GetValueOrDefault(KeyOf(function))?.Remove(buffID);
    }

    /// <summary>How many buffs exert the function.</summary>
    public uint GetEBuffFunCount(uint key) => (uint)(BuffNOP.GetValueOrDefault(key)?.Count ?? 0);

    public SortedDictionary<uint, BuffFunInfo>? GetBuffFunInfos(uint key) => BuffNOP.GetValueOrDefault(key);

    /// <summary>The entry of the lowest buff id under the function.</summary>
    public BuffFunInfo? GetBuffFunInfo(uint key) => BuffNOP.GetValueOrDefault(key)?.Values.FirstOrDefault();

    public void Clear() => BuffNOP.Clear();

    private void Refresh()
    {
        Clear();
        foreach (var character in GameInstance.model.battle.GetHeroListData())
        {
            if (BattleDisplayerMgr.instance.GetBattleObjectByID(character.ID) is null)
                continue;
            foreach (var item in character.buffGroup.m_ExistBuff.Values)
            {
                if (item.cfgBuffEffect != null)
                    AddBuffFunInfo(item.BuffId);
            }
        }
    }

    /// <summary>Values above 100 carry one more digit.</summary>
    private static uint KeyOf(uint function) => function <= LastPlainFunction ? function : function / 10;

    private static CfgBuffBase? RowOf(uint buffID)
    {
        var row = GameInstance.confgis.cfgBuffBaseMgr.GetConfig(buffID);
        if (row is null)
            Log.Write(LogLevel.ERROR, "找不到CfgBuffBase = {0}", [buffID]);
        return row;
    }
}
