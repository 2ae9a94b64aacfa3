namespace Engine;

/// <summary>The window, or what stands in for it when there is none.</summary>
public interface IScreen
{
    /// <summary>The player closed the window.</summary>
    bool WantsToClose { get; }

    bool IsFocused { get; }

    bool IsMinimized { get; }

    /// <summary>Collects what the user did since the last call. The shorter the time between calls, the less is lost.</summary>
    void PollEvents();

    /// <summary>Takes over a changed size.</summary>
    void BeginFrame();

    /// <summary>Puts the finished picture on the screen.</summary>
    void Present();

    void Close();
}
