/*
 * Forwards script calls to the vector type's own property, operators and constructor; it keeps no
 * state of its own.
 */
namespace Game;

/// <summary>Vector arithmetic for scripts.</summary>
public static class Vector3Helper
{
    public static Vector3 Normalize(Vector3 v) => v.Normalized;

    public static Vector3 Subtract(Vector3 a, Vector3 b) => a - b;

    public static Vector3 Multiply(float dis, Vector3 v) => v * dis;

    public static Vector3 Create(float a, float b, float c) => new(a, b, c);
}
