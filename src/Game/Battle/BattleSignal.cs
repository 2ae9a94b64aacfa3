/*
 * Gives a battle's code typed channels, so that whoever dispatches an event needs no reference to
 * those who react. Each property asks getSignal for the signal under its own name, so the name is
 * the key and the type arguments are the contract between both sides. BattleSilence follows the
 * phase signals to judge how long the server may stay quiet, and BattleBuffNOPModel rebuilds its
 * table on phase, appearance and buff signals.
 */
namespace Game;

/// <summary>Signals of a running battle, in the order in which a battle uses them.</summary>
public class BattleSignal : SignalSet
{
    public Signal<uint> recvAllBattleObjectData => getSignal<uint>(nameof(recvAllBattleObjectData));

    public Signal<byte> sendLoadProcess => getSignal<byte>(nameof(sendLoadProcess));

    public Signal<SC_MatchData> pairSuccess => getSignal<SC_MatchData>(nameof(pairSuccess));

    public Signal<uint> setRound => getSignal<uint>(nameof(setRound));

    public Signal<bool> setLeftHeadView => getSignal<bool>(nameof(setLeftHeadView));

    public Signal<bool> setRightHeadView => getSignal<bool>(nameof(setRightHeadView));

    public Signal<uint> updateHp => getSignal<uint>(nameof(updateHp));

    /// <summary>
    /// The combatant's id, then the buff's, as AddBuffCommand sends them. BattleBuffNOPModel
    /// ignores both and reads the buff groups again, so the buff must be in its group before the
    /// dispatch.
    /// </summary>
    public Signal<uint, uint> addBuff => getSignal<uint, uint>(nameof(addBuff));

    public Signal<uint, uint, uint> updateBuff => getSignal<uint, uint, uint>(nameof(updateBuff));

    public Signal<uint, uint> removeBuff => getSignal<uint, uint>(nameof(removeBuff));

    public Signal<uint, uint> tryRemoveBuff => getSignal<uint, uint>(nameof(tryRemoveBuff));

    public Signal<uint> setEudemonDied => getSignal<uint>(nameof(setEudemonDied));

    public Signal updateMagic => getSignal(nameof(updateMagic));

    public Signal<int> setHeroEudemonMagic => getSignal<int>(nameof(setHeroEudemonMagic));

    public Signal<uint> hideFightUI => getSignal<uint>(nameof(hideFightUI));

    public Signal<uint, object?[]?> showFightUI => getSignal<uint, object?[]?>(nameof(showFightUI));

    public Signal<object?[]> setFightUIStat => getSignal<object?[]>(nameof(setFightUIStat));

    public Signal<int, bool> setFightUIAction => getSignal<int, bool>(nameof(setFightUIAction));

    public Signal<int> setFightUIHide => getSignal<int>(nameof(setFightUIHide));

    public Signal<bool> setModelActive => getSignal<bool>(nameof(setModelActive));

    /// <summary>
    /// The second number is seconds. With 30, BattleSilence counts its 65 from the end of those 30;
    /// with 0, it waits for player teams that have combatants but an idFightEud of 0.
    /// </summary>
    public Signal<uint, uint> battleStart => getSignal<uint, uint>(nameof(battleStart));

    public Signal battlePhaseFirst => getSignal(nameof(battlePhaseFirst));

    /// <summary>
    /// With a dwLeaveTime of 0, BattleSilence waits for the choice of each player's team, whatever
    /// it has on stage.
    /// </summary>
    public Signal<SC_PhaseStart> battlePhaseStart => getSignal<SC_PhaseStart>(nameof(battlePhaseStart));

    public Signal<uint, uint, uint, uint> pvpSetFightEud => getSignal<uint, uint, uint, uint>(nameof(pvpSetFightEud));

    /// <summary>
    /// For a player being waited for, a nonzero value counts as having chosen, and a later 0 takes
    /// that back.
    /// </summary>
    public Signal<SC_ReadyInfo> battleReadyInfo => getSignal<SC_ReadyInfo>(nameof(battleReadyInfo));

    public Signal heroReadyed => getSignal(nameof(heroReadyed));

    /// <summary>
    /// The id of a player who has chosen. BattleSilence ignores ids it isn't waiting for.
    /// </summary>
    public Signal<uint> battlePhaseEndOperCom => getSignal<uint>(nameof(battlePhaseEndOperCom));

    public Signal<int, CS_EudemonOrder> sendOrderCom => getSignal<int, CS_EudemonOrder>(nameof(sendOrderCom));

    public Signal<short, byte> battleShowEnd => getSignal<short, byte>(nameof(battleShowEnd));

    /// <summary>
    /// Makes BattleSilence forget the players it was waiting for and any time limit still running.
    /// </summary>
    public Signal battlePhasePlay => getSignal(nameof(battlePhasePlay));

    public Signal battlePhaseStatusPlay => getSignal(nameof(battlePhaseStatusPlay));

    public Signal<bool> setAutoFight => getSignal<bool>(nameof(setAutoFight));

    public Signal battleOut => getSignal(nameof(battleOut));

    /// <summary>
    /// With a dwLeaveTime of 0, only players whose LeaveTimes entry has a ucChgEud of 1 are waited
    /// for.
    /// </summary>
    public Signal<SC_PhaseStart> battlePhaseRoundWaitBeforeEnd => getSignal<SC_PhaseStart>(nameof(battlePhaseRoundWaitBeforeEnd));

    public Signal<SC_PhaseStart> battlePhaseRoundPassivityChangeEudCancel => getSignal<SC_PhaseStart>(nameof(battlePhaseRoundPassivityChangeEudCancel));

    public Signal<SC_PhaseStart> battlePhasePassivityChangeEudemon => getSignal<SC_PhaseStart>(nameof(battlePhasePassivityChangeEudemon));

    public Signal battlePhaseRoundBeforeEnd => getSignal(nameof(battlePhaseRoundBeforeEnd));

    public Signal battleEnd => getSignal(nameof(battleEnd));

    public Signal battleEndEffectEnd => getSignal(nameof(battleEndEffectEnd));

    public Signal<uint> battleSurrender => getSignal<uint>(nameof(battleSurrender));

    public Signal battleResult => getSignal(nameof(battleResult));

    /// <summary>
    /// BattleBuffNOPModel skips characters the displayer no longer finds, so dispatch this after
    /// the removal, or their buffs still count.
    /// </summary>
    public Signal<uint> disAppearBattleObj => getSignal<uint>(nameof(disAppearBattleObj));

    public Signal<uint> appearBattleObj => getSignal<uint>(nameof(appearBattleObj));

    public Signal<BattleCharacter> createBattleObj => getSignal<BattleCharacter>(nameof(createBattleObj));

    public Signal<uint, BattleMagicData> addMagic => getSignal<uint, BattleMagicData>(nameof(addMagic));

    public Signal<uint> shapeshift => getSignal<uint>(nameof(shapeshift));
}
