namespace Sample.Builder;

/// <summary>An asset ready to be packed, with the sources of the assets it refers to.</summary>
/// <param name="Name">The file's name, with "/part" behind it for the further assets of one file.</param>
/// <param name="Unit">The name of the file it came from: the assets of one file always lie together.</param>
/// <param name="Kind">Code of its format in packages.</param>
/// <param name="Type">The class it will have in the game.</param>
public sealed record ImportedAsset(string Name, string Unit, string Kind, Type Type, byte[] Bytes, IReadOnlyList<string> References);
