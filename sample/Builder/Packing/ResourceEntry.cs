namespace Sample.Builder;

/// <summary>One line of sample/resources.txt: the game finds the source under this kind and id.</summary>
/// <param name="Level">1 comes with the client; packages of higher levels are fetched while playing.</param>
/// <param name="IsKeyed">The file is enciphered and its name disguised.</param>
/// <param name="IsOnPage">It comes with the level page, an archive that is fetched in one piece.</param>
public sealed record ResourceEntry(string Kind, uint Id, string Source, int Level, bool IsKeyed, bool IsOnPage, string Place)
{
    /// <summary>Resources that exist once per display language lie in a folder of their own and are listed apart.</summary>
    public bool IsLanguage => Kind.StartsWith("zlanguage/", StringComparison.Ordinal);

    /// <summary>The name of the main package, and of the scene in it.</summary>
    public string Name => Source[(Source.LastIndexOf('/') + 1)..];
}
