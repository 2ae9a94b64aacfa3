namespace Game;

/// <summary>Copies and moves files inside the client's data folders.</summary>
public static class FileHelper
{
    /// <summary>Copies a folder with all below it; files of the same name are replaced, others stay.</summary>
    public static void CopyDirectory(string srcDir, string destDir)
    {
        srcDir = PathGuard.ForReading(srcDir);
        destDir = PathGuard.ForWriting(destDir);
        if (!Directory.Exists(srcDir))
            return;
        // Listed first: the destination may lie inside the source.
        var folders = Directory.GetDirectories(srcDir, "*", SearchOption.AllDirectories);
        var files = Directory.GetFiles(srcDir, "*", SearchOption.AllDirectories);
        Directory.CreateDirectory(destDir);
        foreach (var folder in folders)
            Directory.CreateDirectory(Path.Combine(destDir, Path.GetRelativePath(srcDir, folder)));
        foreach (var file in files)
            File.Copy(file, Path.Combine(destDir, Path.GetRelativePath(srcDir, file)), overwrite: true);
    }

    public static void CreateDirectory(string dir) => FileHelp.DirCreate(dir);

    public static void WriteAllBytes(string path, byte[] bytes) => FileHelp.WriteAllBytes(path, bytes);

    public static byte[] ReadAllBytes(string path) => FileHelp.ReadAllBytes(path);

    public static bool FileExists(string path) => FileHelp.Exists(path);

    public static void DeleteFile(string path)
    {
        if (FileHelp.Exists(path))
            FileHelp.Delete(path);
    }

    /// <summary>Moves a file, replacing one at the destination and creating its folder.</summary>
    public static void MoveFile(string srcFileName, string destFileName)
    {
        srcFileName = PathGuard.ForWriting(srcFileName);
        destFileName = PathGuard.ForWriting(destFileName);
        Directory.CreateDirectory(Path.GetDirectoryName(destFileName)!);
        File.Move(srcFileName, destFileName, overwrite: true);
    }

    public static Texture CreateTexture2d(int width, int height) => new(width, height);
}
