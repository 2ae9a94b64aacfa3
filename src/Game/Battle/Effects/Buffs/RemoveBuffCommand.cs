/*
 * Passes the lost buff on to the battle signal by id, then calls Lua even if the arguments did not
 * match.
 */
namespace Game;

/// <summary>A combatant has lost a buff.</summary>
public class RemoveBuffCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        if (args is [uint id, BuffItem buff])
            GameInstance.signals.battle.removeBuff.Dispatch(id, buff.BuffId);
        LuaHook.Call("LuaRemoveBuffCommand.GetHandle", this, args);
    }
}
