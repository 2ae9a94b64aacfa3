using System.IO.Compression;

namespace Sample.Builder;

/// <summary>
/// What code made in the last build. It changes only with that code, so a build after a change of tables, scripts or
/// templates takes it from here.
/// </summary>
/// <param name="stamp">Tells the code that made it.</param>
public sealed class MadeAssets(string path, string stamp)
{
    public IReadOnlyDictionary<string, Import> Load()
    {
        var made = new Dictionary<string, Import>();
        if (!File.Exists(path))
            return made;
        try
        {
            using var reader = new BinaryReader(new ZLibStream(File.OpenRead(path), CompressionMode.Decompress));
            if (reader.ReadString() != stamp)
                return made;
            for (var left = reader.ReadInt32(); left > 0; left--)
            {
                var import = Import.Read(reader);
                made.Add(import.Name, import);
            }
            return made;
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException)
        {
            // Damaged: all of it is made again.
            return new Dictionary<string, Import>();
        }
    }

    public void Save(IReadOnlyDictionary<string, Import> made)
    {
        var kept = made.Values.Where(static import => import.Errors.Count == 0).ToList();
        var bytes = new MemoryStream();
        using (var writer = new BinaryWriter(new ZLibStream(bytes, CompressionLevel.Fastest, true)))
        {
            writer.Write(stamp);
            writer.Write(kept.Count);
            foreach (var import in kept)
                import.Write(writer);
        }
        SafeFile.WriteAllBytes(path, bytes.ToArray());
    }
}
