namespace Engine;

/// <summary>What an <see cref="InputEvent"/> tells of.</summary>
internal enum InputEventKind
{
    ButtonDown,
    ButtonUp,
    KeyDown,
    KeyUp,
    Character,
}
