namespace Game;

/// <summary>Base of the queue steps: starts something in <see cref="Execute"/> and tells its queue when that has ended.</summary>
public class Oper : IOper
{
    protected QVQueue? m_queue;
    protected bool m_immediateComplete;

    /// <summary>The step counts as done as soon as it has been started.</summary>
    public bool ImmediateComplete
    {
        get => m_immediateComplete;
        set => m_immediateComplete = value;
    }

    public virtual void Execute()
    {
        if (ImmediateComplete)
            Complete();
    }

    public virtual void Complete()
    {
        if (m_queue != null)
            m_queue.Dispatch(this, QVQueue.QueueEvent.COMPLETE);
        else
            WriteLog(LogLevel.ERROR, "QVQueue is null");
    }

    /// <summary>Binds the step to its queue without adding it there.</summary>
    public virtual void Commit(QVQueue? queue) => m_queue = queue ?? QVQueue.DefaultQueue;

    public void WriteLog(LogLevel level, string info) => Log.Write(
        level,
        "QVQueue",
        m_queue == null ? "行为信息:{0}" : "行为所属队列:{1}, 行为信息:{0}",
        [info, m_queue?.name]);

    public override string ToString() => "Oper";
}
