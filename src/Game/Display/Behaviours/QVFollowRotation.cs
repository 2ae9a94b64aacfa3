namespace Game;

/// <summary>Keeps an object turned like another one, for instance an effect like the camera.</summary>
public class QVFollowRotation : Component
{
    [Stored] public SceneObject? target;

    protected override void OnFrame()
    {
        if (target.Alive() is { } other)
            Owner.Rotation = other.Rotation;
    }
}
