/*
 * Reads a scene and three coordinates from the D group, so D(5,1.5,0,2) means scene 5 and the
 * place (1.5, 0, 2); a click hands both to the hero.
 */
using System.Globalization;

namespace Game;

/// <summary>A link to a place, to which the hero walks.</summary>
public class HyperLinkNavPos : HyperLinkBase
{
    private uint m_sceneId;
    private Vector3 place;

    public uint sceneId => m_sceneId;

    public float fx => place.x;

    public float fy => place.y;

    public float fz => place.z;

    /// <summary>
    /// Invariant culture makes the point the decimal mark, since the comma already parts the
    /// entries.
    /// </summary>
    public override void ParseLinkInfo(string linkData) => ReadNumbers(linkData,
        value => uint.TryParse(value, out m_sceneId),
        value => float.TryParse(value, CultureInfo.InvariantCulture, out place.x),
        value => float.TryParse(value, CultureInfo.InvariantCulture, out place.y),
        value => float.TryParse(value, CultureInfo.InvariantCulture, out place.z));

    public override void HandleClickLink() => GameInstance.hero.NavigateTo(new MainPlayerStateNavigate.NavigateInfo(m_sceneId, place));
}
