namespace Engine;

/// <summary>Changes the finished picture of the camera on the same object, in the order of the components.</summary>
public abstract class ImagePass : Component
{
    /// <summary>Fills the destination from the source, as a rule with <see cref="Graphics.Draw"/>.</summary>
    public abstract void Process(RenderTexture source, RenderTexture destination);
}
