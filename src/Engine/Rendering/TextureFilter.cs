namespace Engine;

/// <summary>How a texture looks when it is drawn larger or smaller than it is.</summary>
public enum TextureFilter
{
    Point,
    Bilinear,
    Trilinear,
}
