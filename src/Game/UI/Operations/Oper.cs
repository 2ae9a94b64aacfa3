using System.Collections;

namespace Game;

/// <summary>Base of the queue steps: starts something in <see cref="Execute"/> and tells its queue when that has ended.</summary>
public class Oper : IOper
{
    protected QVQueue? m_queue;
    protected bool m_immediateComplete;
    private bool hasBegunInBattle;

    /// <summary>The step counts as done as soon as it has been started.</summary>
    public bool ImmediateComplete
    {
        get => m_immediateComplete;
        set => m_immediateComplete = value;
    }

    /// <summary>A battle has come in between.</summary>
    protected bool IsBrokenOff => !hasBegunInBattle && GameInstance.scene.IsAtBattle;

    /// <summary>Queued in the ring of the present battle.</summary>
    internal bool IsQueuedInBattle { get; set; }

    public virtual void Execute()
    {
        hasBegunInBattle = GameInstance.scene.IsAtBattle;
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

    /// <summary>Ends the step now, or after a battle that has broken it off: the next window would cover the ring.</summary>
    protected void CompleteOutsideBattle()
    {
        if (IsBrokenOff)
            CoroutineManager.StartCoroutine(AwaitEnd());
        else
            Complete();

        IEnumerator AwaitEnd()
        {
            while (GameInstance.scene is { IsAtBattle: true } or { IsLoading: true } && m_queue is not { IsForBattle: true })
                yield return null;
            Complete();
        }
    }

    /// <summary>Binds the step to its queue without adding it there.</summary>
    public virtual void Commit(QVQueue? queue)
    {
        m_queue = queue ?? QVQueue.DefaultQueue;
        IsQueuedInBattle = GameInstance.scene.IsAtBattle;
    }

    public void WriteLog(LogLevel level, string info) => Log.Write(
        level,
        "QVQueue",
        m_queue == null ? "行为信息:{0}" : "行为所属队列:{1}, 行为信息:{0}",
        [info, m_queue?.name]);

    public override string ToString() => "Oper";
}
