namespace Game;

/// <summary>Orders servers by the number at the front of their names.</summary>
public class ServerComparer : IComparer<ServerItemInfo>
{
    public int Compare(ServerItemInfo? x, ServerItemInfo? y) => x!.nIndex.CompareTo(y!.nIndex);
}
