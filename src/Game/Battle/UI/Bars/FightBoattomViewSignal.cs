namespace Game;

/// <summary>What the last-skill bar tells its mediator.</summary>
public class FightBoattomViewSignal : SignalSet
{
    public Signal onClickLastSkill => getSignal(nameof(onClickLastSkill));
}
