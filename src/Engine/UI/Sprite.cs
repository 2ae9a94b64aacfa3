/*
 * Draws a picture, looked up by name in an atlas, into the geometry of its widget. The property
 * setters go through Set, which calls Changed only when a value really differs. OnFill then turns
 * the picture's pixel rectangle into parts of the texture, mirrors it and picks the shape by Kind.
 */
namespace Engine;

/// <summary>Shows one picture of an atlas. A name that the atlas lacks shows nothing.</summary>
public class Sprite : Widget
{
    [Stored]
    public SpriteAtlas? Atlas
    {
        get;
        set => Set(ref field, value);
    }

    [Stored]
    public string SpriteName
    {
        get;
        set => Set(ref field, value ?? "");
    } = "";

    [Stored]
    public SpriteKind Kind
    {
        get;
        set => Set(ref field, value);
    }

    [Stored]
    public FillDirection FillDirection
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The shown part of a filled sprite, from 0 to 1.</summary>
    [Stored]
    public float FillAmount
    {
        get;
        // Clamped before it is compared, so setting 1.5 on a full sprite counts as no change.
        set => Set(ref field, Math.Clamp(value, 0, 1));
    } = 1;

    /// <summary>Fills from the other end.</summary>
    [Stored]
    public bool FillInverted
    {
        get;
        set => Set(ref field, value);
    }

    [Stored]
    public Flip Flip
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Drawn in shades of grey, as things are that can't be used.</summary>
    [Stored]
    public bool Gray
    {
        get;
        set => Set(ref field, value);
    }

    public override Texture? Texture => Atlas.Alive()?.Texture;
    public override Material? Material => Gray ? GrayMaterial.Shared : null;

    public AtlasSprite? Picture => Atlas.Alive()?.Find(SpriteName);

    public override void MakePixelPerfect()
    {
        base.MakePixelPerfect();
        // Runs after the base call, so the picture's own size, scaled by the atlas and rounded,
        // has the last word.
        if (Picture is { } picture)
            SetSize((int)MathF.Round(picture.Width * Atlas!.PixelSize), (int)MathF.Round(picture.Height * Atlas.PixelSize));
    }

    protected override void OnFill(WidgetGeometry geometry)
    {
        if (Picture is not { } picture || Texture is not { } texture)
            return;
        // The casts keep the fractions: X 64 in a texture 256 wide gives 0.25.
        var part = new Rect((float)picture.X / texture.Width, (float)picture.Y / texture.Height,
            (float)picture.Width / texture.Width, (float)picture.Height / texture.Height);
        var place = LocalRect;
        switch (Kind)
        {
            // A sliced sprite whose picture has no border falls through to the plain quad.
            case SpriteKind.Sliced when picture.HasBorder:
                SpriteShapes.Slice(geometry, place, Mirror(part), picture, texture, Atlas!.PixelSize, Flip, Color);
                break;
            case SpriteKind.Tiled:
                SpriteShapes.Tile(geometry, place, Mirror(part), new Vector2(picture.Width, picture.Height) * Atlas!.PixelSize, Color);
                break;
            case SpriteKind.Filled:
                SpriteShapes.Fill(geometry, place, Mirror(part), FillDirection, FillAmount, FillInverted, Color);
                break;
            default:
                geometry.AddQuad(place, Mirror(part), Color);
                break;
        }
    }

    /// <summary>
    /// Flips by starting at the far edge with a negative size: x 0.25 and width 0.5 become x 0.75
    /// and width -0.5. The two axes are independent, so both flips can apply.
    /// </summary>
    protected Rect Mirror(Rect part)
    {
        if ((Flip & Flip.Horizontally) != 0)
            part = new Rect(part.XMax, part.y, -part.width, part.height);
        if ((Flip & Flip.Vertically) != 0)
            part = new Rect(part.x, part.YMax, part.width, -part.height);
        return part;
    }

    private void Set<T>(ref T field, T value)
    {
        // Stops here for an equal value, so code may set the same one every frame without calling
        // Changed.
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        // Stored before Changed runs, so that whatever it calls reads the new value.
        field = value;
        Changed();
    }
}
