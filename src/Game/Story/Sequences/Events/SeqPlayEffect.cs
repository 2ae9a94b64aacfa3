namespace Game;

/// <summary>Shows an effect at a place of the world or on a person.</summary>
public class SeqPlayEffect : TimelineEvent
{
    private const int AsItIs = -1;

    /// <summary>0 stands for the world.</summary>
    [Stored] public uint attachObjId;

    [Stored] public uint effectId;
    [Stored] public bool bQuitAsEnd;
    [Stored] public Vector3 attachPos;
    [Stored] public Vector3 dir;
    [Stored] public ESkeleton ske;

    /// <summary>It outlives the scene.</summary>
    [Stored] public bool dontDestroy = true;

    /// <summary>Its place among what is drawn in order; -1 keeps that of the effect.</summary>
    [Stored] public int deep = AsItIs;

    private QVG3dEffect? m_effect;

    public override void FireEvent()
    {
        m_effect = new QVG3dEffect(effectId, null, dontDestroy);
        GameInstance.sequencerMgr.AddToGCPool_Effect(effectId);
        GameInstance.sequencerMgr.AddToGCObj_Effect(m_effect);
        if (deep != AsItIs)
            m_effect.SetDeep(deep);
        if (attachObjId == 0)
        {
            (m_effect.Position, m_effect.Direction) = (attachPos, dir);
        }
        else if (GameInstance.objectManager.GetNpc(attachObjId)?.GetSkeleton(ske) is { } point)
        {
            m_effect.Parent = point;
            (m_effect.LocalPosition, m_effect.LocalDirection) = (attachPos, dir);
        }
    }

    public override void EndEvent()
    {
        if (bQuitAsEnd)
            UndoEvent();
    }

    public override void UndoEvent()
    {
        m_effect?.Destroy();
        m_effect = null;
    }
}
