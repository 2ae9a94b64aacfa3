namespace Engine;

/// <summary>A line of text that the user types. <see cref="Text"/> follows every key.</summary>
public class InputField : PointerReceiver
{
    private const float BlinkTime = 0.5f;

    private static readonly List<InputField> All = [];
    private CaretWidget? caret;
    [Stored] private Color textColor;
    private string shown = "";
    private int firstShown;
    private int position;
    private int anchor;
    private float blinkFrom;
    private bool prepared;
    private string? frameAtRest;

    /// <summary>Shows the text; without one the first label below the field.</summary>
    [Stored] public Label? Label { get; set; }

    /// <summary>
    /// Shown while the field is empty and not in use; without one the text that the label starts with. Where a field takes the keys
    /// by itself, it stays until something is typed, or nobody would have read it.
    /// </summary>
    [Stored]
    public string Placeholder
    {
        get;
        set
        {
            field = value;
            UpdateLabel();
        }
    } = "";

    [Stored] public Color PlaceholderColor { get; set; } = new(0.5f, 0.45f, 0.42f, 0.8f);
    [Stored] public InputType InputType { get; set; }
    [Stored] public InputValidation Validation { get; set; }

    /// <summary>Most characters; 0 is no limit.</summary>
    [Stored] public int CharacterLimit { get; set; }

    /// <summary>Takes the keys whenever it appears.</summary>
    [Stored] public bool TakesKeys { get; set; }

    [Stored]
    public string Text
    {
        get;
        set
        {
            value = Clean(value ?? "");
            if (field == value)
                return;
            field = value;
            (position, anchor) = (Between(position), Between(anchor));
            if (Owner is not { IsAwake: true })
                return;
            if (!IsSelected)
                position = anchor = value.Length;
            UpdateLabel();
            Changed?.Invoke();
        }
    } = "";

    /// <summary>The text changed, by typing or by code.</summary>
    public event Action? Changed;

    /// <summary>The user pressed return.</summary>
    public event Action? Submitted;

    public override bool KeepsDrags => true;

    public bool IsSelected
    {
        get => WidgetEvents.SelectedObject.Alive() == Owner;
        set
        {
            if (value != IsSelected)
                WidgetEvents.Select(value ? Owner : null);
        }
    }

    /// <summary>The caret's place in the text.</summary>
    public int CaretPosition
    {
        get => position;
        set
        {
            position = anchor = Between(value);
            UpdateLabel();
        }
    }

    protected internal override void OnCreated()
    {
        Label ??= Owner.GetComponentInChildren<Label>();
        if (Label is not { } label)
            return;
        if (textColor.a == 0)
            textColor = label.Color;
        if (Placeholder.Length == 0)
            Placeholder = label.Text;
        label.UsesMarkup = false;
        label.MaxLines = 1;
        prepared = true;
        position = anchor = Text.Length;
        UpdateLabel();
    }

    protected internal override void OnFrame()
    {
        if (!IsSelected)
            return;
        if (Input.TypedText.Length > 0)
            Insert(Input.TypedText);
        ShowCaret();
    }

    protected internal override void OnEnabled()
    {
        All.Add(this);
        if (TakesKeys)
            IsSelected = true;
        // One that went with its window isn't told that it lost the keys.
        UpdateLabel();
    }

    protected internal override void OnDisabled()
    {
        All.Remove(this);
        if (IsSelected)
            IsSelected = false;
        ShowFrame(false);
    }

    protected internal override void OnSelect(bool selected)
    {
        blinkFrom = Clock.UnscaledNow;
        ShowFrame(selected);
        UpdateLabel();
    }

    protected internal override void OnPress(bool pressed)
    {
        if (pressed)
            position = anchor = CharacterUnderPointer();
        UpdateLabel();
    }

    protected internal override void OnDrag(Vector2 delta)
    {
        position = CharacterUnderPointer();
        // At the right edge the text moves on.
        if (Label.Alive() is { } label && position == LastShown(label))
            position = After(position);
        UpdateLabel();
    }

    protected internal override void OnDoubleClick()
    {
        (anchor, position) = (0, Text.Length);
        UpdateLabel();
    }

    protected internal override void OnSubmit() => Submitted?.Invoke();

    protected internal override void OnKey(KeyCode key)
    {
        var command = Input.IsKeyHeld(KeyCode.LeftControl) || Input.IsKeyHeld(KeyCode.RightControl)
            || Input.IsKeyHeld(KeyCode.LeftCommand) || Input.IsKeyHeld(KeyCode.RightCommand);
        switch (key)
        {
            case KeyCode.Backspace when position == anchor:
                Remove(Before(position), position);
                break;
            case KeyCode.Delete when position == anchor:
                Remove(position, After(position));
                break;
            case KeyCode.Backspace or KeyCode.Delete:
                Insert("");
                break;
            case KeyCode.LeftArrow:
                MoveTo(Before(position));
                break;
            case KeyCode.RightArrow:
                MoveTo(After(position));
                break;
            case KeyCode.Home or KeyCode.UpArrow:
                MoveTo(0);
                break;
            case KeyCode.End or KeyCode.DownArrow:
                MoveTo(Text.Length);
                break;
            case KeyCode.Tab:
                SelectNext(Input.IsKeyHeld(KeyCode.LeftShift) || Input.IsKeyHeld(KeyCode.RightShift) ? -1 : 1);
                break;
            case KeyCode.A when command:
                (anchor, position) = (0, Text.Length);
                UpdateLabel();
                break;
            case KeyCode.C or KeyCode.X when command && position != anchor && InputType != InputType.Password:
                Input.Clipboard = Text[Math.Min(position, anchor)..Math.Max(position, anchor)];
                if (key == KeyCode.X)
                    Insert("");
                break;
            case KeyCode.V when command:
                Insert(Input.Clipboard);
                break;
        }
    }

    /// <summary>Puts characters in place of the selection, as far as they are allowed.</summary>
    public void Insert(string typed)
    {
        // What was marked is still so when the keys come back, but nobody sees it meanwhile.
        if (!IsSelected)
            anchor = position;
        var (from, to) = (Math.Min(position, anchor), Math.Max(position, anchor));
        var left = Text[..from];
        var right = Text[to..];
        foreach (var character in typed)
        {
            if (CharacterLimit > 0 && left.Length + right.Length >= CharacterLimit)
                break;
            var taken = Validate(left, character);
            if (taken != 0)
                left += taken;
        }
        left = Whole(left);
        position = anchor = left.Length;
        blinkFrom = Clock.UnscaledNow;
        Text = left + right;
        UpdateLabel();
    }

    /// <summary>Brings the label in line with the text; also after its colour or the type of the field changed.</summary>
    public virtual void UpdateLabel()
    {
        if (!prepared || Label.Alive() is not { } label)
            return;
        if (Text.Length == 0 && (!IsSelected || TakesKeys))
        {
            (shown, firstShown) = ("", 0);
            label.Color = PlaceholderColor;
            label.Overflow = LabelOverflow.Shrink;
            label.Text = Placeholder;
            ShowCaret();
            return;
        }
        shown = InputType == InputType.Password ? new string('•', Text.Length) : Text;
        label.Color = textColor;
        label.Overflow = LabelOverflow.Clamp;
        KeepCaretInView(label);
        label.Text = shown[firstShown..LastShown(label)];
        ShowCaret();
    }

    /// <summary>Takes the keys; what is typed then replaces the whole text.</summary>
    public void SelectAll()
    {
        IsSelected = true;
        (anchor, position) = (0, Text.Length);
        UpdateLabel();
    }

    /// <summary>Gives the keys to the next field of the same panel, in reading order. Those behind a page of the panel wait until it closes.</summary>
    private void SelectNext(int step)
    {
        var panel = Owner.GetComponentInParent<DrawPanel>();
        var fields = All.FindAll(field => field == this || field.Owner.GetComponentInParent<DrawPanel>() == panel && !WidgetEvents.IsCovered(field.Owner));
        fields.Sort(static (a, b) =>
        {
            var (first, second) = (a.Owner.Position, b.Owner.Position);
            return MathF.Abs(first.y - second.y) > 1 ? second.y.CompareTo(first.y) : first.x.CompareTo(second.x);
        });
        fields[(fields.IndexOf(this) + step + fields.Count) % fields.Count].SelectAll();
    }

    /// <summary>The frame around the text shows which field takes the keys.</summary>
    private void ShowFrame(bool selected)
    {
        if (Owner.GetComponent<Sprite>() is not { } frame)
            return;
        if (!selected)
            (frame.SpriteName, frameAtRest) = (frameAtRest ?? frame.SpriteName, null);
        else if (frame.Atlas.Alive()?.FindLit(frame.SpriteName) is { } lit)
            (frameAtRest, frame.SpriteName) = (frame.SpriteName, lit);
    }

    private void KeepCaretInView(Label label)
    {
        firstShown = Between(Math.Min(firstShown, position));
        if (!IsSelected)
            firstShown = 0;
        while (firstShown < position && label.Measure(shown[firstShown..position]).x > label.Width - 2)
            firstShown = After(firstShown);
        while (firstShown > 0 && label.Measure(shown[Before(firstShown)..]).x <= label.Width - 2)
            firstShown = Before(firstShown);
    }

    /// <summary>Where the text leaves the field on its right side.</summary>
    private int LastShown(Label label)
    {
        var last = shown.Length;
        while (last > firstShown && label.Measure(shown[firstShown..last]).x > label.Width)
            last = Before(last);
        return last;
    }

    private void ShowCaret()
    {
        if (Label.Alive() is not { } label)
            return;
        if (!IsSelected)
        {
            if (caret.Alive() != null)
                caret!.Enabled = false;
            return;
        }
        if (caret.Alive() == null)
        {
            var holder = new SceneObject("Caret", label.Owner) { Layer = label.Owner.Layer };
            caret = holder.AddComponent<CaretWidget>();
            caret.Depth = label.Depth - 1;
        }
        caret!.Enabled = true;
        caret.SetSize(label.Width, label.Height);
        caret.Color = textColor;
        var layout = label.Arranged;
        var origin = label.TextOrigin;
        var size = label.FontSize;
        if (layout.Shown.Length == 0)
            origin.y += size * (1 - label.Pivot.Offset().y); // a text without letters has no height to stand in
        var at = layout.CaretAt(position - firstShown);
        var blink = (Clock.UnscaledNow - blinkFrom) % (BlinkTime * 2) < BlinkTime;
        var other = layout.CaretAt(Math.Clamp(anchor - firstShown, 0, layout.Shown.Length));
        var bottom = origin.y + at.y - size * 0.2f;
        var (left, right) = (Math.Min(at.x, other.x), Math.Min(Math.Max(at.x, other.x), label.Width));
        caret.Place(
            blink ? new Rect(origin.x + at.x, bottom, 1.5f, size * 1.1f) : default,
            position != anchor ? new Rect(origin.x + left, bottom, right - left, size * 1.1f) : default);
    }

    private int CharacterUnderPointer()
    {
        if (Label.Alive() is not { } label || WidgetEvents.CurrentCamera.Alive() is not { } camera || shown.Length == 0)
            return 0;
        var local = label.Owner.InverseTransformPoint(camera.ScreenToWorld(new Vector3(Input.PointerPosition.x, Input.PointerPosition.y, 0)));
        return Between(firstShown + label.Arranged.CharacterAt((Vector2)local - label.TextOrigin));
    }

    private void MoveTo(int place)
    {
        position = place;
        if (!Input.IsKeyHeld(KeyCode.LeftShift) && !Input.IsKeyHeld(KeyCode.RightShift))
            anchor = place;
        blinkFrom = Clock.UnscaledNow;
        UpdateLabel();
    }

    private void Remove(int from, int to)
    {
        (anchor, position) = (from, to);
        if (from != to)
            Insert("");
    }

    // A character beyond the first 65,536 takes two places; the caret never stands between them.
    private int Before(int place) => IsPair(place - 2) ? place - 2 : Math.Max(0, place - 1);

    private int After(int place) => IsPair(place) ? place + 2 : Math.Min(Text.Length, place + 1);

    /// <summary>The nearest place that is in the text and between two characters.</summary>
    private int Between(int place) => IsPair(place - 1) ? place - 1 : Math.Clamp(place, 0, Text.Length);

    private bool IsPair(int place) => place >= 0 && place < Text.Length && char.IsSurrogatePair(Text, place);

    private string Clean(string text)
    {
        if (text.Contains('\n') || text.Contains('\r'))
            text = text.Replace("\r", "").Replace('\n', ' ');
        return CharacterLimit > 0 && text.Length > CharacterLimit ? Whole(text[..CharacterLimit]) : text;
    }

    /// <summary>Drops the first half of a character whose second found no room.</summary>
    private static string Whole(string text) => text.Length > 0 && char.IsHighSurrogate(text[^1]) ? text[..^1] : text;

    private char Validate(string before, char character)
    {
        if (char.IsControl(character))
            return '\0';
        var fits = Validation switch
        {
            InputValidation.Integer => char.IsAsciiDigit(character) || character == '-' && before.Length == 0,
            InputValidation.Decimal => char.IsAsciiDigit(character) || character == '-' && before.Length == 0 || character == '.' && !before.Contains('.'),
            InputValidation.Alphanumeric => char.IsAsciiLetterOrDigit(character),
            _ => true,
        };
        return fits ? character : '\0';
    }
}
