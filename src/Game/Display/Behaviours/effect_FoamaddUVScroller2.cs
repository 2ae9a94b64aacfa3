namespace Game;

/// <summary>Scrolls a texture and, at a speed of its own, the mask that cuts shapes out of it: foam, flames, mist.</summary>
public class effect_FoamaddUVScroller2 : Component
{
    [Stored] public int targetMaterialSlot;
    [Stored] public float speedY = 0.5f;
    [Stored] public float speedX;
    [Stored] public float speedY2 = 0.5f;
    [Stored] public float speedX2;

    private float timeWentX;
    private float timeWentY;
    private float timeWentX2;
    private float timeWentY2;

    protected override void OnFrame()
    {
        timeWentY += Clock.Delta * speedY;
        timeWentX += Clock.Delta * speedX;
        timeWentY2 += Clock.Delta * speedY2;
        timeWentX2 += Clock.Delta * speedX2;
        if (GetComponent<Renderer>().MaterialAt(targetMaterialSlot) is not { } material)
            return;
        material.SetTextureOffset("_MainTex", new Vector2(timeWentX, timeWentY));
        material.SetTextureOffset("_Cutout", new Vector2(timeWentX2, timeWentY2));
    }
}
