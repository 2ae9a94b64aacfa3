namespace Game;

/// <summary>Keeps idle objects of one type for reuse, the longest idle first. It never shrinks.</summary>
public sealed class ObjectPool<T> : ObjectPool where T : class, IPoolAllocatedObject<T>, new()
{
    private readonly Queue<T> m_UnusedObjects = new();

    /// <summary>The number of idle objects.</summary>
    public override int Count => m_UnusedObjects.Count;

    public void Init(int initPoolSize)
    {
        for (var i = 0; i < initPoolSize; i++)
        {
            if (Create() is { } created)
                m_UnusedObjects.Enqueue(created);
        }
    }

    /// <summary>An idle object or a new one; null when there is no memory for it.</summary>
    public T? Alloc() => m_UnusedObjects.TryDequeue(out var idle) ? idle : Create();

    public void Recycle(IPoolAllocatedObject<T>? t)
    {
        if (t != null)
            m_UnusedObjects.Enqueue(t.Downcast());
    }

    private T? Create()
    {
        try
        {
            var created = new T();
            created.InitPool(this);
            return created;
        }
        catch (OutOfMemoryException)
        {
            return null;
        }
    }
}

/// <summary>What can be asked of a pool whatever it holds.</summary>
public abstract class ObjectPool
{
    public abstract int Count { get; }
}
