namespace Engine;

/// <summary>What a texture shows outside its own square.</summary>
public enum TextureWrap
{
    Repeat,
    Clamp,
    Mirror,
}
