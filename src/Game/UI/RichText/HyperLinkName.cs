/*
 * Fills name and id from the N and D groups, so N(Ann)D(7) gives Ann and 7, and a click sends both
 * with an event.
 */
namespace Game;

/// <summary>A link to another player: opens what one may do with him.</summary>
public class HyperLinkName : HyperLinkBase
{
    private ulong m_id;

    public ulong mId => m_id;

    public string mName { get; private set; } = "";

    public override void ParseLinkInfo(string linkData)
    {
        mName = GetClampStr(ref linkData, out var name, "N(", ")") ? name : "";
        if (GetClampStr(ref linkData, out var id, "D(", ")"))
            _ = ulong.TryParse(id, out m_id);
    }

    public override void HandleClickLink()
    {
        // The hero's own name opens nothing.
        if (m_id != GameInstance.hero.ID)
            EventManager.instance.SendEvent(EEvent.PopMenu_NameData, mName, m_id);
    }
}
