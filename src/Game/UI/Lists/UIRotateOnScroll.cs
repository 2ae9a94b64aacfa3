/*
 * Each late frame works out the row's sideways offset from its starting x and the positions of the
 * objects above it, then sets depth and turn from that offset; the row's own x and y stay as they
 * are.
 */
namespace Game;

/// <summary>Bends a row of a horizontal scroll view back and turns it as it leaves the middle, as if all rows lay on a large cylinder.</summary>
public class UIRotateOnScroll : Component
{
    [Stored] public ScrollView? scrollView;

    [Stored] public float m_radius = 4000;

    private float m_initPosx;

    public void Reset() => Place(new Vector3(m_initPosx, Owner.LocalPosition.y, 0), 0);

    protected override void OnCreated()
    {
        if (scrollView.Alive() is null)
            Log.Write(LogLevel.ERROR, "使用该组件需绑定scrollview", []);
        else
            m_initPosx = Owner.LocalPosition.x;
    }

    protected override void OnLateFrame()
    {
        if (scrollView.Alive() is not { Movement: ScrollMovement.Horizontal } view || GetComponent<Widget>() is not { } widget)
            return;
        var x = m_initPosx + (Owner.Parent?.LocalPosition.x ?? 0) + (Owner.Parent?.Parent?.LocalPosition.x ?? 0) + view.Owner.LocalPosition.x;
        // Rows more than their width beyond the clip edge keep their last pose.
        if (MathF.Abs(x) > view.Panel.FinalClipRegion.z / 2 + widget.Width)
            return;
        if (x == 0)
        {
            Reset();
            return;
        }
        // The offset must not exceed the radius, or the root is NaN. With radius 4000 and x 400,
        // depth is about 3980, so z becomes -20 and the turn about 5.7 degrees.
        var depth = MathF.Sqrt(m_radius * m_radius - x * x);
        var turn = 90 - MathF.Atan(MathF.Abs(depth / x)) * Angles.ToDegrees;
        Place(Owner.LocalPosition with { z = depth - m_radius }, x > 0 ? turn : -turn);
    }

    private void Place(Vector3 place, float turn)
    {
        Owner.LocalPosition = place;
        Owner.LocalEulerAngles = new Vector3(0, turn, 0);
    }
}
