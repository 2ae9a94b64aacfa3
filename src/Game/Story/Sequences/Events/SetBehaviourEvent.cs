namespace Game;

/// <summary>Announces that an object may be touched for as long as the event lasts.</summary>
public class SetBehaviourEvent : TimelineEvent
{
    public override void FireEvent() => Raise(SequencerModel.instance.signals.SetBehaviour);

    public override void EndEvent() => Raise(SequencerModel.instance.signals.RemoveBehaviour);

    private void Raise(Signal<SceneObject> signal)
    {
        if (Target is { } target)
            signal.Dispatch(target);
    }
}
