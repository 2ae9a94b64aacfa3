/*
 * Blends hashed values at the eight whole-number corners round a point, and can stack finer copies
 * on top; no state is kept.
 */
namespace Sample.Art;

/// <summary>Smooth chance: the same place always has the same value, from 0 to 1.</summary>
public static class Noise
{
    public static float At(Vector3 point)
    {
        // Floor, not a bare cast, keeps cells even below zero: -0.5 falls in cell -1.
        var (x, y, z) = ((int)MathF.Floor(point.x), (int)MathF.Floor(point.y), (int)MathF.Floor(point.z));
        var (u, v, w) = (Ease(point.x - x), Ease(point.y - y), Ease(point.z - z));
        return Mix(
            Mix(Mix(Hash(x, y, z), Hash(x + 1, y, z), u), Mix(Hash(x, y + 1, z), Hash(x + 1, y + 1, z), u), v),
            Mix(Mix(Hash(x, y, z + 1), Hash(x + 1, y, z + 1), u), Mix(Hash(x, y + 1, z + 1), Hash(x + 1, y + 1, z + 1), u), v), w);
    }

    /// <summary>Large shapes with smaller ones on them.</summary>
    public static float Layered(Vector3 point, int layers = 4)
    {
        var (sum, share, total) = (0f, 1f, 0f);
        for (var i = 0; i < layers; i++)
        {
            sum += At(point) * share;
            total += share;
            share *= 0.5f;
            point = point * 2.03f + Vector3.One * 17.3f;
        }
        // Four layers share 1.875 in total, so dividing keeps the result within 0 to 1; at least
        // one layer is needed.
        return sum / total;
    }

    public static float Hash(int x, int y, int z)
    {
        // Relies on integer overflow wrapping round.
        var bits = (uint)(x * 374761393 + y * 668265263 + z * 2147483647 + 1013904223);
        bits = (bits ^ bits >> 13) * 1274126177;
        bits = (bits ^ bits >> 15) * 2246822519;
        return ((bits ^ bits >> 16) & 0xFFFFFF) / (float)0xFFFFFF;
    }

    /// <summary>
    /// Level at both ends, so neighbouring cells join without a crease.
    /// </summary>
    private static float Ease(float t) => t * t * (3 - 2 * t);

    private static float Mix(float a, float b, float t) => a + (b - a) * t;
}
