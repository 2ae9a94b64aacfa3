namespace Engine;

/// <summary>How a sprite's picture fills its rectangle.</summary>
public enum SpriteKind
{
    Simple = 0,

    /// <summary>Corners keep their size, sides stretch one way, the middle both.</summary>
    Sliced = 1,
    Tiled = 2,

    /// <summary>Shows only a part, for bars and cool-downs.</summary>
    Filled = 3,
}
