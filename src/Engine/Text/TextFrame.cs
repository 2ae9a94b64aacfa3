namespace Engine;

/// <summary>The room a text is arranged in; a size of 0 is no limit.</summary>
public readonly record struct TextFrame(
    float Width = 0, float Height = 0, bool Wrap = false, int MaxLines = 0,
    TextAlignment Alignment = TextAlignment.Left, float LetterSpacing = 0, float LineSpacing = 0);
