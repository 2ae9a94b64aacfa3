/*
 * The first number of the body chooses the step. Join and Watch read the rest into locals, then
 * Begin resets the battle model and fills its match data. SetSelf must follow before SetEnemyCamp,
 * which looks for a camp other than heroCamp. Join ends with pairSuccess, while the later ready
 * message dispatches battleStart and needs a battle that is already set up.
 */
namespace Game;

/// <summary>Message 1148: a battle is matched, entered, watched or joined again. The body is read whole before anything changes.</summary>
public sealed class BattleEnterHandler : IPacketHandler
{
    /// <summary>
    /// A number without a constant here, such as 5, goes to the Lua hook.
    /// </summary>
    internal const ushort MAPCUTMSG_JION = 1;
    private const ushort MAPCUTMSG_UPDATE = 2;
    private const ushort MAPCUTMSG_READY = 3;
    internal const ushort MAPCUTMSG_VIEWBAT = 4;
    internal const ushort MAPCUTMSG_Reconnet = 6;

    /// <summary>From so many participants on, all of them enter together.</summary>
    private const uint CrowdSize = 3;

    private static BattleModel battle => GameInstance.model.battle;

    /// <summary>A battle begins for the player; other messages of the same command tell of one that he is in, or belong to scripts.</summary>
    internal static bool IsInvitation(NetPacket packet) =>
        packet.Head.Command == BattleCommand.Match && packet.Bytes.getUShort() is MAPCUTMSG_JION or MAPCUTMSG_VIEWBAT or MAPCUTMSG_Reconnet;

    public void HandPackage(NetPacket packet)
    {
        var body = packet.Bytes;
        var action = body.readUShort();
        Tell($"===============>>>进入地图过程:action:{action}");
        switch (action)
        {
            case MAPCUTMSG_JION:
                Join(body, BattleModel.OwnBattle);
                break;
            case MAPCUTMSG_Reconnet:
                Join(body, BattleModel.Rejoined);
                break;
            case MAPCUTMSG_UPDATE:
                break; // progress of the others, which nobody shows
            // Without a battle in the model the start is dropped with a warning, and the rest of
            // the body stays unread.
            case MAPCUTMSG_READY when battle.battleState == EBattleState.Invalid:
                Log.Write(LogLevel.WARN, BattleDefine.LogName, "The players are ready for a battle that there isn't", []);
                break;
            case MAPCUTMSG_READY:
                GameInstance.scene.processText = 465022;
                GameInstance.signals.battle.battleStart.Dispatch(body.readUint(), body.readUint());
                break;
            case MAPCUTMSG_VIEWBAT:
                Watch(body);
                break;
            default:
                // The hook gets the body with the action's number already read, so a script goes
                // on from the field after it.
                LuaHook.Call("BattleEnterHandler.HandPackage", (int)action, body, packet.ClientParm);
                break;
        }
    }

    private static void Join(ByteBuffer body, uint battleType)
    {
        var instance = body.readUint();
        // A tuple is evaluated from left to right, so the three reads keep the order of the
        // message.
        var (scene, mode, modeEx) = (body.readUint(), body.readUint(), body.readUint());
        var appearType = (EudAppearType)body.readByte();
        var participants = ReadList(body, SC_SignalMatchData.Read);

        var match = Begin(battleType, scene, mode, modeEx, participants);
        // Set only after Begin, because Begin resets the model.
        battle.idInstance = instance;
        match.ucAppearType = appearType;
        Tell($"===============>>>出场类型:{(int)appearType}");

        // In a replay the recorded main player takes the place of the logged-in hero.
        var hero = battle.IsBattleReplay ? battle.BattleReplayMainPlayer : GameInstance.hero.ID;
        // If the hero isn't among them, the first participant stands in for him. The result is
        // null only for an empty list, and then the loop that uses it doesn't run.
        var self = participants.Find(participant => participant.idRole == hero) ?? participants.FirstOrDefault();
        foreach (var participant in participants)
        {
            // Later assignments win: the message's type, then Player for oneself, then nvn for
            // everybody in a crowd. Of two participants one gets Player and the other the
            // message's type; of three, all get nvn, oneself included.
            participant.appearType = appearType;
            if (participant.idRole == self!.idRole)
            {
                Log.Write(LogLevel.ERROR, $"主角ID = {participant.idRole}", null);
                SetSelf(match, participant);
                participant.appearType = EudAppearType.Player;
            }
            if (match.ucAmount >= CrowdSize)
                participant.appearType = EudAppearType.nvn;
        }
        SetEnemyCamp(match);
        Tell($"收到匹配数据 :{match}");
        GameInstance.signals.battle.pairSuccess.Dispatch(match);
    }

    private static void Watch(ByteBuffer body)
    {
        var watched = body.readUint();
        var (scene, mode, modeEx) = (body.readUint(), body.readUint(), body.readUint());
        var participants = ReadList(body, SC_SignalMatchData.ReadWatched);

        var match = Begin(BattleModel.Watching, scene, mode, modeEx, participants);
        participants.FindAll(participant => participant.idRole == watched).ForEach(participant => SetSelf(match, participant));
        SetEnemyCamp(match);
        Tell($"收到观战匹配数据 :idViewTarget:{watched}{match}");
        GameInstance.scene.processText = 465021;
    }

    private static List<SC_SignalMatchData> ReadList(ByteBuffer body, Func<ByteBuffer, SC_SignalMatchData> read)
    {
        // The count is one byte, so at most 255 entries; each call of read must consume exactly
        // one entry, or the following ones are misread.
        var participants = new List<SC_SignalMatchData>();
        for (var left = body.readByte(); left > 0; left--)
            participants.Add(read(body));
        return participants;
    }

    private static SC_MatchData Begin(uint battleType, uint scene, uint mode, uint modeEx, List<SC_SignalMatchData> participants)
    {
        battle.Reset();
        battle.Battle_Type = battleType;
        // Fetched after the reset, so that what is filled is the object that the model holds from
        // now on.
        var match = battle.m_curMatchData;
        (match.battleSceneID, match.ucBattleMode, match.ucBattleModeEX) = (scene, mode, modeEx);
        match.ucAmount = (uint)participants.Count;
        match.signalMatchDatas.AddRange(participants);
        return match;
    }

    private static void SetSelf(SC_MatchData match, SC_SignalMatchData participant)
    {
        participant.isSelf = true;
        match.heroCamp = participant.ucCamp;
    }

    private static void SetEnemyCamp(SC_MatchData match)
    {
        // The last participant of another camp decides: camps 1, 2, 3 with heroCamp 1 give 3. If
        // all share the hero's camp, enemyCamp is left as it was.
        if (match.signalMatchDatas.FindLast(participant => participant.ucCamp != match.heroCamp) is { } enemy)
            match.enemyCamp = enemy.ucCamp;
    }

    private static void Tell(string text) => Log.Write(LogLevel.INFO, BattleDefine.LogName, text, null);
}
