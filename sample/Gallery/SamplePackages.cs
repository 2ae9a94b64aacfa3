using System.Collections;

namespace Sample.Gallery;

/// <summary>The built packages of the sample world, listed and read as the client's boot does it.</summary>
public sealed class SamplePackages : Component
{
    /// <summary>All lists are read: resources can be asked for.</summary>
    public bool IsReady { get; private set; }

    /// <summary>The packages are opened once, whoever asks.</summary>
    public static SamplePackages Open()
    {
        if (SceneObject.FindActive<SamplePackages>() is { } open)
            return open;
        ResourceManager.Init();
        var (patched, delivered) = (Folders.Persistent + "/Resource/", Folders.Packaged + "/Resource/");
        DownloadManager.Init(patched, "File://" + patched, "File://" + delivered, delivered, true, null, static (url, callLoad, isPassive) =>
            VersionResourceDownLoad.CompareVersionAndDownLoad(url, callLoad, isPassive, 0));
        var packages = new SceneObject("Packages") { Persistent = true }.AddComponent<SamplePackages>();
        packages.StartRoutine(packages.ReadLists());
        return packages;
    }

    /// <summary>Moves the queue while no application's root does.</summary>
    protected override void OnFrame()
    {
        if (LogicApp.instance.Alive() is not { IsRunning: true })
            DownloadManager.Update();
    }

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
