namespace Engine;

/// <summary>Which parts of a drawing show against what stands in the depth buffer.</summary>
public enum DepthTest
{
    Normal,
    Always,

    /// <summary>Only what is hidden: for silhouettes through walls.</summary>
    Hidden,
}
