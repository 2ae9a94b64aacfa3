using System.IO.Compression;

namespace Engine;

/// <summary>Puts assets into a package. The first one added is the main asset.</summary>
public sealed class PackageWriter(string name)
{
    // Pictures and sounds are compressed by their own formats; a second pass would only cost loading time.
    private const double WorthCompressing = 0.8;

    private readonly List<PackedAsset> assets = [];
    private readonly List<byte[]> bodies = [];

    /// <summary>The name by which references find the package, such as "shared/12".</summary>
    public string Name { get; } = name;

    public int Count => assets.Count;

    public void Add<T>(string asset, T content) where T : class
    {
        var format = AssetFormats.Of<T>() ?? throw new ArgumentException($"packages can't hold a {typeof(T).Name}");
        var writer = new AssetWriter();
        format.Write(writer, content);
        Add(asset, format.Code, writer.ToArray(), []);
    }

    /// <summary>Adds a plain data object, such as the design tables.</summary>
    public void AddData(string asset, object data) => Add(asset, AssetKinds.Data, StoredObjectFormat.Write(data), []);

    public void Add(string asset, string kind, byte[] bytes, PackedReference[] references)
    {
        if (assets.Exists(known => known.Name == asset))
            throw new ArgumentException($"package {Name} holds two assets named '{asset}'");
        var body = Compress(bytes);
        assets.Add(new PackedAsset(asset, kind, 0, body.Length, bytes.Length, PackageTable.Checksum(body), references));
        bodies.Add(body);
    }

    public byte[] ToArray()
    {
        var head = new PackageTable(Name, [.. assets]).Write();
        var result = new byte[head.Length + bodies.Sum(body => body.Length)];
        head.CopyTo(result, 0);
        var offset = head.Length;
        foreach (var body in bodies)
        {
            body.CopyTo(result, offset);
            offset += body.Length;
        }
        return result;
    }

    public void Save(string path) => SafeFile.WriteAllBytes(path, ToArray());

    private static byte[] Compress(byte[] bytes)
    {
        if (bytes.Length < 64)
            return bytes;
        var packed = new MemoryStream();
        using (var stream = new DeflateStream(packed, CompressionLevel.Optimal, true))
            stream.Write(bytes);
        return packed.Length < bytes.Length * WorthCompressing ? packed.ToArray() : bytes;
    }
}
