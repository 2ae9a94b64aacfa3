namespace Engine;

/// <summary>A finger on the screen, or the held left button; listed up to and including the frame of its release.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase);
