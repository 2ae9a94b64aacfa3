namespace Game;

/// <summary>A link to an entry of the daily activities.</summary>
public class HyperLinkDailyPlaySign : HyperLinkBase
{
    private uint m_key;

    public uint key => m_key;

    public override void ParseLinkInfo(string linkData)
    {
        if (GetClampStr(ref linkData, out var value, "D(", ")"))
            _ = uint.TryParse(value, out m_key);
    }
}
