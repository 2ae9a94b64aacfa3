/*
 * Packs files into a zip in memory in the order given, so the same files in the same order give
 * the same bytes.
 */
using System.IO.Compression;

namespace Sample.Builder;

/// <summary>Zip archives that are the same whenever their files are.</summary>
internal static class Archive
{
    public static byte[] Pack(IEnumerable<KeyValuePair<string, byte[]>> files)
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, true))
        {
            foreach (var (path, content) in files)
            {
                var entry = zip.CreateEntry(path);
                // Otherwise the entry would carry the time of packing, and the bytes would change
                // from run to run.
                entry.LastWriteTime = new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(content);
            }
        }
        // Has to come after the using block, since closing the archive writes the list of entries
        // that ends a zip.
        return bytes.ToArray();
    }
}
