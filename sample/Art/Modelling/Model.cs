/*
 * Builds a triangle mesh piece by piece: the builders append to two shared lists, and ToMesh
 * copies these into a Mesh. Each piece notes the vertex count before it starts and offsets its
 * indices by that, so earlier pieces stay intact. Block and Lathe go through Face, which gives
 * every flat piece its own vertices and so hard edges, while Ball shares vertices between
 * triangles to look smooth. Faceted and Recolor rewrite all that has been added so far, so pieces
 * added after them keep their own shading.
 */
namespace Sample.Art;

/// <summary>Collects the pieces of one mesh.</summary>
public sealed class Model
{
    public List<ModelVertex> Vertices { get; } = [];
    /// <summary>
    /// Three entries make one triangle and point into Vertices, so vertices can't be removed or
    /// reordered without renumbering these.
    /// </summary>
    public List<int> Triangles { get; } = [];

    /// <summary>
    /// The sculpt needs at least one piece, because its box starts from the first.
    /// </summary>
    public Model Add(Sculpt sculpt)
    {
        sculpt.AddTo(this);
        return this;
    }

    /// <summary>A smooth ball whose colour depends on the direction from its middle: eyes, gems, lamps.</summary>
    public Model Ball(int bone, Vector3 centre, Vector3 radii, Quaternion turn, Func<Vector3, Color> color, int rings = 10)
    {
        var first = Vertices.Count;
        var sides = rings * 2;
        for (var ring = 0; ring <= rings; ring++)
        {
            for (var side = 0; side <= sides; side++)
            {
                // The last side repeats the first at a full turn, giving sides + 1 vertices a
                // ring: 10 rings make 11 rows of 21, or 231 vertices.
                var (down, around) = (MathF.PI * ring / rings, MathF.Tau * side / sides);
                // The pole looks forward, so that rings of colour come out round.
                var way = new Vector3(MathF.Sin(down) * MathF.Cos(around), MathF.Sin(down) * MathF.Sin(around), MathF.Cos(down));
                // Dividing the direction by the radii keeps the normal upright on a stretched
                // ball, so no radius may be zero. The colour is asked for the direction before the
                // turn, so patterns turn with the ball. The bone is stored as a byte and must lie
                // from 0 to 255.
                Vertices.Add(new ModelVertex
                {
                    Position = centre + turn * Vector3.Scale(way, radii),
                    Normal = (turn * new Vector3(way.x / radii.x, way.y / radii.y, way.z / radii.z)).Normalized,
                    Color = color(way),
                    Bones = new BoneWeight((byte)bone, 1),
                });
            }
        }
        for (var ring = 0; ring < rings; ring++)
        {
            for (var side = 0; side < sides; side++)
            {
                // Here a and b are the same side on neighbouring rings; with 5 rings a row has 11
                // vertices, so b is a + 11.
                var a = first + ring * (sides + 1) + side;
                var b = a + sides + 1;
                // At the poles a square is only a triangle.
                if (ring < rings - 1)
                    Triangles.AddRange([a, b, b + 1]);
                // On the first ring a and a + 1 are both at the pole, so this half would have no
                // area; the other half collapses likewise on the last ring.
                if (ring > 0)
                    Triangles.AddRange([a, b + 1, a + 1]);
            }
        }
        return this;
    }

    public Model Ball(int bone, Vector3 centre, float radius, Color color, int rings = 5) =>
        Ball(bone, centre, Vector3.One * radius, Quaternion.Identity, _ => color, rings);

    /// <summary>A flat-sided block, narrower at the top if wanted.</summary>
    public Model Block(int bone, Vector3 centre, Vector3 size, Color color, float top = 1, Vector3 turn = default)
    {
        var rotation = Quaternion.Euler(turn);
        // Each argument is -1 or 1 and picks a side of the block; the narrowing and the turn are
        // both about the centre.
        Vector3 Corner(int x, int y, int z)
        {
            var narrow = y > 0 ? top : 1;
            return centre + rotation * new Vector3(x * size.x / 2 * narrow, y * size.y / 2, z * size.z / 2 * narrow);
        }
        Face(bone, color, Corner(-1, -1, -1), Corner(-1, 1, -1), Corner(1, 1, -1), Corner(1, -1, -1));
        Face(bone, color, Corner(1, -1, 1), Corner(1, 1, 1), Corner(-1, 1, 1), Corner(-1, -1, 1));
        Face(bone, color, Corner(-1, -1, 1), Corner(-1, 1, 1), Corner(-1, 1, -1), Corner(-1, -1, -1));
        Face(bone, color, Corner(1, -1, -1), Corner(1, 1, -1), Corner(1, 1, 1), Corner(1, -1, 1));
        Face(bone, color, Corner(-1, 1, -1), Corner(-1, 1, 1), Corner(1, 1, 1), Corner(1, 1, -1));
        Face(bone, color, Corner(-1, -1, 1), Corner(-1, -1, -1), Corner(1, -1, -1), Corner(1, -1, 1));
        return this;
    }

    /// <summary>A flat piece with its corners clockwise as seen from its front.</summary>
    public Model Face(int bone, Color color, params ReadOnlySpan<Vector3> corners)
    {
        // The normal comes from the first three corners, so they must not lie in one line, and the
        // rest should share their plane. The triangles fan out from corner 0, which suits convex
        // outlines: 5 corners give 3 triangles.
        var first = Vertices.Count;
        var normal = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Normalized;
        foreach (var corner in corners)
            Vertices.Add(new ModelVertex { Position = corner, Normal = normal, Color = color, Bones = new BoneWeight((byte)bone, 1) });
        for (var i = 2; i < corners.Length; i++)
            Triangles.AddRange([first, first + i - 1, first + i]);
        return this;
    }

    /// <summary>Turns an outline round an upright axis: pots, posts, roofs, horns of lamps. The profile goes from bottom to top.</summary>
    public Model Lathe(int bone, Vector3 foot, int sides, Color color, params ReadOnlySpan<Vector2> profile)
    {
        // In the profile x is the distance from the axis and y the height above the foot. Going
        // from bottom to top makes the faces look outwards; the reverse order would turn them
        // inwards.
        for (var i = 0; i + 1 < profile.Length; i++)
        {
            for (var side = 0; side < sides; side++)
            {
                var (from, to) = (MathF.Tau * side / sides, MathF.Tau * (side + 1) / sides);
                Vector3 Place(Vector2 spot, float around) => foot + new Vector3(MathF.Cos(around) * spot.x, spot.y, MathF.Sin(around) * spot.x);
                // Each panel is made of two triangles, and the one whose edge shrinks to a point
                // on the axis is left out, since it would have no normal.
                if (profile[i].x > 0)
                    Face(bone, color, Place(profile[i], from), Place(profile[i + 1], from), Place(profile[i], to));
                if (profile[i + 1].x > 0)
                    Face(bone, color, Place(profile[i + 1], from), Place(profile[i + 1], to), Place(profile[i], to));
            }
        }
        return this;
    }

    public Model AddPart(Model other) => Add(other, Vector3.Zero);

    /// <summary>Adds another model, moved, turned and scaled.</summary>
    public Model Add(Model other, Vector3 place, float turn = 0, float scale = 1, Func<Color, Color>? recolor = null)
    {
        var first = Vertices.Count;
        var rotation = Quaternion.Euler(0, turn, 0);
        // Works on copies, so the other model stays as it is. Turn and scale are about its own
        // origin, before the move. Bone numbers are carried over unchanged, so both models must
        // mean the same rig.
        foreach (var vertex in other.Vertices)
        {
            var moved = vertex;
            moved.Position = place + rotation * vertex.Position * scale;
            moved.Normal = rotation * vertex.Normal;
            moved.Color = recolor?.Invoke(vertex.Color) ?? vertex.Color;
            Vertices.Add(moved);
        }
        Triangles.AddRange(other.Triangles.Select(index => index + first));
        return this;
    }

    /// <summary>Shades every triangle on its own: for rocks, crystals and roofs.</summary>
    public Model Faceted()
    {
        // Copies are taken before clearing because each corner becomes a vertex of its own: a ball
        // of 360 triangles ends with 1080 vertices. The first corner's colour fills the whole
        // triangle.
        var (old, triangles) = (Vertices.ToArray(), Triangles.ToArray());
        Vertices.Clear();
        Triangles.Clear();
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (old[triangles[i]], old[triangles[i + 1]], old[triangles[i + 2]]);
            a.Normal = b.Normal = c.Normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Normalized;
            b.Color = c.Color = a.Color;
            Triangles.AddRange([Vertices.Count, Vertices.Count + 1, Vertices.Count + 2]);
            Vertices.AddRange([a, b, c]);
        }
        return this;
    }

    /// <summary>Changes every vertex, for shading by height and the like.</summary>
    public Model Recolor(Func<ModelVertex, Color> change)
    {
        for (var i = 0; i < Vertices.Count; i++)
            Vertices[i] = Vertices[i] with { Color = change(Vertices[i]) };
        return this;
    }

    // Nobody sees a millimetre, but packages are smaller without the digits behind it.
    private static Vector3 Round(Vector3 value, float parts) =>
        new(MathF.Round(value.x * parts) / parts, MathF.Round(value.y * parts) / parts, MathF.Round(value.z * parts) / parts);

    public Mesh ToMesh(Rig? rig = null)
    {
        var mesh = new Mesh
        {
            Vertices = [.. Vertices.Select(vertex => Round(vertex.Position, 1024))],
            Normals = [.. Vertices.Select(vertex => Round(vertex.Normal, 64))],
            Colors = [.. Vertices.Select(vertex => vertex.Color)],
            Triangles = [.. Triangles],
        };
        // Texture places are written only when some vertex has one other than zero.
        if (Vertices.Exists(vertex => vertex.Uv.SquaredMagnitude > 0))
            mesh.Uv = [.. Vertices.Select(vertex => vertex.Uv)];
        if (rig != null)
        {
            mesh.BoneWeights = [.. Vertices.Select(vertex => vertex.Bones)];
            // The inverse takes a vertex from model space into the bone's own space. Poses follow
            // the order of rig.Bones, which the bone numbers in the vertices index.
            mesh.BindPoses = [.. rig.Bones.Select(bone => Matrix.Place(bone.Position, Quaternion.Euler(0, bone.Turn, 0), Vector3.One).Inverse)];
        }
        return mesh;
    }
}
