namespace Engine;

/// <summary>
/// What a widget draws: four corners for each piece in the order bottom left, top left, top right, bottom right,
/// in the widget's own space. Whoever fills it may append, move or recolour corners.
/// </summary>
public sealed class WidgetGeometry
{
    public List<Vector3> Vertices { get; } = [];
    public List<Vector2> Coordinates { get; } = [];
    public List<Color> Colors { get; } = [];

    public void Clear()
    {
        Vertices.Clear();
        Coordinates.Clear();
        Colors.Clear();
    }

    /// <summary>Adds an upright rectangle; both rectangles may have negative sizes to mirror the picture.</summary>
    public void AddQuad(Rect place, Rect part, Color color)
    {
        Vertices.Add(new Vector3(place.x, place.y, 0));
        Vertices.Add(new Vector3(place.x, place.YMax, 0));
        Vertices.Add(new Vector3(place.XMax, place.YMax, 0));
        Vertices.Add(new Vector3(place.XMax, place.y, 0));
        Coordinates.Add(new Vector2(part.x, part.y));
        Coordinates.Add(new Vector2(part.x, part.YMax));
        Coordinates.Add(new Vector2(part.XMax, part.YMax));
        Coordinates.Add(new Vector2(part.XMax, part.y));
        for (var i = 0; i < 4; i++)
            Colors.Add(color);
    }
}
