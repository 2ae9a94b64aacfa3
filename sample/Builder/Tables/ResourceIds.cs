namespace Sample.Builder;

/// <summary>The resources that exist, by the type name of their kind.</summary>
public sealed class ResourceIds
{
    private readonly HashSet<(string Kind, uint Id)> known = [];

    public void Add(string kind, uint id) => known.Add((kind, id));

    public bool Has(string kind, uint id) => known.Contains((kind, id));
}
