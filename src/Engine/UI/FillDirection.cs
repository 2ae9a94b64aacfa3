namespace Engine;

/// <summary>Which way a filled sprite grows.</summary>
public enum FillDirection
{
    Horizontal = 0,
    Vertical = 1,

    /// <summary>Clockwise round the middle, from the top.</summary>
    Radial = 4,
}
