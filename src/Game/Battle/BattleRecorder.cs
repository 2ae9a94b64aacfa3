namespace Game;

/// <summary>Writes each battle down as the server tells it, and keeps the last ten for <see cref="BattleReplayManager"/>.</summary>
public sealed class BattleRecorder
{
    private const int Kept = 10;

    /// <summary>Scripts fetch replays into the same folder, and those stay.</summary>
    private const string OwnNames = "????????-??????-???.battle";

    private const int ActionSize = 2;

    private MemoryStream? record;

    public BattleRecorder(NetworkManager net) => net.Received += Write;

    /// <summary>The file of the last battle that has ended; nothing before the first, and when that one can't be kept.</summary>
    public string? Latest { get; private set; }

    private static string Folder => Path.Combine(Folders.Persistent, "BattleReplay");

    private void Write(NetPacket packet)
    {
        if (!BattleCommand.Contains(packet.Head.Command))
            return;
        var first = packet.Bytes.getUShort();
        if (packet.Head.Command == BattleCommand.Match && IsNew(packet, first))
            record = new MemoryStream();
        if (record is null)
            return;
        var head = new PacketHead(false, packet.Message.Length, packet.Head.Command);
        if (head.Length != packet.Message.Length)
        {
            Log.Write(LogLevel.WARN, BattleDefine.LogName, "The battle can't be kept: message {0} is too long for a record", [packet.Head.Command]);
            record = null;
            Latest = null;
            return;
        }
        record.Write(head.Bytes);
        record.Write(packet.Message);
        if (packet.Head.Command == BattleCommand.Phase && first == (ushort)EBattlePhase.eSPhase_BattleEnd)
            Save(record);
    }

    /// <summary>Who joins a running battle is told all that counts from there on.</summary>
    private bool IsNew(NetPacket match, ushort action) => action switch
    {
        BattleEnterHandler.MAPCUTMSG_JION or BattleEnterHandler.MAPCUTMSG_VIEWBAT => true,
        BattleEnterHandler.MAPCUTMSG_Reconnet => !GoesOn(match),
        _ => false,
    };

    /// <summary>After a broken line the battle of before goes on, whose first message said the same of who fights.</summary>
    private bool GoesOn(NetPacket match) =>
        record is { } known && known.GetBuffer().AsSpan(PacketHead.SIZE + ActionSize).StartsWith(match.Message.AsSpan(ActionSize));

    private void Save(MemoryStream battle)
    {
        record = null;
        Latest = null;
        try
        {
            Directory.CreateDirectory(Folder);
            var file = Path.Combine(Folder, $"{Clock.UtcNow:yyyyMMdd-HHmmss-fff}.battle");
            File.WriteAllBytes(file, battle.ToArray());
            Latest = file;
            // A clock that was ahead has given the others later names.
            foreach (var old in Directory.GetFiles(Folder, OwnNames).Where(one => one != file).Order(StringComparer.Ordinal).SkipLast(Kept - 1))
                File.Delete(old);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.WARN, BattleDefine.LogName, "The battle can't be kept: {0}", [fault.Message]);
        }
    }
}
