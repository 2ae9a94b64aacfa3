namespace Sample.Builder;

/// <summary>The resources that exist, by the type name of their kind, and the sprites of each atlas among them.</summary>
public sealed class ResourceIds
{
    private readonly HashSet<(string Kind, uint Id)> known = [];
    private readonly HashSet<(uint Atlas, string Name)> sprites = [];

    public void Add(string kind, uint id) => known.Add((kind, id));

    public void AddSprite(uint atlas, string name) => sprites.Add((atlas, name));

    public bool Has(string kind, uint id) => known.Contains((kind, id));

    public bool HasSprite(uint atlas, string name) => sprites.Contains((atlas, name));
}
