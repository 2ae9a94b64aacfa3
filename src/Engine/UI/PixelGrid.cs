namespace Engine;

/// <summary>Relates places in the world to whole pixels of the camera that shows them; letters are sharp only on those.</summary>
internal static class PixelGrid
{
    private static readonly float[] ForLayer = new float[32];

    /// <summary>Pixels of one world unit on a layer, as of this frame.</summary>
    public static float Current(int layer) => ForLayer[layer];

    /// <summary>Once a frame, before widgets are looked at.</summary>
    public static void Measure()
    {
        for (var layer = 0; layer < ForLayer.Length; layer++)
            ForLayer[layer] = PixelsPerUnit(Camera.ForLayer(layer));
    }

    /// <summary>Pixels of one world unit, for a flat view; 0 when nothing shows the layer flat.</summary>
    public static float PixelsPerUnit(Camera? camera) =>
        camera is { Orthographic: true } ? camera.PixelHeight / (2 * camera.OrthographicSize) : 0;

    /// <summary>Moves an upright placement by less than a pixel so that its origin falls on a pixel's corner.</summary>
    public static Matrix Snap(Matrix place, Camera? camera)
    {
        var scale = PixelsPerUnit(camera);
        if (scale <= 0 || MathF.Abs(place.Value.M12) + MathF.Abs(place.Value.M21) > 1e-5f)
            return place;
        var center = camera!.Owner.Position;
        var moved = place.Value;
        moved.M41 = Snap(moved.M41 - center.x, camera.PixelWidth) + center.x;
        moved.M42 = Snap(moved.M42 - center.y, camera.PixelHeight) + center.y;
        return new Matrix(moved);

        float Snap(float distance, int pixels) => (MathF.Round(distance * scale + pixels / 2f) - pixels / 2f) / scale;
    }
}
