namespace Game;

/// <summary>All resources by kind and id.</summary>
public static class ResourceManager
{
    public const string ResourceAnimation_ResTypeName = "Animation";
    public const string ResourceEffect_ResTypeName = "Effect";

    private static readonly SortedDictionary<string, SortedDictionary<uint, QVResourceBase>> mResourceList = new(StringComparer.Ordinal);

    /// <summary>The resource registered under a kind's type name and an id, or nothing. Never loads.</summary>
    public static QVResourceBase? GetResource(string typeName, uint id) =>
        mResourceList.TryGetValue(typeName, out var resources) ? resources.GetValueOrDefault(id) : null;

    /// <summary>Appends a resource to the list, which is made when absent; id 0, unknown ones and repeated ones are left out.</summary>
    public static List<QVResourceBase> AddResToList(string typeName, uint id, List<QVResourceBase>? list)
    {
        list ??= [];
        if (id != 0 && GetResource(typeName, id) is { } resource && !list.Contains(resource))
            list.Add(resource);
        return list;
    }

    /// <summary>Starts the load of a resource, once.</summary>
    public static QVResourceBase StartLoadResource(QVResourceBase resource)
    {
        if (!resource.IsLoading)
        {
            resource.Load();
            resource.IsLoading = true;
        }
        return resource;
    }
}
