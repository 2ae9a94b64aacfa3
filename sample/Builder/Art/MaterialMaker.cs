namespace Sample.Builder;

/// <summary>The few materials that the sample's models share; their colours lie in the vertices.</summary>
public sealed class MaterialMaker : IAssetMaker
{
    public IEnumerable<(string Name, Action<Import> Make)> List() =>
    [
        ("Art/Materials/toon", static result => result.Add(new Material("Toon"))),
        ("Art/Materials/leaves", static result => result.Add(new Material("Toon/TwoSided") { Keywords = ["SWAY"] })),
        ("Art/Materials/sky", static result => result.Add(new Material("Sky"))),
    ];
}
