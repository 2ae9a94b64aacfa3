namespace Game;

/// <summary>What a search knows of one cell. Nodes are ordered by the estimated length of the route through them.</summary>
public sealed class QVPathNode(int x, int z) : IComparable
{
    public readonly int cx = x;
    public readonly int cz = z;

    /// <summary>The cost from the start.</summary>
    public int NowValue;

    /// <summary>The estimate to the target.</summary>
    public int GuessValue;

    public int SumValue;
    public QVPathNode? PreNode;
    public EPathNodeState State;

    /// <summary>The node's place in the order as one number: the sum, then x, then z.</summary>
    internal long Rank => (long)SumValue << 32 | (long)cx << 16 | (uint)cz;

    public void Open(int now, int targetX, int targetZ, QVPathNode? predecessor)
    {
        NowValue = now;
        PreNode = predecessor;
        GuessValue = QVFourPath.StepValue * (Math.Abs(targetX - cx) + Math.Abs(targetZ - cz));
        SumValue = NowValue + GuessValue;
        State = EPathNodeState.Open;
    }

    public void Close() => State = EPathNodeState.Closed;

    public void Reset()
    {
        PreNode = null;
        State = EPathNodeState.Invalid;
    }

    public bool IsValid() => State != EPathNodeState.Invalid;

    /// <summary>Whether the known way here is shorter than the one over that predecessor.</summary>
    public bool IsBetter(QVPathNode predecessor, int cost) => NowValue < predecessor.NowValue + cost;

    public void UpdateNowValue(QVPathNode predecessor, int cost)
    {
        PreNode = predecessor;
        NowValue = predecessor.NowValue + cost;
        SumValue = NowValue + GuessValue;
    }

    public int CompareTo(object? other) => other is QVPathNode node
        ? Rank.CompareTo(node.Rank)
        : throw new ArgumentException("A path node compares only with another", nameof(other));
}
