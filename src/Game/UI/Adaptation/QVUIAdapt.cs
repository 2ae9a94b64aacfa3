/*
 * On creation, moves each list of objects to the matching anchor of QVAdapt. QVAdapt.Init must run
 * first: until then the anchors are zero and the parts would all land on their parents' origins.
 */
namespace Game;

/// <summary>Pins parts of a panel to the edges and corners of the screen.</summary>
public class QVUIAdapt : Component
{
    [Stored] public SceneObject[] Top_Left = [];
    [Stored] public SceneObject[] Top = [];
    [Stored] public SceneObject[] Top_Right = [];
    [Stored] public SceneObject[] Left = [];
    [Stored] public SceneObject[] Center = [];
    [Stored] public SceneObject[] Right = [];
    [Stored] public SceneObject[] Bottom_Left = [];
    [Stored] public SceneObject[] Bottom = [];
    [Stored] public SceneObject[] Bottom_Right = [];

    protected override void OnCreated()
    {
        var screen = QVAdapt.instance;
        Pin(Top_Left, screen.mTopLeft);
        Pin(Top, screen.mTop);
        Pin(Top_Right, screen.mTopRight);
        Pin(Left, screen.mLeft);
        Pin(Center, screen.mCenter);
        Pin(Right, screen.mRight);
        Pin(Bottom_Left, screen.mBottomLeft);
        Pin(Bottom, screen.mBottom);
        Pin(Bottom_Right, screen.mBottomRight);
    }

    /// <summary>
    /// Replaces the whole local position, z included. The anchors count from the screen's centre,
    /// so at 1138 by 640 the top left is (-569, 320).
    /// </summary>
    private static void Pin(SceneObject[] parts, Vector3 place)
    {
        foreach (var part in parts)
            part.LocalPosition = place;
    }
}
