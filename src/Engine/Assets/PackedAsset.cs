namespace Engine;

/// <summary>One line of a package's table: where the bytes of an asset lie and what it refers to.</summary>
/// <param name="Kind">Code of the asset's format.</param>
/// <param name="StoredSize">Bytes in the file; fewer than <paramref name="Size"/> when they are compressed.</param>
internal sealed record PackedAsset(
    string Name, string Kind, long Offset, int StoredSize, int Size, uint Checksum, PackedReference[] References);

/// <summary>An asset by the package that holds it. An empty package name means the same package.</summary>
public readonly record struct PackedReference(string Package, string Asset);
