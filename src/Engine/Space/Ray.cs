namespace Engine;

/// <summary>A half line: where it starts and its direction of length 1.</summary>
public struct Ray(Vector3 origin, Vector3 direction)
{
    public Vector3 origin = origin;
    public Vector3 direction = direction.Normalized;

    public readonly Vector3 GetPoint(float distance) => origin + direction * distance;
}
