namespace Game;

/// <summary>
/// Keeps account of the storage that downloads may use. This one allows everything; a platform that has a budget
/// installs a class of its own and sets <see cref="freeSize"/>.
/// </summary>
public class MemoryState
{
    private static MemoryState? current;

    public static MemoryState Instance => current ??= new MemoryState();

    public static MemoryState? instance
    {
        get => current;
        set => current = value;
    }

    public long needSize { get; set; }

    /// <summary>Bytes left of the budget; 0 means that none is kept.</summary>
    public long freeSize { get; set; }

    public static void SetPlatform(MemoryState? state) => current = state;

    /// <summary>Gives back what the folder's own files take, not those of folders in it.</summary>
    public virtual void Recycle(DirectoryInfo folder)
    {
        if (freeSize != 0 && folder.Exists)
            Recycle(folder.EnumerateFiles().Sum(static file => file.Length));
    }

    public virtual void Recycle(FileInfo file)
    {
        if (freeSize != 0 && file.Exists)
            Recycle(file.Length);
    }

    public virtual void Recycle(string path)
    {
        if (File.Exists(path))
            Recycle(new FileInfo(path));
        else if (Directory.Exists(path))
            Recycle(new DirectoryInfo(path));
    }

    public virtual void Recycle(long size)
    {
        if (freeSize != 0)
            freeSize += size;
    }

    public virtual void UseFreeSize(long size)
    {
        if (freeSize != 0)
            freeSize -= size;
    }

    public virtual void UseFreeSize() => UseFreeSize(needSize);

    /// <summary>Whether so many more bytes may be stored.</summary>
    public virtual bool JudgeMemoryState(long size) => true;
}
