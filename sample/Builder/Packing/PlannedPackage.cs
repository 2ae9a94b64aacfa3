namespace Sample.Builder;

/// <summary>A package to be written.</summary>
/// <param name="Name">Its address below the resource folder, without suffix.</param>
/// <param name="Main">What it is loaded for; none in shared packages.</param>
/// <param name="Dependencies">Numbers of the shared packages that must be loaded with it.</param>
public sealed record PlannedPackage(
    string Name, List<ImportedAsset> Assets, ImportedAsset? Main, int Level, bool IsLocked, List<string> Dependencies);
