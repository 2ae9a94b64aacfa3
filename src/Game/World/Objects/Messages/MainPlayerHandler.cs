/*
 * Sorts messages about the hero by their sub-command: changes of the unlocks are read, applied to
 * the model and signalled here, while the others are handed to the scripts' hook.
 */
namespace Game;

/// <summary>Message 1006: data of the hero. Scripts read most of it; the open functions are kept here.</summary>
public sealed class MainPlayerHandler : IPacketHandler
{
    private const int HeroData = 2;
    private const int InitUnLock = 21;
    private const int RemoveUnLock = 22;
    private const int AddUnLock = 23;

    public void HandPackage(NetPacket packet)
    {
        var action = packet.SmallCMD;
        if (action is InitUnLock or RemoveUnLock or AddUnLock)
        {
            // Returns before the hook, so scripts learn of unlocks only through the model and its
            // signals.
            ChangeUnLocks(action, packet.Bytes);
            return;
        }
        LuaHook.Call("MainPlayerHandler.HandPackage", action, packet.Bytes, packet.ClientParm);
        if (action == HeroData)
            GameClient.SendReqRole();
    }

    private static void ChangeUnLocks(int action, ByteBuffer body)
    {
        var model = GameInstance.model.unLock;
        var signals = GameInstance.signals.unLock;
        // The last arm can only mean AddUnLock, as HandPackage lets just three actions through.
        var (change, changed) = action switch
        {
            InitUnLock => ((Action<uint[]>)model.AddUnLockWithData, signals.InitUnLock),
            RemoveUnLock => (model.RemoveUnLock, signals.RemoveUnLock),
            _ => (model.AddUnLock, signals.AddUnLock),
        };

        var ids = new List<uint>();
        for (var left = body.readByte(); left > 0; left--)
        {
            var id = body.readUint();
            Log.Write(LogLevel.INFO, $"-------------unlock id = {id}---------action = {action}", null);
            ids.Add(id);
        }
        uint[] all = [.. ids];
        // The model changes first, so that listeners find it up to date. An empty list is applied
        // and dispatched, too.
        change(all);
        changed.Dispatch(all);
    }
}
