namespace Engine;

/// <summary>Which ways a scroll view moves.</summary>
public enum ScrollMovement
{
    Horizontal = 0,
    Vertical = 1,
    Unrestricted = 2,
}
