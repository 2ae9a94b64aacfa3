/*
 * Carries a full list and a list of new servers to ServerListView, which keeps both by reference
 * and counts its tabs from their lengths, not from the numbers given here.
 */
namespace Game;

/// <summary>One server list as the login server sent it.</summary>
public class ServerInfo(int nServerListVer, int dwTotalServerNum, int nChooseServerItem, int nTotalServerListNum)
{
    public int nServerListVer { get; set; } = nServerListVer;

    public int dwTotalServerNum { get; set; } = dwTotalServerNum;

    public int nChooseServerItem { get; set; } = nChooseServerItem;

    public int nTotalServerListNum { get; set; } = nTotalServerListNum;

    public List<ServerItemInfo> serverItemList { get; set; } = [];

    public List<ServerItemInfo> newServerItemList { get; set; } = [];
}
