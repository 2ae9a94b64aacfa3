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
        Bones = source.bone0 | (uint)source.bone1 << 8 | (uint)source.bone2 << 16 | (uint)source.bone3 << 24;
        Weights = new Color(source.weight0, source.weight1, source.weight2, source.weight3).Packed;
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
