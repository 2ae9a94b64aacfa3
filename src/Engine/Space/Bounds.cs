/*
 * Keeps an axis-aligned box as centre and half size, from which its corners and full size are
 * worked out, and grows, places and tests it.
 */
namespace Engine;

/// <summary>A box along the axes.</summary>
public struct Bounds(Vector3 center, Vector3 size)
{
    public Vector3 center = center;
    /// <summary>
    /// Half the size: a size of 2 reaches 1 to each side of the centre.
    /// </summary>
    public Vector3 extents = size * 0.5f;

    public Vector3 Size
    {
        readonly get => extents * 2;
        set => extents = value * 0.5f;
    }

    public readonly Vector3 Min => center - extents;
    public readonly Vector3 Max => center + extents;

    public static Bounds FromMinMax(Vector3 min, Vector3 max) => new((min + max) * 0.5f, max - min);

    /// <summary>The box around this one after it was placed in the world.</summary>
    public readonly Bounds Placed(in Matrix place)
    {
        // Each world axis adds up the absolute shares of the three half edges, so no turned corner
        // sticks out. A quarter turn about z makes extents (2, 1, 1) into (1, 2, 1).
        var (m, e) = (place.Value, extents);
        return new Bounds
        {
            center = place.TransformPoint(center),
            extents = new Vector3(
                MathF.Abs(m.M11 * e.x) + MathF.Abs(m.M21 * e.y) + MathF.Abs(m.M31 * e.z),
                MathF.Abs(m.M12 * e.x) + MathF.Abs(m.M22 * e.y) + MathF.Abs(m.M32 * e.z),
                MathF.Abs(m.M13 * e.x) + MathF.Abs(m.M23 * e.y) + MathF.Abs(m.M33 * e.z)),
        };
    }

    /// <summary>Grows just enough to hold the point.</summary>
    public void Encapsulate(Vector3 point) => this = FromMinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public void Encapsulate(Bounds other)
    {
        // Two opposite corners are enough, as the box between them holds the rest.
        Encapsulate(other.Min);
        Encapsulate(other.Max);
    }

    public readonly bool Contains(Vector3 point)
    {
        var way = point - center;
        return MathF.Abs(way.x) <= extents.x && MathF.Abs(way.y) <= extents.y && MathF.Abs(way.z) <= extents.z;
    }

    public readonly bool Intersects(Bounds other)
    {
        // Boxes that merely touch count as intersecting.
        var way = other.center - center;
        var reach = extents + other.extents;
        return MathF.Abs(way.x) <= reach.x && MathF.Abs(way.y) <= reach.y && MathF.Abs(way.z) <= reach.z;
    }
}
