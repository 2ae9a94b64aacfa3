/*
 * Names the shared colours and derives others from them. The fields are parsed once by Of when the
 * class is first used, and the extension methods return new colours and leave the fields as they
 * are. Glowing stores its strength inverted in alpha, so full strength gives alpha 0.
 */
namespace Sample.Art;

/// <summary>The one palette of the sample world: late-afternoon warmth, violet shadows, a little lantern light.</summary>
public static class Palette
{
    public static readonly Color Cream = Of("FFF3DC");
    public static readonly Color Sand = Of("F2D3A2");
    public static readonly Color Honey = Of("F6B54A");
    public static readonly Color Ember = Of("F0783C");
    public static readonly Color Rose = Of("EE7F86");
    public static readonly Color Wine = Of("A8425C");
    public static readonly Color Plum = Of("5B3A6E");
    public static readonly Color Night = Of("2B2347");
    public static readonly Color Lilac = Of("B79BE0");
    public static readonly Color Sky = Of("7CC4E8");
    public static readonly Color Lagoon = Of("3E9FB5");
    public static readonly Color Mint = Of("9ADBB0");
    public static readonly Color Leaf = Of("7DBB57");
    public static readonly Color Moss = Of("4F8A4C");
    public static readonly Color Pine = Of("2F6450");
    public static readonly Color Bark = Of("8A5A3C");
    public static readonly Color Soil = Of("B98B5E");
    public static readonly Color Stone = Of("B7AEB8");
    public static readonly Color Slate = Of("7C7490");
    public static readonly Color Lantern = Of("FFD873");

    /// <summary>
    /// Throws instead of falling back to some colour; for a field above, that stops the whole class
    /// from initialising.
    /// </summary>
    public static Color Of(string hex) => Color.TryParse(hex, out var color) ? color : throw new ArgumentException($"'{hex}' is no colour");

    /// <summary>The same colour giving light by itself.</summary>
    public static Color Glowing(this Color color, float strength = 1) => color.WithAlpha(1 - strength);

    /// <summary>
    /// Mixes towards Night, not black. The alpha is set back afterwards because the mix must not
    /// change it.
    /// </summary>
    public static Color Darker(this Color color, float amount = 0.25f) => Color.Lerp(color, Night, amount).WithAlpha(color.a);

    /// <summary>
    /// Mixes towards Cream: Leaf's red of 125 becomes 125 + 0.3 * 130 = 164.
    /// </summary>
    public static Color Lighter(this Color color, float amount = 0.3f) => Color.Lerp(color, Cream, amount).WithAlpha(color.a);
}
