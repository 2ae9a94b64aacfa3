/*
 * Turns each phase message into a change of the battle model, log entries and, for most phases, a
 * signal. HandPackage stores the phase first and then switches on it, and each branch reads just
 * the values that its phase carries. ReadStart serves the three phases that bring an
 * SC_PhaseStart, while HasChosen, TellReady, SetAutoFight and SetFielded handle phases that need
 * more than a single dispatch. Model values are set before the signal goes out, so listeners find
 * them up to date.
 */
namespace Game;

/// <summary>Message 1041: the phases of a battle. Each becomes a signal, whose command plays it.</summary>
public sealed class BattleStartPlayHandler : IPacketHandler
{
    private static BattleModel battle => GameInstance.model.battle;

    private static BattleSignal signals => GameInstance.signals.battle;

    private static LocalLogManager notes => GameInstance.locaLogManager;

    public void HandPackage(NetPacket packet)
    {
        var body = packet.Bytes;
        // The sub-command is cast without a check. A number that the enum doesn't name matches no
        // case and ends in the default branch.
        var phase = (EBattlePhase)packet.SmallCMD;
        battle.battlePhase = phase;
        notes.WriteFile("BattleStartPlay = {0}", phase);
        switch (phase)
        {
            case EBattlePhase.eSPhase_First:
                Tell("------服务端通知:首发精灵出场开始表现--------------------");
                signals.battlePhaseFirst.Dispatch();
                break;
            case EBattlePhase.eSPhase_OperStart:
                var start = ReadStart(body, "OperStart");
                Tell($"------服务端通知:开始第{start.ucBout}回合操作------------------------");
                // Set before the dispatch, and used again by the log lines of the later play,
                // status and round end phases, whose branches read no round from the body.
                battle.curRoundID = start.ucBout;
                signals.battlePhaseStart.Dispatch(start);
                break;
            case EBattlePhase.eSPhase_OperCom:
                HasChosen(body.readUint());
                break;
            case EBattlePhase.eSPhase_Play:
                Tell($"------服务端通知:开始第{battle.curRoundID}回合战斗表现---------------------");
                signals.battlePhasePlay.Dispatch();
                break;
            case EBattlePhase.eSPhase_TurnStatus:
                Tell($"------服务端通知:开始第{battle.curRoundID}回合战斗状态表现---------------------");
                signals.battlePhaseStatusPlay.Dispatch();
                break;
            // This phase is only logged. No signal follows, though battlePhase has already
            // changed.
            case EBattlePhase.eSPhase_RoundEnd:
                Tell($"------服务端通知:回合结束{battle.curRoundID}-----------------------------------");
                break;
            case EBattlePhase.eSPhase_WaitBeforeEnd:
                Tell("------服务端通知:收濒死换精灵数据------------------------------------");
                // The round number in this data goes to the listeners but doesn't change
                // curRoundID.
                signals.battlePhaseRoundWaitBeforeEnd.Dispatch(ReadStart(body, "WaitBeforeEnd"));
                break;
            case EBattlePhase.eSPhase_RoundBeforeEnd:
                Tell("------服务端通知:回合结束前表现 换宠表现------------------------------------");
                signals.battlePhaseRoundBeforeEnd.Dispatch();
                break;
            case EBattlePhase.eSPhase_BattleEnd:
                Tell("------服务端通知:战斗结束------------------------------------");
                signals.battleEnd.Dispatch();
                break;
            case EBattlePhase.eSPhase_Surrender:
                battle.isEnemySurrender = body.readUint();
                Tell($"------服务端通知:对方投降----{battle.isEnemySurrender}--------------------------------");
                notes.WriteFile("Surrender = {0}", battle.isEnemySurrender);
                signals.battleSurrender.Dispatch(battle.isEnemySurrender);
                break;
            case EBattlePhase.eSPhase_ReadyInfo:
                TellReady(SC_ReadyInfo.Read(body));
                break;
            case EBattlePhase.eSPhase_SetAutoFight:
                SetAutoFight(true, 104113);
                break;
            case EBattlePhase.eSPhase_CancelAutoFight:
                SetAutoFight(false, 104114);
                break;
            case EBattlePhase.eSPhase_PvpSetFightEud:
                // Arguments are evaluated from left to right, so the body holds the player first
                // and then the three chosen ids.
                SetFielded(body.readUint(), body.readUint(), body.readUint(), body.readUint());
                break;
            case EBattlePhase.eSPhase_BattleAct_AtkChgEud:
                Tell("------服务端通知:通知濒死换精灵-被动------------------------------------");
                signals.battlePhasePassivityChangeEudemon.Dispatch(ReadStart(body, "eSPhase_BattleAct_AtkChgEud"));
                break;
            default:
                // Phases without a case, such as eSPhase_LevelScene, go to the script hook.
                // Nothing has been read from the body in this method by then, so the hook receives
                // it as it came in.
                LuaHook.Call("BattleStartPlayHandler.HandPackage", (uint)phase, body, packet.ClientParm);
                break;
        }
    }

    /// <summary>
    /// Reads the phase data and notes one line for each player listed, none if the list is empty.
    /// The name only labels these lines and has no effect on the result.
    /// </summary>
    private static SC_PhaseStart ReadStart(ByteBuffer body, string name)
    {
        var start = SC_PhaseStart.Read(body);
        foreach (var player in start.LeaveTimes)
            notes.WriteFile(name + " = {0}, {1}, {2}, {3}", start.ucBout, player.idPlayerFighter, player.ucTimeOut, player.ucChgEud);
        return start;
    }

    private static void HasChosen(uint player)
    {
        // heroId is 0 while no cached team is the player's own. The comparison only changes the
        // log texts; the signal is sent for any player.
        var isHero = player == battle.cacheBattleObject.heroId;
        notes.WriteFile(isHero ? "OperCom hero = {0}" : "OperCom other = {0}", player);
        Tell($"------服务端通知:已完成指令选择的玩家{player}{(isHero ? "(hero)" : "")}-------------------");
        signals.battlePhaseEndOperCom.Dispatch(player);
    }

    private static void TellReady(SC_ReadyInfo info)
    {
        Tell("------服务端通知:战斗准备情况------------------------------------");
        // The dictionary is sorted, so the notes follow ascending player ids and not the order of
        // the message.
        foreach (var (player, state) in info.m_ReadyInfo)
            notes.WriteFile("ReadyInfo = {0}, {1}, {2}, {3}", info.dwBout, info.ucBatStatus, player, state);
        Tell($"SC_ReadyInfo {info.toString()}");
        signals.battleReadyInfo.Dispatch(info);
    }

    private static void SetAutoFight(bool isOn, uint request)
    {
        // In a replay the message has no effect at all: the wait state, the flag and the listeners
        // are left alone.
        if (battle.IsBattleReplay)
            return;
        // Ends the wait state under the number that belongs to this direction; switching on and
        // switching off use different ones.
        PopupHelper.ChangeWaitState(false, request);
        battle.IsAutoFight = isOn;
        signals.setAutoFight.Dispatch(isOn);
        if (isOn)
            Tell($"----------- GameInstance.model.battle.IsAutoFight = {isOn}");
    }

    /// <summary>A player has chosen whom to field; the others of the team stay out of the battle.</summary>
    private static void SetFielded(uint player, uint first, uint second, uint third)
    {
        Tell($"------收到服务端消息:全球对战设置上场精灵:{player},{first},{second},{third}------------------------");
        foreach (var (id, character) in battle.GetSortListObjByPlayerID(player))
        {
            // Only those not chosen are changed. With 7, 9, 12 and 15 in the list and 7, 12 and 15
            // chosen, only 9 is set to 0; the others keep the value they had.
            if (id != first && id != second && id != third)
                character.IsOnBattleEnabled = 0;
        }
        // Sent after the loop, so listeners already see who stays out.
        signals.pvpSetFightEud.Dispatch(player, first, second, third);
    }

    private static void Tell(string text) => Log.Write(LogLevel.INFO, BattleDefine.LogName, text, null);
}
