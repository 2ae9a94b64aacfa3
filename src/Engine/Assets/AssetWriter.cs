namespace Engine;

/// <summary>Takes the bytes of one asset for a package. References name the other asset's source, such as "Art/UI/frame".</summary>
public sealed class AssetWriter() : BinaryWriter(new MemoryStream())
{
    private readonly List<string> references = [];

    /// <summary>The sources referred to, each once, in the order in which the reader knows them.</summary>
    public IReadOnlyList<string> References => references;

    public void WriteAsset(string? source)
    {
        if (string.IsNullOrEmpty(source))
        {
            Write7BitEncodedInt(0);
            return;
        }
        var index = references.IndexOf(source);
        if (index < 0)
        {
            index = references.Count;
            references.Add(source);
        }
        Write7BitEncodedInt(index + 1);
    }

    public void WriteVector(Vector4 value)
    {
        Write(value.x);
        Write(value.y);
        Write(value.z);
        Write(value.w);
    }

    /// <summary>Writes a count as <see cref="AssetReader.ReadCount"/> reads it.</summary>
    public void WriteCount(int count) => Write7BitEncodedInt(count);

    public byte[] ToArray()
    {
        Flush();
        return ((MemoryStream)BaseStream).ToArray();
    }
}
