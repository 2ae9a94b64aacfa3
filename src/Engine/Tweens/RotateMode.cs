namespace Engine;

/// <summary>How a rotation reaches its angles: the shortest way, through every degree as written, or added to the present ones.</summary>
public enum RotateMode
{
    Shortest = 0,
    Full = 1,
    Add = 2,
}
