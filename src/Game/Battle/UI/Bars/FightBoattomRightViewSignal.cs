namespace Game;

/// <summary>What the button for another fighter tells its mediator.</summary>
public class FightBoattomRightViewSignal : SignalSet
{
    public Signal onClickChangeEudemon => getSignal(nameof(onClickChangeEudemon));
}
