namespace Game;

/// <summary>
/// Finds walking routes on a map's grid: an A* search over eight neighbours, then straightening. Positions count in
/// cells; heights play no part. The nodes are shared by all searches, which run one at a time on the main thread.
/// </summary>
public sealed partial class QVFourPath
{
    public const int StepValue = 10;
    public const int CornerValue = 14;

    private static readonly (int X, int Z, int Cost)[] Neighbour =
    [
        (0, -1, StepValue), (0, 1, StepValue), (-1, 0, StepValue), (1, 0, StepValue),
        (-1, -1, CornerValue), (-1, 1, CornerValue), (1, -1, CornerValue), (1, 1, CornerValue),
    ];

    private readonly QVMapData? CellMap;
    private readonly int m_CellNumX;
    private readonly int m_CellNumZ;
    private readonly QVPathNode[,] m_AllNode;

    // A node whose way got shorter is queued again; its older entry is skipped when its turn comes.
    private readonly PriorityQueue<QVPathNode, long> open = new();
    private readonly List<Vector3> points = [];

    public QVFourPath(QVMapData? map)
    {
        CellMap = map;
        m_CellNumX = map?.cellNumX ?? 0;
        m_CellNumZ = map?.cellNumZ ?? 0;
        m_AllNode = new QVPathNode[m_CellNumX, m_CellNumZ];
        for (var x = 0; x < m_CellNumX; x++)
        {
            for (var z = 0; z < m_CellNumZ; z++)
                m_AllNode[x, z] = new QVPathNode(x, z);
        }
    }

    /// <summary>
    /// The waypoints after the start, or null when no cell nearer to the target can be reached. They end at the
    /// target itself, or at the centre of the reached cell nearest to it.
    /// </summary>
    public List<Vector3>? FindPath(Vector3 from, Vector3 to)
    {
        foreach (var node in m_AllNode)
            node.Reset();
        var end = Search((int)from.x, (int)from.z, (int)to.x, (int)to.z);
        if (end?.PreNode is null)
            return null;

        points.Clear();
        var last = end;
        if (end.cx == (int)to.x && end.cz == (int)to.z)
        {
            points.Add(to);
            last = end.PreNode;
        }
        for (var node = last; node.PreNode != null; node = node.PreNode)
            points.Add(Centre(node.cx, node.cz));
        points.Add(from);
        points.Reverse();
        return Straighten();
    }

    public bool IsCellWalkable(int x, int z) => GetCellData(x, z) is { } cell && !cell.IsBlock();

    public QVCellData? GetCellData(int x, int z) => checkPos(x, z) ? CellMap?.GetCellData(x, z) : null;

    public bool checkPos(int x, int z) => x >= 0 && x < m_CellNumX && z >= 0 && z < m_CellNumZ;

    private static Vector3 Centre(int x, int z) => new(x + 0.5f, 0, z + 0.5f);

    /// <summary>The target's node when it was reached, else the reached node nearest to it; null off the grid.</summary>
    private QVPathNode? Search(int startX, int startZ, int targetX, int targetZ)
    {
        if (!checkPos(startX, startZ) || !checkPos(targetX, targetZ))
            return null;
        var target = m_AllNode[targetX, targetZ];
        var nearest = m_AllNode[startX, startZ];
        nearest.Open(0, targetX, targetZ, null);
        open.Clear();
        open.Enqueue(nearest, nearest.Rank);
        while (!target.IsValid() && open.TryDequeue(out var current, out var rank))
        {
            if (current.State != EPathNodeState.Open || rank != current.Rank)
                continue;
            current.Close();
            foreach (var (x, z, cost) in Neighbour)
            {
                var nextX = current.cx + x;
                var nextZ = current.cz + z;
                if (!IsCellWalkable(nextX, nextZ))
                    continue;
                var cutsCorner = cost == CornerValue
                    && !(IsCellWalkable(nextX, current.cz) && IsCellWalkable(current.cx, nextZ));
                if (cutsCorner)
                    continue;

                var next = m_AllNode[nextX, nextZ];
                if (!next.IsValid())
                {
                    next.Open(current.NowValue + cost, targetX, targetZ, current);
                    if (next.GuessValue < nearest.GuessValue)
                        nearest = next;
                }
                else if (next.State == EPathNodeState.Open && current.NowValue + cost < next.NowValue)
                {
                    next.UpdateNowValue(current, cost);
                }
                else
                {
                    continue;
                }
                open.Enqueue(next, next.Rank);
            }
        }
        return nearest;
    }

    /// <summary>Leaves out every point that a straight walk can skip, and the start.</summary>
    private List<Vector3> Straighten()
    {
        var route = new List<Vector3>();
        for (var at = 0; at < points.Count - 1;)
        {
            var best = at + 1;
            var low = at + 2;
            var high = points.Count - 1;
            for (var probe = high; low <= high; probe = (low + high) / 2)
            {
                if (IsTargetReachable(points[at], points[probe]))
                    low = (best = probe) + 1;
                else
                    high = probe - 1;
            }
            route.Add(points[best]);
            at = best;
        }
        return route;
    }
}
