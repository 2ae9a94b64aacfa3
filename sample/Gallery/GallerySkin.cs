/*
 * Holds the gallery's shared colours and builds a sprite atlas from the pictures that Skin paints,
 * hung on a new object below the caller's parent.
 */
using Sample.Art;

namespace Sample.Gallery;

/// <summary>The gallery's colours, and the sample's interface pictures without packages.</summary>
public static class GallerySkin
{
    public static readonly Color Ink = Rgb(0x4A2F2B);
    public static readonly Color Cream = Rgb(0xFFF3DC);
    public static readonly Color Night = Rgb(0x2A1D3D);
    public static readonly Color Gold = Rgb(0xFFC857);
    public static readonly Color Coral = Rgb(0xF2784B);
    public static readonly Color Leaf = Rgb(0x5FAE6B);
    public static readonly Color Sky = Rgb(0x5B9BD5);

    public static SpriteAtlas CreateAtlas(SceneObject parent)
    {
        var atlas = new SceneObject("Skin", parent).AddComponent<SpriteAtlas>();
        (atlas.Texture, atlas.Sprites) = Skin.Paint();
        atlas.PixelSize = Skin.PixelSize;
        return atlas;
    }

    /// <summary>
    /// Each cast keeps only the lowest byte of the shifted value, red first, so 0xFFC857 becomes
    /// 255, 200 and 87.
    /// </summary>
    private static Color Rgb(uint value) => Color.FromBytes((byte)(value >> 16), (byte)(value >> 8), (byte)value);
}
