/*
 * Keeps a chosen text, shows it on a label and builds a temporary list of rows below or above its
 * own object when clicked. Open creates the panel, background and rows from Items, and each row's
 * listener writes Value and then calls Close. While the list exists, OnFrame watches the selected
 * object and starts a short countdown once the selection leaves the list and its owner. Close
 * destroys the whole list, so each opening builds it from the current Items.
 */
namespace Engine;

/// <summary>Shows one of several texts, and all of them to choose from when clicked.</summary>
public class PopupList : PointerReceiver
{
    private SceneObject? list;
    /// <summary>
    /// Frames left until the list closes; 0 means no countdown is running.
    /// </summary>
    private int closesAfter;

    [Stored] public List<string> Items { get; set; } = [];

    /// <summary>Shows the chosen text.</summary>
    [Stored] public Label? Label { get; set; }

    [Stored] public SpriteAtlas? Atlas { get; set; }
    [Stored] public string BackgroundSprite { get; set; } = "";
    [Stored] public string HighlightSprite { get; set; } = "";
    [Stored] public Color TextColor { get; set; } = new(0.25f, 0.17f, 0.15f);
    [Stored] public int FontSize { get; set; } = 20;
    [Stored] public Vector2 Padding { get; set; } = new(12, 6);

    [Stored]
    public string Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // Before the owner is awake the value is only stored, without an event; OnCreated puts
            // it on the label later.
            if (Owner is not { IsAwake: true })
                return;
            ShowValue();
            Changed?.Invoke();
        }
    } = "";

    public event Action? Changed;

    /// <summary>
    /// A list destroyed from elsewhere counts as closed too.
    /// </summary>
    public bool IsOpen => list.Alive() != null;

    public void AddItem(string text) => Items.Add(text);

    public void Clear() => Items.Clear();

    protected internal override void OnCreated() => ShowValue();

    protected internal override void OnClick()
    {
        if (IsOpen)
            Close();
        else if (Items.Count > 0)
            Open();
    }

    protected internal override void OnDisabled() => Close();

    protected internal override void OnFrame()
    {
        // Whatever else is touched closes the list; one of its own rows gets its click first.
        if (!IsOpen)
            return;
        if (closesAfter > 0 && --closesAfter == 0)
            Close();
        var selected = WidgetEvents.SelectedObject.Alive();
        // Set to 2 in one frame, it drops to 1 in the next and closes in the one after. An empty
        // selection starts it as well. Rows and background pass the test because they are direct
        // children of the list.
        if (closesAfter == 0 && selected != Owner && selected?.Parent != list)
            closesAfter = 2;
    }

    public void Close()
    {
        closesAfter = 0;
        list.Alive()?.Destroy();
        list = null;
    }

    private void Open()
    {
        var field = Owner.GetComponent<Widget>();
        var rect = field?.LocalRect ?? new Rect(-60, -15, 120, 30);
        // With font size 20 and padding 6 a row is 32 high, so three items give a height of 3 * 32
        // + 12 = 108.
        var row = (int)(FontSize + Padding.y * 2);
        list = new SceneObject("List", Owner) { Layer = Owner.Layer };
        var panel = list.AddComponent<DrawPanel>();
        panel.Depth = 100;
        var height = row * Items.Count + (int)Padding.y * 2;
        // Opens upwards where there is no room below.
        var below = rect.y - height;
        var root = UiRoot.For(Owner);
        var up = root != null && Owner.TransformPoint(new Vector3(0, below, 0)).y < root.Owner.Position.y - 320;
        // Opening upwards, the list's lower edge rests on the field's upper edge.
        var top = up ? rect.YMax + height : rect.y;
        var background = Make<Sprite>("Background", new Vector3(rect.Center.x, top - height / 2f, 0), (int)rect.width, height, 0);
        (background.Atlas, background.SpriteName, background.Kind) = (Atlas, BackgroundSprite, SpriteKind.Sliced);
        WidgetCollider.Add(background.Owner);
        for (var i = 0; i < Items.Count; i++)
        {
            var item = Items[i];
            var place = new Vector3(rect.Center.x, top - Padding.y - row * (i + 0.5f), 0);
            var highlight = Make<Sprite>("Row", place, (int)(rect.width - Padding.x), row, 1);
            (highlight.Atlas, highlight.SpriteName, highlight.Kind) = (Atlas, HighlightSprite, SpriteKind.Sliced);
            highlight.Alpha = item == Value ? 0.5f : 0;
            var text = Make<Label>("Text", place, (int)(rect.width - Padding.x * 2), row, 2);
            (text.FontSize, text.Color, text.Alignment, text.Text) = (FontSize, TextColor, TextAlignment.Left, item);
            WidgetCollider.Add(highlight.Owner);
            var listener = EventListener.Get(highlight.Owner);
            // Value is read at each hover, so the chosen row falls back to half strength and the
            // others to none.
            listener.Hovered = (_, over) => highlight.Alpha = over ? 1 : item == Value ? 0.5f : 0;
            listener.Clicked = _ =>
            {
                // Choosing the current value again raises no Changed, but still closes the list.
                Value = item;
                Close();
            };
        }
        AlphaTween.Begin(list, 0, 0);
        AlphaTween.Begin(list, 0.12f, 1);

        T Make<T>(string name, Vector3 place, int width, int rowHeight, int depth) where T : Widget, new()
        {
            // Parented to the list, so destroying that removes every piece.
            var holder = new SceneObject(name, list) { LocalPosition = place };
            var widget = holder.AddComponent<T>();
            widget.SetSize(width, rowHeight);
            widget.Depth = depth;
            return widget;
        }
    }

    private void ShowValue()
    {
        if (Label.Alive() is { } label)
            label.Text = Value;
    }
}
