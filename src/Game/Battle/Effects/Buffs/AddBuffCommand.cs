/*
 * Dispatches addBuff only for exactly an id and a BuffItem, then calls the Lua hook in either
 * case.
 */
namespace Game;

/// <summary>A combatant has a new buff.</summary>
public class AddBuffCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        if (args is [uint id, BuffItem buff])
            GameInstance.signals.battle.addBuff.Dispatch(id, buff.BuffId);
        LuaHook.Call("LuaAddBuffCommand.GetHandle", this, args);
    }
}
