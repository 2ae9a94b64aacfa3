/*
 * Holds the cameras and the root given to Init, and computes corrected positions without moving
 * the widget itself. GetCorrectPos derives the widget's edges from its pivot and size, projects
 * them through the UI camera, shifts the screen point by what sticks out and converts it back to
 * the world. Without a living UI camera it returns the position unchanged.
 */
namespace Game;

/// <summary>Keeps tips on the screen.</summary>
public class ScreenFit : QVSingleton<ScreenFit>
{
    public Camera? MainCamera { get; private set; }

    public Camera? UICam { get; private set; }

    public UiRoot? uiroot { get; private set; }

    public void Init(Camera? mainCamera, Camera? uiCamera, UiRoot? root)
    {
        MainCamera = mainCamera;
        UICam = uiCamera;
        uiroot = root;
    }

    /// <summary>
    /// Where in the world the widget must stand to lie on the screen. A widget that hangs from the middle of one of its
    /// sides is looked after along the other direction only.
    /// </summary>
    public Vector3 GetCorrectPos(Widget widget)
    {
        var position = widget.Owner.Position;
        if (UICam.Alive() is not { } camera)
            return position;
        var place = camera.WorldToScreen(position);
        var (left, right) = Across(widget.Pivot, widget.Width);
        var (bottom, top) = Upwards(widget.Pivot, widget.Height);
        var (x, y) = (place.x, place.y);
        // A left edge at -30 moves the point 30 to the right.
        if (ScreenX(left) is < 0 and var beyondLeft)
            x -= beyondLeft;
        if (ScreenX(right) is var rightEdge && rightEdge > Screen.Width)
            x += Screen.Width - rightEdge;
        if (ScreenY(bottom) is < 0 and var below)
            y -= below;
        if (ScreenY(top) is var topEdge && topEdge > Screen.Height)
            y += Screen.Height - topEdge;
        return camera.ScreenToWorld(new Vector3(x, y, place.z));

        // A null edge is projected at world 0, which causes no shift as long as that point lies on
        // the screen.
        float ScreenX(int? edge) => camera.WorldToScreen(position with { x = edge is { } way ? Moved(way, 0).x : 0 }).x;
        float ScreenY(int? edge) => camera.WorldToScreen(position with { y = edge is { } way ? Moved(0, way).y : 0 }).y;

        // The offset is added in the parent's space, so the parent's scale counts in the projected
        // edge.
        Vector3 Moved(int x, int y)
        {
            var local = widget.Owner.LocalPosition + new Vector3(x, y, 0);
            return widget.Owner.Parent?.TransformPoint(local) ?? local;
        }
    }

    /// <summary>
    /// Offset 0 means the widget extends to the right of its pivot, 1 to the left. A centred width
    /// of 101 gives -50 and 50.
    /// </summary>
    private static (int? Left, int? Right) Across(Pivot pivot, int width) => pivot.Offset().x switch
    {
        0 => (0, width),
        1 => (-width, 0),
        _ => pivot == Pivot.Center ? (-(width / 2), width / 2) : (null, null),
    };

    private static (int? Bottom, int? Top) Upwards(Pivot pivot, int height) => pivot.Offset().y switch
    {
        0 => (0, height),
        1 => (-height, 0),
        _ => pivot == Pivot.Center ? (-(height / 2), height / 2) : (null, null),
    };
}
