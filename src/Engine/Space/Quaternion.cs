/*
 * Builds, combines and applies rotations held as four floats, and reads them back as Euler
 * degrees. Angles enter as half angles in Euler and AngleAxis, while LookRotation goes through a
 * System.Numerics matrix and falls back to FromTo when the up vector gives no side. Applying,
 * inverting and comparing rotations count on length 1, which the fields do not enforce; Normalized
 * restores it after edits.
 */
using Numerics = System.Numerics;

namespace Engine;

/// <summary>A rotation. Euler degrees are applied in the order z, x, y; yaw 90 turns forward to the right.</summary>
public struct Quaternion(float x, float y, float z, float w) : IEquatable<Quaternion>
{
    public float x = x;
    public float y = y;
    public float z = z;
    public float w = w;

    public static Quaternion Identity => new(0, 0, 0, 1);

    /// <summary>The Euler angles in degrees, each in [0, 360).</summary>
    public readonly Vector3 EulerAngles
    {
        get
        {
            // Undoes Euler. Pitch comes from an arcsine and so stays within a quarter turn of
            // level; steeper input returns as an equal turn in other numbers: Euler(100, 0, 0)
            // reads as (80, 180, 180).
            var sinePitch = 2 * (w * x - y * z);
            float pitch, yaw, roll;
            // The limit is met about 0.08 degrees from the vertical. It also keeps a sine that
            // rounding pushed above 1 away from Asin, which would give NaN.
            if (MathF.Abs(sinePitch) > 0.999999f)
            {
                // Looking straight up or down, yaw and roll turn about one axis: all of it is read as yaw.
                pitch = MathF.CopySign(MathF.PI / 2, sinePitch);
                yaw = MathF.Atan2(2 * (w * y - x * z), 1 - 2 * (y * y + z * z));
                roll = 0;
            }
            else
            {
                pitch = MathF.Asin(sinePitch);
                yaw = MathF.Atan2(2 * (x * z + w * y), 1 - 2 * (x * x + y * y));
                roll = MathF.Atan2(2 * (x * y + w * z), 1 - 2 * (x * x + z * z));
            }
            return new Vector3(Read(pitch), Read(yaw), Read(roll));
        }
    }

    /// <summary>
    /// Flipping the axis undoes the turn only for a quaternion of length 1.
    /// </summary>
    public readonly Quaternion Inverse => new(-x, -y, -z, w);

    public readonly Quaternion Normalized
    {
        get
        {
            var length = MathF.Sqrt(x * x + y * y + z * z + w * w);
            // Almost no length means no usable axis, so identity stands in instead of a division
            // by nearly zero.
            return length < 1e-12f ? Identity : new(x / length, y / length, z / length, w / length);
        }
    }

    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.x, degrees.y, degrees.z);

    public static Quaternion Euler(float x, float y, float z)
    {
        // The product y * x * z written out over half angles; the rightmost factor, z, turns
        // first. Euler(0, 90, 0) gives (0, 0.7071, 0, 0.7071). EulerAngles relies on this order,
        // so the two must change together.
        var (sx, cx) = MathF.SinCos(x * Angles.ToRadians / 2);
        var (sy, cy) = MathF.SinCos(y * Angles.ToRadians / 2);
        var (sz, cz) = MathF.SinCos(z * Angles.ToRadians / 2);
        return new Quaternion(
            cy * sx * cz + sy * cx * sz,
            sy * cx * cz - cy * sx * sz,
            cy * cx * sz - sy * sx * cz,
            cy * cx * cz + sy * sx * sz);
    }

    public static Quaternion AngleAxis(float degrees, Vector3 axis)
    {
        // The axis may have any length above Angles.Tiny; only its direction counts.
        var unit = axis.Normalized;
        var (sine, cosine) = MathF.SinCos(degrees * Angles.ToRadians / 2);
        return new Quaternion(unit.x * sine, unit.y * sine, unit.z * sine, cosine);
    }

    /// <summary>The rotation whose forward is the direction; no direction gives no rotation.</summary>
    public static Quaternion LookRotation(Vector3 direction) => LookRotation(direction, Vector3.Up);

    /// <summary>
    /// The up vector only settles the roll about the direction; it need not be perpendicular to it.
    /// </summary>
    public static Quaternion LookRotation(Vector3 direction, Vector3 up)
    {
        var forward = direction.Normalized;
        if (forward.SquaredMagnitude == 0)
            return Identity;
        // The order of the factors matters: up cross forward points right, and swapping them would
        // mirror the axes.
        var right = Vector3.Cross(up, forward).Normalized;
        // Direction and up lie on one line, so no side can be derived; the shortest turn from
        // Forward is used instead.
        if (right.SquaredMagnitude == 0)
            return FromTo(Vector3.Forward, forward);
        // Already of length 1, since forward and right are perpendicular unit vectors.
        var top = Vector3.Cross(forward, right);
        // System.Numerics multiplies rows, so the axes stand in the rows.
        var axes = new Numerics.Matrix4x4(
            right.x, right.y, right.z, 0, top.x, top.y, top.z, 0, forward.x, forward.y, forward.z, 0, 0, 0, 0, 1);
        return Numerics.Quaternion.CreateFromRotationMatrix(axes);
    }

    /// <summary>The shortest rotation that takes one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        var (a, b) = (from.Normalized, to.Normalized);
        var dot = Vector3.Dot(a, b);
        // For opposite directions both the cross product and 1 + dot vanish, leaving no axis. A
        // half turn about a perpendicular does it: Right cross a, or Up when a itself lies along
        // x.
        if (dot < -0.999999f)
        {
            var axis = Vector3.Cross(Vector3.Right, a);
            return AngleAxis(180, axis.SquaredMagnitude < 1e-6f ? Vector3.Up : axis);
        }
        var cross = Vector3.Cross(a, b);
        // Normalizing (sine, 1 + cosine) yields the half angle without trigonometry: at 90 degrees
        // both are 1 and become 0.7071. A direction without length ends as identity.
        return new Quaternion(cross.x, cross.y, cross.z, 1 + dot).Normalized;
    }

    public static float Angle(Quaternion a, Quaternion b)
    {
        // Abs, because q and -q are the same rotation; Min, because Acos of more than 1 is NaN.
        // Turns under about 0.16 degrees count as 0.
        var dot = MathF.Min(MathF.Abs(Dot(a, b)), 1f);
        return dot > 0.999999f ? 0 : MathF.Acos(dot) * 2 * Angles.ToDegrees;
    }

    public static float Dot(Quaternion a, Quaternion b) => a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;

    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) =>
        Numerics.Quaternion.Slerp(a, b, Math.Clamp(t, 0f, 1f));

    /// <summary>First the right rotation, then the left one.</summary>
    public static Quaternion operator *(Quaternion a, Quaternion b) => new(
        a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y,
        a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
        a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x,
        a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z);

    /// <summary>
    /// Rotates without building a matrix, for length 1 only. Yaw 90 on Forward: twice is (1.4142,
    /// 0, 0), its share by w adds (1, 0, 0), the last cross adds (0, 0, -1), and Right results.
    /// </summary>
    public static Vector3 operator *(Quaternion rotation, Vector3 point)
    {
        var axis = new Vector3(rotation.x, rotation.y, rotation.z);
        var twice = 2 * Vector3.Cross(axis, point);
        return point + rotation.w * twice + Vector3.Cross(axis, twice);
    }

    public static implicit operator Numerics.Quaternion(Quaternion q) => new(q.x, q.y, q.z, q.w);
    public static implicit operator Quaternion(Numerics.Quaternion q) => new(q.X, q.Y, q.Z, q.W);
    /// <summary>
    /// Takes no Abs, unlike Angle, so q and -q compare as different here.
    /// </summary>
    public static bool operator ==(Quaternion a, Quaternion b) => Dot(a, b) > 0.999999f;
    public static bool operator !=(Quaternion a, Quaternion b) => !(a == b);

    /// <summary>Exactly the same, as sets and dictionaries need it; == forgives rounding.</summary>
    public readonly bool Equals(Quaternion other) =>
        x.Equals(other.x) && y.Equals(other.y) && z.Equals(other.z) && w.Equals(other.w);

    public override readonly bool Equals(object? obj) => obj is Quaternion other && Equals(other);
    public override readonly int GetHashCode() => HashCode.Combine(x, y, z, w);
    public override readonly string ToString() => $"({x}, {y}, {z}, {w})";

    private static float Read(float radians)
    {
        var degrees = Angles.Positive(radians * Angles.ToDegrees);
        // 359.99998 is what rounding leaves of no turn at all.
        return degrees > 359.9999f ? 0 : degrees;
    }
}
