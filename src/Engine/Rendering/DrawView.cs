/*
 * Turns a camera, or a plain rectangle of pixels, into rows of four floats for the shaders. The
 * constructors capture place, direction, layers and size once, while Write reads the lights, the
 * ambience and the clock when it is called, so two calls on one view can differ. The position of
 * each row is fixed, and whatever reads the rows depends on it.
 */
namespace Engine;

/// <summary>Where a list is drawn from and in what light: the values that all shaders share.</summary>
internal readonly struct DrawView
{
    public const int Count = 18;

    private readonly Matrix toPicture;
    private readonly Vector3 eye;
    private readonly Vector3 forward;
    private readonly int layers;
    private readonly Vector2 size;

    public DrawView(Camera camera)
    {
        toPicture = camera.ViewProjection;
        (eye, forward, layers) = (camera.Owner.Position, camera.Owner.Forward, camera.CullingMask);
        size = new Vector2(camera.PixelWidth, camera.PixelHeight);
    }

    /// <summary>
    /// Leaves eye, forward and layers at zero. A mask of 0 shares no bit with any light, so Light
    /// is null and Write skips the day's branch.
    /// </summary>
    private DrawView(Matrix toPicture, Vector2 size) => (this.toPicture, this.size) = (toPicture, size);

    public Light? Light => Light.For(layers);

    /// <summary>One unit is one pixel, counted from the top left.</summary>
    public static DrawView Pixels(int width, int height)
    {
        // Maps pixels to -1 to 1 with y turned over: at 800 by 600, (0, 0) lands on (-1, 1) and
        // (800, 600) on (1, -1).
        var matrix = System.Numerics.Matrix4x4.CreateScale(2f / width, -2f / height, 1);
        matrix.Translation = new(-1, 1, 0);
        return new DrawView(new Matrix(matrix), new Vector2(width, height));
    }

    /// <summary>
    /// Sets rows 0 to 15, so the span must hold at least 16.
    /// </summary>
    public void Write(Span<Vector4> target, in Matrix toShadow, float shadowStrength)
    {
        WriteMatrix(toPicture, target);
        target[4] = new Vector4(eye.x, eye.y, eye.z, Clock.Now);
        target[5] = new Vector4(forward.x, forward.y, forward.z, 0);
        var light = Light;
        var direction = light?.Owner.Forward ?? new Vector3(0, -1, 0);
        target[6] = new Vector4(direction.x, direction.y, direction.z, shadowStrength);
        // The focus has no row of its own: x, y and z ride in the fourth places of rows 7 to 9,
        // its radius in row 10.
        target[7] = Vector(light == null ? Color.Clear : light.Color * light.Intensity, Ambience.Focus.x);
        var (sky, ground) = (Ambience.Sky * Ambience.Intensity, Ambience.Ground * Ambience.Intensity);
        if (Light.DayFor(layers) is { } day)
        {
            // The sky alone is cold: while the day's light is off, its warmth comes from everywhere.
            var warmth = light is { BringsDay: true } ? Color.Clear : day.Color * day.Intensity;
            (sky, ground) = (Ambience.DaySky + warmth, Ambience.DayGround + warmth);
        }
        target[8] = Vector(sky, Ambience.Focus.y);
        target[9] = Vector(ground, Ambience.Focus.z);
        target[10] = Vector(Ambience.FogColor, Ambience.FocusRadius);
        // The inverse length of the fog's range: 10 to 60 gives 0.02. An end not beyond the start
        // gives 0 instead of a division by zero.
        var fog = Ambience.FogEnd > Ambience.FogStart ? 1 / (Ambience.FogEnd - Ambience.FogStart) : 0;
        target[11] = new Vector4(Ambience.FogStart, fog, size.x, size.y);
        WriteMatrix(toShadow, target[12..]);
    }

    public static void WriteMatrix(in Matrix matrix, Span<Vector4> target)
    {
        var m = matrix.Value;
        target[0] = new Vector4(m.M11, m.M12, m.M13, m.M14);
        target[1] = new Vector4(m.M21, m.M22, m.M23, m.M24);
        target[2] = new Vector4(m.M31, m.M32, m.M33, m.M34);
        target[3] = new Vector4(m.M41, m.M42, m.M43, m.M44);
    }

    private static Vector4 Vector(Color color, float w) => new(color.r, color.g, color.b, w);
}
