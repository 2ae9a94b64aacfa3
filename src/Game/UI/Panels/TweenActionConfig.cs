namespace Game;

/// <summary>How a part of a panel moves in and out, for templates to carry.</summary>
public class TweenActionConfig
{
    public SceneObject? obj;
    public float m_ShowTimes;
    public Ease m_ShowEase;
    public Vector3 m_ShowPos;
    public Vector3 m_HidePos;
    public float m_HideTimes;
    public Ease m_HideEase;
}
