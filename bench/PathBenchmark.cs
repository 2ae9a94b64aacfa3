using System.Diagnostics;

namespace Bench;

/// <summary>
/// Routes across walk grids: open, through staggered walls, and to a closed-off corner, beside a search as textbooks
/// write it, with a set of open cells and dictionaries for the rest.
/// </summary>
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
        // 2,000 houses, without and with a wall around the target.
        Measure("town", 1000, static (x, z, _) => IsHouse(x, z));
        // The textbook search would look at a million cells again and again before it gave up.
        Measure("walled in", 1000, static (x, z, size) => IsHouse(x, z) || x == size - 3 || z == size - 3, isCompared: false);

        static bool IsHouse(int x, int z) => (x + z / 22 * 7) % 22 is > 4 and < 15 && z % 22 is > 4 and < 15;
    }

    private static void Measure(string kind, int size, Func<int, int, int, bool> isBlocked, bool isCompared = true)
    {
        var map = new QVMapData { cellNumX = size, cellNumZ = size, datas = new QVCellData[size * size] };
        for (var i = 0; i < map.datas.Length; i++)
            map.datas[i] = new QVCellData { BarrierType = isBlocked(i % size, i / size, size) ? (byte)1 : (byte)0 };
        var finder = new QVFourPath(map);
        var (from, to) = (new Vector3(0.5f, 0, 0.5f), new Vector3(size - 0.5f, 0, size - 0.5f));
        var route = finder.FindPath(from, to);
        var (milliseconds, bytes) = Average(() => finder.FindPath(from, to), 100);
        var textbook = isCompared ? $"; textbook {Average(() => TextbookSearch(map), 2).Milliseconds,7:F2} ms" : "";
        Console.WriteLine($"{size} x {size} {kind,-12} {milliseconds,7:F2} ms, {route?.Count ?? 0} waypoints, {bytes} bytes{textbook}");
    }

    private static (double Milliseconds, long Bytes) Average(Action search, int searches)
    {
        for (var i = 0; i < searches; i++)
            search();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < searches; i++)
            search();
        return (watch.Elapsed.TotalMilliseconds / searches, (GC.GetAllocatedBytesForCurrentThread() - bytes) / searches);
    }

    private static bool TextbookSearch(QVMapData map)
    {
        var target = (X: map.cellNumX - 1, Z: map.cellNumZ - 1);
        var costs = new Dictionary<(int X, int Z), int> { [(0, 0)] = 0 };
        var from = new Dictionary<(int X, int Z), (int X, int Z)>();
        var open = new SortedSet<(int Sum, int X, int Z)> { (0, 0, 0) };
        while (open.Count > 0)
        {
            var (sum, x, z) = open.Min;
            open.Remove((sum, x, z));
            if ((x, z) == target)
                return true;
            foreach (var (dx, dz) in new[] { (0, -1), (0, 1), (-1, 0), (1, 0), (-1, -1), (-1, 1), (1, -1), (1, 1) })
            {
                var next = (X: x + dx, Z: z + dz);
                if (IsBlocked(next.X, next.Z) || IsBlocked(next.X, z) || IsBlocked(x, next.Z))
                    continue;
                var cost = costs[(x, z)] + (dx != 0 && dz != 0 ? 14 : 10);
                if (costs.TryGetValue(next, out var known) && known <= cost)
                    continue;
                (costs[next], from[next]) = (cost, (x, z));
                open.Add((cost + 10 * (Math.Abs(target.X - next.X) + Math.Abs(target.Z - next.Z)), next.X, next.Z));
            }
        }
        return false;

        bool IsBlocked(int x, int z) =>
            x < 0 || z < 0 || x >= map.cellNumX || z >= map.cellNumZ || map.GetCellData(x, z).IsBlock();
    }
}
