/*
 * Collects names of OpenGL objects from any thread and deletes them later in one place. Release
 * only queues, so it needs no context; FreeLost makes the real calls, so it must run where the
 * context is current and after Gl.Load.
 */
using System.Collections.Concurrent;

namespace Engine;

/// <summary>Frees what the graphics library holds for lost objects: finalisers may only queue, the frame frees.</summary>
internal static class GraphicsObjects
{
    private static readonly ConcurrentQueue<(Kind Kind, uint Handle)> Lost = new();

    internal enum Kind
    {
        Texture,
        Buffer,
        VertexArray,
        Framebuffer,
        Renderbuffer,
    }

    /// <summary>
    /// Sets the caller's handle to 0, so a second release of the same field queues nothing.
    /// </summary>
    public static void Release(Kind kind, ref uint handle)
    {
        if (handle != 0)
            Lost.Enqueue((kind, handle));
        handle = 0;
    }

    public static unsafe void FreeLost()
    {
        while (Lost.TryDequeue(out var lost))
        {
            var handle = lost.Handle;
            switch (lost.Kind)
            {
                case Kind.Texture: Gl.DeleteTextures(1, &handle); break;
                case Kind.Buffer: Gl.DeleteBuffers(1, &handle); break;
                case Kind.VertexArray: Gl.DeleteVertexArrays(1, &handle); break;
                case Kind.Framebuffer: Gl.DeleteFramebuffers(1, &handle); break;
                case Kind.Renderbuffer: Gl.DeleteRenderbuffers(1, &handle); break;
            }
        }
    }
}
