namespace Game;

/// <summary>All resources by kind and id.</summary>
public static class ResourceManager
{
    private static readonly SortedDictionary<string, SortedDictionary<uint, QVResourceBase>> mResourceList = new(StringComparer.Ordinal);

    /// <summary>The resource registered under a kind's type name and an id, or nothing. Never loads.</summary>
    public static QVResourceBase? GetResource(string typeName, uint id) =>
        mResourceList.TryGetValue(typeName, out var resources) ? resources.GetValueOrDefault(id) : null;
}
