namespace Game;

/// <summary>A run of letters in one look, which may be a link.</summary>
public class RenderStrTextComponent(string text, Font font, UILabel label) : RenderStrComponent(text, label)
{
    // In parts of the font's size: how far the line lies above the foot of the letters' room, and how thick it is.
    private const float UnderLineTop = 0.06f;
    private const float UnderLineHeight = 0.08f;

    private readonly TextRun run = new(text, font, label.FontSize, label.FontStyle);

    public Color FontColor { get; set; } = Color.Red;

    public bool IsEnableOutLine { get; set; }

    public Color OutLineColor { get; set; } = Color.Green;

    public bool IsEnableUnderLine { get; set; }

    public Color UnderLineColor { get; set; }

    public bool IsEnableShadow { get; set; }

    public Color ShadowColor { get; set; }

    public bool IsEnableHyperLink { get; set; }

    public Color HyperLinkColor { get; set; }

    /// <summary>What the link leads to, as <see cref="HyperLinkMgr"/> reads it.</summary>
    public string HyperLinkData { get; set; } = "";

    /// <summary>How far shadow and outline reach, in the label's units.</summary>
    public Vector2 EffectDistance { get; set; } = Vector2.One;

    public override Vector2 GetLocalSize() => new(run.Width, run.Height * TextLayout.LinePitch);

    public override void Draw(WidgetGeometry geometry)
    {
        var first = geometry.Vertices.Count;
        var room = Label.Print(geometry, run, new Vector2(Place.x, Place.Center.y + run.Height / 2), FontColor);
        var last = geometry.Vertices.Count;
        if (IsEnableUnderLine)
        {
            var thickness = run.Height * UnderLineHeight;
            geometry.AddQuad(new Rect(room.x, room.y + run.Height * UnderLineTop - thickness, room.width, thickness), UILabel.SolidPart, UnderLineColor);
        }
        var (x, y) = (EffectDistance.x, EffectDistance.y);
        if (IsEnableShadow)
            AddShadow(geometry, first, last, x, -y, ShadowColor);
        if (!IsEnableOutLine)
            return;
        foreach (var (right, up) in (ReadOnlySpan<(float, float)>)[(x, -y), (-x, y), (x, y), (-x, -y)])
            (first, last) = AddShadow(geometry, first, last, right, up, OutLineColor);
    }

    /// <summary>Moves the letters aside as their own shadow and puts fresh ones on top; gives back where those stand.</summary>
    private static (int First, int Last) AddShadow(WidgetGeometry geometry, int first, int last, float x, float y, Color color)
    {
        var top = geometry.Vertices.Count;
        for (var i = first; i < last; i++)
        {
            geometry.Vertices.Add(geometry.Vertices[i]);
            geometry.Coordinates.Add(geometry.Coordinates[i]);
            geometry.Colors.Add(geometry.Colors[i]);
            geometry.Vertices[i] += new Vector3(x, y, 0);
            geometry.Colors[i] = color;
        }
        return (top, geometry.Vertices.Count);
    }
}
