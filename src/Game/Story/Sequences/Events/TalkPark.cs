namespace Game;

/// <summary>One line of a <see cref="QVTalkShowGroup"/>.</summary>
[Stored]
public class TalkPark
{
    /// <summary>0 somebody on the left, 1 on the right, 2 a caption at the top.</summary>
    public int m_type;

    /// <summary>The speaker's model.</summary>
    public int m_uiModelID;

    public string m_strModelName = "";
    public string m_strWord = "";
}
