/*
 * Sets up the services, reads the lists and then lets each button start a routine of its own.
 * OnStart sets the folders and begins ReadLists, which waits for downloads while OnFrame calls
 * DownloadManager.Update. The buttons use Each for all entries of a kind, Once for a single call,
 * or a routine written for the case. All routines write to the same progressStr, so with several
 * running the last writer is the one shown.
 */
using System.Collections;

namespace Game;

/// <summary>
/// For developers: loads and unloads resources by kind through the client's own registry and queue, from a grid of buttons.
/// It sets both up anew, so it has to run alone.
/// </summary>
public class QVResourceBaseTest : Component
{
    private const int Side = 100;
    private const uint TestScene = 1010600;
    private const uint Tables = 1;

    private static readonly Rect StatusPlace = new(310, 210, 240, 60);

    /// <summary>Models to stand in the scene from the start.</summary>
    [Stored] public uint[] models = [200001, 210001, 300001, 300002, 300003];

    private readonly List<QVG3dModel> modelObjs = [];
    /// <summary>
    /// X and Y place the button's upper left corner. Run makes a fresh routine for each click,
    /// since one that has ended can't be started again.
    /// </summary>
    private readonly (int X, int Y, string Label, Func<IEnumerator> Run)[] buttons;
    private string progressStr = "";

    /// <summary>
    /// The table is filled here and not at the field, because its entries call instance methods,
    /// which a field initializer can't do.
    /// </summary>
    public QVResourceBaseTest()
    {
        buttons =
        [
            (0, 0, "加载所有路点", () => Each(ResourceSerializeFile.ResTypeName, "加载:", static entry => ResourceManager.StartLoadResource(entry))),
            (0, 100, "卸载路点AB", () => Each(ResourceSerializeFile.ResTypeName, "清理:", static entry => entry.UnloadSerialize())),
            (100, 0, "加载场景", () => Once(static () => ResourceManager.StartLoadResource(ResourceScene.ResTypeName, TestScene))),
            (100, 100, "卸载场景AB", () => Once(static () => ResourceManager.UnloadSerialize(ResourceScene.ResTypeName, TestScene))),
            (200, 0, "加载界面", () => Each(ResourcePanel.ResTypeName, "加载:", static entry => ResourceManager.StartLoadResource(entry))),
            (200, 100, "卸载主界面AB", () => Each(ResourcePanel.ResTypeName, "卸载主AB:", static entry => entry.MainAsset?.UnloadSerialize(null), "========卸载AB完成======")),
            (200, 200, "卸载界面AB", () => Each(ResourcePanel.ResTypeName, "卸载AB:", static entry => entry.UnloadSerialize(), "========卸载AB完成======")),
            (200, 300, "卸载界面资源", UnloadPanels),
            (300, 0, "加载DB", LoadTables),
            (300, 100, "清理DB,AB", () => Once(static () => ResourceManager.UnloadSerialize(ResourceTextAsset.ResTypeName, Tables))),
            (500, 0, "清理内存", () => Once(Package.UnloadUnused)),
        ];
    }

    protected override void OnStart()
    {
        CoroutineManager.Init(this);
        ServiceInfo.streamingAssetsPath = Folders.Packaged + "/Resource/";
        ServiceInfo.persistentDataPath = "File://" + Folders.Persistent + "/Resource/";
        StartRoutine(ReadLists());
    }

    protected override void OnFrame() => DownloadManager.Update();

    protected override void OnGui()
    {
        foreach (var (x, y, label, run) in buttons)
        {
            if (Gui.Button(new Rect(x, y, Side, Side), label))
                StartRoutine(run());
        }
        Gui.TextField(StatusPlace, progressStr);
    }

    private IEnumerator ReadLists()
    {
        progressStr = "加载配置";
        ResourceManager.Init();
        var (patched, delivered) = (Folders.Persistent + "/Resource/", Folders.Packaged + "/Resource/");
        Log.Write(LogLevel.INFO, "加载路径:{0}wwwResource.ab", [delivered]);
        Log.Write(LogLevel.INFO, "是否有路径:{0}", [File.Exists(delivered + "wwwResource.ab")]);
        DownloadManager.Init(patched, "File://" + patched, "File://" + delivered, delivered, true, null, null);
        // The order counts: the keys of encrypted.ab are handed over before wwwResource.ab is
        // fetched. Each list is waited for before the next begins, and one that yields no text is
        // passed over.
        foreach (var (list, read) in new (string, Action<TextAsset>)[]
        {
            ("encrypted.ab", ResourceManager.InitEncryptedKey), ("wwwResource.ab", ResourceManager.InitWWWResourceConfig),
        })
        {
            progressStr = "加载" + list;
            var item = DownloadManager.GetDownload(list, (uint)Random.Shared.Next(), 0, 0, false, 1, false);
            while (!item.IsDone)
                yield return null;
            if (item.ToAssets() is TextAsset text)
                read(text);
        }
        // The models come after the lists because they are looked up by id. They stand one unit
        // apart: five of them get x from -2.5 to 1.5.
        for (var i = 0; i < models.Length; i++)
            modelObjs.Add(new QVG3dModel("m" + i, models[i], false, 0) { LocalPosition = new Vector3(i - models.Length / 2f, 0, 0) });
        progressStr = "";
    }

    private IEnumerator Each(string kind, string status, Action<QVResourceBase> act, string end = "")
    {
        // Walks a copy, as the loop stretches over many frames in which the registry may change.
        // One entry is handled per frame; a kind without entries ends the loop at once.
        foreach (var (id, entry) in ResourceManager.GetAllResourceByType(kind)?.ToArray() ?? [])
        {
            progressStr = status + id;
            act(entry);
            yield return null;
        }
        // Without an end text the last id stays on display.
        if (end.Length > 0)
            progressStr = end;
    }

    /// <summary>
    /// Wraps a plain call as a routine to fit the button table. The call runs when the routine is
    /// first stepped, not when it is made.
    /// </summary>
    private static IEnumerator Once(Action act)
    {
        act();
        yield break;
    }

    private IEnumerator UnloadPanels()
    {
        // Waits until every panel has let go of its assets; only then can UnloadUnused find them
        // unused.
        yield return StartRoutine(Each(ResourcePanel.ResTypeName, "卸载:", static entry => entry.UnloadAssets()));
        Package.UnloadUnused();
        progressStr = "========卸载完成======";
    }

    private IEnumerator LoadTables()
    {
        if (ResourceManager.LoadResource(ResourceTextAsset.ResTypeName, Tables, null) is not { } entry)
            yield break;
        // The entry is returned before its content is ready, so res is looked at only after this
        // wait.
        while (!entry.IsToAssets)
            yield return null;
        if (entry.res is not DBConfigManager tables)
            yield break;
        // The tables become the game's own before Init and Analyze run. The empty callback ignores
        // what Analyze passes to it.
        GameInstance.confgis = tables;
        tables.Init();
        tables.Analyze(static _ => { });
    }
}
