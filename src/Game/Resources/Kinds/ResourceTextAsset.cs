namespace Game;

/// <summary>A text.</summary>
public class ResourceTextAsset : QVResourceBase
{
    public const string ResTypeName = "TextAsset";

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceTextAsset));

    public override void Load()
    {
        IsSysToAssets = true;
        base.Load();
    }
}
