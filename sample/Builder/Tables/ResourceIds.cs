namespace Sample.Builder;

/// <summary>The resources that exist, by the type name of their kind; the tables may only name these.</summary>
public sealed class ResourceIds
{
    private readonly HashSet<(string Kind, uint Id)> known = [];

    public void Add(string kind, uint id) => known.Add((kind, id));

    public bool Has(string kind, uint id) => known.Contains((kind, id));
}
