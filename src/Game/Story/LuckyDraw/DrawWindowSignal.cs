namespace Game;

/// <summary>What players do in a window of the lucky draw.</summary>
public abstract class DrawWindowSignal : SignalSet
{
    public Signal close => getSignal(nameof(close));

    public Signal skillBag => getSignal(nameof(skillBag));

    public Signal oneDraw => getSignal(nameof(oneDraw));

    public Signal manyDraw => getSignal(nameof(manyDraw));

    public Signal drawFinish => getSignal(nameof(drawFinish));

    public Signal clickFenJieTip => getSignal("clickTip");

    /// <summary>A reward has popped in, and the next one may.</summary>
    public Signal actionFinish => getSignal(nameof(actionFinish));
}
