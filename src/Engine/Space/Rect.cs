namespace Engine;

/// <summary>A rectangle by its corner of smallest x and y and its size.</summary>
public struct Rect(float x, float y, float width, float height)
{
    public float x = x;
    public float y = y;
    public float width = width;
    public float height = height;

    public readonly float XMax => x + width;
    public readonly float YMax => y + height;
    public readonly Vector2 Center => new(x + width / 2, y + height / 2);

    public readonly bool Contains(Vector2 point) =>
        point.x >= x && point.x < XMax && point.y >= y && point.y < YMax;

    public override readonly string ToString() => $"({x}, {y}, {width}, {height})";
}
