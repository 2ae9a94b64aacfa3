/*
 * Carries out a server's order to change scenes: it reads server, scene id and place from the
 * packet, drops an id without configuration, and otherwise records the target in the shared scene
 * state before starting the switch through a script hook or the switchScene signal.
 */
namespace Game;

/// <summary>Message 1110: the server moves the hero to another place, which loads its scene anew.</summary>
public sealed class TransportHandler : IPacketHandler
{
    /// <summary>Scripts decide how this scene is entered.</summary>
    private const uint ScriptedScene = 10000100;

    public void HandPackage(NetPacket packet)
    {
        var body = packet.Bytes;
        var server = body.readUint();
        var id = body.readUint();
        var (x, z) = (body.readUShort(), body.readUShort());
        Log.Write(LogLevel.INFO, "服务端通知切图  id = {0}", [id]);
        if (GameInstance.confgis.cfgSceneInfoMgr.GetConfig(id) is null)
        {
            Log.Write(LogLevel.ERROR, "试图进入地图类型为:{0},但找不到CfgSceneInfo相关配置", [id]);
            return;
        }
        var scene = GameInstance.scene;
        (scene.serverId, scene.serverSceneID) = (server, id);
        GameInstance.objectManager.AddAllRemoveFlag();
        // Set before the switch starts, since SwithcSceneCompleteCommand later moves the hero to
        // this place.
        scene.serverPostion = QVScene.PlaceOf(x, z);
        if (id == ScriptedScene)
            LuaHook.Call("SeqEventEventCallSwitchScene.Switch", id);
        else
            GameInstance.signals.scene.switchScene.Dispatch(id, true);
    }
}
