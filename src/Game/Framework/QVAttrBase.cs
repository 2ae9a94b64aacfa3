namespace Game;

/// <summary>An attribute bag keyed by integers that signals each change with the new and the old value.</summary>
public class QVAttrBase : SignalSet
{
    private readonly Dictionary<int, object?> m_AllAttr = new(4);
    private readonly Dictionary<int, Signal<object?, object?>> keySignals = new(4);

    /// <summary>Every change: key, new value, old value.</summary>
    public Signal<int, object?, object?> AttAllSignal => getSignal<int, object?, object?>("signal_AttAllSignal");

    public void Set(int key, object? value)
    {
        if (m_AllAttr.TryGetValue(key, out var oldValue) && Equals(oldValue, value))
            return;
        m_AllAttr[key] = value;
        Dispatch(key, value, oldValue);
    }

    public object? Get(int key, object? defvalue = null) => m_AllAttr.TryGetValue(key, out var value) ? value : defvalue;

    /// <summary>Drops all values; nobody is told.</summary>
    public void Clear() => m_AllAttr.Clear();

    public bool Has(object aIndex) => aIndex is int or Enum && m_AllAttr.ContainsKey(Convert.ToInt32(aIndex));

    /// <summary>Tells the listeners of a change without storing anything.</summary>
    public void Dispatch(int key, object? value, object? oldValue = null)
    {
        getSignalByKey(key).Dispatch(value, oldValue);
        AttAllSignal.Dispatch(key, value, oldValue);
    }

    public void AddListener(int key, Action<object?, object?> handler) => getSignalByKey(key).AddListener(handler);

    public void AddListener(int key, Action<object?> handler) =>
        getSignalByKey(key).AddListener((value, _) => handler(value));

    public void AddListener(int key, Action handler) => getSignalByKey(key).AddListener((_, _) => handler());

    public void AddListener(Action<int, object?, object?> handler) => AttAllSignal.AddListener(handler);

    public Signal<object?, object?> getSignalByKey(int key)
    {
        // Attributes change often; the name is built once for each key.
        if (!keySignals.TryGetValue(key, out var signal))
            keySignals.Add(key, signal = getSignal<object?, object?>("signal_" + key));
        return signal;
    }
}
