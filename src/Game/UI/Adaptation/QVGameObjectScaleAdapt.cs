namespace Game;

/// <summary>Scales its object with the width of the screen.</summary>
public class QVGameObjectScaleAdapt : QVGameObjectAdapt
{
    /// <summary>The local scale on the narrow screen.</summary>
    [Stored] public Vector3 MinVec3;

    public Vector3 DesignVec3 { get; private set; }

    public Vector3 ActualVec3 { get; private set; }

    protected override void Adapt()
    {
        DesignVec3 = Owner.LocalScale;
        Owner.LocalScale = ActualVec3 = Between(DesignVec3, MinVec3);
    }
}
