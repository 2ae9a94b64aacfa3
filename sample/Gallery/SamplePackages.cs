using System.Collections;

namespace Sample.Gallery;

/// <summary>The built packages of the sample world, listed and read as the client's boot does it.</summary>
public sealed class SamplePackages : Component
{
    /// <summary>All lists are read: resources can be asked for.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Until its object is destroyed, it moves the queue in place of the application's root.</summary>
    public static SamplePackages Open()
    {
        ResourceManager.Init();
        var (patched, delivered) = (Folders.Persistent + "/Resource/", Folders.Packaged + "/Resource/");
        DownloadManager.Init(patched, "File://" + patched, "File://" + delivered, delivered, true, null, static (_, _, _) => false);
        var packages = new SceneObject("Packages") { Persistent = true }.AddComponent<SamplePackages>();
        packages.StartRoutine(packages.ReadLists());
        return packages;
    }

    protected override void OnFrame() => DownloadManager.Update();

    private IEnumerator ReadLists()
    {
        foreach (var (list, read) in new (string, Action<TextAsset>)[]
        {
            ("encrypted.ab", ResourceManager.InitEncryptedKey), ("wwwResource.ab", ResourceManager.InitWWWResourceConfig),
            ($"zlanguage/{ServiceInfo.Language}/wwwStrResource.ab", LanResourceManager.InitWWWResourceConfig),
        })
        {
            var item = DownloadManager.GetDownload(list, 1, 0, 0, false, 1, false);
            item.loadType = EAssetDownloadType.ELoadFromCacheOrDownload;
            while (!item.IsDone)
                yield return null;
            if (item.ToAssets() is TextAsset text)
                read(text);
        }
        IsReady = true;
    }
}
