/*
 * Measures time and allocated bytes of a frame with no window, for 5,000 objects that move
 * themselves and 1,000 coroutines that only wait. Run fills the headless host, lets 200 frames
 * pass untimed, then times 1,000 in one go.
 */
using System.Collections;
using System.Diagnostics;

namespace Bench;

/// <summary>A frame of 5,000 live objects with 1,000 tasks, without drawing.</summary>
public sealed class FrameBenchmark : IBenchmark
{
    public string Name => "frame";

    public void Run()
    {
        Host.StartHeadless();
        for (var i = 0; i < 5000; i++)
            new SceneObject("object").AddComponent<Mover>();
        for (var i = 0; i < 1000; i++)
            Routines.Run.Start(Idle());
        Host.Step(200);
        const int frames = 1000;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        Host.Step(frames);
        Console.WriteLine($"{watch.Elapsed.TotalMicroseconds / frames:F0} µs a frame, {GC.GetAllocatedBytesForCurrentThread() - bytes} bytes allocated in {frames} frames");
        Host.Reset();
    }

    private static IEnumerator Idle()
    {
        // It doesn't end by itself, so every task is still there to be resumed in the last
        // measured frame.
        while (true)
            yield return null;
    }

    private sealed class Mover : Component
    {
        protected internal override void OnFrame() => Owner.Position += new Vector3(Clock.Delta, 0, 0);
    }
}
