namespace Game;

/// <summary>The template of a story sequence.</summary>
public class ResourceSequencer : QVResourceBase
{
    public const string ResTypeName = "Sequence";

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceSequencer));
}
