namespace Sample.Art;

/// <summary>A block along the axes; one that glows gives light instead of taking it.</summary>
public sealed record RoomBlock(Vector3 Centre, Vector3 Size, Color Color, bool Glows = false)
{
    /// <summary>How far along the ray the block begins; 0 from inside, infinite when the ray misses it.</summary>
    public float Meet(Vector3 from, Vector3 way)
    {
        var (near, far) = (float.NegativeInfinity, float.PositiveInfinity);
        Clip(from.x - Centre.x, way.x, Size.x / 2, ref near, ref far);
        Clip(from.y - Centre.y, way.y, Size.y / 2, ref near, ref far);
        Clip(from.z - Centre.z, way.z, Size.z / 2, ref near, ref far);
        return far > 0 && near < far ? Math.Max(near, 0) : float.PositiveInfinity;
    }

    private static void Clip(float from, float way, float half, ref float near, ref float far)
    {
        var (a, b) = ((-half - from) / way, (half - from) / way);
        near = Math.Max(near, Math.Min(a, b));
        far = Math.Min(far, Math.Max(a, b));
    }
}
