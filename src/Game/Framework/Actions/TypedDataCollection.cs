namespace Game;

/// <summary>Holds at most one object for each type, under the type it was stored as.</summary>
public sealed class TypedDataCollection
{
    private readonly Dictionary<Type, object> m_AiDatas = [];

    public void AddData<T>(T? data)
    {
        if (data is not null)
            m_AiDatas[typeof(T)] = data;
    }

    public T? GetData<T>() => m_AiDatas.TryGetValue(typeof(T), out var data) ? (T)data : default;

    public void GetOrNewData<T>(out T t) where T : new()
    {
        if (m_AiDatas.TryGetValue(typeof(T), out var data))
        {
            t = (T)data;
            return;
        }
        t = new T();
        AddData(t);
    }

    public void RemoveData<T>() => m_AiDatas.Remove(typeof(T));

    /// <summary>Removes the entry of the type, whatever is passed.</summary>
    public void RemoveData<T>(T data) => RemoveData<T>();

    public void Clear() => m_AiDatas.Clear();

    /// <summary>Calls the visitor with each type and its object.</summary>
    public void Visit(MyAction<object, object> visitor)
    {
        foreach (var (type, data) in m_AiDatas)
            visitor(type, data);
    }
}
