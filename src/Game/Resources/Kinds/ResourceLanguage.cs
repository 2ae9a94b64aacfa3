namespace Game;

/// <summary>A resource that exists once for each language: a picture, a voice line, the font.</summary>
public class ResourceLanguage : QVResourceBase
{
    public const string ResTypeName = "Language";

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceLanguage));
}
