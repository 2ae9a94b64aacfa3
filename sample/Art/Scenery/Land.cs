namespace Sample.Art;

/// <summary>
/// A piece of country: ground with paths, and things set on it. They are gathered in square patches, so that
/// cameras skip what they don't see, and what stands in the way leaves a block for walkers.
/// </summary>
/// <param name="covers">What lies on the bare ground; the first one that reaches a place shows there.</param>
public sealed class Land(Vector2 from, Vector2 to, Func<float, float, float> height, Func<float, float, Color> color, params Cover[] covers)
{
    public const string Solid = "toon", Swaying = "leaves", Opening = "crowns";

    private const float PatchSize = 16;

    private readonly Dictionary<(int X, int Z, string Material), Model> patches = [];

    private readonly List<(Rect Area, float Level)> decks = [];

    /// <summary>What walkers go round.</summary>
    public List<Block> Blocks { get; } = [];

    public List<Mover> Movers { get; } = [];

    public List<(string Effect, Vector3 Place)> Effects { get; } = [];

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
        var (patch, foot) = (Patch(x, z, material), height(x, z));
        var first = patch.Vertices.Count;
        patch.Add(model, new Vector3(x, foot, z), turn, scale, recolor);
        if (material == Swaying)
        {
            // The wind bends it from the root.
            for (var i = first; i < patch.Vertices.Count; i++)
                patch.Vertices[i] = patch.Vertices[i] with { Uv = new Vector2(0, patch.Vertices[i].Position.y - foot) };
        }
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

    /// <summary>Sets a thing that never rests on the ground.</summary>
    /// <param name="motion">What moves it, as templates write it.</param>
    public Land AddMoving(Model model, Vector3 place, float turn, string motion)
    {
        Movers.Add(new Mover(model.ToMesh(), place with { y = height(place.x, place.z) + place.y }, turn, motion));
        return this;
    }

    /// <summary>Lets an effect play there for ever.</summary>
    /// <param name="place">Its height counts from the ground.</param>
    public Land AddEffect(string effect, Vector3 place)
    {
        Effects.Add((effect, place with { y = height(place.x, place.z) + place.y }));
        return this;
    }

    /// <summary>Lets walkers stand on something that has been built over lower ground.</summary>
    public Land AddDeck(Rect area, float level)
    {
        decks.Add((area, level));
        return this;
    }

    /// <summary>Bars the way without showing anything.</summary>
    public Land Block(float x, float z, float turn, Vector2 size)
    {
        Blocks.Add(new Block(new(x, z), height(x, z), turn, size));
        return this;
    }

    /// <summary>The bare ground and its decks, one metre a square as the game reckons heights, for feet and clicks.</summary>
    public Mesh GroundMesh()
    {
        var ground = new Model();
        var (columns, rows) = ((int)(to.x - from.x), (int)(to.y - from.y));
        for (var row = 0; row <= rows; row++)
        {
            for (var column = 0; column <= columns; column++)
            {
                var (x, z) = (from.x + column, from.y + row);
                var deck = decks.FindIndex(one => one.Area.Contains(new Vector2(x, z)));
                ground.Vertices.Add(new ModelVertex { Position = new Vector3(x, deck < 0 ? height(x, z) : decks[deck].Level, z), Normal = Vector3.Up });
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

    /// <summary>Squares of two triangles, which the borders of covers cut where they pass.</summary>
    private void AddGround(Vector2 corner, float cell)
    {
        var patch = Patch(corner.x + 0.1f, corner.y + 0.1f, Solid);
        var cells = (int)(PatchSize / cell);
        var known = new Dictionary<(Vector2 Place, int Cover), int>();
        for (var row = 0; row < cells; row++)
        {
            for (var column = 0; column < cells; column++)
            {
                Vector2 At(int down, int right) => corner + new Vector2(column + right, row + down) * (PatchSize / cells);
                var (a, b, c, d) = (At(0, 0), At(1, 0), At(1, 1), At(0, 1));
                if ((row + column) % 2 == 0)
                {
                    Lay(patch, known, [a, b, c], 0);
                    Lay(patch, known, [a, c, d], 0);
                }
                else
                {
                    Lay(patch, known, [b, c, d], 0);
                    Lay(patch, known, [b, d, a], 0);
                }
            }
        }
    }

    private void Lay(Model patch, Dictionary<(Vector2 Place, int Cover), int> known, List<Vector2> piece, int cover)
    {
        if (cover < covers.Length)
        {
            var (inside, outside) = Cut(piece, covers[cover].Distance);
            if (outside.Count > 0)
                Lay(patch, known, outside, cover + 1);
            if (inside.Count == 0)
                return;
            piece = inside;
        }
        var tint = cover < covers.Length ? covers[cover].Color : color;
        var corners = piece.ConvertAll(place =>
        {
            if (known.TryGetValue((place, cover), out var index))
                return index;
            var (x, z) = (place.x, place.y);
            var slope = new Vector3(height(x - 0.3f, z) - height(x + 0.3f, z), 0.6f, height(x, z - 0.3f) - height(x, z + 0.3f)).Normalized;
            patch.Vertices.Add(new ModelVertex { Position = new Vector3(x, height(x, z), z), Normal = slope, Color = tint(x, z) });
            return known[(place, cover)] = patch.Vertices.Count - 1;
        });
        for (var i = 2; i < corners.Count; i++)
            patch.Triangles.AddRange([corners[0], corners[i - 1], corners[i]]);
    }

    /// <summary>The parts of a piece on both sides of the line where a distance is zero.</summary>
    private static (List<Vector2> Inside, List<Vector2> Outside) Cut(List<Vector2> piece, Func<float, float, float> distance)
    {
        var (inside, outside) = (new List<Vector2>(), new List<Vector2>());
        for (var i = 0; i < piece.Count; i++)
        {
            var (here, next) = (piece[i], piece[(i + 1) % piece.Count]);
            var (from, to) = (distance(here.x, here.y), distance(next.x, next.y));
            (from < 0 ? inside : outside).Add(here);
            if (from < 0 == to < 0)
                continue;
            var border = here + (next - here) * (from / (from - to));
            inside.Add(border);
            outside.Add(border);
        }
        return (inside, outside);
    }
}
