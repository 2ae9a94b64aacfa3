namespace Sample.Art;

/// <summary>
/// A piece of country: ground with paths, and things set on it. They are gathered in square patches, so that
/// cameras skip what they don't see, and what stands in the way leaves a block for walkers.
/// </summary>
public sealed class Land(Vector2 from, Vector2 to, Func<float, float, float> height, Func<float, float, Color> color)
{
    public const string Solid = "toon", Swaying = "leaves", Opening = "crowns";

    private const float PatchSize = 16;

    private readonly Dictionary<(int X, int Z, string Material), Model> patches = [];

    /// <summary>What walkers go round.</summary>
    public List<Block> Blocks { get; } = [];

    public IEnumerable<(string Name, string Material, Mesh Mesh)> Patches =>
        patches.OrderBy(patch => patch.Key).Select(patch => ($"{patch.Key.Material}_{patch.Key.X}_{patch.Key.Z}", patch.Key.Material, patch.Value.ToMesh()));

    public float HeightAt(float x, float z) => height(x, z);

    public Land AddGround(float cell = 0.8f)
    {
        for (var z = from.y; z < to.y; z += PatchSize)
        {
            for (var x = from.x; x < to.x; x += PatchSize)
                AddGround(new Vector2(x, z), cell);
        }
        return this;
    }

    /// <summary>Sets a thing on the ground.</summary>
    /// <param name="block">Width and depth of the way it bars; 0 bars none.</param>
    public Land Add(Model model, float x, float z, float turn = 0, float scale = 1, Vector2 block = default, string material = Solid,
        Func<Color, Color>? recolor = null)
    {
        Patch(x, z, material).Add(model, new Vector3(x, height(x, z), z), turn, scale, recolor);
        if (block.x > 0)
            Block(x, z, turn, block);
        return this;
    }

    /// <summary>A square of still water or floor.</summary>
    public Land AddFlat(float x, float z, float size, float level, Func<float, float, Color> tint)
    {
        var patch = Patch(x + 0.1f, z + 0.1f, Solid);
        const int cells = 4;
        for (var row = 0; row < cells; row++)
        {
            for (var column = 0; column < cells; column++)
            {
                var (left, near, wide) = (x + column * size / cells, z + row * size / cells, size / cells);
                var first = patch.Vertices.Count;
                patch.Face(0, default, new(left, level, near), new(left, level, near + wide), new(left + wide, level, near + wide),
                    new(left + wide, level, near));
                for (var i = first; i < patch.Vertices.Count; i++)
                    patch.Vertices[i] = patch.Vertices[i] with { Color = tint(patch.Vertices[i].Position.x, patch.Vertices[i].Position.z) };
            }
        }
        return this;
    }

    /// <summary>Bars the way without showing anything.</summary>
    public Land Block(float x, float z, float turn, Vector2 size)
    {
        Blocks.Add(new Block(new(x, z), height(x, z), turn, size));
        return this;
    }

    /// <summary>The bare ground, one metre a square as the game reckons heights, for feet and clicks.</summary>
    public Mesh GroundMesh()
    {
        var ground = new Model();
        var (columns, rows) = ((int)(to.x - from.x), (int)(to.y - from.y));
        for (var row = 0; row <= rows; row++)
        {
            for (var column = 0; column <= columns; column++)
            {
                var (x, z) = (from.x + column, from.y + row);
                ground.Vertices.Add(new ModelVertex { Position = new Vector3(x, height(x, z), z), Normal = Vector3.Up });
            }
        }
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var a = row * (columns + 1) + column;
                var (b, c, d) = (a + columns + 1, a + columns + 2, a + 1);
                ground.Triangles.AddRange([a, b, d, b, c, d]);
            }
        }
        return ground.ToMesh();
    }

    private Model Patch(float x, float z, string material)
    {
        var key = ((int)MathF.Floor(x / PatchSize), (int)MathF.Floor(z / PatchSize), material);
        if (!patches.TryGetValue(key, out var patch))
            patches[key] = patch = new Model();
        return patch;
    }

    private void AddGround(Vector2 corner, float cell)
    {
        var patch = Patch(corner.x + 0.1f, corner.y + 0.1f, Solid);
        var (first, cells) = (patch.Vertices.Count, (int)(PatchSize / cell));
        for (var row = 0; row <= cells; row++)
        {
            for (var column = 0; column <= cells; column++)
            {
                var (x, z) = (corner.x + column * PatchSize / cells, corner.y + row * PatchSize / cells);
                var slope = new Vector3(height(x - 0.3f, z) - height(x + 0.3f, z), 0.6f, height(x, z - 0.3f) - height(x, z + 0.3f)).Normalized;
                patch.Vertices.Add(new ModelVertex { Position = new Vector3(x, height(x, z), z), Normal = slope, Color = color(x, z) });
            }
        }
        for (var row = 0; row < cells; row++)
        {
            for (var column = 0; column < cells; column++)
            {
                var a = first + row * (cells + 1) + column;
                var (b, c, d) = (a + cells + 1, a + cells + 2, a + 1);
                patch.Triangles.AddRange((row + column) % 2 == 0 ? [a, b, c, a, c, d] : [b, c, d, b, d, a]);
            }
        }
    }
}
