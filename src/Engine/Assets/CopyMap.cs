namespace Engine;

/// <summary>
/// What a copy in progress made of each object and component of the original tree,
/// so that references inside the tree lead into the copy while all others stay as they are.
/// </summary>
public sealed class CopyMap
{
    private readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public void Add(object original, object copy) => copies[original] = copy;

    public void Clear() => copies.Clear();

    public T? Redirect<T>(T? reference) where T : class =>
        reference != null && copies.TryGetValue(reference, out var copy) ? (T)copy : reference;
}
