using System.Diagnostics;
using Sample.Gallery;

namespace Bench;

/// <summary>The window that drawing is measured in.</summary>
internal static class Display
{
    public const int Frames = 20;

    private static readonly Stopwatch work = new();
    private static double longest;
    private static double total;
    private static int measured;

    /// <summary>False, with a word about it, where there is no display.</summary>
    public static bool Open(string title)
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "")
        {
            Console.WriteLine("needs a display; run it under xvfb-run");
            return false;
        }
        Host.Start(Engine.Window.Open(title, 1138, 640, false));
        Host.Join(FrameStage.Input, work.Restart);
        Host.Join(FrameStage.BeforeDrawing, work.Stop);
        Host.Join(FrameStage.Drawing, work.Start);
        Host.Join(FrameStage.ImmediateGui, CountWork);
        (Clock.TargetFrameRate, Graphics.Smoothness) = (int.MaxValue, 1);
        return true;
    }

    /// <summary>The client's main scene on the sample world. False, with a word about it, without a display or that world.</summary>
    public static bool OpenClient(string title, bool inRealTime = false)
    {
        var house = Environment.CurrentDirectory;
        var world = Path.Combine(house, "artifacts/packaged");
        if (!Directory.Exists(world))
        {
            Console.WriteLine($"needs the sample world in {world}");
            return false;
        }
        if (!Open(title))
            return false;
        if (!inRealTime)
            Clock.UseVirtual(1 / 60.0, DateTime.UnixEpoch);
        EngineLog.PrintsToConsole = false;
        var early = EarlyCompiler.Start();
        var stage = ClientStage.Open(world, Path.Combine(house, "sample/Scripts"), "");
        while (!stage.IsReady)
            Host.Step();
        // It has ended long before a player sees his first town.
        early.Join();
        return true;
    }

    /// <summary>
    /// The main thread's time for a frame without drawing, since software draws slower than any player's machine: the longest
    /// frame and the average since the last call.
    /// </summary>
    public static (double Longest, double Average) TakeWork()
    {
        var taken = (longest, total / Math.Max(1, measured));
        (longest, total, measured) = (0, 0, 0);
        return taken;
    }

    private static void CountWork()
    {
        var time = work.Elapsed.TotalMilliseconds;
        longest = Math.Max(longest, time);
        total += time;
        measured++;
    }

    public static (double Milliseconds, long Bytes) Measure(Action frame)
    {
        for (var i = 0; i < 3; i++)
            frame();
        var watch = Stopwatch.StartNew();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
            frame();
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        return (watch.Elapsed.TotalMilliseconds / Frames, bytes);
    }
}
