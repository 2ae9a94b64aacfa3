using System.Diagnostics;

namespace Bench;

/// <summary>
/// Switches between two places of the sample world that have been seen before, in real time and drawn. Run it in the
/// house's folder, after "dotnet run --project sample/Builder".
/// </summary>
public sealed class SceneBenchmark : IBenchmark
{
    private const int Switches = 20;

    private static readonly uint[] places = [1010600, 1010700];

    public string Name => "scenes";

    public void Run()
    {
        if (!Display.OpenClient(Name, inRealTime: true))
            return;
        Clock.TargetFrameRate = 60;
        foreach (var place in places)
            Switch(place);
        Report("at first");
        var (slowest, all) = (0.0, Stopwatch.StartNew());
        for (var i = 0; i < Switches; i++)
            slowest = Math.Max(slowest, Switch(places[i % 2]));
        Console.WriteLine($"{all.Elapsed.TotalSeconds / Switches:F2} s a switch, at most {slowest:F2} s");
        Report($"after {Switches} more");
    }

    private static double Switch(uint place)
    {
        var watch = Stopwatch.StartNew();
        GameInstance.signals.scene.switchScene.Dispatch(place, false);
        do
            Host.Step();
        while (GameInstance.scene.IsLoading);
        return watch.Elapsed.TotalSeconds;
    }

    private static void Report(string when)
    {
        var objects = Count(LogicApp.instance!.Owner) + Count(SceneObject.FindActive("CJ")!);
        Console.WriteLine($"{when}: {objects} objects, {GC.GetTotalMemory(true) / 1e6:F0} MB managed, {Environment.WorkingSet / 1e6:F0} MB in all");
    }

    private static int Count(SceneObject part) => 1 + part.Children.Sum(Count);
}
