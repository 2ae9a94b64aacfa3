namespace Engine;

/// <summary>An upright cylinder with round ends: what clicks and triggers meet of a person or creature.</summary>
public sealed class CapsuleCollider : Collider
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
    public float Radius
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = 0.5f;

    /// <summary>With the round ends.</summary>
    [Stored]
    public float Height
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = 2;

    /// <summary>The line inside and the distance around it, in the world.</summary>
    internal (Vector3 From, Vector3 To, float Radius) Line
    {
        get
        {
            var scale = Owner.WorldScale;
            var radius = Radius * Math.Max(MathF.Abs(scale.x), MathF.Abs(scale.z));
            var half = Owner.Up * Math.Max(Height * MathF.Abs(scale.y) / 2 - radius, 0);
            var centre = Owner.TransformPoint(Center);
            return (centre - half, centre + half, radius);
        }
    }

    public override bool Meets(Ray ray, float maxDistance, out float distance, out Vector3 normal)
    {
        (distance, normal) = (float.PositiveInfinity, default);
        var (from, to, radius) = Line;
        if (Shape.SquaredDistance(ray.origin, from, to) < radius * radius)
            return false;
        foreach (var end in (ReadOnlySpan<Vector3>)[from, to])
        {
            if (Nearest(ray.origin - end, ray.direction, radius) is { } ball)
                distance = Math.Min(distance, ball);
        }
        var axis = to - from;
        if (axis.SquaredMagnitude > 1e-12f)
        {
            var up = axis.Normalized;
            var start = ray.origin - from;
            // Seen along its axis the cylinder is a circle; the direction keeps its scale so that the distance fits the ray.
            if (Nearest(start - up * Vector3.Dot(start, up), ray.direction - up * Vector3.Dot(ray.direction, up), radius) is { } wall)
            {
                var height = Vector3.Dot(start + ray.direction * wall, up);
                if (height >= 0 && height <= axis.Magnitude)
                    distance = Math.Min(distance, wall);
            }
        }
        if (float.IsInfinity(distance) || distance > maxDistance)
            return false;
        var point = ray.GetPoint(distance);
        normal = (point - Shape.Closest(point, from, to)).Normalized;
        return true;
    }

    protected override Bounds Measure()
    {
        var (from, to, radius) = Line;
        var reach = new Vector3(radius, radius, radius);
        return Bounds.FromMinMax(Vector3.Min(from, to) - reach, Vector3.Max(from, to) + reach);
    }

    // The first way along a line to a circle or ball around the origin.
    private static float? Nearest(Vector3 start, Vector3 way, float radius)
    {
        var a = way.SquaredMagnitude;
        var b = Vector3.Dot(start, way);
        var c = start.SquaredMagnitude - radius * radius;
        var root = b * b - a * c;
        if (a < 1e-12f || root < 0)
            return null;
        var distance = (-b - MathF.Sqrt(root)) / a;
        return distance >= 0 ? distance : null;
    }
}
