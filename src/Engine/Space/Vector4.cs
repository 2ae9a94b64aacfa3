/*
 * Does component arithmetic on four floats, where w counts like the other three in sums, lengths
 * and comparisons. Operators return new values, and Lerp is built from them. Tolerant == stands
 * beside exact Equals and GetHashCode, as in the smaller vectors.
 */
namespace Engine;

/// <summary>Four numbers, as materials and borders use them.</summary>
public struct Vector4(float x, float y, float z, float w) : IEquatable<Vector4>
{
    public float x = x;
    public float y = y;
    public float z = z;
    public float w = w;

    public static Vector4 Zero => default;

    public readonly float SquaredMagnitude => x * x + y * y + z * z + w * w;

    public static Vector4 operator +(Vector4 a, Vector4 b) => new(a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w);
    public static Vector4 operator -(Vector4 a, Vector4 b) => new(a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w);
    public static Vector4 operator *(Vector4 a, float factor) => new(a.x * factor, a.y * factor, a.z * factor, a.w * factor);
    /// <summary>
    /// The limit applies to all four differences together, not to each one.
    /// </summary>
    public static bool operator ==(Vector4 a, Vector4 b) => (a - b).SquaredMagnitude < Angles.SameSquaredDistance;
    public static bool operator !=(Vector4 a, Vector4 b) => !(a == b);
    /// <summary>
    /// Clamps t, so the result stays between a and b: from 0 to 8, t = 0.25 gives 2 and t = 2 gives
    /// 8.
    /// </summary>
    public static Vector4 Lerp(Vector4 a, Vector4 b, float t) => a + (b - a) * Math.Clamp(t, 0f, 1f);

    /// <summary>Exactly the same, as sets and dictionaries need it; == forgives rounding.</summary>
    public readonly bool Equals(Vector4 other) => x.Equals(other.x) && y.Equals(other.y) && z.Equals(other.z) && w.Equals(other.w);
    public override readonly bool Equals(object? obj) => obj is Vector4 other && Equals(other);
    public override readonly int GetHashCode() => HashCode.Combine(x, y, z, w);
    public override readonly string ToString() => $"({x}, {y}, {z}, {w})";
}
