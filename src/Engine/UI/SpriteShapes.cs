/*
 * Turns one sprite's rectangle into corners, texture coordinates and colours appended to a
 * WidgetGeometry. Slice, Tile and Fill are alternatives that keep no state between calls; Fill
 * hands radial amounts on to FillRound. Corners must come in whole groups of four, since
 * Widget.Pack drops an incomplete last group.
 */
namespace Engine;

/// <summary>The pieces of sliced, tiled and partly filled sprites.</summary>
internal static class SpriteShapes
{
    public static void Slice(WidgetGeometry geometry, Rect place, Rect part, AtlasSprite picture, Texture texture, float pixelSize, Flip flip, Color color)
    {
        // Borders belong to the unflipped picture, so a flip swaps which one lies at each side of
        // the rectangle.
        var (left, right) = (flip & Flip.Horizontally) != 0 ? (picture.BorderRight, picture.BorderLeft) : (picture.BorderLeft, picture.BorderRight);
        var (bottom, top) = (flip & Flip.Vertically) != 0 ? (picture.BorderTop, picture.BorderBottom) : (picture.BorderBottom, picture.BorderTop);
        // A rectangle smaller than its corners squeezes them.
        var squeezeX = Math.Min(pixelSize, place.width / Math.Max(1, left + right));
        var squeezeY = Math.Min(pixelSize, place.height / Math.Max(1, bottom + top));
        // One factor for both axes keeps the corners in proportion. With borders of 10 and 10, a
        // width of 10 and a pixel size of 1 it is at most 0.5, which leaves the middle column
        // empty.
        var squeeze = Math.Min(squeezeX, squeezeY);
        Span<float> x = [place.x, place.x + left * squeeze, place.XMax - right * squeeze, place.XMax];
        Span<float> y = [place.y, place.y + bottom * squeeze, place.YMax - top * squeeze, place.YMax];
        // The sign makes the steps run inward from both ends even when the part has a negative
        // width.
        var (stepX, stepY) = (MathF.Sign(part.width) / (float)texture.Width, MathF.Sign(part.height) / (float)texture.Height);
        Span<float> u = [part.x, part.x + left * stepX, part.XMax - right * stepX, part.XMax];
        Span<float> v = [part.y, part.y + bottom * stepY, part.YMax - top * stepY, part.YMax];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                // Columns and rows without a border, or squeezed to nothing, add no quad.
                if (x[column + 1] - x[column] > 0.001f && y[row + 1] - y[row] > 0.001f)
                    geometry.AddQuad(
                        new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                        new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]), color);
            }
    }

    public static void Tile(WidgetGeometry geometry, Rect place, Rect part, Vector2 tile, Color color)
    {
        // A careless template must not ask for millions of pieces.
        tile = new Vector2(Math.Max(tile.x, place.width / 200), Math.Max(tile.y, place.height / 200));
        // A step of zero would never end the loops below.
        if (tile.x <= 0 || tile.y <= 0)
            return;
        for (var y = place.y; y < place.YMax - 0.01f; y += tile.y)
            for (var x = place.x; x < place.XMax - 0.01f; x += tile.x)
            {
                // The last tile is cut, not squashed: a width of 250 with tiles of 100 gives 100,
                // 100 and 50, the last with half the part.
                var size = new Vector2(Math.Min(tile.x, place.XMax - x), Math.Min(tile.y, place.YMax - y));
                geometry.AddQuad(new Rect(x, y, size.x, size.y), new Rect(part.x, part.y, part.width * size.x / tile.x, part.height * size.y / tile.y), color);
            }
    }

    public static void Fill(WidgetGeometry geometry, Rect place, Rect part, FillDirection direction, float amount, bool inverted, Color color)
    {
        if (amount <= 0)
            return;
        if (direction == FillDirection.Radial)
        {
            FillRound(geometry, place, part, amount, inverted, color);
            return;
        }
        var (x, y) = direction == FillDirection.Horizontal ? (amount, 1f) : (1f, amount);
        // Inverted fills start late and end at the far edge: an amount of 0.25 covers 0.75 to 1.
        var (fromX, fromY) = inverted ? (1 - x, 1 - y) : (0f, 0f);
        geometry.AddQuad(Cut(place), Cut(part), color);

        Rect Cut(Rect whole) => new(whole.x + whole.width * fromX, whole.y + whole.height * fromY, whole.width * x, whole.height * y);
    }

    private static void FillRound(WidgetGeometry geometry, Rect place, Rect part, float amount, bool inverted, Color color)
    {
        // Eighths of the way round end at the corners and the middles of the sides, so each piece is a triangle.
        var last = Edge(0);
        // An amount of 0.3 takes three pieces, ending at 0.125, 0.25 and 0.3.
        for (var eighth = 0; eighth < 8 && eighth / 8f < amount; eighth++)
        {
            var next = Edge(Math.Min(amount, (eighth + 1) / 8f));
            Add(new Vector2(0.5f, 0.5f));
            Add(last);
            Add(next);
            // The repeated corner makes the triangle a group of four.
            Add(next);
            last = next;
        }

        void Add(Vector2 at)
        {
            // Mirrors place and texture alike, so the turn runs the other way but the picture
            // doesn't flip.
            if (inverted)
                at.x = 1 - at.x;
            geometry.Vertices.Add(new Vector3(place.x + place.width * at.x, place.y + place.height * at.y, 0));
            geometry.Coordinates.Add(new Vector2(part.x + part.width * at.x, part.y + part.height * at.y));
            geometry.Colors.Add(color);
        }

        static Vector2 Edge(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            // Stretches the direction until its longer side reaches the edge: a turn of 0 gives
            // the top middle, 0.125 the corner (1, 1).
            var reach = 0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
            return new Vector2(0.5f + sin * reach, 0.5f + cos * reach);
        }
    }
}
