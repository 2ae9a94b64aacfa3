namespace Game;

/// <summary>What a search knows of one cell. Nodes are ordered by the estimated length of the route through them.</summary>
public struct QVPathNode(int x, int z) : IComparable
{
    /// <summary>In place of a predecessor's number.</summary>
    public const int None = -1;

    public readonly int cx = x;
    public readonly int cz = z;

    /// <summary>The cost from the start.</summary>
    public int NowValue;

    /// <summary>The estimate to the target.</summary>
    public int GuessValue;

    /// <summary>The number of the node before it in the finder's grid.</summary>
    public int PreNode = None;

    public EPathNodeState State;

    public readonly int SumValue => NowValue + GuessValue;

    /// <summary>The node's place in the order as one number: the sum, then x, then z.</summary>
    internal readonly long Rank => (long)SumValue << 32 | (long)cx << 16 | (uint)cz;

    public void Open(int now, int targetX, int targetZ, int predecessor)
    {
        NowValue = now;
        PreNode = predecessor;
        GuessValue = QVFourPath.StepValue * (Math.Abs(targetX - cx) + Math.Abs(targetZ - cz));
        State = EPathNodeState.Open;
    }

    public void Close() => State = EPathNodeState.Closed;

    public void Reset()
    {
        PreNode = None;
        State = EPathNodeState.Invalid;
    }

    public readonly bool IsValid() => State != EPathNodeState.Invalid;

    /// <summary>Whether the known way here is shorter than the one over that predecessor.</summary>
    public readonly bool IsBetter(in QVPathNode predecessor, int cost) => NowValue < predecessor.NowValue + cost;

    public void UpdateNowValue(int predecessor, int now) => (PreNode, NowValue) = (predecessor, now);

    public readonly int CompareTo(object? other) => other is QVPathNode node
        ? Rank.CompareTo(node.Rank)
        : throw new ArgumentException("A path node compares only with another", nameof(other));
}
