using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of something drawn afresh each frame: widgets, letters, particles.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct DrawVertex(Vector3 position, Vector2 uv, uint color)
{
    public Vector3 position = position;

    /// <summary>A packed colour, <see cref="Color.Packed"/>; it multiplies the texture.</summary>
    public uint color = color;
    public Vector2 uv = uv;
}
