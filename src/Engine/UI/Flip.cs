namespace Engine;

/// <summary>Mirrors a picture.</summary>
[Flags]
public enum Flip
{
    None = 0,
    Horizontally = 1,
    Vertically = 2,
}
