/*
 * Ties the client's game messages to the network: the constructor maps incoming commands to
 * handler types, and the static senders write a body into a ByteBuffer and give it to
 * GameInstance.net under a command number. Most bodies open with a 16-bit action, written by
 * Action, that picks the request within the command. Requests of command 1010 with the longer
 * layout share SendSceneRequest, and the login requests share SendLoginStep. Battle senders return
 * early during a replay, and several also dispatch battle signals so that the client reacts
 * without waiting for an answer.
 */
namespace Game;

/// <summary>Registers the built-in packet handlers and builds the fixed messages of world and battle.</summary>
public sealed class GameClient
{
    internal const short AskForItems = 138;

    /// <summary>
    /// Passed as the system argument of Log.Write by the senders that log under it.
    /// </summary>
    private const string Battle = "Battle";

    private readonly NetworkManager net;

    public GameClient(NetworkManager net)
    {
        // Registration uses the manager given here, while the static senders go through
        // GameInstance.net. The two appear commands are read from ProtocolSettings.Current once,
        // at this point, so the settings must be in place before construction.
        this.net = net;
        net.MapHandlerPacket<StartMoveHandler>(1005, false);
        net.MapHandlerPacket<BattleObjectDataHandler>(1310, false);
        net.MapHandlerPacket<BattleDataHandler>(1042, false);
        net.MapHandlerPacket<BattleStartPlayHandler>(1041, true);
        net.MapHandlerPacket<BattleEnterHandler>(1148, false);
        net.MapHandlerPacket<BattleMsgHandler>(1044, false);
        net.MapHandlerPacket<MainPlayerHandler>(1006, true);
        net.MapHandlerPacket<BaseDataChangeHandler>(1017, false);
        net.MapHandlerPacket<TransportHandler>(1110, false);
        net.MapHandlerPacket<LoginStepHandler>(1010, false);
        net.MapHandlerPacket<TickHandler>(1012, false);
        net.MapHandlerPacket<PlayerAppearHandler>(ProtocolSettings.Current.PlayerAppear, false);
        net.MapHandlerPacket<NPCAppearHandler>(ProtocolSettings.Current.NpcAppear, false);
    }

    private static BattleModel battle => GameInstance.model.battle;

    /// <summary>What a recorded battle would say was said when it was fought.</summary>
    private static bool IsReplay => battle.IsBattleReplay;

    private static BattleSignal signals => GameInstance.signals.battle;

    public void MapHandle(ushort cmd, Action<NetPacket> method) => net.MapHandle(cmd, method, false);

    // ---- world ----

    public static void SendMove(SC_StartMove data)
    {
        // Ten bytes with no action in front: 4 for the object, 1 and 1, then 2 for each
        // coordinate.
        var msg = ByteBuffer.Allocate(0);
        msg.writeUint(data.ObjectId);
        msg.writeByte(data.Diction);
        msg.writeByte(data.MoveType);
        msg.writeUShort(data.PosX);
        msg.writeUShort(data.PosZ);
        GameInstance.net.SendDataToServer(1005, msg);
    }

    public static void SendReqRole() => SendLoginStep(137);

    public static void SendReqItem() => SendLoginStep(AskForItems);

    public static void SendReqMagic() => SendLoginStep(139);

    public static void SendReqOther() => SendLoginStep(140);

    /// <summary>
    /// The process number is itself the action, such as 127 or 128 from the two senders below, and
    /// it makes up the whole body.
    /// </summary>
    public static void SendEnterScene(short process)
    {
        Tell($"------客户端发送:进入场景:{process}------------------------");
        GameInstance.net.SendDataToServer(1010, Action(process));
    }

    public static void SendEnterHomeScene()
    {
        // Movement is stopped before the request goes out.
        GameInstance.hero.StopMoveTo(false);
        SendEnterScene(127);
    }

    public static void SendEnterZhuChengScene() => SendEnterScene(128);

    public static void SendEnterTransComplete()
    {
        Tell("------客户端发送:进入传送阵结束------------------------");
        GameInstance.net.SendDataToServer(1010, Action(105));
    }

    public static void SendShare(uint id)
    {
        if (IsReplay)
            return;
        // A shorter body than SendSceneRequest writes under the same command: six bytes, the
        // action and the id.
        var msg = Action(122);
        msg.writeUint(id);
        GameInstance.net.SendDataToServer(1010, msg);
    }

    public static void SendMatch(uint id, uint battleid)
    {
        if (!IsReplay)
            SendSceneRequest(123, id, 0, battleid);
    }

    public static void SendEnterIns(uint idInstanceTemplate)
    {
        Tell($"------客户端发送:进入关卡{idInstanceTemplate}------------------------");
        SendSceneRequest(124, 0, 0, idInstanceTemplate);
    }

    public static void SendExitFightScene(uint idmap)
    {
        if (IsReplay)
            return;
        Tell($"------客户端发送:退出战斗场景:{idmap}");
        // The digits of this wait number are those of the command, 1010, followed by the action,
        // 126; the battle senders below pair theirs alike, as 10414 for 1041 and 4.
        PopupHelper.ChangeWaitState(true, 1010126);
        SendSceneRequest(126, 0, 0, idmap);
    }

    public static void SendEnterHideOther(bool isShow)
    {
        Tell("------客户端发送:隐藏其他玩家------------------------");
        // The value sent is the reverse of the argument: showing others sends 0, hiding them sends
        // 1.
        SendSceneRequest(129, 0, 0, isShow ? 0u : 1);
    }

    public static void SendEnterTransPoint(uint TransPointID, uint MapID)
    {
        Tell($"------客户端发送:进入传送阵{TransPointID}------------------------");
        SendSceneRequest(130, 0, TransPointID, MapID);
    }

    public static void SendEnterMap(uint idTask)
    {
        Tell($"------客户端发送:进入地图{idTask}------------------------");
        var msg = Action(16);
        msg.writeUint(idTask);
        GameInstance.net.SendDataToServer(1403, msg);
    }

    /// <summary>Buys a number of times what stands in that place of a shop's shelf. Money and bag change by messages of their own.</summary>
    public static void SendBuy(uint shop, uint grid, ushort times)
    {
        // No action leads this body, and the command is read from the settings at each call,
        // unlike the handler commands fixed in the constructor.
        var msg = ByteBuffer.Allocate(0);
        msg.writeUint(shop);
        msg.writeUint(grid);
        msg.writeUShort(times);
        GameInstance.net.SendDataToServer(ProtocolSettings.Current.Buy, msg);
    }

    // ---- battle ----

    public static void SendLoadProcess(byte process)
    {
        if (IsReplay)
            return;
        Tell($"------客户端发送:进入地图:{process}------------------------");
        var msg = Action(2);
        msg.writeByte(process);
        GameInstance.net.SendDataToServer(1148, msg);
    }

    public static void SendFirstEudemon(uint id, uint id2, uint id3)
    {
        if (IsReplay)
            return;
        Tell($"------客户端发送:选择首发宠:{id},{id2},{id3}------------------------", Battle);
        var msg = Action(1);
        msg.writeUint(id);
        msg.writeUint(id2);
        msg.writeUint(id3);
        GameInstance.net.SendDataToServer(1041, msg);
        // The three picks borrow the fields of an order: id as idTarget, id2 as idAtker, id3 as
        // idMagicType. The leading 0 tells this dispatch from the 1 that SendEudemonOrder sends
        // with a real order.
        signals.sendOrderCom.Dispatch(0, new CS_EudemonOrder { idTarget = id, idAtker = id2, idMagicType = id3 });
        signals.battlePhaseEndOperCom.Dispatch(battle.cacheBattleObject.heroId);
    }

    public static void SendFirstEudemonShowEnd()
    {
        if (IsReplay)
            return;
        GameInstance.net.SendDataToServer(1041, Action(2));
        // This message carries no round, so the signal gets 0 where SendRoundShown gives the
        // round.
        signals.battleShowEnd.Dispatch(2, 0);
    }

    public static void SendEudemonOrder(CS_EudemonOrder? order)
    {
        // A null order is dropped silently: nothing is sent, no wait begins and no signal fires.
        if (order == null || IsReplay)
            return;
        Tell("------客户端发送:CS_EudemonOrder:" + order.toString(), Battle);
        // The write order is the wire layout, 29 bytes in all with the action; moving a line
        // shifts every field after it.
        var msg = Action(4);
        msg.writeInt(order.nAction);
        msg.writeByte(order.ucBout);
        msg.writeUint(order.idOwner);
        msg.writeUint(order.idAtker);
        msg.writeUint(order.idTarget);
        msg.writeUint(order.idMagicType);
        msg.writeByte(order.ucAutoFight);
        msg.writeByte(order.ucMega);
        msg.writeUint(order.idCallOutEud);
        GameInstance.net.SendDataToServer(1041, msg);
        PopupHelper.ChangeWaitState(true, 10414);
        signals.sendOrderCom.Dispatch(1, order);
        signals.battlePhaseEndOperCom.Dispatch(battle.cacheBattleObject.heroId);
    }

    public static void SendShowEnd() => SendRoundShown(5);

    public static void SendStatusShowEnd() => SendRoundShown(6);

    public static void SendShowEndChangeEudemon() => SendRoundShown(9);

    public static void SendSurrender()
    {
        if (IsReplay)
            return;
        GameInstance.net.SendDataToServer(1041, Action(11));
        battle.AwaitEnd();
    }

    public static void SendSetAutoFight(bool isbool)
    {
        if (IsReplay)
            return;
        PopupHelper.ChangeWaitState(true, isbool ? 104113u : 104114);
        // On is action 13 and off is 14, matching the wait numbers 104113 and 104114 above.
        GameInstance.net.SendDataToServer(1041, Action((short)(isbool ? 13 : 14)));
    }

    private static void SendLoginStep(short action)
    {
        GameInstance.net.SendDataToServer(1010, Action(action));
        // Every step sent is also noted with the network manager, so a new login request should
        // come through here rather than call SendDataToServer itself.
        GameInstance.net.NoteLoginStep(action);
        Tell($"登录流程 发送数据 action:{action}");
    }

    /// <summary>The scene request of message 1010: an action and six values, most of which each request leaves at 0.</summary>
    private static void SendSceneRequest(short action, uint first, uint fifth, uint sixth)
    {
        // Always 19 bytes: 2 for the action, then 4, 2, 2, 1, 4 and 4. The unused middle values
        // must still be written to keep the last two in place.
        var msg = Action(action);
        msg.writeUint(first);
        msg.writeShort(0);
        msg.writeShort(0);
        msg.writeByte(0);
        msg.writeUint(fifth);
        msg.writeUint(sixth);
        GameInstance.net.SendDataToServer(1010, msg);
    }

    private static void SendRoundShown(short action)
    {
        if (IsReplay)
            return;
        // Read once before sending, so the message and the signal carry the same single-byte
        // round.
        var round = (byte)battle.curRoundID;
        var msg = Action(action);
        msg.writeByte(round);
        GameInstance.net.SendDataToServer(1041, msg);
        signals.battleShowEnd.Dispatch(action, round);
    }

    private static ByteBuffer Action(short action)
    {
        // Storage starts empty and grows as needed: the action makes it 4 bytes long, and a uint
        // after it makes it 16.
        var msg = ByteBuffer.Allocate(0);
        msg.writeShort(action);
        return msg;
    }

    private static void Tell(string text) => Log.Write(LogLevel.INFO, text, null);

    /// <summary>
    /// Log.Write takes the system before the text, the reverse of this method; both are strings, so
    /// the compiler would not notice a swap.
    /// </summary>
    private static void Tell(string text, string system) => Log.Write(LogLevel.INFO, system, text, null);
}
