namespace Engine;

/// <summary>Where a drawn glyph stands in the atlas, and its left and lower edge from the pen, all in pixels.</summary>
internal readonly record struct GlyphImage(int X, int Y, int Width, int Height, int Left, int Bottom);
