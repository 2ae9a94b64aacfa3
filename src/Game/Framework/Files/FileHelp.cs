using System.Text;

namespace Game;

/// <summary>Files and folders for scripts, inside the client's data folders only.</summary>
public static class FileHelp
{
    static FileHelp()
    {
        // Scripts name encodings, and the old regional ones are not among those known from the start.
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
    }

    public static bool Exists(string path) => File.Exists(PathGuard.ForReading(path));

    public static void Delete(string path) => File.Delete(PathGuard.ForWriting(path));

    public static string ReadAllText(string path, string encoding) =>
        File.ReadAllText(PathGuard.ForReading(path), Encoding.GetEncoding(encoding));

    public static byte[] ReadAllBytes(string path) => File.ReadAllBytes(PathGuard.ForReading(path));

    public static void WriteAllText(string path, string contents, string encoding) =>
        WriteAllBytes(path, Encoding.GetEncoding(encoding).GetBytes(contents));

    public static void WriteAllBytes(string path, byte[] bytes) => File.WriteAllBytes(PathGuard.ForWriting(path), bytes);

    public static bool DirExists(string path) => Directory.Exists(PathGuard.ForReading(path));

    public static void DirDelete(string path, bool recursive) => Directory.Delete(PathGuard.ForWriting(path), recursive);

    public static void DirCreate(string path) => Directory.CreateDirectory(PathGuard.ForWriting(path));
}
