namespace Sample.Builder;

/// <summary>What a build step works with.</summary>
/// <param name="Sample">The folder of the sources.</param>
/// <param name="Output">The packaged folder of the client.</param>
/// <param name="Downloads">What the local servers offer for download.</param>
/// <param name="Resources">All entries of the resource list; null leaves references to them unchecked.</param>
/// <param name="Errors">One line each, "file:line: what is wrong". The build fails when there are any.</param>
public sealed record BuildContext(
    string Sample, BuildOutput Output, BuildOutput Downloads, Catalog Catalog, IReadOnlyList<string> Languages,
    ResourceIds? Resources, List<string> Errors)
{
    /// <summary>Settings of config.xml that shall be others than its own, by name.</summary>
    public IReadOnlyDictionary<string, string> Settings { get; init; } = new Dictionary<string, string>();
}
