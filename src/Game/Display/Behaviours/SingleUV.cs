namespace Game;

/// <summary>Lets an animation move a texture: it writes the offset here.</summary>
public class SingleUV : Component
{
    [Stored] public Vector2 mainTextureOffset;

    private Renderer? m_Renderer;

    protected override void OnStart()
    {
        m_Renderer = GetComponent<Renderer>();
        if (m_Renderer?.SharedMaterial.Alive()?.MainTexture is null)
            Enabled = false;
    }

    protected override void OnFrame()
    {
        if (m_Renderer.Alive()?.Material is { } material)
            material.MainTextureOffset = mainTextureOffset;
    }
}
