namespace Game;

/// <summary>
/// A label for rich text: colours, pictures between the letters, and links to click. It breaks its lines by itself and is
/// as high as they are. What other players wrote goes through <see cref="ForeignText"/> first.
/// </summary>
public class ChatLine : UILabel
{
    private const char Picture = '\uFFFC';

    private static readonly TextLayout measure = new();

    private readonly UITextOperation pointer = new();
    private RenderStr? content;
    private int laidFor = -1;

    [Stored]
    public string RichText
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (content != null)
                Lay();
        }
    } = "";

    /// <summary>The links as they stand, in reading order; one that wraps has a part on each line.</summary>
    public IReadOnlyList<RenderStrTextComponent> Links => content?.Links ?? [];

    /// <summary>The pointer rests on a link.</summary>
    public bool IsOnLink => pointer.mIsMouseOnHyperLink;

    /// <summary>Where a link leads is the concern of all links.</summary>
    public void OnClickHyperLink(string data) => HyperLinkMgr.instance.Process(data);

    /// <summary>Shows a line of conversation: who spoke, as a link, and what was said.</summary>
    /// <param name="color">Of the name, RRGGBB.</param>
    public void Say(string name, ulong id, string text, string color) =>
        RichText = $"{ForeignText.Link(name, id, color)}[color={Color.Hex}]  {ForeignText.Plain(text)}";

    /// <summary>Lays the text out anew.</summary>
    public void Lay()
    {
        laidFor = Width;
        content ??= new RenderStr(this);
        pointer.ReSet();
        var parser = ParseStringMgr.instance;
        parser.Encoding = true;
        parser.Parse(BreakLines(parser), EffectiveFont, content, (int)Effect, Color, EffectColor, EffectDistance);
        Settle();
        pointer.Init(content, this);
    }

    /// <summary>Places the runs again after one of them has changed its size.</summary>
    internal void Settle()
    {
        if (content is null)
            return;
        content.Arrange();
        var height = (int)MathF.Ceiling(content.Height);
        if (height != Height)
        {
            // The pivot may lie elsewhere than at the top.
            Height = height;
            content.Arrange();
        }
        Changed();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        FitsCollider = true;
        Owner.GetOrAddComponent<BoxCollider>();
        EventListener.Get(Owner).Clicked += _ => pointer.OnClick();
        Lay();
    }

    protected override void OnFrame()
    {
        if (pointer.mIsMouseOnHyperLink || WidgetEvents.HoveredObject == Owner)
            pointer.OnMouseMove();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        pointer.ReSet();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (content != null)
            pointer.Init(content, this);
    }

    protected override void OnRefresh()
    {
        if (laidFor != Width)
            Lay();
        base.OnRefresh();
    }

    protected override void OnPrint(WidgetGeometry geometry) => content?.Draw(geometry);

    /// <summary>The text with line feeds where the label's width ends. Tags take no room, pictures theirs.</summary>
    private string BreakLines(ParseStringMgr parser)
    {
        // A name is as long as it is, not as its placeholder.
        var source = parser.ReplaceText(RichText);
        var shown = new System.Text.StringBuilder();
        var places = new List<int>();
        var pictures = new List<(int Character, float Width)>();
        for (var i = 0; i < source.Length; i++)
        {
            if (source[i] == '[' && parser.FindControlStringPos(source, i) is >= 0 and var end)
            {
                var tag = source[(i + 1)..end];
                i = end;
                if (!tag.StartsWith("sprite=", StringComparison.OrdinalIgnoreCase))
                    continue;
                pictures.Add((shown.Length, ParseStringMgr.PictureSize(tag)?.Width ?? FontSize));
                shown.Append(Picture);
                places.Add(end - tag.Length - 1);
                continue;
            }
            shown.Append(source[i] == ForeignText.Bracket ? '[' : source[i]);
            places.Add(i);
        }
        measure.Shape(shown.ToString(), EffectiveFont, FontStyle, false);
        foreach (var (character, width) in pictures)
            measure.Reserve(character, width / FontSize);
        measure.Arrange(FontSize, new TextFrame(Width, Wrap: true));

        var text = new System.Text.StringBuilder(source);
        for (var line = measure.LineCount - 1; line > 0; line--)
        {
            var start = measure.StartOf(line);
            // The blank at which a line breaks is not shown.
            if (shown[start - 1] == ' ')
                text[places[start - 1]] = '\n';
            else if (shown[start - 1] != '\n')
                text.Insert(places[start], '\n');
        }
        return text.ToString();
    }
}
