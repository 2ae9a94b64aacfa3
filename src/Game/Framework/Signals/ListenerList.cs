namespace Game;

/// <summary>
/// The listeners of one signal in the order they were added, each at most once.
/// Every change makes a new array, so a dispatch walks the list as it stood when it began and allocates nothing.
/// </summary>
internal struct ListenerList<TListener> where TListener : Delegate
{
    private TListener[]? listeners;

    public readonly TListener[] Current => listeners ?? [];

    public void Add(TListener? listener)
    {
        if (listener is null || Array.IndexOf(Current, listener) >= 0)
            return;
        listeners = [.. Current, listener];
    }

    public void Remove(TListener? listener)
    {
        var index = listener is null ? -1 : Array.IndexOf(Current, listener);
        if (index >= 0)
            listeners = [.. Current[..index], .. Current[(index + 1)..]];
    }

    /// <summary>Empties the list before its listeners run, so that a nested dispatch does not run them twice.</summary>
    public TListener[] Take()
    {
        var taken = Current;
        listeners = null;
        return taken;
    }
}
