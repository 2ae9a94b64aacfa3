namespace Engine;

/// <summary>Many pictures in one texture, found by name. Stands as a component on the object of its template.</summary>
public class SpriteAtlas : Component
{
    private Dictionary<string, AtlasSprite>? byName;

    [Stored] public Texture? Texture { get; set; }

    /// <summary>Units of a pixel when a sprite takes its picture's size.</summary>
    [Stored] public float PixelSize { get; set; } = 1;

    [Stored]
    public AtlasSprite[] Sprites
    {
        get;
        set
        {
            field = value;
            byName = null;
        }
    } = [];

    public AtlasSprite? Find(string name)
    {
        if (byName == null)
        {
            byName = new Dictionary<string, AtlasSprite>(Sprites.Length);
            foreach (var sprite in Sprites)
                byName.TryAdd(sprite.Name, sprite);
        }
        return byName.GetValueOrDefault(name);
    }

    public bool Has(string name) => Find(name) != null;

    /// <summary>The name of a sprite's bright twin, which ends in "_lit": it shows what is pointed at, or which field takes the keys.</summary>
    public string? FindLit(string name) => Has(name + "_lit") ? name + "_lit" : null;
}
