namespace Sample.Builder;

/// <summary>Turns one kind of source file into assets. Importers are found by themselves and run side by side.</summary>
public interface IImporter
{
    /// <summary>Lower-case endings with their dot, such as ".png".</summary>
    IReadOnlyList<string> Extensions { get; }

    void Import(SourceFile file, Import result);
}
