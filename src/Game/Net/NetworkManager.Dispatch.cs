using System.Buffers.Binary;

namespace Game;

// The way of each message: out with its request's callback, in to the one handler of its command.
public sealed partial class NetworkManager
{
    private const int NewRole = 1001;

    private readonly Dictionary<ushort, Action<NetPacket>?> mHandles = [];
    private readonly Dictionary<ushort, bool> mSmallCdm = [];
    private readonly Dictionary<string, List<NetHead>> mCmdRecs = [];
    private readonly Dictionary<string, object> mCmdParms = [];
    private readonly Dictionary<string, Action<NetPacket>> mCmdHandles = [];

    /// <summary>Registers the one handler of a command; small commands carry a sub-command first in their body.</summary>
    public void MapHandle(ushort cmd, Action<NetPacket>? method, bool isSmallCMD)
    {
        if (!mHandles.TryAdd(cmd, method))
        {
            Log.Write(LogLevel.ERROR, "重复定义网络消息{0}", [cmd]);
            return;
        }
        mSmallCdm[cmd] = isSmallCMD;
    }

    public void MapHandlerPacket<T>(ushort cmd, bool isSmallCmd) where T : IPacketHandler, new() =>
        MapHandle(cmd, new T().HandPackage, isSmallCmd);

    /// <summary>Names the answers that belong to a request, for its callback and parameter.</summary>
    public void RegiestMsgRelation(NetHead request, List<NetHead> answers) => mCmdRecs[request.ToString()] = answers;

    /// <summary>Does nothing; scripts call it.</summary>
    public void SendEmptyPacket(ushort cmd)
    {
    }

    /// <summary>Sends one message and releases its body. The callback runs once, with the answer to this request.</summary>
    public void SendDataToServer(int nCmd, ByteBuffer msg, bool bShowWait = false, Action<NetPacket>? method = null) =>
        Send(nCmd, msg, bShowWait, method);

    /// <summary>The same, leaving a parameter for the answer's handler.</summary>
    public void SendDataToServerParam(int nCmd, ByteBuffer msg, bool bShowWait, Action<NetPacket>? method, int smallCmd, object? parm)
    {
        if (Send(nCmd, msg, bShowWait, method) && parm != null)
            mCmdParms[NetHead.ToString(nCmd, smallCmd)] = parm;
    }

    private bool Send(int nCmd, ByteBuffer msg, bool bShowWait, Action<NetPacket>? method)
    {
        using (msg)
        {
            var body = msg.ToArray();
            if (body.Length > NetService.MAX_CLIENT_PACKET_SIZE)
            {
                Log.Write(LogLevel.ERROR, "Message {0} is too long to send: {1} bytes", [nCmd, body.Length]);
                return false;
            }
            if (isConnecting)
            {
                // The server would take it for the greeting, or for the opening of the session.
                Log.Write(LogLevel.WARN, "Message {0} is dropped: the line doesn't stand yet", [nCmd]);
                return false;
            }
            if (!IsKeepAlive(nCmd))
                Log.Write(LogLevel.INFO, "--------------->>>请求 协议号:{0}", [nCmd]);
            if (!tcpPeerAgent.SendPacket((ushort)nCmd, body))
                return false; // nobody will answer
            if (!IsKeepAlive(nCmd))
                unansweredSince ??= Clock.UnscaledNow;
            isRoleSent |= nCmd == NewRole;
            if (bShowWait)
                PopupHelper.ChangeWaitState(true, awaited = (uint)nCmd);
            if (method != null)
                mCmdHandles[RequestKey(nCmd, body)] = method;
            return true;
        }
    }

    /// <summary>Routes one message to the callbacks that wait for it, then to its handler.</summary>
    public void ProcessPacket(NetPacket packet)
    {
        try
        {
            var command = packet.Head.Command;
            if (!IsKeepAlive(command))
            {
                unansweredSince = null;
                isRoleSent = false;
                if (loginStepSilence != null)
                    loginStepSilence = 0;
            }
            if (mSmallCdm.TryGetValue(command, out var small))
                packet.IsSmallCMD = small;
            if (mCmdRecs.Count > 0 || mCmdHandles.Count > 0)
                AnswerRequests(packet);
            if (!mHandles.TryGetValue(command, out var method))
                return;
            if (!IsKeepAlive(command) && Log.Passes(LogLevel.INFO))
            {
                var length = packet.Message.Length;
                Log.Write(LogLevel.INFO, $"================>>>接收的协议号:{command}_{packet.SmallCMD} 长度:{length}", null);
            }
            method?.Invoke(packet);
        }
        finally
        {
            // One answer may come in several messages.
            if (awaited != 0 && GameInstance.waitMsg.IsAwaited(awaited))
                unansweredSince ??= Clock.UnscaledNow;
            else
                awaited = 0;
            packet.Release();
        }
    }

    /// <summary>It asks and answers nothing, and would drown everything else in the log.</summary>
    private static bool IsKeepAlive(int command) => command is 1011 or 1012;

    private void AnswerRequests(NetPacket packet)
    {
        if (RequestsAnsweredBy(packet) is not { } requests)
            return;
        var last = requests.FindLast(mCmdParms.ContainsKey);
        foreach (var request in requests)
        {
            // Taken out before the call: a follow-up request sent inside it leaves its own.
            if (mCmdParms.TryGetValue(request, out var parm))
                packet.ClientParm = parm;
            if (request == last)
                mCmdParms.Remove(request);
            if (!mCmdHandles.Remove(request, out var callback))
                continue;
            callback(packet);
            packet.Rewind();
        }
    }

    /// <summary>Null for most messages: nobody asked for them.</summary>
    private List<string>? RequestsAnsweredBy(NetPacket packet)
    {
        var command = packet.Head.Command;
        List<string>? requests = null;
        foreach (var (request, answers) in mCmdRecs)
        {
            foreach (var answer in answers)
            {
                if (!answer.Matches(command, packet.SmallCMD))
                    continue;
                (requests ??= []).Add(request);
                break;
            }
        }
        if (mCmdHandles.Count == 0)
            return requests;
        // A request that names no answers is answered under its own command.
        var own = NetHead.ToString(command, packet.SmallCMD);
        if (mCmdHandles.ContainsKey(own) && !mCmdRecs.ContainsKey(own))
            (requests ??= []).Add(own);
        return requests;
    }

    /// <summary>Senders write a sub-command into the body themselves; where one counts, the callback waits under both.</summary>
    private string RequestKey(int command, ReadOnlySpan<byte> body)
    {
        var plain = NetHead.ToString(command, -1);
        if (body.Length < 2)
            return plain;
        var full = NetHead.ToString(command, BinaryPrimitives.ReadUInt16BigEndian(body));
        if (mCmdRecs.ContainsKey(full))
            return full;
        return !mCmdRecs.ContainsKey(plain) && mSmallCdm.GetValueOrDefault((ushort)command) ? full : plain;
    }
}
