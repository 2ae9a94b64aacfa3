/*
 * Takes the owner from the D1 group and the item from the D2 group, whatever their order; a value
 * that is no number gives 0.
 */
namespace Game;

/// <summary>A link to somebody's item.</summary>
public class HyperLinkItem : HyperLinkBase
{
    private ulong m_userid;
    private ulong m_itemid;

    public ulong userid => m_userid;

    public ulong itemid => m_itemid;

    public override void ParseLinkInfo(string linkData)
    {
        if (GetClampStr(ref linkData, out var owner, "D1(", ")"))
            _ = ulong.TryParse(owner, out m_userid);
        if (GetClampStr(ref linkData, out var item, "D2(", ")"))
            _ = ulong.TryParse(item, out m_itemid);
    }
}
