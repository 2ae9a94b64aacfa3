namespace Game;

/// <summary>
/// Base of the parts that have one layout for the design width and one for the narrow screen. Between the two, and beyond
/// them, the layout follows the width of the screen.
/// </summary>
public abstract class QVGameObjectAdapt : Component
{
    [Stored] public float DesignWidth = 1138;
    [Stored] public float DesignHeight = 640;
    [Stored] public float MinWidth = 960;
    [Stored] public float MinHeight = 640;

    /// <summary>How much the two layouts differ in width; 0 switches the adaptation off, as for the height.</summary>
    [Stored] public float MaxintervalWidth = 178;

    [Stored] public float MaxintervalHeight;

    public float ActualintervalWidth { get; private set; } = 178;

    public float ActualintervalHeight { get; private set; }

    /// <summary>0 at the design width, 1 at the narrow one, below 0 on wide screens.</summary>
    public float AdaptScaleX { get; private set; }

    public float AdaptScaleY { get; private set; }

    protected override void OnCreated()
    {
        ActualintervalWidth = DesignWidth - QVAdapt.instance.UI_Width;
        ActualintervalHeight = DesignHeight - QVAdapt.instance.UI_Height;
        AdaptScaleX = MaxintervalWidth == 0 ? 0 : ActualintervalWidth / MaxintervalWidth;
        AdaptScaleY = MaxintervalHeight == 0 ? 0 : ActualintervalHeight / MaxintervalHeight;
        Adapt();
    }

    protected abstract void Adapt();

    /// <summary>The value for this screen; the third number stays as designed.</summary>
    protected Vector3 Between(Vector3 design, Vector3 narrow) => new(
        design.x - (design.x - narrow.x) * AdaptScaleX,
        design.y - (design.y - narrow.y) * AdaptScaleY,
        design.z);
}
