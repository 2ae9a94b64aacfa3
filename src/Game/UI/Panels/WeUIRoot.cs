namespace Game;

/// <summary>The interface root of the main scene, with the places where panels hang.</summary>
public class WeUIRoot : UiRoot
{
    /// <summary>Indexed by <see cref="EUIAnchor"/>.</summary>
    [Stored] public SceneObject?[] UIAnchors = new SceneObject?[(int)EUIAnchor.eCount];

    /// <summary>Root of the head boards of world objects.</summary>
    [Stored] public SceneObject? hudRoot;

    /// <summary>The layer that darkens what lies behind a window.</summary>
    [Stored] public DrawPanel? windowMaskTra;
}
