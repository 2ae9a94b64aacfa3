namespace Game;

/// <summary>A material from an asset package.</summary>
public class ResourceMaterial : QVResourceBase
{
    public const string ResTypeName = "Material";

    /// <summary>The resource's own copy, free to be changed.</summary>
    public Material? ResMaterial { get; private set; }

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceMaterial));

    protected override void loadCompleted() => ResMaterial = res is Material material ? new Material(material) : null;
}
