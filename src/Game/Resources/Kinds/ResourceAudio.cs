namespace Game;

/// <summary>A sound or a piece of music.</summary>
public class ResourceAudio : QVResourceBase
{
    public const string ResTypeName = "Audio";

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceAudio));

    public override void Load()
    {
        IsSysToAssets = true;
        base.Load();
    }
}
