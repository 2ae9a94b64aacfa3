namespace Game;

/// <summary>The template of a model.</summary>
public class ResourceModel : QVResourceBase
{
    public const string ResTypeName = "Model";

    public static readonly uint EmpytModel = 1000;

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceModel));

    /// <summary>The model that scripts show while another isn't there.</summary>
    public static ResourceModel? GetEmptyModel() => ResourceManager.GetResource(ResTypeName, EmpytModel) as ResourceModel;
}
