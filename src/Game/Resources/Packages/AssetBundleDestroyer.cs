namespace Game;

/// <summary>
/// The packages to close. Packages are never closed in place: the queue does it at the start of its next frame,
/// and a finaliser on another thread may only put them here.
/// </summary>
public static class AssetBundleDestroyer
{
    private static readonly List<Package> abs = [];
    private static readonly List<Package> abs_delete = [];

    /// <summary>With <paramref name="disposing"/> everything made from the package is destroyed with it.</summary>
    public static void Add(Package package, bool disposing)
    {
        var list = disposing ? abs_delete : abs;
        lock (list)
            list.Add(package);
    }

    public static void DoDestroy()
    {
        Unload(abs, destroyObjects: false);
        Unload(abs_delete, destroyObjects: true);
    }

    private static void Unload(List<Package> list, bool destroyObjects)
    {
        lock (list)
        {
            foreach (var package in list)
                package.Unload(destroyObjects);
            list.Clear();
        }
    }
}
