namespace Sample.Builder;

/// <summary>The font of all languages: the one that the player's machine has for each script.</summary>
public sealed class FontMaker : IAssetMaker
{
    public IEnumerable<(string Name, Action<Import> Make)> List() => [("Art/Fonts/main", static result => result.Add(Font.Default))];
}
