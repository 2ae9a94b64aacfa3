using System.Runtime.InteropServices;

namespace Engine;

internal static class MemoryStreams
{
    /// <summary>A read-only stream over bytes that stay where they are.</summary>
    public static MemoryStream Over(ReadOnlyMemory<byte> bytes) =>
        MemoryMarshal.TryGetArray(bytes, out var part)
            ? new MemoryStream(part.Array!, part.Offset, part.Count, false)
            : new MemoryStream(bytes.ToArray(), false);
}
