using Sample.Art;

namespace Sample.Builder;

/// <summary>The sounds of the interface.</summary>
public sealed class SoundMaker : IAssetMaker
{
    public IEnumerable<(string Name, Action<Import> Make)> List() => [("Art/Sounds/click", static result => result.Add(Sound.Click()))];
}
