/*
 * Finds concrete component classes by their short name in a table built from the client
 * assemblies. Find and Names both take the lock and call Refresh, which scans again when the
 * number of loaded assemblies has changed.
 */
namespace Engine;

/// <summary>Component classes by name, as templates and scripts name them, from every loaded assembly that uses the engine.</summary>
public static class ComponentTypes
{
    private static readonly Lock gate = new();
    private static readonly Dictionary<string, Type> byName = new(StringComparer.Ordinal);
    private static int assembliesSeen;

    public static Type? Find(string name)
    {
        lock (gate)
        {
            Refresh();
            return byName.GetValueOrDefault(name);
        }
    }

    public static IReadOnlyList<string> Names
    {
        get
        {
            lock (gate)
            {
                Refresh();
                // Copied under the lock, so the caller's list is untouched by a later refresh.
                return [.. byName.Keys];
            }
        }
    }

    /// <summary>
    /// Callers must hold the gate, as the table is emptied and refilled in place.
    /// </summary>
    private static void Refresh()
    {
        var loaded = AppDomain.CurrentDomain.GetAssemblies().Length;
        if (loaded == assembliesSeen)
            return;
        assembliesSeen = loaded;
        byName.Clear();
        foreach (var assembly in ClientAssemblies.All)
        {
            foreach (var type in assembly.GetTypes())
            {
                if (type is { IsAbstract: false, IsGenericType: false } && type.IsSubclassOf(typeof(Component)))
                    byName.TryAdd(type.Name, type);
            }
        }
    }
}
