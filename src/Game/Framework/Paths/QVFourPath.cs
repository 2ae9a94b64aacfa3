using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Finds walking routes on a map's grid: an A* search over eight neighbours, then straightening. Positions count in
/// cells; heights play no part. The nodes are shared by all searches, which run one at a time on the main thread.
/// A grid that changes needs a new finder.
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

    // Column by column from x = 0. One block of plain numbers: as objects of their own a million nodes took a second to make.
    private readonly QVPathNode[] m_AllNode;
    private readonly List<int> touched = [];
    private readonly WalkAreas areas;

    // A node whose way got shorter is queued again; its older entry is skipped when its turn comes.
    private readonly PriorityQueue<int, long> open = new();
    private readonly List<Vector3> points = [];

    public QVFourPath(QVMapData? map)
    {
        CellMap = map;
        m_CellNumX = map?.cellNumX ?? 0;
        m_CellNumZ = map?.cellNumZ ?? 0;
        m_AllNode = new QVPathNode[m_CellNumX * m_CellNumZ];
        for (var i = 0; i < m_AllNode.Length; i++)
            m_AllNode[i] = new QVPathNode(i / m_CellNumZ, i % m_CellNumZ);
        areas = new WalkAreas(map);
    }

    /// <summary>
    /// The waypoints after the start, or null when no cell nearer to the target can be reached. They end at the
    /// target itself, or at the centre of the reached cell nearest to it.
    /// </summary>
    public List<Vector3>? FindPath(Vector3 from, Vector3 to)
    {
        foreach (var number in touched)
            m_AllNode[number].Reset();
        touched.Clear();
        var end = Search((int)from.x, (int)from.z, (int)to.x, (int)to.z);
        if (end < 0 || m_AllNode[end].PreNode < 0)
            return null;

        points.Clear();
        if (end == Number((int)to.x, (int)to.z))
        {
            points.Add(to);
            end = m_AllNode[end].PreNode;
        }
        for (var node = m_AllNode[end]; node.PreNode >= 0; node = m_AllNode[node.PreNode])
            points.Add(Centre(node.cx, node.cz));
        points.Add(from);
        points.Reverse();
        return Straighten();
    }

    public bool IsCellWalkable(int x, int z) => GetCellData(x, z) is { } cell && !cell.IsBlock();

    public QVCellData? GetCellData(int x, int z) => checkPos(x, z) ? CellMap?.GetCellData(x, z) : null;

    public bool checkPos(int x, int z) => x >= 0 && x < m_CellNumX && z >= 0 && z < m_CellNumZ;

    private static Vector3 Centre(int x, int z) => new(x + 0.5f, 0, z + 0.5f);

    private int Number(int x, int z) => x * m_CellNumZ + z;

    /// <summary>The number of the target's node when it was reached, else that of the reached node nearest to it; none off the grid.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // the first search of a run is as long as the others
    private int Search(int startX, int startZ, int targetX, int targetZ)
    {
        if (!checkPos(startX, startZ) || !checkPos(targetX, targetZ))
            return QVPathNode.None;
        var leastGuess = StepValue * areas.LeastDistance(startX, startZ, targetX, targetZ);
        open.Clear();
        var nearest = Number(startX, startZ);
        var nearestGuess = Open(startX, startZ, 0, QVPathNode.None);
        // The target ends the search as soon as it is seen; any other end may still get a shorter way until its turn has come.
        while (nearestGuess > leastGuess || leastGuess > 0 && m_AllNode[nearest].State == EPathNodeState.Open)
        {
            if (!open.TryDequeue(out var number, out var rank))
                break;
            ref var current = ref m_AllNode[number];
            if (current.State != EPathNodeState.Open || rank != current.Rank)
                continue;
            current.Close();
            foreach (var (x, z, cost) in Neighbour)
            {
                var nextX = current.cx + x;
                var nextZ = current.cz + z;
                if (areas.Of(nextX, nextZ) == 0)
                    continue;
                var cutsCorner = cost == CornerValue && (areas.Of(nextX, current.cz) == 0 || areas.Of(current.cx, nextZ) == 0);
                if (cutsCorner)
                    continue;

                ref var next = ref m_AllNode[Number(nextX, nextZ)];
                if (!next.IsValid())
                {
                    var guess = Open(nextX, nextZ, current.NowValue + cost, number);
                    if (guess < nearestGuess)
                        (nearest, nearestGuess) = (Number(nextX, nextZ), guess);
                }
                else if (next.State == EPathNodeState.Open && current.NowValue + cost < next.NowValue)
                {
                    next.UpdateNowValue(number, current.NowValue + cost);
                    open.Enqueue(Number(nextX, nextZ), next.Rank);
                }
            }
        }
        return nearest;

        int Open(int x, int z, int now, int predecessor)
        {
            var number = Number(x, z);
            ref var node = ref m_AllNode[number];
            node.Open(now, targetX, targetZ, predecessor);
            touched.Add(number);
            open.Enqueue(number, node.Rank);
            return node.GuessValue;
        }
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
