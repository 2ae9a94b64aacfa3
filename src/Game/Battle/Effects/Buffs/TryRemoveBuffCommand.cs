namespace Game;

/// <summary>Somebody wants a buff off a combatant.</summary>
public class TryRemoveBuffCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        if (args is [uint id, uint buff])
            GameInstance.signals.battle.tryRemoveBuff.Dispatch(id, buff);
    }
}
