namespace Engine;

/// <summary>The window, or what stands in for it when there is none.</summary>
public interface IScreen
{
    /// <summary>The player closed the window.</summary>
    bool WantsToClose { get; }

    bool IsFocused { get; }

    bool IsMinimized { get; }

    /// <summary>Collects what happened to window, keys and pointer since the last frame.</summary>
    void PollEvents();

    /// <summary>Puts the finished picture on the screen.</summary>
    void Present();

    void Close();
}
