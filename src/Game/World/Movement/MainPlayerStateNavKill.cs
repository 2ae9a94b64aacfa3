/*
 * Walks the hero to the monster that the sub-scene manager currently offers, provided he is in the
 * sub-scene whose id was handed over on entry. Enter stores that id and calls Seek, and a later
 * esNavigateKill event calls it again with the same id. The route is stopped when a level begins
 * to load and on leaving the state.
 */
namespace Game;

/// <summary>The hero walks to the monster of the present sub-scene and stays with it.</summary>
public sealed class MainPlayerStateNavKill(MainPlayer owner) : MainPlayerStateBase(EStateId.esNavKill, owner)
{
    private uint m_expectDuplicateId;

    private static SubSceneManager SubScenes => QVLogicWorld.instance.subSceneManager;

    public override void Enter(object?[] args)
    {
        m_expectDuplicateId = (uint)args[0]!;
        Seek();
    }

    public override bool OnEvent(int evt, object?[] args)
    {
        switch ((EStateEvent)evt)
        {
            case EStateEvent.esNavigateKill:
                Seek();
                return true;
            case EStateEvent.esBeginLoadLevel:
                Route.Stop();
                return true;
            case EStateEvent.esLevelLoaded:
                return StopAndRest();
            default:
                return base.OnEvent(evt, args);
        }
    }

    public override void Exit() => Route.Stop();

    private void Seek()
    {
        // In the expected sub-scene but without a current monster neither branch runs: the state
        // stays as it is until the next esNavigateKill.
        if (!m_Owner.IsInSubScene || m_expectDuplicateId != SubScenes.ClientSceenId)
            Rest();
        else if (SubScenes.GetCurMonster() is { } monster)
            Route.AutoTo(monster.Position, null, EAnimName.Run);
    }
}
