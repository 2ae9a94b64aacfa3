namespace Game;

/// <summary>Message 1708: what was drawn. The wait for it ends only when the answer is a good one.</summary>
public class DailyAcquireHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet)
    {
        if (LuckyDrawService.instance.ProcessLuckyDraw(packet.Bytes))
            PopupHelper.ChangeWaitState(false, LuckyDrawService.Command);
    }
}
