namespace Sample.Servers;

/// <summary>Where one can walk in a scene, and by which way. Positions count in cells of half a unit.</summary>
public sealed class Ground(QVMapData grid)
{
    private readonly QVFourPath paths = new(grid);

    public static Vector3 Centre(int x, int z) => new(x + 0.5f, 0, z + 0.5f);

    public bool IsWalkable(Vector3 place) => paths.IsCellWalkable((int)place.x, (int)place.z);

    /// <summary>The points to pass, the last being as near to the target as one gets; null when no way leads nearer.</summary>
    public List<Vector3>? FindWay(Vector3 from, Vector3 to)
    {
        if (!IsWalkable(to))
            return paths.FindPath(from, to);
        return paths.IsTargetReachable(from, to) ? [to] : paths.FindPath(from, to);
    }

    /// <summary>A way to some place within so many cells; null when chance has hit none that one can stand on.</summary>
    public List<Vector3>? FindStroll(Vector3 from, int reach, Random chance)
    {
        var target = Centre(
            Math.Clamp((int)from.x + chance.Next(-reach, reach + 1), 0, grid.cellNumX - 1),
            Math.Clamp((int)from.z + chance.Next(-reach, reach + 1), 0, grid.cellNumZ - 1));
        return IsWalkable(target) && FindWay(from, target) is { } way && Vector3.Distance(way[^1], target) < 1 ? way : null;
    }

    /// <summary>How long the way is, with what is left to the target at its end; infinite when there is none.</summary>
    public static float Length(Vector3 from, Vector3 to, List<Vector3>? way)
    {
        if (way == null)
            return Vector3.Distance(from, to) < 1 ? 0 : float.PositiveInfinity;
        var length = Vector3.Distance(way[^1], to);
        foreach (var point in way)
        {
            length += Vector3.Distance(from, point);
            from = point;
        }
        return length;
    }
}
