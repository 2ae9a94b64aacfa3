using System.Diagnostics;
using Sample.Gallery;

namespace Bench;

/// <summary>The window that drawing is measured in.</summary>
internal static class Display
{
    public const int Frames = 20;

    /// <summary>False, with a word about it, where there is no display.</summary>
    public static bool Open(string title)
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "")
        {
            Console.WriteLine("needs a display; run it under xvfb-run");
            return false;
        }
        Host.Start(Engine.Window.Open(title, 1138, 640, false));
        (Clock.TargetFrameRate, Graphics.Smoothness) = (int.MaxValue, 1);
        return true;
    }

    /// <summary>The client's main scene on the sample world. False where there is no display.</summary>
    public static bool OpenClient(string title, bool inRealTime = false)
    {
        if (!Open(title))
            return false;
        if (!inRealTime)
            Clock.UseVirtual(1 / 60.0, DateTime.UnixEpoch);
        EngineLog.PrintsToConsole = false;
        var house = Environment.CurrentDirectory;
        var stage = ClientStage.Open(Path.Combine(house, "artifacts/packaged"), Path.Combine(house, "sample/Scripts"), "");
        while (!stage.IsReady)
            Host.Step();
        return true;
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
