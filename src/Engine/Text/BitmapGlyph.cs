namespace Engine;

/// <summary>
/// One character of a bitmap font, in pixels: its part of the texture from the bottom left, its place from the pen on the
/// base line, and the way to the next.
/// </summary>
public readonly record struct BitmapGlyph(Rect Part, Vector2 Offset, float Advance);
