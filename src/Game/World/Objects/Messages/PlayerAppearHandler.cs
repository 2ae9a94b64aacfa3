namespace Game;

/// <summary>
/// The server announces another player with the creature that follows him. About the hero himself only the creature counts.
/// </summary>
public sealed class PlayerAppearHandler : IPacketHandler
{
    /// <summary>Enough for both to be seen.</summary>
    private const float FollowerDistance = 1;

    public void HandPackage(NetPacket packet)
    {
        var body = packet.Bytes;
        var id = body.readUint();
        var (name, model) = (body.readString(), body.readUint());
        body.readByte();
        var level = body.readUShort();
        var (x, z) = (body.readUShort(), body.readUShort());
        var direction = body.readByte();
        for (var i = 0; i < 3; i++)
            body.readUint();
        body.readString();
        body.readUint();
        var (followerId, followerModel, followerName) = (body.readUint(), body.readUint(), body.readString());

        var (objects, scene) = (GameInstance.objectManager, GameInstance.scene);
        var place = QVScene.PlaceOf(x, z);
        Player? player = GameInstance.hero;
        if (id != player.ID)
        {
            // Marked players are about to go with the old scene, unless they are in the new one too.
            if (objects.GetPlayer(id) is { BelongScene: not 0 } || (player = objects.On_SC_PlayerAppear(id)) is null)
                return;
            player.HeadBoardType = objects.GetHeadPanel(EObjectType.OtherPlayer);
            player.Position = place;
            player.Direction = new Vector3(0, direction, 0);
            (player.Name, player.ModelId, player.Level) = (name, model, level);
            (player.m_bShowProject, player.BelongScene, player.IsWaitAppearData) = (true, scene.serverSceneID, false);
            Log.Write(LogLevel.INFO, $"玩家ID:,名称 出现了位置 ！{id}{name}{x}_{z}", null);
        }

        if (player.idFollowEudemon != 0)
            objects.DisappearObject(EObjectType.Eudemon, player.idFollowEudemon);
        var follower = followerId == 0 ? null : objects.On_SC_EudemonAppear(followerId);
        if (follower != null)
        {
            follower.Position = place - new Vector3(QVScene.CellSize, 0, 0);
            (follower.Name, follower.ModelId) = (followerName, followerModel);
            (follower.m_bShowProject, follower.BelongScene, follower.IsWaitAppearData) = (true, scene.serverSceneID, false);
            follower.qvUnit.FollowIntervate = FollowerDistance;
            follower.AddToUnitGroup(player.CreateUnitGroup());
        }
        else
        {
            player.DisappearGroupUnits();
        }
        player.idFollowEudemon = follower?.ID ?? 0;

        // The end of a scene switch shows everybody.
        if (scene.IsLoading)
            return;
        objects.AppearObj(player);
        objects.AppearObj(follower);
    }
}
