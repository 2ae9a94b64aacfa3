using Numerics = System.Numerics;

namespace Engine;

/// <summary>A placement in space: scale, then rotation, then position. Points are rows, so the first step stands left.</summary>
public readonly struct Matrix(Numerics.Matrix4x4 value)
{
    public readonly Numerics.Matrix4x4 Value = value;

    public static Matrix Identity => new(Numerics.Matrix4x4.Identity);

    public Vector3 Position => Value.Translation;

    public static Matrix Place(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var placed = Numerics.Matrix4x4.CreateScale(scale) * Numerics.Matrix4x4.CreateFromQuaternion(rotation);
        placed.Translation = position;
        return new Matrix(placed);
    }

    public Vector3 TransformPoint(Vector3 point) => Numerics.Vector3.Transform(point, Value);

    public Vector3 TransformVector(Vector3 vector) => Numerics.Vector3.TransformNormal(vector, Value);

    /// <summary>The way back; a placement flattened to nothing has none and gives the identity.</summary>
    public Matrix Inverse => Numerics.Matrix4x4.Invert(Value, out var inverse) ? new(inverse) : Identity;

    public static Matrix operator *(Matrix first, Matrix second) => new(first.Value * second.Value);
}
