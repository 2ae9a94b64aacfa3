namespace Game;

/// <summary>Loads sprite atlases when a sprite first asks for them.</summary>
public class UIDynamicAtlas : QVSingleton<UIDynamicAtlas>
{
    private readonly SortedDictionary<uint, SpriteAtlas> m_doneAtlas = [];

    /// <summary>Takes the loaded template of an atlas, or nothing where it could not be loaded.</summary>
    public void onAtlasDone(uint key, SceneObject? atlas)
    {
        if (atlas.Alive()?.GetComponent<SpriteAtlas>() is { } loaded)
            m_doneAtlas.TryAdd(key, loaded);
    }
}
