/*
 * Reads one move from the packet and applies it to the player it names. A player who has not
 * appeared is set down on the cell at terrain height, and its group is then lined up; otherwise
 * the move type decides between stopping and starting.
 */
namespace Game;

/// <summary>Message 1005: another player moves. One out of sight is simply there, with who follows.</summary>
public sealed class StartMoveHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet)
    {
        var body = packet.Bytes;
        // Initialisers run in written order, so these lines must follow the packet's field order.
        var move = new SC_StartMove
        {
            ObjectId = body.readUint(),
            Diction = body.readByte(),
            MoveType = body.readByte(),
            PosX = body.readUShort(),
            PosZ = body.readUShort(),
        };
        // Unknown ids and objects that are not players are ignored.
        if (GameInstance.objectManager.GetObject(move.ObjectId) is not Player player)
            return;
        if (!player.IsAppear)
        {
            var place = QVScene.PlaceOf(move.PosX, move.PosZ);
            GameInstance.scene.FixTerrainHeight(ref place);
            player.Position = place;
            player.UnitCorrectAppearPosition();
        }
        else if ((EMoveType)move.MoveType == EMoveType.eMoveType_Stop)
        {
            player.On_SC_StopMove(new SC_StopMove { ObjectId = move.ObjectId, PosX = move.PosX, PosZ = move.PosZ });
        }
        else
        {
            player.On_SC_StartMove(move);
        }
    }
}
