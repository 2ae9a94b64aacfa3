namespace Engine;

/// <summary>Where the lines of a text stand in its width; automatic follows the widget's pivot.</summary>
public enum TextAlignment
{
    Automatic,
    Left,
    Center,
    Right,
}
