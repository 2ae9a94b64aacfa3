namespace Game;

/// <summary>A buff of a combatant has taken the place of another.</summary>
public class UpdateBuffCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        if (args is [uint id, BuffItem buff, uint old])
            GameInstance.signals.battle.updateBuff.Dispatch(id, buff.BuffId, old);
        LuaHook.Call("LuaUpdateBuffCommand.GetHandle", this, args);
    }
}
