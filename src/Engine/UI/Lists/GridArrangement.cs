namespace Engine;

/// <summary>Which way the cells of a grid follow one another.</summary>
public enum GridArrangement
{
    Horizontal = 0,
    Vertical = 1,
}
