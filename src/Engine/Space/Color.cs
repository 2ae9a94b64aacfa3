/*
 * Carries a colour as four floats and converts it to and from bytes and hexadecimal text.
 * Constructor and operators don't clamp, so parts may leave 0 to 1 in between; Byte clamps them
 * when Packed or Hex is asked for. Comparison comes in two kinds, a tolerant == and an exact
 * Equals, which can disagree.
 */
namespace Engine;

/// <summary>A colour with opacity, each part from 0 to 1.</summary>
public struct Color(float r, float g, float b, float a = 1) : IEquatable<Color>
{
    public float r = r;
    public float g = g;
    public float b = b;
    public float a = a;

    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => default;
    public static Color Red => new(1, 0, 0);
    public static Color Green => new(0, 1, 0);
    public static Color Blue => new(0, 0, 1);
    public static Color Yellow => new(1, 0.92f, 0.016f);
    public static Color Gray => new(0.5f, 0.5f, 0.5f);

    /// <summary>The colour as bytes: red in the lowest, opacity in the highest.</summary>
    public readonly uint Packed => Byte(r) | Byte(g) << 8 | Byte(b) << 16 | Byte(a) << 24;

    /// <summary>RRGGBB, as tags write it.</summary>
    public readonly string Hex => $"{Byte(r):X2}{Byte(g):X2}{Byte(b):X2}";

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without a leading "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // What the caller gets when the text can't be read.
        color = White;
        if (text.StartsWith("#"))
            text = text[1..];
        // This number style allows neither signs nor spaces, so all 6 or 8 characters must be
        // hexadecimal digits.
        if (text.Length is not (6 or 8) || !uint.TryParse(text, System.Globalization.NumberStyles.AllowHexSpecifier, null, out var bits))
            return false;
        // Six digits mean full opacity: FF8000 becomes FF8000FF.
        if (text.Length == 6)
            bits = bits << 8 | 255;
        // Red is in the highest byte here, the reverse of Packed.
        color = FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    /// <summary>For scripts, which can't pass a span.</summary>
    public static bool TryParse(string? text, out Color color) => TryParse(text.AsSpan(), out color);

    public static Color Lerp(Color a, Color b, float t)
    {
        // Outside 0 to 1 the result stays at a or b.
        t = Math.Clamp(t, 0f, 1f);
        return new(a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t);
    }

    public readonly Color WithAlpha(float alpha) => new(r, g, b, alpha);

    public static Color operator *(Color a, Color b) => new(a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a);
    /// <summary>
    /// Scales opacity along with the colours; WithAlpha can set it back.
    /// </summary>
    public static Color operator *(Color a, float factor) => new(a.r * factor, a.g * factor, a.b * factor, a.a * factor);
    public static Color operator +(Color a, Color b) => new(a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a);
    public static Color operator -(Color a, Color b) => new(a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a);
    public static bool operator ==(Color a, Color b)
    {
        // Equal means less than 0.00001 apart over all four parts, far finer than one byte step of
        // about 0.0039.
        var (dr, dg, db, da) = (a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a);
        return dr * dr + dg * dg + db * db + da * da < Angles.SameSquaredDistance;
    }

    public static bool operator !=(Color a, Color b) => !(a == b);

    /// <summary>Exactly the same, as sets and dictionaries need it; == forgives rounding.</summary>
    public readonly bool Equals(Color other) => r.Equals(other.r) && g.Equals(other.g) && b.Equals(other.b) && a.Equals(other.a);

    public override readonly bool Equals(object? obj) => obj is Color other && Equals(other);
    /// <summary>
    /// Agrees with Equals, not with ==: two colours that == calls the same may have different
    /// hashes.
    /// </summary>
    public override readonly int GetHashCode() => HashCode.Combine(r, g, b, a);
    public override readonly string ToString() => $"({r}, {g}, {b}, {a})";

    /// <summary>
    /// Adding a half before the cut rounds to the nearest: 0.5 gives 127.5 + 0.5 = 128, and 1 gives
    /// 255.5, cut to 255.
    /// </summary>
    private static uint Byte(float part) => (uint)(Math.Clamp(part, 0f, 1f) * 255f + 0.5f);
}
