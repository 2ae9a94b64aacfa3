namespace Engine;

/// <summary>The point of a widget that stands at its object's place. The numbers are stored in templates.</summary>
public enum Pivot
{
    TopLeft = 0, Top = 1, TopRight = 2,
    Left = 3, Center = 4, Right = 5,
    BottomLeft = 6, Bottom = 7, BottomRight = 8,
}
