/*
 * Describes a server by two names: strServerName identifies it when roles are matched,
 * strSerShowName is displayed. An nServerStatus of 0 makes it unclickable.
 */
namespace Game;

/// <summary>One game server of the server list.</summary>
public class ServerItemInfo(int nIndex, string strSerShowName, string strServerName, int nServerStatus, int nMaxLine)
{
    public int nIndex { get; set; } = nIndex;

    public string strSerShowName { get; set; } = strSerShowName;

    public string strServerName { get; set; } = strServerName;

    public int nServerStatus { get; set; } = nServerStatus;

    public int nMaxLine { get; set; } = nMaxLine;
}
