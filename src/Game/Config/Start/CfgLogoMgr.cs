/*
 * Reads channel ranges through StartTable.Read and tells whether a channel id lies in one of them,
 * comparing ids as numbers.
 */
namespace Game;

public partial class CfgLogoMgr
{
    public virtual bool InitByStr(string name, string text) => StartTable.Read(name, text, m_ItemTable, list);

    /// <summary>Whether the channel hides the logo. A row without both bounds ends the search.</summary>
    public bool isInLogoInfo(string channelId)
    {
        var channel = ChannelText.Parse(channelId);
        if (channel == 0)
            return false;
        foreach (var row in m_ItemTable.Values)
        {
            var (first, last) = (ChannelText.Parse(row.start_channelid), ChannelText.Parse(row.end_channelid));
            if (first == 0 || last == 0)
                return false;
            // Both bounds belong to the range: with 100 to 200, channel 200 matches and 201 goes
            // on to the next row.
            if (first <= channel && channel <= last)
                return true;
        }
        return false;
    }
}
