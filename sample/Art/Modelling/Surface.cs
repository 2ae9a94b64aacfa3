/*
 * Turns a distance function into a triangle mesh with one point for each grid cell that the skin
 * crosses. Wrap samples the function on a grid, sets the points, joins the four cells around each
 * crossed grid edge through AddQuad, and has Settle pull the points onto the skin. Settle can come
 * last because it moves points in place and leaves their indexes as they are. The distance
 * function is called from several threads at once, so it has to bear that.
 */
namespace Sample.Art;

/// <summary>Wraps a skin of even triangles around everything whose distance is below zero.</summary>
internal sealed class Surface
{
    public List<Vector3> Points { get; } = [];
    public List<int> Triangles { get; } = [];

    public static Surface Wrap(Func<Vector3, float> distance, Bounds box, float cell)
    {
        var surface = new Surface();
        // A margin of one cell on each side keeps a shape inside the box away from the outermost
        // grid layers. With a box 1 wide and cells of 0.25, size.x is 1.5 and nx is 7.
        var origin = box.Min - Vector3.One * cell;
        var size = box.Size + Vector3.One * (cell * 2);
        var (nx, ny, nz) = ((int)MathF.Ceiling(size.x / cell) + 1, (int)MathF.Ceiling(size.y / cell) + 1, (int)MathF.Ceiling(size.z / cell) + 1);
        var field = new float[nx * ny * nz];
        Parallel.For(0, nz, z =>
        {
            for (var y = 0; y < ny; y++)
            {
                for (var x = 0; x < nx; x++)
                    field[(z * ny + y) * nx + x] = distance(origin + new Vector3(x, y, z) * cell);
            }
        });
        var points = new int[field.Length];
        int At(int x, int y, int z) => (z * ny + y) * nx + x;

        // One point in each cell that the skin passes, in the middle of where it crosses the edges.
        for (var z = 0; z < nz - 1; z++)
        {
            for (var y = 0; y < ny - 1; y++)
            {
                for (var x = 0; x < nx - 1; x++)
                {
                    var (sum, crossings) = (Vector3.Zero, 0);
                    for (var edge = 0; edge < 12; edge++)
                    {
                        var (from, to) = Edge(edge);
                        var a = field[At(x + (from & 1), y + (from >> 1 & 1), z + (from >> 2))];
                        var b = field[At(x + (to & 1), y + (to >> 1 & 1), z + (to >> 2))];
                        // Zero counts as outside. Past this check the signs differ, so a - b can't
                        // be zero; a = -1 and b = 3 give 0.25, a quarter of the way along the
                        // edge.
                        if (a < 0 == b < 0)
                            continue;
                        sum += Vector3.Lerp(Corner(from), Corner(to), a / (a - b));
                        crossings++;
                    }
                    points[At(x, y, z)] = crossings == 0 ? -1 : surface.Points.Count;
                    if (crossings > 0)
                        surface.Points.Add(origin + (new Vector3(x, y, z) + sum / crossings) * cell);
                }
            }
        }

        // Starts at 1 because the quads reach back to the cells before this one. A crossed edge
        // makes all four cells around it crossed too, so none of the indexes passed on is -1.
        for (var z = 1; z < nz - 1; z++)
        {
            for (var y = 1; y < ny - 1; y++)
            {
                for (var x = 1; x < nx - 1; x++)
                {
                    var inside = field[At(x, y, z)] < 0;
                    if (inside != field[At(x + 1, y, z)] < 0)
                        surface.AddQuad(inside, points[At(x, y - 1, z - 1)], points[At(x, y, z - 1)], points[At(x, y, z)], points[At(x, y - 1, z)]);
                    if (inside != field[At(x, y + 1, z)] < 0)
                        surface.AddQuad(inside, points[At(x - 1, y, z - 1)], points[At(x - 1, y, z)], points[At(x, y, z)], points[At(x, y, z - 1)]);
                    if (inside != field[At(x, y, z + 1)] < 0)
                        surface.AddQuad(inside, points[At(x - 1, y - 1, z)], points[At(x, y - 1, z)], points[At(x, y, z)], points[At(x - 1, y, z)]);
                }
            }
        }
        surface.Settle(distance, cell);
        return surface;
    }

    private static (int From, int To) Edge(int index)
    {
        // Index 5 gives axis 1, low 1 and high 0, so the edge runs from corner 1 to corner 3. Bits
        // 0, 1 and 2 of a corner are its x, y and z.
        var axis = index / 4;
        var (low, high) = (index & 1, index >> 1 & 1);
        var from = axis switch { 0 => low << 1 | high << 2, 1 => low | high << 2, _ => low | high << 1 };
        return (from, from | 1 << axis);
    }

    private static Vector3 Corner(int index) => new(index & 1, index >> 1 & 1, index >> 2);

    private void AddQuad(bool facesAway, int a, int b, int c, int d)
    {
        // The callers list the corners for an outside that lies towards the higher coordinate.
        // Swapping b and d reverses the winding and keeps both diagonals.
        if (!facesAway)
            (b, d) = (d, b);
        // The shorter diagonal makes the rounder shape.
        if (Vector3.Distance(Points[a], Points[c]) < Vector3.Distance(Points[b], Points[d]))
            Triangles.AddRange([a, b, c, a, c, d]);
        else
            Triangles.AddRange([b, c, d, b, d, a]);
    }

    // Moves each point along the slope onto the skin itself.
    private void Settle(Func<Vector3, float> distance, float cell)
    {
        var step = cell * 0.2f;
        Parallel.For(0, Points.Count, i =>
        {
            for (var round = 0; round < 2; round++)
            {
                var point = Points[i];
                var away = distance(point);
                var slope = new Vector3(
                    distance(point + Vector3.Right * step) - away,
                    distance(point + Vector3.Up * step) - away,
                    distance(point + Vector3.Forward * step) - away) / step;
                var length = slope.SquaredMagnitude;
                // length is the squared slope, so away / length times the slope is the whole way
                // to zero where the slope is even. Nearly flat spots are left alone, since a tiny
                // divisor says little about where the skin lies.
                if (length > 0.01f)
                    Points[i] = point - slope * Math.Clamp(away / length, -cell * 0.5f, cell * 0.5f);
            }
        });
    }
}
