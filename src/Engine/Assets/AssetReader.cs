namespace Engine;

/// <summary>The bytes of one packed asset, and the other assets it refers to.</summary>
public sealed class AssetReader(string name, ReadOnlyMemory<byte> bytes, Func<int, object?> references, Action<object>? provide = null)
    : BinaryReader(MemoryStreams.Over(bytes))
{
    public string Name { get; } = name;

    /// <summary>All of it, for formats that hand the bytes on whole.</summary>
    public ReadOnlyMemory<byte> Bytes { get; } = bytes;

    public int BytesLeft => (int)(BaseStream.Length - BaseStream.Position);

    /// <summary>Another asset, shared with all who refer to it; null when it was left out or is missing.</summary>
    public T? ReadAsset<T>() where T : class => ReadAsset() as T;

    public Vector4 ReadVector() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    public object? ReadAsset()
    {
        var index = Read7BitEncodedInt();
        return index == 0 ? null : references(index - 1);
    }

    /// <summary>Makes the asset known before it is complete, so that assets which refer to each other can be read.</summary>
    public void Provide(object asset) => provide?.Invoke(asset);

    /// <summary>A count of items that take at least so many bytes each: one that cannot be true is refused before memory is asked for.</summary>
    public int ReadCount(int leastBytesEach = 1)
    {
        var count = Read7BitEncodedInt();
        if (count < 0 || (long)count * leastBytesEach > BytesLeft)
            throw new InvalidDataException($"a count of {count} does not fit the {BytesLeft} bytes left");
        return count;
    }
}
