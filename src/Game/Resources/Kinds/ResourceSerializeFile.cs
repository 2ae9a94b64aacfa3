/*
 * Keeps a reference to whatever object was loaded, then offers its package for closing.
 */
namespace Game;

/// <summary>Plain data, such as the walkable grid of a scene.</summary>
public class ResourceSerializeFile : QVResourceBase
{
    public const string ResTypeName = "SerializeFile";

    public object? data { get; private set; }

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceSerializeFile));

    public override void Load()
    {
        IsSysToAssets = true;
        base.Load();
    }

    protected override void loadCompleted()
    {
        // Neither checked nor copied: readers have to cast it, and they share the object with res.
        data = res;
        MainAsset?.UnloadSerialize(null);
    }
}
