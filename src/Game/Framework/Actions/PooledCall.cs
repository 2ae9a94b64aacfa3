namespace Game;

/// <summary>What the argument holders of all call shapes share: they run once, forget the call and return to their pool.</summary>
public abstract class PooledCall<TSelf> : IPoolAllocatedObject<TSelf> where TSelf : PooledCall<TSelf>, new()
{
    private ObjectPool<TSelf>? m_Pool;
    private object? m_PoolLock;

    protected PooledCall()
    {
        Entry = Run;
    }

    /// <summary>What stands in the queue for this call: made once, so that queuing allocates nothing.</summary>
    internal MyAction Entry { get; }

    public void InitPool(ObjectPool<TSelf> pool) => m_Pool = pool;

    public TSelf Downcast() => (TSelf)this;

    /// <summary>Sets the lock to hold while the holder returns to its pool.</summary>
    public void SetPoolRecycleLock(object? lockObj) => m_PoolLock = lockObj;

    /// <summary>Makes the call. A holder whose call fails is not used again.</summary>
    public void Run()
    {
        Call();
        Clear();
        Recycle();
    }

    protected abstract void Call();

    protected abstract void Clear();

    private void Recycle()
    {
        if (m_PoolLock is null)
        {
            m_Pool?.Recycle(this);
            return;
        }
        lock (m_PoolLock)
            m_Pool?.Recycle(this);
    }
}
