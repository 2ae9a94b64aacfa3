using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// Where a package is read from. An open file is read piece by piece and stays whole
/// when an update puts another in its place; bytes handed over stay in memory.
/// </summary>
internal sealed class PackageBytes : IDisposable
{
    private const int BlockSize = 1 << 16;

    private readonly SafeFileHandle? file;
    private readonly byte[] bytes = [];

    public PackageBytes(string path)
    {
        file = File.OpenHandle(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        Length = RandomAccess.GetLength(file);
    }

    public PackageBytes(byte[] bytes)
    {
        this.bytes = bytes;
        Length = bytes.Length;
    }

    public long Length { get; }

    public byte[] Read(long offset, int count)
    {
        if (offset < 0 || count < 0 || offset + count > Length)
            throw new InvalidDataException("it ends too early");
        if (file == null)
            return bytes.AsSpan((int)offset, count).ToArray();
        var result = GC.AllocateUninitializedArray<byte>(count);
        for (var done = 0; done < count;)
        {
            var read = RandomAccess.Read(file, result.AsSpan(done), offset + done);
            done += read > 0 ? read : throw new InvalidDataException("it ends too early");
        }
        return result;
    }

    /// <summary>Reads a whole file, and tells of each block that has come.</summary>
    public static byte[] ReadFile(string path, Action advance)
    {
        using var file = File.OpenRead(path);
        var whole = new MemoryStream();
        var block = new byte[BlockSize];
        for (int read; (read = file.Read(block)) > 0; advance())
            whole.Write(block, 0, read);
        return whole.ToArray();
    }

    public void Dispose() => file?.Dispose();
}
