namespace Engine;

/// <summary>One named picture of an atlas, in pixels from the bottom left of the texture.</summary>
[Stored]
public class AtlasSprite
{
    public string Name = "";
    public int X;
    public int Y;
    public int Width;
    public int Height;

    /// <summary>The parts that keep their size when the sprite is sliced.</summary>
    public int BorderLeft;
    public int BorderRight;
    public int BorderTop;
    public int BorderBottom;

    public bool HasBorder => (BorderLeft | BorderRight | BorderTop | BorderBottom) != 0;
}
