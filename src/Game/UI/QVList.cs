/*
 * Keeps items in the order they were added and announces each through AddSignal; null is dropped
 * without a signal.
 */
namespace Game;

/// <summary>The observable list behind a grid on screen.</summary>
public class QVList(string keyName) : SignalSet
{
    private readonly List<object> mListDatas = [];
    private readonly string mKeyName = keyName;

    public Signal<object> AddSignal => getSignal<object>("AddSignal");

    public object this[int index] => mListDatas[index];

    public int getCount() => mListDatas.Count;

    public void Add(object? item)
    {
        if (item is null)
            return;
        mListDatas.Add(item);
        // Stored before the signal, so listeners can already read it by index.
        AddSignal.Dispatch(item);
    }
}
