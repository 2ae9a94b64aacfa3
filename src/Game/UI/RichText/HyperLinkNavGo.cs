/*
 * Reads up to seven numbers from the D group into fields that the properties show. A click uses
 * just the duplicate id of them.
 */
using System.Globalization;

namespace Game;

/// <summary>A link to the monster of a sub-scene. It works for those who are in that sub-scene.</summary>
public class HyperLinkNavGo : HyperLinkBase
{
    private uint m_sceneId;
    private uint m_duplicateId;
    private int m_objectType;
    private int m_id;
    private Vector3 place;

    public uint sceneId => m_sceneId;

    public uint duplicateId => m_duplicateId;

    public byte objectType => (byte)m_objectType;

    public int id => m_id;

    public float fx => place.x;

    public float fy => place.y;

    public float fz => place.z;

    /// <summary>
    /// The order of these readers is the order of the data. Empty entries are dropped first, so
    /// later ones move up, and a value that can't be read becomes 0 and ends the reading.
    /// </summary>
    public override void ParseLinkInfo(string linkData) => ReadNumbers(linkData,
        value => uint.TryParse(value, out m_sceneId), value => uint.TryParse(value, out m_duplicateId),
        value => int.TryParse(value, out m_objectType), value => int.TryParse(value, out m_id),
        value => float.TryParse(value, CultureInfo.InvariantCulture, out place.x),
        value => float.TryParse(value, CultureInfo.InvariantCulture, out place.y),
        value => float.TryParse(value, CultureInfo.InvariantCulture, out place.z));

    public override void HandleClickLink()
    {
        // An id of 0 never counts as a match, even when the client's own id is 0 too.
        if (m_duplicateId != 0 && m_duplicateId == QVLogicWorld.instance.subSceneManager.ClientSceenId)
            GameInstance.hero.NavigateKill(m_duplicateId);
    }
}
