using System.Diagnostics;

namespace Bench;

/// <summary>Routes across walk grids: open, through staggered walls, and to a closed-off corner.</summary>
public sealed class PathBenchmark : IBenchmark
{
    public string Name => "path";

    public void Run()
    {
        foreach (var size in new[] { 100, 400 })
        {
            Measure("open", size, static (_, _, _) => false);
            // Every tenth column is a wall with its gap at the other end each time.
            Measure("walled", size, static (x, z, size) => x % 10 == 5 && z != (x % 20 == 5 ? 0 : size - 1));
            Measure("unreachable", size, static (x, z, size) => x == size - 3 || z == size - 3);
        }
    }

    private static void Measure(string kind, int size, Func<int, int, int, bool> isBlocked)
    {
        var map = new QVMapData { cellNumX = size, cellNumZ = size, datas = new QVCellData[size * size] };
        for (var i = 0; i < map.datas.Length; i++)
            map.datas[i] = new QVCellData { BarrierType = isBlocked(i % size, i / size, size) ? (byte)1 : (byte)0 };
        var finder = new QVFourPath(map);
        var (from, to) = (new Vector3(0.5f, 0, 0.5f), new Vector3(size - 0.5f, 0, size - 0.5f));
        for (var i = 0; i < 30; i++)
            finder.FindPath(from, to);

        const int searches = 20;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        var points = 0;
        for (var i = 0; i < searches; i++)
            points = finder.FindPath(from, to)?.Count ?? 0;
        var milliseconds = watch.Elapsed.TotalMilliseconds / searches;
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / searches;
        Console.WriteLine($"{size} x {size} {kind,-12} {milliseconds,7:F2} ms, {points} waypoints, {bytes} bytes");
    }
}
