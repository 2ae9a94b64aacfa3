namespace Game;

/// <summary>A text.</summary>
public class ResourceTextAsset : QVResourceBase
{
    public const string ResTypeName = "TextAsset";

    /// <summary>For whoever reads a table from the text to keep it here.</summary>
    public IConfigManager? mgr { get; set; }

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceTextAsset));

    public override void Load()
    {
        IsSysToAssets = true;
        base.Load();
    }
}
