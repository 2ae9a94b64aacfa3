/*
 * Packs one vertex into 52 bytes and tells OpenGL how to read them. Mesh fills an array of these,
 * uploads it and calls Describe while that buffer is bound. Order and size of the fields must
 * match the offsets written out in Describe.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A mesh's vertex as the graphics device reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct MeshVertex
{
    public Vector3 Position;
    public uint Color;
    public Vector2 Uv;
    public Vector3 Normal;
    public Vector2 Uv2;
    public uint Bones;
    public uint Weights;

    public void SetBones(BoneWeight source)
    {
        // One byte for each bone, the first in the lowest: bones 1, 2, 0, 0 give 0x0201.
        Bones = source.bone0 | (uint)source.bone1 << 8 | (uint)source.bone2 << 16 | (uint)source.bone3 << 24;
        // Together exactly 1, or far models would be pulled towards the origin: the strongest takes what rounding leaves.
        ReadOnlySpan<float> weights = [source.weight0, source.weight1, source.weight2, source.weight3];
        var whole = weights[0] + weights[1] + weights[2] + weights[3];
        var (rest, strongest) = (255u, 0);
        for (var i = 1; i < 4; i++)
            strongest = weights[i] > weights[strongest] ? i : strongest;
        Weights = 0;
        for (var i = 0; i < 4; i++)
        {
            // Weights 0.5, 0.25, 0.25 give the weaker two 64 each and leave 127 for the strongest;
            // rounding all three would make 256.
            var share = i == strongest ? 0 : (uint)(weights[i] / whole * 255 + 0.5f);
            Weights |= share << i * 8;
            rest -= share;
        }
        Weights |= rest << strongest * 8;
    }

    /// <summary>Tells the bound vertex array where each part stands.</summary>
    public static unsafe void Describe()
    {
        var stride = sizeof(MeshVertex);
        Floats(0, 3, stride, 0);
        Gl.EnableVertexAttribArray(1);
        Gl.VertexAttribPointer(1, 4, Gl.UnsignedByte, 1, stride, 12);
        Floats(2, 2, stride, 16);
        Floats(3, 3, stride, 24);
        Floats(4, 2, stride, 36);
        Gl.EnableVertexAttribArray(5);
        // Bone numbers arrive as whole numbers; colours and weights are scaled from 0–255 to 0–1.
        Gl.VertexAttribIPointer(5, 4, Gl.UnsignedByte, stride, 44);
        Gl.EnableVertexAttribArray(6);
        Gl.VertexAttribPointer(6, 4, Gl.UnsignedByte, 1, stride, 48);
    }

    internal static unsafe void Floats(uint attribute, int count, int stride, nint offset)
    {
        Gl.EnableVertexAttribArray(attribute);
        Gl.VertexAttribPointer(attribute, count, Gl.Float, 0, stride, offset);
    }
}
