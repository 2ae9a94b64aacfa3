/*
 * Registers the effect type under its name and sets IsSysToAssets before handing the load to the
 * base class.
 */
namespace Game;

/// <summary>The template of a visual effect.</summary>
public class ResourceEffect : QVResourceBase
{
    public const string ResTypeName = "Effect";

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceEffect));

    public override void Load()
    {
        IsSysToAssets = true;
        base.Load();
    }
}
