namespace Game;

/// <summary>Asks the game server for the rest of the role's data once the first scene stands.</summary>
public class FirestEnterSceneCommand : Command
{
    public override void GetHandle(object?[] args) => GameClient.SendReqOther();
}
