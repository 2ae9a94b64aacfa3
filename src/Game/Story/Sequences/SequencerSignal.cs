namespace Game;

/// <summary>Signals by which the events of sequences speak with the cut-scene's view, and with whoever else listens.</summary>
public class SequencerSignal : SignalSet
{
    /// <summary>The speaker's model, his name and his words.</summary>
    public Signal<uint, string, string> LeftSay => getSignal<uint, string, string>(nameof(LeftSay));

    public Signal<uint, string, string> RightSay => getSignal<uint, string, string>(nameof(RightSay));

    public Signal<string> TopSay => getSignal<string>(nameof(TopSay));

    /// <summary>The view is ready for another line.</summary>
    public Signal NextTalk => getSignal(nameof(NextTalk));

    public Signal<string> BackWord => getSignal<string>(nameof(BackWord));

    public Signal<float> BackAlpha => getSignal<float>(nameof(BackAlpha));

    public Signal BattleAnimationEnd => getSignal(nameof(BattleAnimationEnd));

    public Signal<SceneObject> SetBehaviour => getSignal<SceneObject>(nameof(SetBehaviour));

    public Signal<SceneObject> RemoveBehaviour => getSignal<SceneObject>(nameof(RemoveBehaviour));

    public Signal<SceneObject> BehaviourEvent => getSignal<SceneObject>(nameof(BehaviourEvent));
}
