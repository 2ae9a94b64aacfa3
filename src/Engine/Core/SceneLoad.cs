namespace Engine;

/// <summary>A scene on its way. Tasks may wait for it.</summary>
public sealed class SceneLoad(string name, bool added) : IWaitable
{
    public string Name { get; } = name;
    public bool Added { get; } = added;
    public float Progress { get; internal set; }
    public bool Done { get; internal set; }

    /// <summary>The scene could not be built; the log says why.</summary>
    public bool Failed { get; internal set; }

    internal bool IsCancelled { get; private set; }

    /// <summary>Nobody waits for the scene any more: unless it is there already, it stays away.</summary>
    public void Cancel() => IsCancelled = true;
}
