/*
 * Offers one picture, the hand, which is painted when its function is called.
 */
using Sample.Art;

namespace Sample.Builder;

/// <summary>The pictures of the pointer.</summary>
public sealed class CursorMaker : IAssetMaker
{
    public IEnumerable<(string Name, Action<Import> Make)> List() => [("Art/Interface/hand", static result => result.Add(Cursors.Hand()))];
}
