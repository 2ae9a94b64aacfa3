namespace Game;

/// <summary>The hero walks by himself to what was clicked; a new target of the same kind only changes the way.</summary>
/// <param name="request">Names such a target.</param>
public abstract class MainPlayerStateAutoMove(EStateId id, EStateEvent request, MainPlayer owner) : MainPlayerStateBase(id, owner)
{
    public override bool OnEvent(int evt, object?[] args)
    {
        if (evt == (int)request)
        {
            Enter(args);
            return true;
        }
        return (EStateEvent)evt switch
        {
            EStateEvent.esNavigateKill => false,
            EStateEvent.esForceSetPosition or EStateEvent.esBeginLoadLevel => StopAndRest(),
            _ => base.OnEvent(evt, args),
        };
    }
}
