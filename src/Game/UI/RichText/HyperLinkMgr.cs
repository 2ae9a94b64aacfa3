namespace Game;

/// <summary>
/// Follows the links of rich texts. Their data are groups of a mark and a value, such as T(2)N(Ann)D(7): T gives the kind,
/// the rest depends on it.
/// </summary>
public class HyperLinkMgr : QVSingleton<HyperLinkMgr>
{
    private readonly SortedDictionary<ELinkType, HyperLinkBase> mDirectory = new()
    {
        [ELinkType.ELink_Type_Name] = new HyperLinkName(),
        [ELinkType.ELink_Type_Item] = new HyperLinkItem(),
        [ELinkType.ELink_Type_NavGo] = new HyperLinkNavGo(),
        [ELinkType.ELink_Type_NavPos] = new HyperLinkNavPos(),
        [ELinkType.ELink_Type_DailyPlaySign] = new HyperLinkDailyPlaySign(),
    };

    public void Process(string linkData) => ParseLinkData(linkData)?.HandleClickLink();

    /// <summary>The handler of the link's kind, filled from the data; nothing for unknown kinds.</summary>
    public HyperLinkBase? ParseLinkData(string linkData)
    {
        if (!HyperLinkBase.GetClampStr(ref linkData, out var kind, "T(", ")") || !int.TryParse(kind, out var number))
            return null;
        var link = mDirectory.GetValueOrDefault((ELinkType)number);
        link?.ParseLinkInfo(linkData);
        return link;
    }
}
