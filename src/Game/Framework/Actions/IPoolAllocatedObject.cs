namespace Game;

/// <summary>An object that an <see cref="ObjectPool{T}"/> hands out and takes back.</summary>
public interface IPoolAllocatedObject<T> where T : class, IPoolAllocatedObject<T>, new()
{
    void InitPool(ObjectPool<T> pool);

    T Downcast();
}
