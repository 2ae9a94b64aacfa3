namespace Engine;

/// <summary>
/// Shows a text. Letters are drawn for the pixels they end up on, so they are as sharp in a large window as in a small one.
/// </summary>
public class Label : Widget
{
    private const float SmallestSize = 6;

    // Where a label has no fixed size on the screen, as on a board in the open world.
    private const float PixelsInSpace = 2;

    private readonly TextLayout layout = new();
    private bool reshape = true;
    private bool rearrange = true;
    private int sheetGeneration;
    private float pixelsPerUnit;
    private float lastPixelsPerUnit;
    private int seenPlace = -1;
    private float lastFlat = -1;
    private Font? shapedWith;
    private (int, int, Pivot) arrangedFor;

    [Stored]
    public string Text
    {
        get;
        set
        {
            value ??= "";
            if (field == value)
                return;
            field = value;
            Reshape();
        }
    } = "";

    /// <summary>The label's own font; without one the bitmap font's, then the default.</summary>
    [Stored]
    public Font? Font
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    /// <summary>Setting it drops the label's own font.</summary>
    [Stored]
    public BitmapFont? BitmapFont
    {
        get;
        set
        {
            field = value;
            if (value != null && Owner is { IsAwake: true })
                Font = null;
            Reshape();
        }
    }

    [Stored]
    public int FontSize
    {
        get;
        set
        {
            field = Math.Max(1, value);
            Rearrange();
        }
    } = 20;

    [Stored]
    public FontStyle FontStyle
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    [Stored]
    public TextAlignment Alignment
    {
        get;
        set
        {
            field = value;
            Rearrange();
        }
    }

    [Stored]
    public LabelOverflow Overflow
    {
        get;
        set
        {
            field = value;
            Rearrange();
        }
    }

    /// <summary>Most lines to show; 0 is no limit. One line never wraps.</summary>
    [Stored]
    public int MaxLines
    {
        get;
        set
        {
            field = value;
            Rearrange();
        }
    }

    /// <summary>Reads the tags of <see cref="Markup"/>.</summary>
    [Stored]
    public bool UsesMarkup
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = true;

    /// <summary>Deep colours of tags are lightened until they can be read on dark ground.</summary>
    [Stored]
    public bool IsOnDark
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    [Stored]
    public Vector2 Spacing
    {
        get;
        set
        {
            field = value;
            Rearrange();
        }
    }

    [Stored]
    public LabelEffect Effect
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    [Stored]
    public Color EffectColor
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = new(0.16f, 0.1f, 0.24f, 0.9f);

    /// <summary>How far a shadow falls to the right and down; the first number is the width of an outline.</summary>
    [Stored]
    public Vector2 EffectDistance
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = new(1.5f, 1.5f);

    /// <summary>Characters to show, tags not counted; less than 0 shows all.</summary>
    public int VisibleCharacters
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Changed();
        }
    } = -1;

    /// <summary>The font that draws the letters now.</summary>
    public Font EffectiveFont => Font.Alive() ?? BitmapFont.Alive()?.DynamicFont.Alive() ?? Engine.Font.Default;

    /// <summary>The text as it can be read: tags gone, references replaced.</summary>
    public string ShownText => Arranged.Shown;

    /// <summary>The size of the text itself, in the label's units.</summary>
    public Vector2 PrintedSize => new(Arranged.Width, Arranged.Height);

    /// <summary>The size that a text would have in this label's font on one line for each line feed.</summary>
    public Vector2 Measure(string text) => TextLayout.Measure(text, EffectiveFont, FontSize, FontStyle, UsesMarkup);

    /// <summary>A fully covered spot of the letters' picture, for lines drawn with them.</summary>
    public static Rect SolidPart => GlyphSheet.Shared.Solid;

    /// <summary>Draws a run with its upper left corner at a point of the label's space; gives back the rectangle that it takes, blanks included.</summary>
    public Rect Print(WidgetGeometry geometry, TextRun run, Vector2 at, Color color)
    {
        new LetterPainter(geometry, run.Layout, at, PrintedScale, ToPanel, -1, IsOnDark).Fill(color, false, 0, Vector2.Zero);
        return new Rect(at.x, at.y - run.Height, run.Width, run.Height);
    }

    /// <summary>The text in its lines, for carets and hit tests.</summary>
    public TextLayout Arranged
    {
        get
        {
            Arrange();
            return layout;
        }
    }

    /// <summary>The upper left corner of the arranged text in the label's own space.</summary>
    public Vector2 TextOrigin
    {
        get
        {
            Arrange();
            var rect = LocalRect;
            var spare = Pivot.Offset().y * (rect.height - layout.Height);
            return new Vector2(rect.x, rect.y + spare + layout.Height);
        }
    }

    public override Texture? Texture => BitmapFont.Alive() is { HasPictures: true } pictures ? pictures.Texture : GlyphSheet.Shared.Texture;

    protected override bool ShapeFollowsPlace => true;

    private float PrintedScale => pixelsPerUnit > 0 ? pixelsPerUnit : PixelsInSpace;

    public override void MakePixelPerfect()
    {
        base.MakePixelPerfect();
        SetSize((int)MathF.Ceiling(PrintedSize.x), (int)MathF.Ceiling(PrintedSize.y));
    }

    protected internal override void OnCreated()
    {
        // Layouts measure a text that sets its own size before it is first drawn.
        if (Overflow >= LabelOverflow.ResizeFreely)
            Arrange();
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        seenPlace = -1;
    }

    /// <summary>Turns the given text into what is shown, before tags are read; for references to text tables.</summary>
    protected virtual string Resolve(string text) => text;

    protected override void OnRefresh()
    {
        // A bitmap font may get another dynamic font behind its labels' backs.
        if (shapedWith != null && shapedWith != EffectiveFont)
            Reshape();
        var flat = PixelGrid.Current(Owner.Layer);
        if (Owner.PlaceVersion == seenPlace && flat == lastFlat && sheetGeneration == GlyphSheet.Shared.Generation && pixelsPerUnit == lastPixelsPerUnit)
            return;
        (seenPlace, lastFlat) = (Owner.PlaceVersion, flat);
        var scale = flat * new Vector2(Owner.ToWorld.Value.M21, Owner.ToWorld.Value.M22).Magnitude;
        // While a window grows open, letters stretch; they are drawn anew once it stands still.
        if (MathF.Abs(scale - pixelsPerUnit) > 0.001f && (pixelsPerUnit == 0 || MathF.Abs(scale - lastPixelsPerUnit) < 0.0001f))
        {
            pixelsPerUnit = scale;
            Changed();
        }
        else if (MathF.Abs(scale - pixelsPerUnit) <= 0.001f)
            scale = pixelsPerUnit;
        lastPixelsPerUnit = scale;
        if (sheetGeneration != GlyphSheet.Shared.Generation)
            Changed();
    }

    protected override void OnFill(WidgetGeometry geometry)
    {
        sheetGeneration = GlyphSheet.Shared.Generation;
        OnPrint(geometry);
    }

    /// <summary>Appends the letters. Labels that lay their text out by themselves put their runs here.</summary>
    protected virtual void OnPrint(WidgetGeometry geometry)
    {
        Arrange();
        if (BitmapFont.Alive() is { HasPictures: true } pictures)
        {
            LetterPainter.FillPictures(geometry, layout, TextOrigin, pictures, Color, VisibleCharacters);
            return;
        }
        var painter = new LetterPainter(geometry, layout, TextOrigin, PrintedScale, ToPanel, VisibleCharacters, IsOnDark);
        if (Effect == LabelEffect.Shadow)
            painter.Fill(EffectColor.WithAlpha(EffectColor.a * Color.a), true, 0, new Vector2(EffectDistance.x, -EffectDistance.y));
        else if (Effect == LabelEffect.Outline)
            painter.Fill(EffectColor.WithAlpha(EffectColor.a * Color.a), true, EffectDistance.x, Vector2.Zero);
        painter.Fill(Color, false, 0, Vector2.Zero);
    }

    private void Reshape()
    {
        reshape = true;
        Rearrange();
    }

    private void Rearrange()
    {
        rearrange = true;
        Changed();
        // Whoever sets a text may read the size right after.
        if (Overflow >= LabelOverflow.ResizeFreely && Owner is { IsAwake: true })
            Arrange();
    }

    private void Arrange()
    {
        if (reshape)
        {
            shapedWith = EffectiveFont;
            layout.Shape(Resolve(Text), shapedWith, FontStyle, UsesMarkup);
        }
        else if (!rearrange && arrangedFor == (Width, Height, Pivot))
            return;
        (reshape, rearrange) = (false, false);
        var alignment = Alignment != TextAlignment.Automatic ? Alignment : Pivot.Offset().x switch
        {
            0 => TextAlignment.Left,
            1 => TextAlignment.Right,
            _ => TextAlignment.Center,
        };
        var frame = new TextFrame(Width, 0, MaxLines != 1, MaxLines, alignment, Spacing.x, Spacing.y);
        switch (Overflow)
        {
            case LabelOverflow.ResizeFreely:
                layout.Arrange(FontSize, frame with { Width = 0 });
                SetSize(Even(layout.Width), Even(layout.Height));
                break;
            case LabelOverflow.ResizeHeight:
                layout.Arrange(FontSize, frame);
                Height = Even(layout.Height);
                break;
            case LabelOverflow.Clamp:
                layout.Arrange(FontSize, frame with { Height = Height });
                break;
            default:
                Shrink(frame);
                break;
        }
        arrangedFor = (Width, Height, Pivot);

        // Whole and even, so that the middle lies on a whole unit too.
        static int Even(float size) => ((int)MathF.Ceiling(size - 0.01f) + 1) & ~1;
    }

    private void Shrink(TextFrame frame)
    {
        float size = FontSize;
        while (true)
        {
            layout.Arrange(size, frame);
            // A line may stand out a little above and below: letters seldom fill it.
            if (size <= SmallestSize || layout.Width <= Width + 0.5f && layout.Height <= MathF.Max(Height, size) + 1)
                return;
            size = MathF.Max(SmallestSize, MathF.Min(size - 1, layout.Width > Width && MaxLines == 1 ? MathF.Floor(size * Width / layout.Width) : size));
        }
    }
}
