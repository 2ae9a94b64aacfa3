namespace Engine;

/// <summary>An array that keeps its room from frame to frame and gives its items by reference.</summary>
internal struct GrowingArray<T>(int room)
{
    public T[] Items = new T[room];
    public int Count;

    public readonly Span<T> Span => Items.AsSpan(0, Count);

    public ref T Add()
    {
        if (Count == Items.Length)
            Array.Resize(ref Items, Count * 2);
        return ref Items[Count++];
    }

    public Span<T> Add(int count)
    {
        if (Count + count > Items.Length)
            Array.Resize(ref Items, Math.Max(Count + count, Items.Length * 2));
        Count += count;
        return Items.AsSpan(Count - count, count);
    }
}
