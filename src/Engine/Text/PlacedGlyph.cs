namespace Engine;

/// <summary>A glyph in its place: x to the right and y up from the upper left corner of the text, on the base line.</summary>
internal readonly record struct PlacedGlyph(
    FontFace Face, ushort Glyph, float X, float Y, float Advance, int Character, uint? Color, bool Embolden, bool Italic);
