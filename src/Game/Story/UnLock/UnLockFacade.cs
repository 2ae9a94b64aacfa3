namespace Game;

/// <summary>The opening of functions: explains to the player what is still closed, and ends the display of what has opened.</summary>
public class UnLockFacade : QVFacade
{
    public override void Startup()
    {
        var signals = GameInstance.signals.unLock;
        commandMap.Map<CompleteUnLockEffectCommand>(signals.CompleteUnLockEffect);
        commandMap.Map<ShowLockTipCommand>(signals.ShowLockTip);
        GameInstance.signals.scene.switchScene.AddListener(static (_, _) => ShowLockTipCommand.Withdraw());
    }
}
