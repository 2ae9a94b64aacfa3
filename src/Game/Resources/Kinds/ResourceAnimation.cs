/*
 * Keeps its own copy of the loaded clip, then offers the package for closing.
 */
namespace Game;

/// <summary>An animation clip from an asset package.</summary>
public class ResourceAnimation : QVResourceBase
{
    public const string ResTypeName = "Animation";

    public AnimationClip? ResAnimation { get; private set; }

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceAnimation));

    public override void Load()
    {
        IsSysToAssets = true;
        base.Load();
    }

    protected override void loadCompleted()
    {
        if (res is AnimationClip clip)
            ResAnimation = clip.Copy();
        else
            Log.Write(LogLevel.ERROR, "{0}", [MainAsset?.loadItem?.act_url]);
        // Null withdraws no citation, so the package closes only if it is unlocked and no resource
        // still cites it as a dependency.
        MainAsset?.UnloadSerialize(null);
    }
}
