namespace Engine;

/// <summary>
/// What one camera shows in one frame. Sources add triangles and meshes in any order; the list sorts them by sorting
/// order, then by the material's queue, then by distance, and draws neighbours of one material, texture and clip region in one call.
/// </summary>
public sealed class DrawList
{
    private static readonly int[] QuadIndices = [0, 1, 2, 0, 2, 3];
    private GrowingArray<DrawCommand> commands = new(64);
    private GrowingArray<ulong> keys = new(64);
    private GrowingArray<int> order = new(64);
    private GrowingArray<DrawVertex> vertices = new(1024);
    private GrowingArray<int> indices = new(1024);
    private GrowingArray<int> sortedIndices = new(1024);
    private GrowingArray<Vector4> bones = new(256);
    private GrowingArray<Batch> batches = new(64);
    private readonly Vector4[] edges = new Vector4[4];
    private Vector3 eye;
    private Vector3 forward;

    /// <summary>The camera this list is for: particles turn towards it.</summary>
    public Camera? Camera { get; private set; }

    /// <summary>It holds what stands in the sun's light: only solid surfaces that throw shadows count.</summary>
    internal bool IsForShadows { get; private set; }

    /// <summary>Each sorting order covers the lower ones, whatever stands nearer. Panels need that, the open world doesn't.</summary>
    internal bool IsLayered { get; private set; }

    internal readonly record struct Batch(int Command, int FirstIndex, int IndexCount);

    internal ReadOnlySpan<Batch> Batches => batches.Span;
    internal ReadOnlySpan<DrawVertex> Vertices => vertices.Span;
    internal ReadOnlySpan<int> Indices => sortedIndices.Span;
    internal ReadOnlySpan<Vector4> Bones => bones.Span;

    /// <summary>Adds four-cornered pieces: bottom left, top left, top right, bottom right of each, in world space.</summary>
    /// <param name="texture">Multiplied with the corners' colours; white when null.</param>
    public void AddQuads(int sortingOrder, Material material, Texture? texture, ClipRegion? clip, ReadOnlySpan<DrawVertex> corners)
    {
        if (corners.Length < 4)
            return;
        var first = vertices.Count;
        corners.CopyTo(vertices.Add(corners.Length));
        var firstIndex = indices.Count;
        var target = indices.Add(corners.Length / 4 * 6);
        for (var i = 0; i < target.Length; i++)
            target[i] = first + i / 6 * 4 + QuadIndices[i % 6];
        AddRun(sortingOrder, material, texture, clip, firstIndex, target.Length, corners[0].position);
    }

    /// <summary>Adds one sub-mesh at a place in the world.</summary>
    public void AddMesh(
        int sortingOrder, Material material, Mesh mesh, int subMesh, in Matrix place, Texture? lightMap = null, Vector4 lightMapPlace = default) =>
        AddMesh(sortingOrder, material, mesh, subMesh, place, 0, 0, lightMap, lightMapPlace);

    internal void AddMesh(
        int sortingOrder, Material material, Mesh mesh, int subMesh, in Matrix place, int firstBone, int boneCount,
        Texture? lightMap = null, Vector4 lightMapPlace = default)
    {
        var passes = material.Shader.Passes;
        var centre = place.TransformPoint(mesh.Bounds.center);
        for (var pass = 0; pass < passes.Count; pass++)
        {
            if (!IsWanted(material, passes[pass], pass))
                continue;
            AddKey(sortingOrder, material, pass, centre);
            ref var command = ref commands.Add();
            command = new DrawCommand
            {
                Material = material,
                Pass = pass,
                SortingOrder = sortingOrder,
                Mesh = mesh,
                SubMesh = subMesh,
                Place = place,
                First = firstBone,
                Count = boneCount,
                LightMap = lightMap,
                LightMapPlace = lightMapPlace,
            };
        }
    }

    /// <summary>False when a box lies wholly outside the picture.</summary>
    public bool Sees(Bounds box)
    {
        var (centre, reach) = (box.center, box.extents);
        foreach (ref readonly var plane in edges.AsSpan())
        {
            var distance = plane.x * centre.x + plane.y * centre.y + plane.z * centre.z + plane.w;
            if (distance < -(MathF.Abs(plane.x) * reach.x + MathF.Abs(plane.y) * reach.y + MathF.Abs(plane.z) * reach.z))
                return false;
        }
        return true;
    }

    /// <summary>Room for the poses of a skinned mesh's bones, three vectors each; several sub-meshes share them.</summary>
    internal Span<Vector4> AddBones(int count, out int first)
    {
        first = bones.Count;
        return bones.Add(count * 3);
    }

    internal void Begin(Camera? camera, Vector3 eye, Vector3 forward, bool isLayered)
    {
        (Camera, this.eye, this.forward, IsLayered, IsForShadows) = (camera, eye, forward, isLayered, false);
        Array.Clear(edges);
        if (camera != null)
            FindEdges(camera.ViewProjection);
        Empty();
    }

    /// <summary>Starts a list of what throws shadows into the sun's map.</summary>
    internal void BeginShadows(in Matrix toMap, Vector3 direction)
    {
        (Camera, eye, forward, IsLayered, IsForShadows) = (null, Vector3.Zero, direction, false, true);
        FindEdges(toMap);
        Empty();
    }

    /// <summary>Sorts what was added and joins neighbours into draw calls.</summary>
    internal void Sort()
    {
        Array.Sort(keys.Items, order.Items, 0, keys.Count);
        batches.Count = sortedIndices.Count = 0;
        var last = -1;
        foreach (var at in order.Span)
        {
            ref var command = ref commands.Items[at];
            if (command.Mesh != null)
            {
                batches.Add() = new Batch(at, 0, 0);
            }
            else
            {
                var first = sortedIndices.Count;
                indices.Items.AsSpan(command.First, command.Count).CopyTo(sortedIndices.Add(command.Count));
                if (last >= 0 && commands.Items[last].Joins(command))
                {
                    ref var batch = ref batches.Items[batches.Count - 1];
                    batch = batch with { IndexCount = batch.IndexCount + command.Count };
                }
                else
                {
                    batches.Add() = new Batch(at, first, command.Count);
                }
            }
            last = at;
        }
    }

    internal ref DrawCommand Command(int index) => ref commands.Items[index];

    private void Empty()
    {
        // Last frame's references would keep destroyed objects from being collected.
        commands.Span.Clear();
        commands.Count = keys.Count = order.Count = vertices.Count = indices.Count = bones.Count = 0;
    }

    private bool IsWanted(Material material, ShaderPass pass, int index) => IsForShadows
        ? index == 0 && material.Shader.CastsShadows && !material.IsFaded
        : (pass.NeededProperty == 0 || material.Get(pass.NeededProperty).x > 0) && (index == 0 || !material.IsFaded);

    private void AddRun(int sortingOrder, Material material, Texture? texture, ClipRegion? clip, int first, int count, Vector3 at)
    {
        AddKey(sortingOrder, material, 0, at);
        ref var command = ref commands.Add();
        command = new DrawCommand
        {
            Material = material,
            SortingOrder = sortingOrder,
            Texture = texture,
            Clip = clip,
            First = first,
            Count = count,
            Place = Matrix.Identity,
        };
    }

    // The planes through the picture's four sides; near and far are left to the device.
    private void FindEdges(in Matrix toPicture)
    {
        var m = toPicture.Value;
        var (x, y, w) = (new Vector4(m.M11, m.M21, m.M31, m.M41), new Vector4(m.M12, m.M22, m.M32, m.M42), new Vector4(m.M14, m.M24, m.M34, m.M44));
        (edges[0], edges[1], edges[2], edges[3]) = (w + x, w - x, w + y, w - y);
    }

    // Highest bits first: sorting order, queue, distance, order of adding.
    private void AddKey(int sortingOrder, Material material, int pass, Vector3 at)
    {
        var queue = Math.Clamp(material.Queue + pass, 0, 4095);
        uint distance = 0;
        if (!IsLayered)
        {
            // The upper half of a positive number's bits sorts as the number does.
            distance = BitConverter.SingleToUInt32Bits(Math.Max(Vector3.Dot(at - eye, forward), 0)) >> 16;
            if (queue > 2500)
                distance = 0xFFFF - distance; // see-through things: far ones first
        }
        var key = (ulong)(uint)Math.Clamp(sortingOrder + 0x8000, 0, 0xFFFF) << 48 | (ulong)(uint)queue << 36
            | (ulong)distance << 20 | (uint)commands.Count & 0xFFFFF;
        keys.Add() = key;
        order.Add() = commands.Count;
    }
}
