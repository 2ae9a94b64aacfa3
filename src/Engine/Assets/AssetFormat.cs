namespace Engine;

/// <summary>How one kind of asset lies in packages. Every format is listed in <see cref="AssetFormats"/>.</summary>
public abstract class AssetFormat
{
    /// <summary>Names the kind in package files; never change it once packages exist.</summary>
    public abstract string Code { get; }

    /// <summary>The class of the objects that <see cref="Read"/> makes.</summary>
    public abstract Type AssetType { get; }

    /// <summary>False when reading makes scene objects; all else is also read by workers.</summary>
    public virtual bool ReadsOnAnyThread => true;

    /// <summary>Makes the object. Damaged bytes are reported by an exception whose message says what is wrong.</summary>
    public abstract object Read(AssetReader reader);
}

/// <summary>The format of assets of one class, with the counterpart that the builder writes them with.</summary>
public abstract class AssetFormat<T> : AssetFormat where T : class
{
    public override Type AssetType => typeof(T);

    public sealed override object Read(AssetReader reader) => ReadAsset(reader);

    public abstract void Write(AssetWriter writer, T asset);

    protected abstract T ReadAsset(AssetReader reader);
}
