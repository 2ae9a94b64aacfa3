namespace Sample.Art;

/// <summary>What makes one person of the sample world differ from the next.</summary>
/// <param name="Width">1 is slim, 1.3 stout.</param>
/// <param name="Cape">Keepers of strays wear a short cape, and a lantern on their belt.</param>
public sealed record Look(
    string Name, Color Skin, Color Hair, HairStyle Style, Color Eyes, Color Coat, Color Trim, Color Legs, Color Boots,
    Color Scarf, float Width = 1, bool HasSkirt = false, Color? Hat = null, bool HasBeard = false, bool HasPack = false, Color? Cape = null,
    HatShape Shape = HatShape.Pointed);
