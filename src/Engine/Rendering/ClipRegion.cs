namespace Engine;

/// <summary>
/// A rectangle outside which nothing shows, with edges that may fade. It lies in the plane of a panel and turns and
/// scales with it. Drawings share one draw call only when they share the region object.
/// </summary>
public sealed class ClipRegion
{
    private Vector4 across;
    private Vector4 upward;
    private Vector2 sharpness;

    /// <summary>A region that this one lies in: both must let a point through.</summary>
    public ClipRegion? Outer { get; set; }

    /// <param name="toPanel">The way from the world into the panel's own space.</param>
    /// <param name="area">The visible part in the panel's space.</param>
    /// <param name="softness">Width of the fading edge at the sides and at top and bottom, in the panel's units.</param>
    public void Set(Matrix toPanel, Rect area, Vector2 softness = default)
    {
        var half = new Vector2(Math.Max(area.width, 0.01f) / 2, Math.Max(area.height, 0.01f) / 2);
        var matrix = toPanel.Value;
        across = new Vector4(matrix.M11, matrix.M21, matrix.M31, matrix.M41 - area.Center.x) * (1 / half.x);
        upward = new Vector4(matrix.M12, matrix.M22, matrix.M32, matrix.M42 - area.Center.y) * (1 / half.y);
        // Even a hard edge takes half a unit, or it would flicker while it moves.
        sharpness = new Vector2(half.x / Math.Max(softness.x, 0.5f), half.y / Math.Max(softness.y, 0.5f));
    }

    /// <summary>Three vectors for each of the two regions that shaders know.</summary>
    internal static void Write(ClipRegion? region, Span<Vector4> target)
    {
        for (var i = 0; i < 6; i += 3, region = region?.Outer)
        {
            target[i] = region?.across ?? default;
            target[i + 1] = region?.upward ?? default;
            target[i + 2] = region == null ? new Vector4(1, 1, 0, 0) : new Vector4(region.sharpness.x, region.sharpness.y, 0, 0);
        }
    }
}
