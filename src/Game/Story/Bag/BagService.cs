namespace Game;

/// <summary>Keeps the bag as the game server describes it: message 1008 brings items, 1009 takes one away.</summary>
public class BagService : QVActor
{
    private const ushort ItemList = 1;
    private const ushort ItemRemoved = 3;

    /// <summary>The request of a login whose answer has begun to arrive.</summary>
    private (short Action, double At) answered;

    private static BagModel Bag => GameInstance.model.bag;

    public static BagService instance => QVSingleton<BagService>.instance;

    public override void Init()
    {
        GameInstance.net.MapHandle(1008, Process_Item_Info, false);
        GameInstance.net.MapHandle(1009, Process_Item, false);
        base.Init();
    }

    public void Process_Item_Info(NetPacket packet)
    {
        var body = packet.Bytes;
        if (body.readUShort() != ItemList || body.Left == 0)
            return;
        var count = body.readByte();
        var whole = Math.Min(count, body.Left / ItemInfo.Size);
        if (whole < count)
            Log.Write(LogLevel.ERROR, "A message of {0} items ends after {1}", [count, whole]);
        if (GameInstance.net is { IsMending: true, LoginStep: { Action: GameClient.AskForItems } request } && request != answered)
        {
            // What this list lacks has gone while the line was broken.
            answered = request;
            Bag.Clear();
        }
        for (var i = 0; i < whole; i++)
        {
            var item = new ItemInfo(body);
            Bag.RemoveItemById(item.nId);
            Bag.AddItem(item);
        }
    }

    public void Process_Item(NetPacket packet)
    {
        var body = packet.Bytes;
        if (body.readUShort() == ItemRemoved)
            Bag.RemoveItemById(body.readUint());
    }
}
