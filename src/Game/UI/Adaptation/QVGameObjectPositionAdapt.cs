namespace Game;

/// <summary>Moves its object with the width of the screen.</summary>
public class QVGameObjectPositionAdapt : QVGameObjectAdapt
{
    /// <summary>The local position on the narrow screen.</summary>
    [Stored] public Vector3 MinVec3;

    public Vector3 DesignVec3 { get; private set; }

    public Vector3 ActualVec3 { get; private set; }

    protected override void Adapt()
    {
        DesignVec3 = Owner.LocalPosition;
        Owner.LocalPosition = ActualVec3 = Between(DesignVec3, MinVec3);
    }
}
