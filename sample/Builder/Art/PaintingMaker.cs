/*
 * Turns each entry of Paintings.All into a named asset whose painting is made only when its
 * callback runs.
 */
using Sample.Art;

namespace Sample.Builder;

/// <summary>Backdrops and the title.</summary>
public sealed class PaintingMaker : IAssetMaker
{
    public IEnumerable<(string Name, Action<Import> Make)> List() =>
        Paintings.All.Select(painting => ($"Art/Paintings/{painting.Key}", (Action<Import>)(result => result.Add(painting.Value()))));
}
