namespace Engine;

/// <summary>A stretch of text in one look. It is measured and drawn on its own, wherever a label puts it.</summary>
public sealed class TextRun
{
    public TextRun(string text, Font font, float size, FontStyle style = FontStyle.Normal)
    {
        Layout.Shape(text, font, style, false);
        Layout.Arrange(size, new TextFrame());
        (Width, Height) = (text.Length > 0 ? Layout.CaretAt(text.Length).x : 0, size);
    }

    /// <summary>Blanks at the end included.</summary>
    public float Width { get; }

    public float Height { get; }

    internal TextLayout Layout { get; } = new();
}
