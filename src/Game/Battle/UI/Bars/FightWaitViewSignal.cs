namespace Game;

/// <summary>What the wait panel tells its mediator.</summary>
public class FightWaitViewSignal : SignalSet
{
    public Signal phaseTimeOut => getSignal(nameof(phaseTimeOut));

    public Signal OnClickCancelAutoFight => getSignal(nameof(OnClickCancelAutoFight));
}
