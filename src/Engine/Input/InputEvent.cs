namespace Engine;

/// <summary>One thing that the user did.</summary>
/// <param name="Code">The button, the <see cref="KeyCode"/> or the character.</param>
/// <param name="Pointer">Where the pointer was when a button changed.</param>
/// <param name="Writes">The key only wrote a character, which follows.</param>
internal readonly record struct InputEvent(InputEventKind Kind, int Code, Vector2 Pointer = default, bool Writes = false);
