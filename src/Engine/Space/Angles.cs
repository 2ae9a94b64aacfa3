namespace Engine;

/// <summary>Constants and helpers for angles in degrees.</summary>
public static class Angles
{
    public const float ToDegrees = 180f / MathF.PI;
    public const float ToRadians = MathF.PI / 180f;

    /// <summary>A direction this short or shorter has no direction.</summary>
    public const float Tiny = 0.00001f;

    internal const float SameSquaredDistance = 1e-10f;

    /// <summary>The same angle in [0, 360).</summary>
    public static float Positive(float degrees)
    {
        var rest = degrees % 360f;
        if (rest < 0)
            rest += 360f;
        return rest >= 360f ? 0 : rest;
    }

    /// <summary>The shortest way from one angle to another, in (-180, 180].</summary>
    public static float Difference(float from, float to)
    {
        var difference = Positive(to - from);
        return difference > 180f ? difference - 360f : difference;
    }
}
