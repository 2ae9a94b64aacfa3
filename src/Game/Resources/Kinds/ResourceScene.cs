namespace Game;

/// <summary>The package of a scene. Once it is open, the scene in it loads by name.</summary>
public class ResourceScene : QVResourceBase
{
    public const string ResTypeName = "Scene";

    public string SceneName => MainAsset?.ResName ?? "";

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceScene));

    public override void Load()
    {
        IsSysToAssets = true;
        isSkipAsset = true;
        base.Load();
    }

    public void GetAllResource(List<DownloadItem> items)
    {
        if (MainAsset?.loadItem is { } main)
            items.Add(main);
        items.AddRange(mDependList.Select(static depend => depend.loadItem).OfType<DownloadItem>());
    }
}
