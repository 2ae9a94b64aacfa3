namespace Engine;

/// <summary>How the letters of a whole text are drawn.</summary>
[Flags]
public enum FontStyle
{
    Normal = 0,
    Bold = 1,
    Italic = 2,
}
