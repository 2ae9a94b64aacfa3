using System.IO.Compression;

namespace Engine;

/// <summary>
/// A file of assets, the first being the main one. Assets are made when first asked for and then shared:
/// references from other packages lead to the same objects while this one is open.
/// </summary>
public sealed class Package : IMortal
{
    private static readonly Dictionary<string, Package> open = new(StringComparer.Ordinal);

    private readonly PackageBytes bytes;
    private readonly PackageTable table;
    private readonly object?[] made;
    private readonly bool[] failed;

    private Package(PackageBytes bytes, PackageTable table, string source)
    {
        (this.bytes, this.table, Source) = (bytes, table, source);
        made = new object?[table.Assets.Length];
        failed = new bool[made.Length];
    }

    /// <summary>The name by which references find the package, whatever its file is called.</summary>
    public string Name => table.Name;

    /// <summary>The file it came from, for messages.</summary>
    public string Source { get; }

    public bool IsDestroyed { get; private set; }

    public int Count => made.Length;

    public IEnumerable<string> AssetNames => table.Assets.Select(asset => asset.Name);

    public object? Main => Count > 0 ? Get(0) : null;

    /// <summary>Opens a package file. Throws with a message that names the file when it is missing or damaged.</summary>
    public static Package Open(string path) => Read(path, static path => new PackageBytes(path)).Enter();

    /// <summary>Opens a package from bytes; the source is only named in messages.</summary>
    public static Package Open(byte[] bytes, string source) => Read(source, _ => new PackageBytes(bytes)).Enter();

    /// <param name="mustBeWhole">A damaged asset keeps it closed. Otherwise that asset alone would be missing.</param>
    public static PackageLoad OpenAsync(string path, bool mustBeWhole = false) => new(path, static (path, _) => new PackageBytes(path), mustBeWhole);

    public static PackageLoad OpenAsync(byte[] bytes, string source) => new(source, (_, _) => new PackageBytes(bytes));

    /// <summary>Opens a disguised file. The worker that reads it also turns its bytes back into a package.</summary>
    public static PackageLoad OpenAsync(string path, Func<byte[], byte[]> decode) =>
        new(path, (path, advance) => new PackageBytes(decode(PackageBytes.ReadFile(path, advance))));

    public static Package? Find(string name) => open.GetValueOrDefault(name);

    /// <summary>Lets go of every asset that nothing else holds; open packages make it anew when it is asked for again.</summary>
    public static void UnloadUnused()
    {
        var held = open.Values.Select(package => package.Loosen()).ToList();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        foreach (var (package, assets) in held)
            package.Tighten(assets);
    }

    public bool Has(string asset) => IndexOf(asset) >= 0;

    /// <summary>The asset of that name; null when there is none, or it is damaged or of another kind.</summary>
    public T? Get<T>(string asset) where T : class => IndexOf(asset) is >= 0 and var index ? Get(index) as T : null;

    /// <summary>All assets in order; damaged ones are left out.</summary>
    public List<object> GetAll()
    {
        var all = new List<object>(Count);
        for (var i = 0; i < Count; i++)
        {
            if (Get(i) is { } asset)
                all.Add(asset);
        }
        return all;
    }

    /// <summary>The first asset whose bytes aren't what was packed; null when the package is whole. Reads all of it, so a worker should ask.</summary>
    /// <param name="advance">Told of each asset.</param>
    public string? FindDamage(Action? advance = null) => table.Assets.FirstOrDefault(packed =>
    {
        advance?.Invoke();
        return PackageTable.Checksum(bytes.Read(packed.Offset, packed.StoredSize)) != packed.Checksum;
    })?.Name;

    /// <summary>The same for a file that isn't opened. Throws when it is no package at all.</summary>
    public static string? FindDamage(string path)
    {
        var package = Read(path, static path => new PackageBytes(path));
        using (package.bytes)
            return package.FindDamage();
    }

    /// <summary>Whether a file is a package and all its bytes are as they were packed. Reads all of it.</summary>
    public static bool IsWhole(string path)
    {
        try
        {
            return FindDamage(path) == null;
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException)
        {
            return false;
        }
    }

    /// <summary>Whether a file can be opened as a package. It reads the table only, so a damaged asset isn't noticed.</summary>
    public static bool CanOpen(string path)
    {
        try
        {
            Read(path, static path => new PackageBytes(path)).Discard();
            return true;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }

    /// <summary>Makes all assets, with workers where their kinds allow it.</summary>
    public AssetsLoad GetAllAsync() => new(this);

    /// <summary>Closes the package. Objects made from it stay usable, or are destroyed everywhere.</summary>
    public void Unload(bool destroyObjects)
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        if (open.GetValueOrDefault(Name) == this)
            open.Remove(Name);
        foreach (var scene in SceneNames)
            Scenes.Unregister(scene);
        bytes.Dispose();
        for (var i = 0; i < made.Length && destroyObjects; i++)
        {
            // What a link stands for belongs to the other package.
            if (table.Assets[i].Kind == AssetKinds.Link)
                continue;
            (made[i] as Asset)?.Destroy();
            (made[i] as SceneObject)?.DestroyNow();
        }
        Array.Clear(made);
        if (destroyObjects)
            ForgetWhatUsed(Name);
    }

    public override string ToString() => Name;

    /// <summary>Any thread may read a package; references find it once it is entered.</summary>
    internal static Package Read(string source, Func<string, PackageBytes> access)
    {
        PackageBytes? bytes = null;
        try
        {
            bytes = access(source);
            var head = bytes.Read(0, (int)Math.Min(PackageTable.HeadSize, bytes.Length));
            var table = PackageTable.Read(head, bytes.Read(PackageTable.HeadSize, PackageTable.ReadHead(head)), bytes.Length);
            return new Package(bytes, table, source);
        }
        catch (Exception fault)
        {
            bytes?.Dispose();
            throw new InvalidDataException($"Package {source} can't be opened: {fault.Message}", fault);
        }
    }

    internal Package Enter()
    {
        open[Name] = this;
        RegisterScenes();
        return this;
    }

    /// <summary>Lets go of a package that was never entered.</summary>
    internal void Discard() => bytes.Dispose();

    internal void RegisterScenes()
    {
        foreach (var scene in SceneNames)
            Scenes.Register(scene, new PackedScene(this, scene));
    }

    internal void BuildScene(string scene)
    {
        var roots = new TemplateBuilder(ReaderOf(table.Assets[IndexOf(scene)], static _ => { })).Build();
        foreach (var root in roots)
            root.Wake();
    }

    /// <summary>Reads what workers may read: assets that refer to no others. Touches nothing of the package itself.</summary>
    internal (bool IsRead, object? Asset)[] ReadAhead(Action<float> progress)
    {
        var ahead = new (bool IsRead, object? Asset)[Count];
        for (var i = 0; i < ahead.Length && !IsDestroyed; i++)
        {
            var packed = table.Assets[i];
            if (packed.References.Length == 0 && AssetFormats.Find(packed.Kind) is { ReadsOnAnyThread: true } && Volatile.Read(ref made[i]) == null)
                ahead[i] = (true, Make(i, static _ => { }));
            progress((i + 1f) / ahead.Length);
        }
        return ahead;
    }

    /// <summary>What the worker found damaged it has reported, so nobody tries it again.</summary>
    internal void TakeOver((bool IsRead, object? Asset)[] ahead)
    {
        for (var i = 0; i < ahead.Length && !IsDestroyed; i++)
        {
            made[i] ??= ahead[i].Asset;
            failed[i] |= ahead[i].IsRead && made[i] == null;
        }
    }

    private IEnumerable<string> SceneNames =>
        table.Assets.Where(asset => asset.Kind == AssetKinds.Scene).Select(asset => asset.Name);

    /// <summary>Open packages make anew what they had made with the assets of a package that were destroyed.</summary>
    private static void ForgetWhatUsed(string name)
    {
        foreach (var user in open.Values)
        {
            if (!Array.Exists(user.made, static asset => asset != null)
                || !Array.Exists(user.table.Assets, asset => Array.Exists(asset.References, reference => reference.Package == name)))
                continue;
            Array.Clear(user.made);
            ForgetWhatUsed(user.Name);
        }
    }

    private int IndexOf(string asset) => Array.FindIndex(table.Assets, packed => packed.Name == asset);

    private object? Get(int index)
    {
        if (made[index] is IMortal { IsDestroyed: true })
            made[index] = null;
        if (made[index] != null || failed[index] || IsDestroyed || table.Assets[index].Kind == AssetKinds.Scene)
            return made[index];
        failed[index] = true;
        made[index] = Make(index, asset => made[index] = asset);
        failed[index] = made[index] == null;
        return made[index];
    }

    private object? Make(int index, Action<object> provide)
    {
        var packed = table.Assets[index];
        try
        {
            if (packed.Kind == AssetKinds.Link)
                return Resolve(packed, 0);
            var format = AssetFormats.Find(packed.Kind) ?? throw new InvalidDataException($"this client knows no assets of kind '{packed.Kind}'");
            var asset = format.Read(ReaderOf(packed, provide));
            if (asset is Asset { Name: "" } unnamed)
                unnamed.Name = packed.Name[(packed.Name.LastIndexOf('/') + 1)..];
            return asset;
        }
        catch (Exception fault)
        {
            EngineLog.Error($"Asset '{packed.Name}' of package {Source} can't be read: {fault.Message}");
            return null;
        }
    }

    private AssetReader ReaderOf(PackedAsset packed, Action<object> provide)
    {
        var body = bytes.Read(packed.Offset, packed.StoredSize);
        if (PackageTable.Checksum(body) != packed.Checksum)
            throw new InvalidDataException("its bytes are damaged");
        if (packed.StoredSize != packed.Size)
        {
            var whole = GC.AllocateUninitializedArray<byte>(packed.Size);
            using var stream = new DeflateStream(new MemoryStream(body, false), CompressionMode.Decompress);
            stream.ReadExactly(whole);
            body = whole;
        }
        return new AssetReader(packed.Name, body, reference => Resolve(packed, reference), provide);
    }

    private object? Resolve(PackedAsset packed, int reference)
    {
        var (packageName, asset) = packed.References[reference];
        var package = packageName.Length == 0 ? this : Find(packageName);
        var index = package?.IndexOf(asset) ?? -1;
        if (index >= 0)
            return package!.Get(index);
        EngineLog.Warning($"'{packed.Name}' of package {Name} needs '{asset}' of package {packageName}, which is not loaded");
        return null;
    }

    private (Package Package, WeakReference?[] Assets) Loosen()
    {
        var held = Array.ConvertAll(made, static asset => asset == null ? null : new WeakReference(asset));
        Array.Clear(made);
        return (this, held);
    }

    private void Tighten(WeakReference?[] assets)
    {
        for (var i = 0; i < assets.Length; i++)
            made[i] ??= assets[i]?.Target;
    }
}
