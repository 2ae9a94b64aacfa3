namespace Engine;

/// <summary>Where pointer and keys come from: the window, or a script that plays the user.</summary>
public interface IInputSource
{
    /// <summary>In pixels from the bottom left of the game's picture.</summary>
    Vector2 Pointer { get; }

    /// <summary>Buttons, keys and characters that no frame has taken yet.</summary>
    InputQueue Events { get; }

    /// <summary>Turns of the wheel since the last frame, up and to the right positive.</summary>
    Vector2 Wheel { get; }

    string Clipboard { get; set; }

    void ShowCursor(bool visible);
}
