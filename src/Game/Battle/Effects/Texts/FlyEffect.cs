/*
 * fireEffect stores the goal and a sideways push. Each fixed step then puts a force on the rigid
 * body: that push once, afterwards a pull to the goal that grows with time and nearness. The
 * object destroys itself on arrival or after LifeTime, and only an arrival sends the event with
 * the soul value.
 */
namespace Game;

/// <summary>A spark that starts off sideways, is drawn to a point and tells of its arrival there.</summary>
public class FlyEffect : Component
{
    private const float LifeTime = 4;
    private const float ArrivalDistance = 30;

    [Stored] public float m_fInterference = 1;
    [Stored] public float m_fSpeed = 1;

    /// <summary>Within this distance the pull grows.</summary>
    [Stored] public float m_fAddSpeedDistance = 700;

    [Stored] public float m_fTimeForceSpeed = 1;
    [Stored] public float m_fTimeForce = 0.001f;

    private Vector3 m_v3TargetPos;
    private Vector3 m_v3RandomDir;
    private bool m_bInitForce;
    private uint m_uiSoulValue;
    private float age;

    public void fireEffect(Vector3 target, uint soulValue)
    {
        (m_v3TargetPos, m_uiSoulValue) = (target, soulValue);
        var way = (target - Owner.Position with { z = target.z }).Normalized;
        var side = Clock.FrameCount % 2 == 1 ? Vector3.Forward : -Vector3.Forward;
        m_v3RandomDir = Vector3.Cross(way, side) * ((0.5f + Random.Shared.NextSingle()) * m_fInterference);
    }

    protected override void OnFixedStep()
    {
        // The gain feeds on itself, so the pull grows about exponentially: from 0.001 with speed 1
        // it is near 1.7 after a second.
        m_fTimeForce += Clock.FixedStep * m_fTimeForceSpeed * (m_fTimeForce + 1);
        var way = m_v3TargetPos - Owner.Position;
        // Nothing at m_fAddSpeedDistance or beyond; with 700, a spark 350 away gets half of
        // m_fSpeed times m_fTimeForce.
        var pull = (m_fAddSpeedDistance - Math.Min(way.Magnitude, m_fAddSpeedDistance)) / m_fAddSpeedDistance * m_fSpeed * m_fTimeForce;
        GetComponent<RigidBody>()?.AddForce(m_bInitForce ? way.Normalized * pull : m_v3RandomDir);
        m_bInitForce = true;
        age += Clock.FixedStep;
        var hasArrived = way.Magnitude < ArrivalDistance;
        if (!hasArrived && age < LifeTime)
            return;
        if (hasArrived)
            EventManager.instance.SendEvent(EEvent.FightHead_Show_Soul_Explosion, Owner.Position, m_uiSoulValue);
        Owner.Destroy();
    }
}
