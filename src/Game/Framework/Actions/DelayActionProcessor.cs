namespace Game;

/// <summary>
/// The queue of deferred calls for one thread. The objects that carry the arguments are pooled by call shape, so that
/// steady queuing creates none.
/// </summary>
public partial class DelayActionProcessor : IActionQueue
{
    private readonly object? m_LockForAsyncActionRun;
    private readonly Queue<MyAction> m_Actions = new();
    private readonly TypedDataCollection m_ActionPools = new();

    public DelayActionProcessor()
    {
    }

    internal DelayActionProcessor(object lockObj)
    {
        m_LockForAsyncActionRun = lockObj;
    }

    public int CurActionNum => m_Actions.Count;

    public void QueueAction(MyAction action) => m_Actions.Enqueue(action);

    public void QueueActionWithDelegation(Delegate action, object?[] args)
    {
        if (Rent<PoolAllocatedAction>() is not { } holder)
        {
            m_Actions.Enqueue(() => PoolAllocatedAction.Invoke(action, args));
            LogSystem.Warn("QueueActionWithDelegation {0} use lambda expression, maybe out of memory.", [action.Method]);
            return;
        }
        holder.Init(action, args);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>Takes the oldest call without making it; null when there is none.</summary>
    public MyAction? DequeueAction()
    {
        if (m_LockForAsyncActionRun is null)
            return m_Actions.TryDequeue(out var action) ? action : null;
        lock (m_LockForAsyncActionRun)
            return m_Actions.TryDequeue(out var action) ? action : null;
    }

    /// <summary>Makes at most so many calls, among them those that the calls themselves queue.</summary>
    public void HandleActions(int maxCount)
    {
        for (var turn = 0; turn < maxCount && m_Actions.Count > 0; turn++)
        {
            try
            {
                DequeueAction()?.Invoke();
            }
            catch (Exception failure)
            {
                LogSystem.Error(
                    "DelayActionProcessor.HandleActions throw exception:{0}\n{1}", [failure.Message, failure.StackTrace]);
            }
        }
    }

    /// <summary>Drops the queued calls and all pools.</summary>
    public void Reset()
    {
        m_Actions.Clear();
        m_ActionPools.Clear();
    }

    public void DebugPoolCount(MyAction<string> output) =>
        m_ActionPools.Visit((type, pool) => output($"ActionPool {type} buffered {((ObjectPool)pool).Count} objects"));

    private THolder? Rent<THolder>() where THolder : PooledCall<THolder>, new()
    {
        m_ActionPools.GetOrNewData<ObjectPool<THolder>>(out var pool);
        var holder = pool.Alloc();
        holder?.SetPoolRecycleLock(m_LockForAsyncActionRun);
        return holder;
    }

    private void QueueOnce(MyAction call, Delegate action, params object?[] args)
    {
        m_Actions.Enqueue(call);
        var places = string.Join(',', Enumerable.Range(1, args.Length).Select(i => $"{{{i}}}"));
        LogSystem.Warn(
            "QueueAction {0}(" + places + ") use lambda expression, maybe out of memory.", [action.Method, .. args]);
    }
}
