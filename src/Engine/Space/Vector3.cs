/*
 * Supplies the vector arithmetic that rotations, rays and placements build on, converting
 * implicitly to and from System.Numerics. Operators and helpers return new values; only direct
 * writes to the fields change a vector. As in Vector2, == tolerates a small distance while Equals
 * and GetHashCode are exact, so a dictionary may keep apart two keys that == calls equal.
 */
using Numerics = System.Numerics;

namespace Engine;

/// <summary>A point or direction in space: x right, y up, z forward. Equal when closer than a hundred-thousandth.</summary>
public struct Vector3(float x, float y, float z) : IEquatable<Vector3>
{
    public float x = x;
    public float y = y;
    public float z = z;

    public static Vector3 Zero => default;
    public static Vector3 One => new(1, 1, 1);
    public static Vector3 Up => new(0, 1, 0);
    public static Vector3 Right => new(1, 0, 0);
    public static Vector3 Forward => new(0, 0, 1);

    public readonly float SquaredMagnitude => x * x + y * y + z * z;
    public readonly float Magnitude => MathF.Sqrt(SquaredMagnitude);

    public readonly Vector3 Normalized
    {
        get
        {
            var length = Magnitude;
            // Quaternion.LookRotation tests for this Zero to notice a missing direction, so it
            // must stay exact.
            return length > Angles.Tiny ? this / length : Zero;
        }
    }

    public static Vector3 operator +(Vector3 a, Vector3 b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static Vector3 operator -(Vector3 a, Vector3 b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static Vector3 operator -(Vector3 a) => new(-a.x, -a.y, -a.z);
    public static Vector3 operator *(Vector3 a, float factor) => new(a.x * factor, a.y * factor, a.z * factor);
    public static Vector3 operator *(float factor, Vector3 a) => a * factor;
    public static Vector3 operator /(Vector3 a, float divisor) => new(a.x / divisor, a.y / divisor, a.z / divisor);
    /// <summary>
    /// Compares squared distance with a squared limit, which saves the root; a NaN component makes
    /// it false.
    /// </summary>
    public static bool operator ==(Vector3 a, Vector3 b) => (a - b).SquaredMagnitude < Angles.SameSquaredDistance;
    public static bool operator !=(Vector3 a, Vector3 b) => !(a == b);
    public static implicit operator Numerics.Vector3(Vector3 v) => new(v.x, v.y, v.z);
    public static implicit operator Vector3(Numerics.Vector3 v) => new(v.X, v.Y, v.Z);

    public static float Dot(Vector3 a, Vector3 b) => a.x * b.x + a.y * b.y + a.z * b.z;

    /// <summary>
    /// Perpendicular to both, and Zero when they are parallel. Swapping the factors flips the sign:
    /// Up cross Forward is Right, Forward cross Up is -Right.
    /// </summary>
    public static Vector3 Cross(Vector3 a, Vector3 b) =>
        new(a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x);

    public static float Distance(Vector3 a, Vector3 b) => (a - b).Magnitude;
    /// <summary>
    /// The clamp forbids going past either end: t = -1 gives a.
    /// </summary>
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a + (b - a) * Math.Clamp(t, 0f, 1f);
    public static Vector3 Scale(Vector3 a, Vector3 b) => new(a.x * b.x, a.y * b.y, a.z * b.z);
    /// <summary>
    /// Works per component, so the result can be neither input: (1, 5, 0) and (3, 2, 0) give (1, 2,
    /// 0). With Max it yields the corners of a box around both.
    /// </summary>
    public static Vector3 Min(Vector3 a, Vector3 b) => new(MathF.Min(a.x, b.x), MathF.Min(a.y, b.y), MathF.Min(a.z, b.z));
    public static Vector3 Max(Vector3 a, Vector3 b) => new(MathF.Max(a.x, b.x), MathF.Max(a.y, b.y), MathF.Max(a.z, b.z));

    /// <summary>The unsigned angle between two directions in degrees; 0 when one of them has no length.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        // One root serves both lengths. Rounding can carry the quotient just beyond 1, where Acos
        // gives NaN, hence the clamp. For (1, 0, 0) and (1, 1, 0) it is 1 / 1.4142, so 45 degrees.
        var lengths = MathF.Sqrt(a.SquaredMagnitude * b.SquaredMagnitude);
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Dot(a, b) / lengths, -1f, 1f)) * Angles.ToDegrees;
    }

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float distance)
    {
        var way = to - from;
        var length = way.Magnitude;
        // Never overshoots: from 0 towards 10 on one axis, distance 3 gives 3 and distance 12
        // gives exactly 10. The test for 0 prevents a division by zero when distance is negative,
        // which otherwise moves away from the target.
        return length <= distance || length == 0 ? to : from + way / length * distance;
    }

    /// <summary>Exactly the same, as sets and dictionaries need it; == forgives rounding.</summary>
    public readonly bool Equals(Vector3 other) => x.Equals(other.x) && y.Equals(other.y) && z.Equals(other.z);
    public override readonly bool Equals(object? obj) => obj is Vector3 other && Equals(other);
    /// <summary>
    /// Must use the same components as Equals, since equal keys need equal hashes.
    /// </summary>
    public override readonly int GetHashCode() => HashCode.Combine(x, y, z);
    public override readonly string ToString() => $"({x}, {y}, {z})";
}
