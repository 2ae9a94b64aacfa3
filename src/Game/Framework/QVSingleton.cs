namespace Game;

/// <summary>The one lazily made instance of a manager class. Main thread only.</summary>
public class QVSingleton<T> where T : class, new()
{
    private static T? m_instance;

    public static T instance => m_instance ?? Make();

    private static T Make()
    {
        m_instance = new T();
        LiveInstances.Add(static () => m_instance = null);
        return m_instance;
    }
}
