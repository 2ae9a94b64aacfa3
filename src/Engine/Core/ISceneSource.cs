namespace Engine;

/// <summary>Where a scene comes from: code for the built-in ones, a loaded package for the others.</summary>
public interface ISceneSource
{
    /// <summary>Starts what must be read first; null when everything is at hand.</summary>
    IWaitable? Prepare();

    /// <summary>Puts the scene's objects into the world.</summary>
    void Build();
}
