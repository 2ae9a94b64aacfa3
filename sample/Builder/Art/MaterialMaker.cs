/*
 * Offers materials to the catalog as pairs of a name and a callback, so a material is built only
 * when its callback runs. Templates in other makers write these names as plain text, for example
 * Art/Materials/crowns in PropMaker, so an entry renamed here must be renamed there too. Living
 * and Sky build the entries that need shader values of their own.
 */
using Sample.Art;

namespace Sample.Builder;

/// <summary>The few materials that the sample's models share; their colours lie in the vertices.</summary>
public sealed class MaterialMaker : IAssetMaker
{
    public IEnumerable<(string Name, Action<Import> Make)> List() =>
    [
        ("Art/Materials/toon", static result => result.Add(new Material("Toon"))),
        ("Art/Materials/living", static result => result.Add(Living())),
        ("Art/Materials/crowns", static result => result.Add(new Material("Toon") { Keywords = ["OPENS"] })),
        ("Art/Materials/leaves", static result => result.Add(new Material("Toon/TwoSided") { Keywords = ["SWAY", "OPENS"] })),
        ("Art/Materials/beam", static result => result.Add(new Material("Unlit/Transparent"))),
        ("Art/Materials/sky", static result => result.Add(new Material("Sky"))),
        ("Art/Materials/sunset", static result => result.Add(Sky("6A6FB8", "F0A9A0", "FFD7A0", "FFD9CF", 0))),
        ("Art/Materials/night", static result => result.Add(Sky("15163F", "2E2F6E", "5A5796", "4A4A8C80", 1))),
        ("Art/Materials/mask", static result => result.Add(new Material("Image/Mask"))),
    ];

    // The scripts ask for the same width, so that no model needs a material of its own.
    private static Material Living()
    {
        var material = new Material("Toon");
        material.SetFloat("_Outline", 0.5f);
        return material;
    }

    /// <summary>
    /// The colours are hex digits read by Palette.Of; stars goes to the shader as it is, 0 for the
    /// sunset and 1 for the night. Art/Materials/sky does not pass through here and keeps the
    /// shader's defaults.
    /// </summary>
    private static Material Sky(string top, string middle, string horizon, string cloud, float stars)
    {
        var sky = new Material("Sky");
        sky.SetColor("_Top", Palette.Of(top));
        sky.SetColor("_Middle", Palette.Of(middle));
        sky.SetColor("_Horizon", Palette.Of(horizon));
        sky.SetColor("_Cloud", Palette.Of(cloud));
        sky.SetFloat("_Stars", stars);
        return sky;
    }
}
