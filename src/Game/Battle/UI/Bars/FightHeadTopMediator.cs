/*
 * Keeps the round counter and the weather icon up to date from the battle's signals. Buff signals
 * arrive for all kinds of objects, so their handlers compare the id with Ring, the object of the
 * centre area, and drop the rest. The round itself is stored in the view, where GetRound reads it.
 */
namespace Game;

/// <summary>Counts the rounds and tells what lies over the whole ring.</summary>
public class FightHeadTopMediator() : FightPartMediator<FightHeadTopView>(EUIFightUIModel.eFightHeadTop)
{
    private static uint Ring => battle.GetAreaObjID((uint)EBattleGroupType.eBattleGroup_Center);

    public void SetRound(uint round) => View.Alive()?.SetRound(round);

    /// <summary>
    /// Answers 0 when the view is gone.
    /// </summary>
    public uint GetRound() => View.Alive()?.m_round ?? 0;

    public void SetMaxRound() => View.Alive()?.m_AllRound.Alive()?.Text = $"共{battle.maxRound}回合";

    public void AddBuff(uint objId, uint buffId)
    {
        if (objId != Ring)
            return;
        View.Alive()?.ShowWeather(true);
        SetWeather(buffId);
    }

    public void RemoveBuff(uint objId, uint buffId)
    {
        if (objId == Ring)
            View.Alive()?.ShowWeather(false);
    }

    public void SetWeather(uint buffId)
    {
        if (View.Alive()?.m_weather.Alive() is { } weather && GameInstance.confgis.cfgBuffBaseMgr.GetConfig(buffId) is { } row)
            weather.SetWidget(buffId, row.icon_id, null, "", false);
    }

    public void BattleOut()
    {
        // Clears the icon and goes back to round 1, so that nothing of this battle is left on the
        // bar.
        View.Alive()?.ShowWeather(false);
        SetRound(1);
    }

    protected override void Listen()
    {
        signals.setRound.AddListener(SetRound);
        signals.battleOut.AddListener(BattleOut);
        signals.addBuff.AddListener(AddBuff);
        // An update is treated like a new buff: the icon is shown and filled again, and the third
        // value is dropped.
        signals.updateBuff.AddListener((id, buff, _) => AddBuff(id, buff));
        signals.removeBuff.AddListener(RemoveBuff);
        base.Listen();
    }

    protected override void Shown(object?[] args)
    {
        // Without a round among the arguments, the number already shown stays.
        if (args is [IConvertible round, ..])
            SetRound(Convert.ToUInt32(round));
        SetMaxRound();
    }
}
