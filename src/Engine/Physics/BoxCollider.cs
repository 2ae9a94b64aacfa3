/*
 * Meets brings the ray into the owner's space and cuts it with the box's three pairs of planes.
 * Each call of Slab narrows the stretch between enter and leave, and the first one that leaves
 * nothing ends the test. A ray that starts inside the box counts as a miss, since enter is then
 * negative.
 */
namespace Engine;

/// <summary>A box in its object's space. A size of 0 on one side makes a plate, as widgets need.</summary>
public sealed class BoxCollider : Collider
{
    [Stored]
    public Vector3 Center
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    [Stored]
    public Vector3 Size
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = Vector3.One;

    public override bool Meets(Ray ray, float maxDistance, out float distance, out Vector3 normal)
    {
        (distance, normal) = (0, default);
        var origin = ToLocal.TransformPoint(ray.origin) - Center;
        // Not normalized, so that distances still count in lengths of the world ray's direction
        // and compare with maxDistance.
        var direction = ToLocal.TransformVector(ray.direction);
        var half = Size * 0.5f;
        var (enter, leave, side) = (float.NegativeInfinity, float.PositiveInfinity, default(Vector3));
        if (!Slab(origin.x, direction.x, MathF.Abs(half.x), Vector3.Right, ref enter, ref leave, ref side)
            || !Slab(origin.y, direction.y, MathF.Abs(half.y), Vector3.Up, ref enter, ref leave, ref side)
            || !Slab(origin.z, direction.z, MathF.Abs(half.z), Vector3.Forward, ref enter, ref leave, ref side)
            || enter < 0 || enter > maxDistance)
            return false;
        (distance, normal) = (enter, Owner.Rotation * side);
        return true;
    }

    protected override Bounds Measure() => new Bounds(Center, Size).Placed(Owner.ToWorld);

    private static bool Slab(float origin, float direction, float half, Vector3 axis, ref float enter, ref float leave, ref Vector3 side)
    {
        // A parallel ray never crosses these planes, so it passes only if it starts between them.
        if (MathF.Abs(direction) < 1e-12f)
            return MathF.Abs(origin) <= half;
        // From -2 along 1 with a half of 0.5, near is 1.5 and far is 2.5.
        var (near, far) = ((-half - origin) / direction, (half - origin) / direction);
        if (near > far)
            (near, far) = (far, near);
        // The side faces against the ray; on a tie the earlier axis keeps it.
        if (near > enter)
            (enter, side) = (near, direction > 0 ? -axis : axis);
        leave = Math.Min(leave, far);
        // Equality counts as a hit, as a plate of size 0 has near equal to far.
        return enter <= leave;
    }
}
