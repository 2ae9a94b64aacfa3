namespace Game;

/// <summary>The package of a scene.</summary>
public class ResourceScene : QVResourceBase
{
    public const string ResTypeName = "Scene";
}
