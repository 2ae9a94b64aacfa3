namespace Game;

/// <summary>One step of a floating text: where to, from its starting place, how long and how.</summary>
[Stored]
public class FlyActionConfig
{
    public float m_Times;
    public Ease m_Ease = Ease.Linear;
    public Vector3 m_Pos;
}
