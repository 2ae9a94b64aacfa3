namespace Game;

/// <summary>A combatant has left the stage; what that means is up to a script.</summary>
public class DisAppearBattleCharacterCommand : Command
{
    public override void GetHandle(object?[] args) => LuaHook.Call("LuaDisAppearBattleCharacterCommand.GetHandle", this, args);
}
