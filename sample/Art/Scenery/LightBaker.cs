/*
 * Computes a square light map for box-shaped blocks, together with the mesh that reads it. Bake
 * collects the faces, lets Arrange give each its own rectangle of pixels, has Shine light those
 * pixels in parallel, then emits the quads with matching Uv2. A pixel adds up direct lamp and sun
 * light, light thrown back once by whatever its rays hit, and a constant rest. Rays test the
 * blocks given to the constructor, while just the part handed to Bake gets faces, so blocks
 * outside that part still shade and tint it.
 */
namespace Sample.Art;

/// <summary>
/// Works out how light falls on blocks: from a lamp, from the sun through a window, and once thrown back by everything
/// else. Each face gets a piece of a square light map.
/// </summary>
public sealed class LightBaker(Vector3 lamp, Vector3 sun, IReadOnlyList<RoomBlock> blocks)
{
    /// <summary>
    /// Rays for each pixel's thrown light. A pixel costs up to 32 direct rays, these 144 and two
    /// more for each hit, 464 in all, each tested against the whole of solid.
    /// </summary>
    private const int Ways = 144;
    private static readonly Color LampLight = new(2, 1.25f, 0.68f);
    private static readonly Color SunLight = new(2.4f, 1.35f, 0.8f);
    private static readonly Color Evening = new(0.5f, 0.45f, 0.8f);
    private static readonly Color Rest = new(0.2f, 0.17f, 0.24f);

    /// <summary>Directions over a half ball, thicker around its top, as a matt surface takes light.</summary>
    private static readonly Vector3[] half = [.. Enumerable.Range(0, Ways).Select(static i =>
    {
        // The squared distance from the axis grows evenly while the angle steps by the golden
        // angle, so directions crowd round the top by the cosine law: y is 0.998 for the first and
        // 0.06 for the last. Thrown relies on this when it takes a plain mean without weighing by
        // angle.
        var (height, around) = ((i + 0.5f) / Ways, i * 2.399963f);
        return new Vector3(MathF.Sqrt(height) * MathF.Cos(around), MathF.Sqrt(1 - height), MathF.Sqrt(height) * MathF.Sin(around));
    })];

    /// <summary>
    /// Glowing blocks neither shade nor throw light back, so a lamp placed inside one is not shut
    /// in by it.
    /// </summary>
    private readonly RoomBlock[] solid = [.. blocks.Where(static block => !block.Glows)];

    private sealed record Face(RoomBlock Block, Vector3 Corner, Vector3 Across, Vector3 Up, Vector3 Normal)
    {
        /// <summary>
        /// A rectangle in pixels of the light map. Arrange writes it anew on each attempt, and
        /// Shine and Bake may read it only after an attempt succeeded.
        /// </summary>
        public int Left, Bottom, Width, Height;
    }

    /// <summary>Makes the mesh of some of the blocks, with its places on the light map, and the light map.</summary>
    public (Mesh Mesh, Color[] Light) Bake(IReadOnlyList<RoomBlock> part, int size)
    {
        var faces = part.SelectMany(FacesOf).ToList();
        // Pixels a metre, lowered by 6 percent until the faces fit: 60, 56.4, 53 and so on. The
        // map must have room for the faces at two by two pixels, the least that Pixels gives.
        var pitch = 60f;
        while (!Arrange(faces, size, pitch))
            pitch *= 0.94f;
        var light = new Color[size * size];
        // No lock is needed: the rectangles don't overlap and the blocks are only read.
        Parallel.ForEach(faces, face => Shine(face, light, size));

        var model = new Model();
        var places = new List<Vector2>();
        foreach (var face in faces)
        {
            model.Face(0, face.Block.Glows ? face.Block.Color.Glowing() : face.Block.Color,
                face.Corner, face.Corner + face.Up, face.Corner + face.Up + face.Across, face.Corner + face.Across);
            // Between the middles of the outermost pixels, so that no neighbour shines in.
            var (left, right) = ((face.Left + 0.5f) / size, (face.Left + face.Width - 0.5f) / size);
            var (bottom, top) = ((face.Bottom + 0.5f) / size, (face.Bottom + face.Height - 0.5f) / size);
            // The same order as the corners given to Face above, since Uv2 belongs to the vertices
            // by index.
            places.AddRange([new(left, bottom), new(left, top), new(right, top), new(right, bottom)]);
        }
        var mesh = model.ToMesh();
        mesh.Uv2 = [.. places];
        return (mesh, light);
    }

    /// <summary>
    /// Up cross Across gives the outward normal on each face, which is why opposite sides swap the
    /// two edges. Up therefore need not point upwards.
    /// </summary>
    private static IEnumerable<Face> FacesOf(RoomBlock block)
    {
        var (x, y, z) = (new Vector3(block.Size.x, 0, 0), new Vector3(0, block.Size.y, 0), new Vector3(0, 0, block.Size.z));
        var low = block.Centre - block.Size / 2;
        // Nobody looks from below.
        yield return new Face(block, low + y, x, z, Vector3.Up);
        yield return new Face(block, low + x, z, y, Vector3.Right);
        yield return new Face(block, low, y, z, -Vector3.Right);
        yield return new Face(block, low + z, y, x, Vector3.Forward);
        yield return new Face(block, low, x, y, -Vector3.Forward);
    }

    /// <summary>Lays the faces in rows, the highest first; false when they don't fit at so many pixels a metre.</summary>
    private static bool Arrange(List<Face> faces, int size, float pitch)
    {
        var (left, bottom, row) = (0, 0, 0);
        foreach (var face in faces.OrderByDescending(static face => face.Up.Magnitude))
        {
            (face.Width, face.Height) = (Pixels(face.Across), Pixels(face.Up));
            if (left + face.Width > size)
                (left, bottom, row) = (0, bottom + row, 0);
            // A failed attempt leaves some rectangles set; the next one overwrites them.
            if (face.Width > size || bottom + face.Height > size)
                return false;
            (face.Left, face.Bottom) = (left, bottom);
            left += face.Width;
            row = Math.Max(row, face.Height);
        }
        return true;

        // At least two, because Inside divides by the count less one.
        int Pixels(Vector3 edge) => Math.Max(2, (int)MathF.Ceiling(edge.Magnitude * pitch));
    }

    private void Shine(Face face, Color[] light, int size)
    {
        for (var y = 0; y < face.Height; y++)
        {
            for (var x = 0; x < face.Width; x++)
            {
                // A little inside the edge, where a neighbour may touch.
                var (across, up) = (Inside(x, face.Width), Inside(y, face.Height));
                // Lifted 4 mm off the face, or rays would meet the very block they start from.
                var point = face.Corner + face.Across * across + face.Up * up + face.Normal * 0.004f;
                light[(face.Bottom + y) * size + face.Left + x] = Direct(point, face.Normal, 4) + Thrown(point, face.Normal) + Rest;
            }
        }

        // End pixels sit almost on the edges, as Uv2 runs between pixel middles: five pixels give
        // 0.01, 0.25, 0.5, 0.75 and 0.99.
        static float Inside(int pixel, int count) => Math.Clamp(pixel / (count - 1f), 0.01f, 0.99f);
    }

    /// <param name="samples">So many points each way stand for a lamp's or the sun's width, which makes soft edges.</param>
    private Color Direct(Vector3 point, Vector3 normal, int samples)
    {
        var sum = Color.Clear;
        for (var i = 0; i < samples * samples; i++)
        {
            // With one sample this is zero, so the lamp's middle alone counts.
            var aside = new Vector3(i % samples - (samples - 1) / 2f, i / samples - (samples - 1) / 2f, (i * 5 % samples) - (samples - 1) / 2f);
            var way = lamp + aside * 0.05f - point;
            var distance = way.Magnitude;
            way /= distance;
            var facing = Vector3.Dot(way, normal);
            // A block behind the lamp doesn't shade. The 0.9 keeps light finite close by: one
            // metre away and face on, the factor is 1 / 1.9, or 0.53.
            if (facing > 0 && Nearest(point, way, out _) > distance)
                sum += LampLight * (facing / (0.9f + distance * distance));
            // The sun vector is the way its light travels, so the ray goes against it; it counts
            // only if it meets no block at all.
            way = (aside * 0.025f - sun).Normalized;
            facing = Vector3.Dot(way, normal);
            if (facing > 0 && Nearest(point, way, out _) == float.PositiveInfinity)
                sum += SunLight * facing;
        }
        return sum * (1f / (samples * samples));
    }

    private Color Thrown(Vector3 point, Vector3 normal)
    {
        var turn = Quaternion.FromTo(Vector3.Up, normal);
        var sum = Color.Clear;
        foreach (var direction in half)
        {
            var way = turn * direction;
            var distance = Nearest(point, way, out var hit);
            if (hit == null)
            {
                sum += Evening;
                continue;
            }
            // Stepped back from the hit, so that the second round of rays starts outside the
            // block.
            var there = point + way * (distance - 0.004f);
            var back = NormalAt(hit, there);
            var color = Direct(there, back, 1) + Rest;
            sum += new Color(color.r * hit.Color.r, color.g * hit.Color.g, color.b * hit.Color.b);
        }
        return sum * (1f / Ways);
    }

    private float Nearest(Vector3 from, Vector3 way, out RoomBlock? hit)
    {
        var nearest = float.PositiveInfinity;
        hit = null;
        foreach (var block in solid)
        {
            var distance = block.Meet(from, way);
            if (distance < nearest)
                (nearest, hit) = (distance, block);
        }
        // Infinity with a null hit means that the ray left the room.
        return nearest;
    }

    private static Vector3 NormalAt(RoomBlock block, Vector3 point)
    {
        var way = point - block.Centre;
        var (x, y, z) = (MathF.Abs(way.x) - block.Size.x / 2, MathF.Abs(way.y) - block.Size.y / 2, MathF.Abs(way.z) - block.Size.z / 2);
        // The axis on which the point sticks out furthest names the face. For a block of 2 x 1 x 2
        // round the origin, (0.3, 0.504, 0.2) gives -0.7, 0.004 and -0.8, hence up.
        return x >= y && x >= z ? Vector3.Right * MathF.Sign(way.x) : y >= z ? Vector3.Up * MathF.Sign(way.y) : Vector3.Forward * MathF.Sign(way.z);
    }
}
