namespace Engine;

/// <summary>Which sides of triangles are drawn.</summary>
public enum Sides
{
    Both,
    Front,
    Back,
}
