namespace Game;

/// <summary>Creates folders and files. A virus scanner or an indexer may hold one for a moment, so each gets three attempts.</summary>
public static class DecompressionFileHelper
{
    private const int Attempts = 3;
    private const int PauseMilliseconds = 100;

    public static DirectoryInfo CreateDirectory(string path) => Try(() => Directory.CreateDirectory(path));

    public static FileStream CreateFileStream(string name, FileMode mode) => Try(() => new FileStream(name, mode, FileAccess.ReadWrite));

    public static FileStream CreateFile(string name) => Try(() => File.Create(name));

    /// <summary>Runs on workers, which may pause.</summary>
    private static T Try<T>(Func<T> make)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                return make();
            }
            catch (Exception fault) when (attempt < Attempts && fault is (IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }
}
