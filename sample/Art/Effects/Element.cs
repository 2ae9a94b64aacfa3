/*
 * Holds the looks that effects are drawn from; EffectDesigns.Layer reads them for the colours,
 * gravity and material that a layer doesn't state itself.
 */
namespace Sample.Art;

/// <summary>How one kind of magic looks: what flies, and its two colours.</summary>
public sealed record Element(string Spark, Color Main, Color Light, bool Glows = true, float Gravity = 0)
{
    /// <summary>
    /// The bare values after the colours are Glows, then Gravity: "false, 5" does not glow and
    /// falls. Left out, an element glows and has no gravity; negative gravity rises. Looking up a
    /// missing name throws.
    /// </summary>
    public static IReadOnlyDictionary<string, Element> All { get; } = new Dictionary<string, Element>
    {
        ["plain"] = new("star", Palette.Honey, Palette.Cream),
        ["ember"] = new("flame", Palette.Ember, Palette.Lantern, Gravity: -1.5f),
        ["tide"] = new("drop", Palette.Sky, Palette.Cream, false, 5),
        ["moss"] = new("leaf", Palette.Leaf, Palette.Mint, false, 1.5f),
        ["gale"] = new("gust", Palette.Of("CFEAF2"), Palette.Cream),
        ["spark"] = new("bolt", Palette.Lantern, Palette.Of("BFD0FF")),
        ["frost"] = new("flake", Palette.Of("A9DDF5"), Palette.Cream, Gravity: 0.8f),
        ["stone"] = new("shard", Palette.Stone, Palette.Sand, false, 9),
        ["star"] = new("star", Palette.Of("FFE9A0"), Palette.Lilac),
        ["song"] = new("note", Palette.Lilac, Palette.Rose, Gravity: -0.8f),
        ["dream"] = new("bubble", Palette.Lilac, Palette.Cream, Gravity: -0.6f),
    };
}
