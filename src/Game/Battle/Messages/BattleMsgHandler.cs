namespace Game;

/// <summary>Message 1044: a line of the battle's report.</summary>
public sealed class BattleMsgHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet)
    {
        var body = packet.Bytes;
        body.readUShort();
        body.readByte();
        Lifetimes.Battle.Start(PopupHelper.ShowBattleTipQueue(body.readString(), null));
    }
}
