/*
 * Queuing threads take m_Lock and pass each call to one inner DelayActionProcessor, which was
 * given the same lock object and takes it in DequeueAction. HandleActions therefore locks for each
 * removal and not for the call itself. Reset also takes the lock, so it cannot cut into a queuing
 * half way.
 */
namespace Game;

/// <summary>The queue of deferred calls for any number of threads. The calls run outside the lock.</summary>
public partial class AsyncActionProcessor : IActionQueue
{
    private readonly object m_Lock = new();
    private readonly DelayActionProcessor m_ActionQueue;

    public AsyncActionProcessor()
    {
        m_ActionQueue = new DelayActionProcessor(m_Lock);
    }

    public int CurActionNum => m_ActionQueue.CurActionNum;

    public void QueueActionWithDelegation(Delegate action, object?[] args)
    {
        lock (m_Lock)
            m_ActionQueue.QueueActionWithDelegation(action, args);
    }

    /// <summary>
    /// No lock is taken here because the inner queue takes m_Lock itself around the removal.
    /// </summary>
    public MyAction? DequeueAction() => m_ActionQueue.DequeueAction();

    /// <summary>
    /// Holding m_Lock here would keep other threads from queuing for as long as the calls run.
    /// </summary>
    public void HandleActions(int maxCount) => m_ActionQueue.HandleActions(maxCount);

    public void Reset()
    {
        lock (m_Lock)
            m_ActionQueue.Reset();
    }

    public void DebugPoolCount(MyAction<string> output)
    {
        lock (m_Lock)
            m_ActionQueue.DebugPoolCount(output);
    }
}
