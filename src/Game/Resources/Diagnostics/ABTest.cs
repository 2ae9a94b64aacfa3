/*
 * Reads the resource list into two tables when it starts, then loads one chosen entry per click.
 * OnSure throws away what the last click left and starts Load, which opens the shared packages,
 * then the main one, and finally makes the object or adds the scene. TakeOut measures each package
 * and records it in packages, so that the next click can unload it. mBCreate keeps two loads from
 * overlapping.
 */
using System.Collections;
using System.Diagnostics;

namespace Game;

/// <summary>
/// For developers: loads any listed resource straight from its packages and shows how long each takes. It uses neither the
/// queue nor the registry, so disguised packages can't be read here.
/// </summary>
public class ABTest : Component
{
    private const string Name = "[0008D9FF]";
    private const string Slow = "[FF0000FF]";
    private const string Fast = "[E4F100FF]";

    /// <summary>Beyond two frames' time a player sees the picture stop.</summary>
    private const long LongestMilliseconds = 29;

    /// <summary>The kinds of the list.</summary>
    [Stored] public PopupList? mPopupList;

    /// <summary>The id.</summary>
    [Stored] public InputField? mInput;

    [Stored] public Button? mSureBtn;
    [Stored] public Label? mLoadTimeLbl;
    [Stored] public Label? mInitTimeLbl;
    [Stored] public Label? mShareTimeLbl;

    /// <summary>
    /// The names of the shared packages each resource depends on. Both tables use kind and id as
    /// key, so a Panel element with Id 12 is found under Panel_12.
    /// </summary>
    private readonly SortedDictionary<string, List<string>> mABResourceList = new(StringComparer.Ordinal);
    private readonly SortedDictionary<string, string> mABResourceNameList = new(StringComparer.Ordinal);
    private readonly List<Package> packages = [];
    private SceneObject? mCreateObj;
    private bool mBCreate;

    private static string Folder => Folders.Packaged + "/Resource/";

    protected override void OnStart() => StartRoutine(ReadList());

    private IEnumerator ReadList()
    {
        var load = Package.OpenAsync(Folder + "wwwResource.ab");
        yield return load;
        if (load.Package?.Main is not TextAsset list || ListElement.ReadRoot(list.Text, "AssetList") is not { } root)
        {
            Show(mLoadTimeLbl, load.Error ?? "The list can't be read");
            yield break;
        }
        load.Package.Unload(destroyObjects: false);
        foreach (var kind in root.Elements())
        {
            mPopupList?.AddItem(kind.Name.LocalName);
            foreach (var asset in kind.Elements("Asset").Select(static element => new ListElement(element)))
            {
                var key = $"{kind.Name.LocalName}_{asset.Number("Id")}";
                mABResourceNameList[key] = asset.PackageName("Name");
                mABResourceList[key] = [.. asset.Element.Elements("Depend").Select(static depend => new ListElement(depend).PackageName("Name"))];
            }
        }
        mPopupList?.Value = mPopupList.Items.LastOrDefault() ?? "";
        // Attached only after the list is read, so a click can't meet half-filled tables.
        mSureBtn?.Clicked += OnSure;
    }

    private void OnSure()
    {
        if (mBCreate || mPopupList?.Value is not { } kind)
            return;
        // The object goes before the packages, whose unloading also destroys the assets it was
        // made from.
        mCreateObj?.DestroyNow();
        foreach (var package in packages)
            package.Unload(destroyObjects: true);
        packages.Clear();
        // Must be built just as in ReadList, with the id as typed. An unknown key gives an empty
        // name and no dependencies.
        var key = $"{kind}_{mInput?.Text}";
        mBCreate = true;
        StartRoutine(Load(kind, mABResourceNameList.GetValueOrDefault(key) ?? "", mABResourceList.GetValueOrDefault(key) ?? []));
    }

    private IEnumerator Load(string kind, string name, List<string> depends)
    {
        var shared = "";
        // Dependencies are opened one after another and stay open, so they are there when the main
        // package's objects are taken out and cloned.
        foreach (var depend in depends)
        {
            var file = $"shared/{depend}.asset";
            var load = Package.OpenAsync(Folder + file);
            yield return load;
            shared += $"{file}：{TakeOut(load, file, out var assets, listsNames: true)} \n";
        }
        Show(mShareTimeLbl, shared);

        var main = $"{kind}/{name}.asset";
        var mainLoad = Package.OpenAsync(Folder + main);
        yield return mainLoad;
        Show(mLoadTimeLbl, TakeOut(mainLoad, main, out var made, listsNames: false));
        // Measures the making alone, not the opening or reading above. For a scene it covers only
        // the call that begins the load.
        var watch = Stopwatch.StartNew();
        if (kind == ResourceScene.ResTypeName)
            Scenes.LoadAsync(name, added: true);
        else
            mCreateObj = (made.FirstOrDefault() as SceneObject)?.Clone(null);
        Show(mInitTimeLbl, $"{Fast}{watch.ElapsedMilliseconds}ms[-]");
        mBCreate = false;
    }

    private string TakeOut(PackageLoad load, string file, out List<object> assets, bool listsNames)
    {
        assets = [];
        // When the package can't be opened, the error takes the place of the time and assets stays
        // empty, so Load makes no object.
        if (load.Package is not { } package)
            return $"{Slow}{load.Error}[-]";
        packages.Add(package);
        var watch = Stopwatch.StartNew();
        assets = package.GetAll();
        var time = watch.ElapsedMilliseconds;
        var names = listsNames ? string.Concat(package.AssetNames.Select(static asset => $"{Name}{asset}[-],")) : "";
        // The time is that of GetAll, without the opening: 29 ms still counts as fast, 30 ms as
        // slow. The size is that of the file on disk, so 1536 bytes are shown as 1.5kb.
        return $"{names}{(time > LongestMilliseconds ? Slow : Fast)}{time}ms    {Math.Round(new FileInfo(Folder + file).Length / 1024.0, 2)}kb[-]";
    }

    private static void Show(Label? label, string text) => label.Alive()?.Text = text;
}
