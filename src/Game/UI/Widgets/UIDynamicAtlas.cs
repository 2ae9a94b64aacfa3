using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Loads sprite atlases when a sprite first asks for them, and keeps them.</summary>
public class UIDynamicAtlas : QVSingleton<UIDynamicAtlas>
{
    /// <summary>A sprite that waits for its atlas.</summary>
    public sealed record SpriteOper(Sprite sprite, string spriteName, bool resetSize, Action? onDone);

    /// <summary>What every atlas has for names it doesn't know.</summary>
    private const string Missing = "0";

    private readonly SortedDictionary<uint, SpriteAtlas> m_doneAtlas = [];
    private readonly SortedDictionary<uint, List<SpriteOper>> m_waitSprite = [];

    /// <summary>What each sprite is to show: an atlas that comes late doesn't take the place of a newer one.</summary>
    private readonly ConditionalWeakTable<Sprite, SpriteOper> latest = [];

    public void SetSprite(Sprite? sprite, uint atlasId, string spriteName) => SetSprite(sprite, atlasId, spriteName, false, null);

    /// <summary>Gives the sprite its picture, as soon as the atlas is there.</summary>
    public void SetSprite(Sprite? sprite, uint atlasId, string spriteName, bool resetSize, Action? onDone)
    {
        if (sprite.Alive() is not { } target)
            return;
        var key = ResourceManager.GetResourceID(ResourceAtlas.ResTypeName, atlasId);
        var resource = ResourceManager.GetResource(ResourceAtlas.ResTypeName, key) as ResourceAtlas;
        var request = new SpriteOper(target, spriteName, resetSize, onDone);
        latest.AddOrUpdate(target, request);
        if (m_doneAtlas.GetValueOrDefault(key).Alive() is { } atlas && resource?.IsSettled() != false)
        {
            Serve(request, atlas);
            return;
        }
        if (m_waitSprite.TryGetValue(key, out var waiting))
        {
            waiting.Add(request);
            return;
        }
        if (resource is null)
        {
            // It may come with a later list: whoever waited for good would keep that from being seen.
            Log.Write(LogLevel.ERROR, "cant find Atlas {0}", [key]);
            return;
        }
        m_waitSprite.Add(key, [request]);
        resource.AtlasID = (int)key;
        // One source may serve several atlases, so the key is kept here: the resource knows only the last.
        ResourceManager.LoadResourceByRes(resource, entry => onAtlasDone(key, entry.res as SceneObject));
    }

    /// <summary>Takes a sprite's picture off, also one that is still on its way.</summary>
    public void Clear(Sprite? sprite)
    {
        if (sprite.Alive() is not { } target)
            return;
        latest.Remove(target);
        target.SpriteName = "";
    }

    /// <summary>An atlas has arrived.</summary>
    public void onAtlasDone(uint key, SceneObject? atlasObject)
    {
        if (!m_waitSprite.ContainsKey(key))
            return;
        if (atlasObject.Alive()?.GetComponent<SpriteAtlas>() is not { } atlas)
        {
            onAtlasError(key);
            return;
        }
        m_doneAtlas[key] = atlas;
        m_waitSprite.Remove(key, out var waiting);
        foreach (var request in waiting!)
            Serve(request, atlas);
    }

    /// <summary>An atlas could not be loaded: the sprites that wait for it stay as they are.</summary>
    public void onAtlasError(uint key)
    {
        Log.Write(LogLevel.WARN, "UIDynamicAtlas, 资源管理器返回了一个错误Atlas, {0}", [key]);
        m_waitSprite.Remove(key);
    }

    private void Serve(SpriteOper request, SpriteAtlas atlas)
    {
        if (request.sprite.Alive() is not { } sprite || !latest.TryGetValue(sprite, out var wanted) || wanted != request)
            return;
        sprite.Atlas = atlas;
        sprite.SpriteName = atlas.Find(request.spriteName) != null ? request.spriteName : Missing;
        request.onDone?.Invoke();
    }
}
