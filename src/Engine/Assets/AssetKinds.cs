namespace Engine;

/// <summary>The kinds of packed assets that are not written from a live <see cref="Asset"/>.</summary>
public static class AssetKinds
{
    /// <summary>A tree of scene objects to copy.</summary>
    public const string Template = "template";

    /// <summary>Scene objects that are put into the world by loading the scene; never taken out as an asset.</summary>
    public const string Scene = "scene";

    /// <summary>A plain data object.</summary>
    public const string Data = "data";

    /// <summary>Stands for an asset of another package, its only reference.</summary>
    public const string Link = "link";
}
