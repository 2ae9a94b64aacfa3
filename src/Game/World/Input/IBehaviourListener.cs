namespace Game;

/// <summary>Hears the pointer events of a <see cref="QVBehaviour"/>. A mouse code is the button: 0 left or touch, 1 right.</summary>
public interface IBehaviourListener
{
    void QVOnMouseDown(int mouseCode, Vector3 clickPoint)
    {
    }

    void QVOnMouseUp(int mouseCode)
    {
    }

    /// <summary>The button went up over the same owner on which it went down.</summary>
    void QVOnMouseUpAsButton(int mouseCode)
    {
    }

    void QVOnMouseEnter()
    {
    }

    void QVOnMouseExit()
    {
    }

    void QVOnControllerColliderHit(object? hit)
    {
    }

    void QVOnCancelSelect()
    {
    }
}
