namespace Engine;

/// <summary>Which part of an object's pose a track moves.</summary>
public enum TrackKind
{
    Position,
    Rotation,
    Scale,
}
