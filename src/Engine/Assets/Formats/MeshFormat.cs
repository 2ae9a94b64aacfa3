/*
 * Stores a mesh as a fixed row of vertex arrays, then the triangles of each submesh. WriteArray
 * and ReadArray mirror each other in regrouping bytes by their place within an item, and Steps
 * turns triangle indices into differences, which ReadAsset adds up again. Arrays follow each other
 * without names, so both sides must keep the same order and item types.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Meshes with everything that their vertices carry. The first bytes of all items stand together, then the second ones
/// and so on: what is alike lies side by side, and packages compress it to half.
/// </summary>
internal sealed class MeshFormat : AssetFormat<Mesh>
{
    public override string Code => "mesh";

    public override void Write(AssetWriter writer, Mesh asset)
    {
        WriteArray<Vector3>(writer, asset.Vertices);
        WriteArray<Vector3>(writer, asset.Normals);
        WriteArray<Vector4>(writer, asset.Tangents);
        WriteArray<uint>(writer, [.. asset.Colors.Select(color => color.Packed)]);
        foreach (var uv in new[] { asset.Uv, asset.Uv2, asset.Uv3, asset.Uv4 })
            WriteArray<Vector2>(writer, uv);
        WriteArray<BoneWeight>(writer, asset.BoneWeights);
        WriteArray<Matrix>(writer, asset.BindPoses);
        writer.WriteCount(asset.SubMeshCount);
        for (var i = 0; i < asset.SubMeshCount; i++)
            WriteArray<int>(writer, Steps(asset.GetTriangles(i)));
    }

    protected override Mesh ReadAsset(AssetReader reader)
    {
        // Initializers run from top to bottom, so their order here is the reading order and must
        // match Write.
        var mesh = new Mesh
        {
            Vertices = ReadArray<Vector3>(reader),
            Normals = ReadArray<Vector3>(reader),
            Tangents = ReadArray<Vector4>(reader),
            Colors = Array.ConvertAll(ReadArray<uint>(reader), packed =>
                Color.FromBytes((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24))),
            Uv = ReadArray<Vector2>(reader),
            Uv2 = ReadArray<Vector2>(reader),
            Uv3 = ReadArray<Vector2>(reader),
            Uv4 = ReadArray<Vector2>(reader),
            BoneWeights = ReadArray<BoneWeight>(reader),
            BindPoses = ReadArray<Matrix>(reader),
        };
        var parts = reader.ReadCount();
        for (var i = 0; i < parts; i++)
        {
            var triangles = ReadArray<int>(reader);
            // Undoes Steps from front to back, each corner adding the already restored one before
            // it: 0, 1, 1, 0, -1, 2 becomes 0, 1, 2, 2, 1, 3.
            for (var corner = 1; corner < triangles.Length; corner++)
                triangles[corner] += triangles[corner - 1];
            // The cast turns a negative index into a huge one, so a single comparison covers both
            // ends of the range.
            if (Array.Exists(triangles, index => (uint)index >= (uint)mesh.Vertices.Length))
                throw new InvalidDataException("a triangle names a vertex that does not exist");
            mesh.SetTriangles(triangles, i);
        }
        return mesh;
    }

    // Corners mostly follow each other.
    private static int[] Steps(ReadOnlySpan<int> triangles)
    {
        var steps = triangles.ToArray();
        // Runs backwards so that the corner before is still an index, not yet a step, when it is
        // subtracted.
        for (var i = steps.Length - 1; i > 0; i--)
            steps[i] -= steps[i - 1];
        return steps;
    }

    private static unsafe void WriteArray<T>(AssetWriter writer, ReadOnlySpan<T> items) where T : unmanaged
    {
        writer.WriteCount(items.Length);
        var bytes = MemoryMarshal.AsBytes(items);
        var sorted = new byte[bytes.Length];
        // Place within the item picks the group, item number the spot in it. With two items of 4
        // bytes, byte 5 is byte 1 of item 1 and goes to 1 * 2 + 1 = 3.
        for (var i = 0; i < bytes.Length; i++)
            sorted[i % sizeof(T) * items.Length + i / sizeof(T)] = bytes[i];
        writer.Write(sorted);
    }

    private static unsafe T[] ReadArray<T>(AssetReader reader) where T : unmanaged
    {
        var items = new T[reader.ReadCount(sizeof(T))];
        var bytes = MemoryMarshal.AsBytes(items.AsSpan());
        // Taken straight from the asset's bytes without a copy, so the stream must be moved on by
        // hand for the next read. ReadCount has already made sure that the slice fits.
        var sorted = reader.Bytes.Span.Slice((int)reader.BaseStream.Position, bytes.Length);
        reader.BaseStream.Position += bytes.Length;
        for (var place = 0; place < sizeof(T); place++)
        {
            var plane = sorted.Slice(place * items.Length, items.Length);
            for (var i = 0; i < plane.Length; i++)
                bytes[i * sizeof(T) + place] = plane[i];
        }
        return items;
    }
}
