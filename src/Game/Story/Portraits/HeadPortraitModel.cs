namespace Game;

/// <summary>The head icons and frames that the player owns, in the order shown.</summary>
public class HeadPortraitModel
{
    public List<uint> m_HeadIcon { get; } = [];

    public List<uint> m_HeadFrameIcon { get; } = [];

    public void Clear()
    {
        m_HeadIcon.Clear();
        m_HeadFrameIcon.Clear();
    }
}
