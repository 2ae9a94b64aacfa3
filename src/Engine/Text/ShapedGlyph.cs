namespace Engine;

/// <summary>A glyph as its font places it: measures in parts of the font size, cluster = index of its first character.</summary>
internal readonly record struct ShapedGlyph(ushort Glyph, int Cluster, float Advance, float OffsetX, float OffsetY);
