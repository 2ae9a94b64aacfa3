namespace Game;

/// <summary>What a search has done with a cell so far.</summary>
public enum EPathNodeState
{
    Invalid = 0,
    Open = 1,
    Closed = 2,
}
