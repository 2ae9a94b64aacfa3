namespace Game;

/// <summary>Scrolls the texture of one of an object's materials: water, light beams, conveyor belts.</summary>
public class SMUVScroller : Component
{
    [Stored] public int targetMaterialSlot;
    [Stored] public float speedY = 0.5f;
    [Stored] public float speedX;

    private float timeWentX;
    private float timeWentY;
    private Renderer? m_renderer;

    protected override void OnStart() => m_renderer = GetComponent<Renderer>();

    protected override void OnFrame()
    {
        timeWentY += Clock.Delta * speedY;
        timeWentX += Clock.Delta * speedX;
        m_renderer.MaterialAt(targetMaterialSlot)?.SetTextureOffset("_MainTex", new Vector2(timeWentX, timeWentY));
    }
}
