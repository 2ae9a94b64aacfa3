namespace Engine;

/// <summary>
/// Something that happens at a moment of a sequence. Stands as a component below its <see cref="Timeline"/>;
/// what it does is up to the classes made from it.
/// </summary>
public abstract class TimelineEvent : Component
{
    /// <summary>Seconds from the start of the sequence.</summary>
    [Stored] public float FireTime;

    /// <summary>Seconds until the end hook; may be changed while playing.</summary>
    [Stored] public float Duration;

    internal enum Phase
    {
        Waiting,
        Running,
        Ended,
    }

    internal Phase State { get; set; }

    /// <summary>When its next hook is due.</summary>
    internal float Moment => State == Phase.Waiting ? FireTime : FireTime + Duration;

    public Timeline? Timeline => Owner.GetComponentInParent<Timeline>();

    public TimelineSequence? Sequence => Owner.GetComponentInParent<TimelineSequence>();

    /// <summary>The object this event's timeline moves; may be replaced while playing.</summary>
    public SceneObject? Target
    {
        get => Timeline?.Target.Alive();
        set
        {
            if (Timeline is { } timeline)
                timeline.Target = value;
        }
    }

    /// <summary>The running time reaches the event.</summary>
    public virtual void FireEvent() { }

    /// <summary>Each frame between fire and end, with the seconds since the fire time.</summary>
    public virtual void ProcessEvent(float time) { }

    /// <summary>The running time passes the end of the event.</summary>
    public virtual void EndEvent() { }

    /// <summary>The sequence was stopped after the event had fired.</summary>
    public virtual void StopEvent() { }

    /// <summary>The running time was set back before the event.</summary>
    public virtual void UndoEvent() { }
}
