/*
 * Does arithmetic on pairs of floats, with operators that return new values and leave their
 * operands alone. Equality comes in two kinds: == tolerates a small distance, while Equals and
 * GetHashCode go by the exact components. Values pass to and from Vector3 implicitly.
 */
namespace Engine;

/// <summary>A point or direction in the plane. Equal when closer than a hundred-thousandth.</summary>
public struct Vector2(float x, float y) : IEquatable<Vector2>
{
    public float x = x;
    public float y = y;

    public static Vector2 Zero => default;
    public static Vector2 One => new(1, 1);

    /// <summary>
    /// Spares the square root where lengths are only compared.
    /// </summary>
    public readonly float SquaredMagnitude => x * x + y * y;
    public readonly float Magnitude => MathF.Sqrt(SquaredMagnitude);

    public readonly Vector2 Normalized
    {
        get
        {
            var length = Magnitude;
            // Too short a vector has no reliable direction and gives Zero, so callers can test for
            // that instead of meeting NaN.
            return length > Angles.Tiny ? this / length : Zero;
        }
    }

    public static Vector2 operator +(Vector2 a, Vector2 b) => new(a.x + b.x, a.y + b.y);
    public static Vector2 operator -(Vector2 a, Vector2 b) => new(a.x - b.x, a.y - b.y);
    public static Vector2 operator -(Vector2 a) => new(-a.x, -a.y);
    public static Vector2 operator *(Vector2 a, float factor) => new(a.x * factor, a.y * factor);
    public static Vector2 operator *(float factor, Vector2 a) => a * factor;
    public static Vector2 operator /(Vector2 a, float divisor) => new(a.x / divisor, a.y / divisor);
    /// <summary>
    /// Not transitive: a may equal b and b equal c while a and c lie too far apart, so it cannot
    /// back a hash.
    /// </summary>
    public static bool operator ==(Vector2 a, Vector2 b) => (a - b).SquaredMagnitude < Angles.SameSquaredDistance;
    public static bool operator !=(Vector2 a, Vector2 b) => !(a == b);
    public static implicit operator Vector3(Vector2 v) => new(v.x, v.y, 0);
    /// <summary>
    /// Drops z without a cast, so a trip from Vector3 and back flattens the point to z = 0.
    /// </summary>
    public static implicit operator Vector2(Vector3 v) => new(v.x, v.y);

    public static float Dot(Vector2 a, Vector2 b) => a.x * b.x + a.y * b.y;
    public static float Distance(Vector2 a, Vector2 b) => (a - b).Magnitude;
    /// <summary>
    /// Stays between a and b: t = 1.5 gives b.
    /// </summary>
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => a + (b - a) * Math.Clamp(t, 0f, 1f);
    public static Vector2 Scale(Vector2 a, Vector2 b) => new(a.x * b.x, a.y * b.y);

    /// <summary>Exactly the same, as sets and dictionaries need it; == forgives rounding.</summary>
    public readonly bool Equals(Vector2 other) => x.Equals(other.x) && y.Equals(other.y);
    public override readonly bool Equals(object? obj) => obj is Vector2 other && Equals(other);
    public override readonly int GetHashCode() => HashCode.Combine(x, y);
    public override readonly string ToString() => $"({x}, {y})";
}
