namespace Game;

/// <summary>The template of a sprite atlas, loaded for <see cref="UIDynamicAtlas"/>.</summary>
public class ResourceAtlas : QVResourceBase
{
    public const string ResTypeName = "UIAtlas";

    /// <summary>The key under which sprites wait for the atlas; set before it is loaded.</summary>
    public int AtlasID { get; set; }

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceAtlas));

    public override void Load()
    {
        IsSysToAssets = true;
        base.Load();
    }

    public void setResource(QVResourceBase entry) => UIDynamicAtlas.instance.onAtlasDone((uint)AtlasID, entry.res as SceneObject);
}
