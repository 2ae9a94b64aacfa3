/*
 * Keeps a model's vertices and triangles in ordinary arrays and copies them to the graphics card
 * only when needed. Setters just mark the mesh as changed; the next Bind packs everything into one
 * vertex and one index buffer. Boxes and the ray tree are also made on demand and dropped when the
 * data under them is replaced. All this hangs on the setters, so writing into an array that is
 * already set goes unnoticed until something is assigned. Range answers from the last sending, so
 * Bind must come first.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Triangles with what each vertex carries, in one or more sub-meshes that take a material each.
/// A triangle's front shows its vertices clockwise. Shaders use the first two texture coordinates; the rest is kept for code.
/// </summary>
public sealed class Mesh : Asset
{
    private readonly List<int[]> triangles = [];
    private Vector3[] vertices = [];
    private Vector3[] normals = [];
    private Vector4[] tangents = [];
    private Color[] colors = [];
    private Vector2[] uv = [];
    private Vector2[] uv2 = [];
    private BoneWeight[] boneWeights = [];
    private (int First, int Count)[] ranges = [];
    private uint array;
    private uint vertexBuffer;
    private uint indexBuffer;
    private bool changed = true;
    /// <summary>
    /// Null until measured. A box set from outside stays until other vertices are set; new
    /// triangles leave it alone.
    /// </summary>
    private Bounds? bounds;
    private Bounds?[]? boneBounds;
    private TriangleTree? rays;

    ~Mesh() => Free();

    /// <summary>Setting other vertices keeps the rest; what no longer fits in length is ignored when drawing.</summary>
    public Vector3[] Vertices
    {
        get => vertices;
        set
        {
            vertices = value;
            // Cleared before ShapeChanged, which may tell the physics, so that nobody asked from
            // there meets the old box.
            bounds = null;
            ShapeChanged();
        }
    }

    public Vector3[] Normals
    {
        get => normals;
        set => (normals, changed) = (value, true);
    }

    public Vector4[] Tangents
    {
        get => tangents;
        set => (tangents, changed) = (value, true);
    }

    public Color[] Colors
    {
        get => colors;
        set => (colors, changed) = (value, true);
    }

    public Vector2[] Uv
    {
        get => uv;
        set => (uv, changed) = (value, true);
    }

    /// <summary>Places on the light map.</summary>
    public Vector2[] Uv2
    {
        get => uv2;
        set => (uv2, changed) = (value, true);
    }

    public Vector2[] Uv3 { get; set; } = [];
    public Vector2[] Uv4 { get; set; } = [];

    public BoneWeight[] BoneWeights
    {
        get => boneWeights;
        set => (boneWeights, boneBounds, changed) = (value, null, true);
    }

    /// <summary>For each bone, the way from the mesh into the bone's space while the model stands in its first pose.</summary>
    public Matrix[] BindPoses
    {
        get;
        // Only the bone boxes depend on the poses; they are not part of the buffers, so nothing is
        // sent again.
        set => (field, boneBounds) = (value, null);
    } = [];

    public int SubMeshCount => triangles.Count;

    /// <summary>All sub-meshes as one list; setting it leaves one sub-mesh.</summary>
    public int[] Triangles
    {
        // A single sub-mesh gives its own array, several give a fresh joined copy, so writing into
        // the result reaches the mesh only in the first case.
        get => triangles.Count == 1 ? triangles[0] : [.. triangles.SelectMany(part => part)];
        set
        {
            triangles.Clear();
            SetTriangles(value, 0);
        }
    }

    public int TriangleCount => triangles.Sum(part => part.Length / 3);

    public Bounds Bounds
    {
        get => bounds ??= Measure();
        set => bounds = value;
    }

    public int[] GetTriangles(int subMesh) => triangles[subMesh];

    public void SetTriangles(int[] indices, int subMesh)
    {
        // Numbers that were skipped become empty sub-meshes: setting number 2 on a new mesh leaves
        // three, the first two without triangles.
        while (triangles.Count <= subMesh)
            triangles.Add([]);
        triangles[subMesh] = indices;
        ShapeChanged();
    }

    /// <summary>The box in each bone's space around what it moves; null for a bone that moves nothing.</summary>
    internal Bounds?[] BoneBounds => boneBounds ??= MeasureBones();

    /// <summary>The triangles as rays look for them, made when the first one comes.</summary>
    internal TriangleTree Rays => rays ??= new TriangleTree(this);

    internal (int First, int Count) Range(int subMesh) => ranges[subMesh];

    internal unsafe void Bind()
    {
        if (array == 0)
        {
            uint made;
            Gl.GenVertexArrays(1, &made);
            array = made;
            Gl.GenBuffers(1, &made);
            vertexBuffer = made;
            Gl.GenBuffers(1, &made);
            indexBuffer = made;
        }
        // Bound before Send, because the vertex array records the index buffer and the vertex
        // layout that are set while it is bound.
        Gl.BindVertexArray(array);
        if (changed)
            Send();
    }

    protected override void OnDestroyed() => Free();

    private void Free()
    {
        GraphicsObjects.Release(GraphicsObjects.Kind.VertexArray, ref array);
        GraphicsObjects.Release(GraphicsObjects.Kind.Buffer, ref vertexBuffer);
        GraphicsObjects.Release(GraphicsObjects.Kind.Buffer, ref indexBuffer);
        // Buffers made by a later Bind start empty, so the data has to be sent again.
        changed = true;
    }

    private void ShapeChanged()
    {
        changed = true;
        boneBounds = null;
        // Without a tree no ray has asked for this shape since the last change, and the physics is
        // not told.
        if (rays == null)
            return;
        // Dropped before the physics hears of it, so that asking for Rays from there builds a tree
        // of the new shape.
        rays = null;
        Physics.Reshaped(this);
    }

    private Bounds Measure()
    {
        if (vertices.Length == 0)
            return default;
        // Starts at a vertex, not at the origin: vertices at x 5 and 7 give a box from 5 to 7, not
        // from 0.
        var found = new Bounds(vertices[0], Vector3.Zero);
        foreach (var vertex in vertices)
            found.Encapsulate(vertex);
        return found;
    }

    private Bounds?[] MeasureBones()
    {
        var found = new Bounds?[BindPoses.Length];
        for (var i = 0; i < Math.Min(vertices.Length, boneWeights.Length); i++)
        {
            var weight = boneWeights[i];
            Add(vertices[i], weight.bone0, weight.weight0);
            Add(vertices[i], weight.bone1, weight.weight1);
            Add(vertices[i], weight.bone2, weight.weight2);
            Add(vertices[i], weight.bone3, weight.weight3);
        }
        return found;

        void Add(Vector3 vertex, int bone, float weight)
        {
            // An unused slot still holds a bone number, and counting its weight of 0 would stretch
            // that bone's box. Bones without a bind pose have no box to grow.
            if (weight <= 0 || bone >= found.Length)
                return;
            var place = BindPoses[bone].TransformPoint(vertex);
            var box = found[bone] ?? new Bounds(place, Vector3.Zero);
            box.Encapsulate(place);
            found[bone] = box;
        }
    }

    private unsafe void Send()
    {
        changed = false;
        var packed = new MeshVertex[vertices.Length];
        for (var i = 0; i < packed.Length; i++)
        {
            packed[i].Position = vertices[i];
            // Each optional array counts only when exactly as long as the vertices; otherwise a
            // default fills in, here a normal pointing up, below white, and the first coordinates
            // in place of the second.
            packed[i].Normal = normals.Length == packed.Length ? normals[i] : Vector3.Up;
            packed[i].Color = colors.Length == packed.Length ? colors[i].Packed : uint.MaxValue;
            packed[i].Uv = uv.Length == packed.Length ? uv[i] : default;
            packed[i].Uv2 = uv2.Length == packed.Length ? uv2[i] : packed[i].Uv;
            if (boneWeights.Length == packed.Length)
                packed[i].SetBones(boneWeights[i]);
        }
        var indices = new List<int>();
        ranges = new (int, int)[triangles.Count];
        for (var i = 0; i < ranges.Length; i++)
        {
            // Counted in indices, not bytes: sub-meshes of 6 and 9 indices become (0, 6) and (6,
            // 9). The indices stay as they are, since all sub-meshes share the vertices.
            ranges[i] = (indices.Count, triangles[i].Length);
            indices.AddRange(triangles[i]);
        }
        // The cast catches negative indices too, as -1 becomes 4294967295. Checked before sending,
        // because the card would read past the vertex buffer.
        if (indices.Exists(index => (uint)index >= (uint)packed.Length))
            throw new InvalidOperationException($"Mesh {Name} has a triangle beyond its {packed.Length} vertices.");
        Gl.BindBuffer(Gl.ArrayBuffer, vertexBuffer);
        fixed (MeshVertex* first = packed)
            Gl.BufferData(Gl.ArrayBuffer, packed.Length * sizeof(MeshVertex), first, Gl.StaticDraw);
        Gl.BindBuffer(Gl.ElementArrayBuffer, indexBuffer);
        fixed (int* first = CollectionsMarshal.AsSpan(indices))
            Gl.BufferData(Gl.ElementArrayBuffer, indices.Count * sizeof(int), first, Gl.StaticDraw);
        // Comes while the vertex buffer is still bound, since each attribute remembers the buffer
        // bound at that moment.
        MeshVertex.Describe();
    }
}
