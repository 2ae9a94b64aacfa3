namespace Engine;

/// <summary>The look of one character after its tags were read; no colour means the text's own.</summary>
internal readonly record struct TextSpan(uint? Color, bool Bold, bool Italic, bool Underline, bool Strike);
