namespace Game;

/// <summary>Base of every world object.</summary>
public class QVGameObject
{
    private QVGameObjectSignal? m_signals;

    public QVGameObject(uint id)
    {
        ID = id;
    }

    public uint ID { get; set; }

    /// <summary>One of <see cref="EObjectType"/>; each constructor sets its own, so the most derived class wins.</summary>
    public byte ObjectType { get; set; }

    /// <summary>Only active objects get their per-frame step.</summary>
    public bool IsActive { get; set; } = true;

    /// <summary>Game time of the last per-frame step, in seconds since the start.</summary>
    public float LastBreatheTime { get; set; }

    public virtual QVGameObjectSignal signals => m_signals ??= new QVGameObjectSignal();

    public virtual void Init()
    {
    }

    public virtual void Breathe()
    {
    }

    public virtual void Appear() => throw new NotSupportedException("Showing a world object is not built yet");

    /// <summary>Hides the object. Nothing to do as long as none can appear.</summary>
    public virtual void DisAppear()
    {
    }
}
