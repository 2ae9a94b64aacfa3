namespace Engine;

/// <summary>
/// The part of the window that shows the game, in pixels from the bottom left. A resized window keeps
/// the shape that the game started with, between bars, so nothing measured at the start goes wrong.
/// </summary>
public static class Screen
{
    private static float shape;
    private static int windowHeight = 640;

    public static int Width { get; private set; } = 1138;
    public static int Height { get; private set; } = 640;

    /// <summary>Width of the bar at the left.</summary>
    public static int Left { get; private set; }

    /// <summary>Height of the bar below.</summary>
    public static int Bottom { get; private set; }

    public static float Aspect => (float)Width / Height;

    /// <summary>A pointer position as the window reports it, counted from its top left, as a screen point from the bottom left.</summary>
    public static Vector2 FromWindow(Vector2 point) => new(point.x - Left, windowHeight - point.y - Bottom);

    /// <summary>Takes this size as the shape to keep.</summary>
    public static void Start(int width, int height)
    {
        shape = (float)width / height;
        Fit(width, height);
    }

    internal static void Fit(int width, int height)
    {
        if (width < 1 || height < 1) // minimised
            return;
        windowHeight = height;
        // A rounding pixel is no change of shape.
        Width = Math.Abs(height * shape - width) <= 1 ? width : Math.Min(width, (int)MathF.Round(height * shape));
        Height = Width < width || Math.Abs(width / shape - height) <= 1 ? height : Math.Min(height, (int)MathF.Round(width / shape));
        Left = (width - Width) / 2;
        Bottom = (height - Height) / 2;
    }
}
