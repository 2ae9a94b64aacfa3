/*
 * Fills the table through StartTable.Read and looks for a channel id in it by number.
 */
namespace Game;

public partial class CfgPermissionMgr
{
    public virtual bool InitByStr(string name, string text) => StartTable.Read(name, text, m_ItemTable, list);

    public bool isPermissionChannel(string channelId)
    {
        var channel = ChannelText.Parse(channelId);
        // Without the test for 0, an unreadable id would match an unreadable row.
        return channel != 0 && m_ItemTable.Values.Any(row => ChannelText.Parse(row.channelId) == channel);
    }
}
