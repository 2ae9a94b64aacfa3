namespace Engine;

/// <summary>One track of a sequence: the events below it concern its target.</summary>
public class Timeline : Component
{
    [Stored] public SceneObject? Target;

    public TimelineSequence? Sequence => Owner.GetComponentInParent<TimelineSequence>();
}
