/*
 * Exposes parameterless signals for stage, activity and cover changes, each requested under a name
 * that matches its property's, character for character.
 */
namespace Game;

/// <summary>What a <see cref="DisplayObject"/> tells its mediator.</summary>
public class InteractiveObjectSignalSet : SignalSet
{
    public Signal addToStage => getSignal("addToStage");

    public Signal removeToStage => getSignal("removeToStage");

    public Signal active => getSignal("active");

    public Signal deActive => getSignal("deActive");

    public Signal unCover => getSignal("unCover");

    public Signal cover => getSignal("cover");
}
