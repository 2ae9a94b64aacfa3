namespace Game;

/// <summary>Asks the server for draws, and reads what was drawn. The server decides both the price and the prizes.</summary>
public class LuckyDrawService : QVActor
{
    internal const ushort Command = 1708;

    /// <summary>Bytes of one reward in a message.</summary>
    private const int RewardSize = 11;

    public static LuckyDrawService instance => QVSingleton<LuckyDrawService>.instance;

    /// <summary>Nothing is sent while no kind is chosen.</summary>
    public void SendLuckyDraw(int type, int luckDrawNum)
    {
        if ((LuckyDrawType)type is not (LuckyDrawType.kSprite or LuckyDrawType.kSkill))
            return;
        var kind = (LuckyDrawType)type == LuckyDrawType.kSkill ? LuckyDrawServerType.MSG_ACQUIRE_SKILL : LuckyDrawServerType.MSG_ACQUIRE_DEMON;
        var body = ByteBuffer.Allocate(2);
        body.writeByte((byte)kind);
        body.writeByte((byte)luckDrawNum);
        GameInstance.model.luckyDraw.Payer = GameInstance.hero.ID;
        GameInstance.net.SendDataToServer(Command, body, true);
    }

    /// <summary>Takes over an answer and has it shown. One of another kind is a refusal: false, and nothing changes.</summary>
    public bool ProcessLuckyDraw(ByteBuffer ds)
    {
        GameInstance.model.luckyDraw.Payer = 0;
        if (ds.Left == 0 || (LuckyDrawServerType)ds.readByte() > LuckyDrawServerType.MSG_ACQUIRE_SKILL)
            return false;
        GetReward(ds);
        GameInstance.signals.luckyDraw.showRewardUi.Dispatch();
        return true;
    }

    public void GetReward(ByteBuffer ds)
    {
        var rewards = GameInstance.model.luckyDraw.luckyDrawRewards;
        rewards.Clear();
        var count = ds.Left == 0 ? 0 : ds.readByte();
        var whole = Math.Min(count, ds.Left / RewardSize);
        if (whole < count)
            Log.Write(LogLevel.ERROR, "A message of {0} rewards ends after {1}", [count, whole]);
        for (var i = 0; i < whole; i++)
        {
            rewards.Add(new LuckyDrawReward
            {
                type = ds.readUShort(),
                nNum = ds.readInt(),
                idItemtype = ds.readUint(),
                state = (LuckyDrawRewardState)ds.readByte(),
            });
        }
    }
}
