namespace Game;

/// <summary>Plays a texture as a flip-book: its pictures from left to right, then one row down. The texture has to repeat.</summary>
public class UVdh : Component
{
    /// <summary>Pictures a second.</summary>
    [Stored] public int scrollSpeed = 5;

    [Stored] public int countX = 4;
    [Stored] public int countY = 4;

    private Renderer? renderer;

    public float offsetX { get; private set; }
    public float offsetY { get; private set; }
    public Vector2 singleTexSize { get; private set; }

    protected override void OnStart()
    {
        singleTexSize = new Vector2(1f / countX, 1f / countY);
        renderer = GetComponent<Renderer>();
        if (renderer?.Material is { } material)
            material.MainTextureScale = singleTexSize;
    }

    protected override void OnFrame()
    {
        var picture = MathF.Floor(Clock.Now * scrollSpeed);
        offsetX = picture / countX;
        offsetY = -(picture - picture % countX) / countY / countX;
        if (renderer.Alive()?.Material is { } material)
            material.MainTextureOffset = new Vector2(offsetX, offsetY);
    }
}
