namespace Engine;

/// <summary>
/// Drawing in software gives each pass to workers, with a fence that tells when they are done. Mesa frees the fence as soon as
/// the last of them has counted himself, while he still lets go of its lock: on a busy machine he then writes into memory that
/// belongs to somebody else, and the client dies much later. So the fences of the newest passes are held here.
/// </summary>
internal static unsafe class SoftwarePasses
{
    private const int Held = 64;

    private static readonly Queue<nint> Fences = new(Held);

    /// <summary>False on a graphics card, whose driver has no such fault.</summary>
    public static bool AreUsed { get; set; }

    /// <summary>To be called before another picture is drawn to.</summary>
    public static void End()
    {
        if (!AreUsed)
            return;
        if (Fences.Count == Held)
            Gl.DeleteSync(Fences.Dequeue());
        Fences.Enqueue(Gl.FenceSync(Gl.CommandsComplete, 0));
    }
}
