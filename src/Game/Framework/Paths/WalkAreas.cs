namespace Game;

/// <summary>
/// Which cells of a grid are connected: those of one area have one number, blocked ones have 0. It tells a search that a
/// target can't be reached before it has looked at the whole map.
/// </summary>
internal sealed class WalkAreas
{
    private readonly int width;
    private readonly int height;
    private readonly int[] areas;

    public WalkAreas(QVMapData? map)
    {
        (width, height) = (map?.cellNumX ?? 0, map?.cellNumZ ?? 0);
        areas = new int[width * height];
        if (map != null)
            Join(map.datas);
    }

    /// <summary>How many cells, counted along x and z, the reachable cell nearest to the target is away from it.</summary>
    public int LeastDistance(int startX, int startZ, int targetX, int targetZ)
    {
        // A blocked start leads into all areas around it.
        Span<int> reached = [Of(startX, startZ), 0, 0, 0];
        if (reached[0] == 0)
            reached = [Of(startX - 1, startZ), Of(startX + 1, startZ), Of(startX, startZ - 1), Of(startX, startZ + 1)];
        var most = Math.Abs(startX - targetX) + Math.Abs(startZ - targetZ);
        for (var distance = 0; distance < most; distance++)
        {
            for (var x = -distance; x <= distance; x++)
            {
                var z = distance - Math.Abs(x);
                if (IsReached(Of(targetX + x, targetZ + z), reached) || IsReached(Of(targetX + x, targetZ - z), reached))
                    return distance;
            }
        }
        return most;
    }

    private static bool IsReached(int area, Span<int> reached) => area != 0 && reached.Contains(area);

    /// <summary>The area of a cell; 0 when it is blocked or outside.</summary>
    public int Of(int x, int z) => (uint)x < (uint)width && (uint)z < (uint)height ? areas[x + z * width] : 0;

    // Each cell takes the number of the one before or below it; where two numbers meet, the lower stands for both.
    private void Join(QVCellData[] cells)
    {
        var same = new List<int> { 0 };
        for (var i = 0; i < areas.Length; i++)
        {
            if (cells[i].IsBlock())
                continue;
            var (before, below) = (i % width > 0 ? areas[i - 1] : 0, i >= width ? areas[i - width] : 0);
            if (before == 0 && below == 0)
            {
                areas[i] = same.Count;
                same.Add(same.Count);
                continue;
            }
            areas[i] = Math.Max(before, below);
            if (before == 0 || below == 0 || before == below)
                continue;
            var (first, second) = (First(before), First(below));
            same[Math.Max(first, second)] = Math.Min(first, second);
        }
        for (var i = 1; i < same.Count; i++)
            same[i] = same[same[i]];
        for (var i = 0; i < areas.Length; i++)
            areas[i] = same[areas[i]];

        int First(int area)
        {
            while (same[area] != area)
                area = same[area] = same[same[area]];
            return area;
        }
    }
}
