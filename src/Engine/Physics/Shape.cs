/*
 * Decides whether two box or capsule colliders overlap in the world, keeping nothing between
 * calls. The first Overlaps chooses a test by the types of the pair. A capsule is reduced to a
 * line with a radius, and Least searches that line for the point nearest to the other shape, which
 * answers through IConvex. Two boxes are instead compared along the directions that could separate
 * them.
 */
namespace Engine;

/// <summary>Whether solid shapes touch.</summary>
internal static class Shape
{
    /// <summary>
    /// Order does not matter for a mixed pair, as both cases lead to the same test. Other kinds,
    /// such as a MeshCollider, come out as not touching.
    /// </summary>
    public static bool Overlaps(Collider a, Collider b) => (a, b) switch
    {
        (BoxCollider first, BoxCollider second) => Overlaps(new Box(first), new Box(second)),
        (CapsuleCollider capsule, BoxCollider box) => Overlaps(capsule, new Box(box)),
        (BoxCollider box, CapsuleCollider capsule) => Overlaps(capsule, new Box(box)),
        (CapsuleCollider first, CapsuleCollider second) => Overlaps(first, second),
        _ => false,
    };

    public static Vector3 Closest(Vector3 point, Vector3 from, Vector3 to)
    {
        var way = to - from;
        var length = way.SquaredMagnitude;
        // A line shorter than a millionth counts as a point, which avoids dividing by zero. For a
        // line from x = 0 to x = 10 and a point at x = 12 the share is 120 / 100, clamped to 1, so
        // the end is closest.
        return length < 1e-12f ? from : from + way * Math.Clamp(Vector3.Dot(point - from, way) / length, 0, 1);
    }

    public static float SquaredDistance(Vector3 point, Vector3 from, Vector3 to) => (point - Closest(point, from, to)).SquaredMagnitude;

    private static bool Overlaps(CapsuleCollider a, CapsuleCollider b)
    {
        var (first, second) = (a.Line, b.Line);
        var reach = first.Radius + second.Radius;
        // Compares squares to save the root: radii 1 and 0.5 touch up to a squared distance of
        // 2.25.
        return Least(first.From, first.To, new FromLine(second.From, second.To)) <= reach * reach;
    }

    private static bool Overlaps(CapsuleCollider capsule, Box box)
    {
        var line = capsule.Line;
        return Least(line.From, line.To, box) <= line.Radius * line.Radius;
    }

    // Two boxes are apart when they are apart along one of the faces' or crossed edges' directions.
    private static bool Overlaps(Box a, Box b)
    {
        var between = b.Centre - a.Centre;
        for (var i = 0; i < 15; i++)
        {
            // Three directions of a, three of b, then nine crossed pairs: i = 10 gives 4 / 3 = 1
            // and 4 % 3 = 1, the second axis of both.
            var axis = i < 3 ? a.Axis(i) : i < 6 ? b.Axis(i - 3) : Vector3.Cross(a.Axis((i - 6) / 3), b.Axis((i - 6) % 3));
            // Parallel edges cross to almost nothing and give no direction, so they are skipped.
            // The small margin lets boxes that just touch count as overlapping.
            if (axis.SquaredMagnitude > 1e-8f && MathF.Abs(Vector3.Dot(between, axis)) > a.Reach(axis) + b.Reach(axis) + 1e-5f)
                return false;
        }
        return true;
    }

    // The distance from a convex shape has one valley along a line.
    private static float Least<T>(Vector3 start, Vector3 end, in T shape) where T : struct, IConvex
    {
        var way = end - start;
        var (from, to) = (0f, 1f);
        // Each round keeps 0.618 of the stretch, so 24 rounds leave about a hundred-thousandth of
        // the line.
        for (var i = 0; i < 24; i++)
        {
            var (left, right) = (from + (to - from) * 0.382f, from + (to - from) * 0.618f);
            if (shape.SquaredDistance(start + way * left) < shape.SquaredDistance(start + way * right))
                to = right;
            else
                from = left;
        }
        // The search only creeps towards the ends and never tries them, so they are measured
        // separately.
        return Math.Min(shape.SquaredDistance(start + way * ((from + to) / 2)), Math.Min(shape.SquaredDistance(start), shape.SquaredDistance(end)));
    }

    private interface IConvex
    {
        float SquaredDistance(Vector3 point);
    }

    private readonly struct FromLine(Vector3 from, Vector3 to) : IConvex
    {
        public float SquaredDistance(Vector3 point) => Shape.SquaredDistance(point, from, to);
    }

    private readonly struct Box(BoxCollider source) : IConvex
    {
        private readonly Quaternion rotation = source.Owner.Rotation;
        /// <summary>
        /// Absolute, because a mirrored object has a negative scale and half a size must not be
        /// negative.
        /// </summary>
        private readonly Vector3 half = Absolute(Vector3.Scale(source.Size * 0.5f, source.Owner.WorldScale));

        public Vector3 Centre { get; } = source.Owner.TransformPoint(source.Center);

        public Vector3 Axis(int index) => rotation * (index == 0 ? Vector3.Right : index == 1 ? Vector3.Up : Vector3.Forward);

        /// <summary>
        /// How far the box extends from its centre along a direction, multiplied by that
        /// direction's length. The centre distance in the box test carries the same factor, so axes
        /// need no normalizing.
        /// </summary>
        public float Reach(Vector3 along)
        {
            var local = Absolute(rotation.Inverse * along);
            return Vector3.Dot(local, half);
        }

        public float SquaredDistance(Vector3 point)
        {
            // Negative where the point lies within the box on that axis; the next line turns those
            // into 0. With halves of 1, a local point (3, 0.5, 0) gives (2, -0.5, -1) and a
            // squared distance of 4.
            var outside = Absolute(rotation.Inverse * (point - Centre)) - half;
            return Vector3.Max(outside, Vector3.Zero).SquaredMagnitude;
        }

        private static Vector3 Absolute(Vector3 v) => new(MathF.Abs(v.x), MathF.Abs(v.y), MathF.Abs(v.z));
    }
}
