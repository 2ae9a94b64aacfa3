namespace Game;

/// <summary>A picture between the letters: a sprite of its own that stands on the label.</summary>
public class RenderStrSpriteComponent(string text, UILabel label) : RenderStrComponent(text, label)
{
    private bool hasOwnSize;

    public string SpriteName { get; set; } = "";

    public uint AtlasID { get; set; }

    public Sprite? Sprite { get; private set; }

    /// <summary>Makes the sprite; its picture comes once the atlas is there. Without a size it is as large as its picture.</summary>
    public void LoadSprite(int width, int height)
    {
        hasOwnSize = width > 0 && height > 0;
        Sprite = new SceneObject(SpriteName, Label.Owner).AddComponent<Sprite>();
        Sprite.Depth = Label.Depth + 1;
        Sprite.SetSize(hasOwnSize ? width : Label.FontSize, hasOwnSize ? height : Label.FontSize);
        UIDynamicAtlas.instance.SetSprite(Sprite, AtlasID, SpriteName, !hasOwnSize, OnSpriteDone);
    }

    public void OnSpriteDone()
    {
        if (hasOwnSize || Sprite.Alive() is not { } sprite)
            return;
        sprite.MakePixelPerfect();
        (Label as ChatLine)?.Settle();
    }

    public override void Clear()
    {
        Sprite.Alive()?.Owner.Destroy();
        Sprite = null;
    }

    public override Vector2 GetLocalSize() => Sprite.Alive() is { } sprite ? new Vector2(sprite.Width, sprite.Height) : Vector2.Zero;

    internal void Stand()
    {
        if (Sprite.Alive() is { } sprite)
            sprite.Owner.LocalPosition = new Vector3(Place.Center.x, Place.Center.y, 0);
    }
}
