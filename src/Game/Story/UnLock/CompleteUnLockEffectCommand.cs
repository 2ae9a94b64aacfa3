namespace Game;

/// <summary>The scripts have displayed a function as open: it counts as open from now on, and the next one can be displayed.</summary>
public class CompleteUnLockEffectCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        if (args is [uint id, ..])
            GameInstance.model.unLock.CompleteUnLockEffect(id);
    }
}
