using Sample.Art;

namespace Sample.Gallery;

/// <summary>Pictures painted for the gallery's exhibits. All can be repeated side by side.</summary>
internal static class GalleryPictures
{
    public static Texture Waves(Color dark, Color light) => Paint(64, (x, y) =>
    {
        var wave = MathF.Sin((y * 3 + 0.12f * MathF.Sin(x * MathF.Tau)) * MathF.Tau) * 0.5f + 0.5f;
        return Color.Lerp(dark, light, wave * wave);
    });

    /// <summary>Tongues that a second texture cuts out of the first.</summary>
    public static Texture Flames() => Paint(64, static (x, y) =>
    {
        var tongue = MathF.Sin((x * 2 + 0.2f * MathF.Sin(y * MathF.Tau)) * MathF.Tau) + MathF.Sin((y + x) * MathF.Tau);
        return Color.White * Math.Clamp(tongue + 0.4f, 0, 1);
    });

    /// <summary>A flip-book of so many pictures each way.</summary>
    public static Texture MoonPhases(int across) => Paint(64 * across, (x, y) =>
    {
        var (column, row) = ((int)(x * across), (int)(y * across));
        var phase = (column + (across - row) % across * across) / (float)(across * across);
        var (left, up) = ((x * across - column - 0.5f) * 2.4f, (y * across - row - 0.5f) * 2.4f);
        var rim = MathF.Sqrt(Math.Max(1 - up * up, 0));
        if (left * left + up * up > 1)
            return Palette.Night;
        var edge = rim * MathF.Cos(phase * MathF.Tau);
        var lit = phase < 0.5f ? left > edge : left < -edge;
        return lit ? Palette.Lantern : Palette.Plum;
    });

    /// <summary>An upright square that looks towards the positive end of the z axis.</summary>
    public static Mesh Plate(float size)
    {
        var half = size / 2;
        return new Mesh
        {
            Vertices = [new(half, -half, 0), new(half, half, 0), new(-half, half, 0), new(-half, -half, 0)],
            Uv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
    }

    private static Texture Paint(int size, Func<float, float, Color> color)
    {
        var picture = new Texture(size, size) { Wrap = TextureWrap.Repeat };
        for (var i = 0; i < size * size; i++)
            picture.SetPixel(i % size, i / size, color((i % size + 0.5f) / size, (i / size + 0.5f) / size));
        picture.Apply();
        return picture;
    }
}
