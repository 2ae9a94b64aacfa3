namespace Sample.Art;

/// <summary>Bars the way: a box on the ground, turned about its middle. A soft one only keeps other things from standing there.</summary>
public readonly record struct Block(Vector2 Place, float Ground, float Turn, Vector2 Size, bool IsSoft = false)
{
    /// <summary>Walkers keep this much away, or their shoulders would go through walls.</summary>
    public const float Clearance = 0.3f;

    public const float Height = 2;

    public Vector3 Middle => new(Place.x, Ground + Height / 2, Place.y);

    public Vector3 Extent => new(Size.x + 2 * Clearance, Height, Size.y + 2 * Clearance);

    /// <summary>The distance of a place from the box; 0 inside.</summary>
    public float DistanceTo(Vector2 place)
    {
        var (sin, cos) = MathF.SinCos(Turn * Angles.ToRadians);
        var way = place - Place;
        var along = MathF.Abs(way.x * cos - way.y * sin) - Size.x / 2;
        var across = MathF.Abs(way.x * sin + way.y * cos) - Size.y / 2;
        return new Vector2(Math.Max(along, 0), Math.Max(across, 0)).Magnitude;
    }
}
