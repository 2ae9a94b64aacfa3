/*
 * Producer and consumer share no lock: Enqueue advances tail and Dequeue advances head, and both
 * counters keep growing while the slot is their remainder by capacity.
 */
namespace Scripting;

/// <summary>A ring for one producing and one consuming thread; a producer waits while it is full.</summary>
public sealed class LockFreeQueue<T>(int capacity = 64)
{
    private readonly T[] items = new T[capacity];
    private int head;
    private int tail;

    public int Count => Volatile.Read(ref tail) - Volatile.Read(ref head);
    public bool IsEmpty => Count == 0;
    public bool IsFull => Count >= capacity;

    public void Enqueue(T item)
    {
        while (IsFull)
            Thread.Sleep(1);
        // The cast keeps the index from turning negative once the counter passes int.MaxValue.
        items[(uint)tail % (uint)capacity] = item;
        // Published after the item is stored, so a consumer that sees the new tail also finds the
        // item.
        Volatile.Write(ref tail, tail + 1);
    }

    public bool Dequeue(out T? item)
    {
        item = default;
        if (IsEmpty)
            return false;
        item = items[(uint)head % (uint)capacity];
        Volatile.Write(ref head, head + 1);
        return true;
    }

    public void Clear()
    {
        head = 0;
        tail = 0;
    }
}
