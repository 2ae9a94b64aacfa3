namespace Engine;

/// <summary>Shows a whole texture or a part of it, with a material of its own when it has one.</summary>
public class TextureWidget : Widget
{
    /// <summary>The shown texture; null clears the widget.</summary>
    [Stored]
    public Texture? MainTexture
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    [Stored]
    public Material? OwnMaterial
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    /// <summary>The shown part, from 0 to 1; beyond that the texture repeats when it may.</summary>
    [Stored]
    public Rect UvRect
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = new(0, 0, 1, 1);

    public override Texture? Texture => MainTexture.Alive();
    public override Material? Material => OwnMaterial.Alive();

    public override void MakePixelPerfect()
    {
        base.MakePixelPerfect();
        if (Texture is { } texture)
            SetSize(texture.Width, texture.Height);
    }

    protected override void OnFill(WidgetGeometry geometry) => geometry.AddQuad(LocalRect, UvRect, Color);
}
