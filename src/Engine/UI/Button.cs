namespace Engine;

/// <summary>Can be clicked, and shows its state by the colour and picture of a widget.</summary>
public class Button : PointerReceiver
{
    private Widget? target;
    [Stored] private string normalSprite = "";
    private bool isOver;
    private bool isPressed;

    /// <summary>The widget that changes; without one the first at or below the button.</summary>
    [Stored] public Widget? TweenTarget { get; set; }

    [Stored] public Color NormalColor { get; set; } = Color.White;
    [Stored] public Color HoverColor { get; set; } = new(1, 0.97f, 0.88f);
    [Stored] public Color PressedColor { get; set; } = new(0.82f, 0.78f, 0.74f);
    [Stored] public Color DisabledColor { get; set; } = new(0.6f, 0.6f, 0.6f);

    /// <summary>Pictures for the other states; empty ones show the normal picture, or under the pointer its bright twin if the atlas has one.</summary>
    [Stored] public string HoverSprite { get; set; } = "";
    [Stored] public string PressedSprite { get; set; } = "";
    [Stored] public string DisabledSprite { get; set; } = "";

    /// <summary>Seconds that a change of colour takes.</summary>
    [Stored] public float Duration { get; set; } = 0.15f;

    /// <summary>Runs when the button is clicked. Assigning replaces all handlers, += adds one.</summary>
    public Action? Clicked { get; set; }

    public ButtonState State { get; private set; }

    /// <summary>The picture of the normal state.</summary>
    public string NormalSprite
    {
        get => Target is Sprite sprite && normalSprite.Length == 0 ? sprite.SpriteName : normalSprite;
        set
        {
            normalSprite = value;
            ShowSprite();
        }
    }

    /// <summary>A disabled button looks so and takes no clicks.</summary>
    public bool IsEnabled
    {
        get => Enabled && Owner.GetComponent<Collider>() is not { Enabled: false };
        set
        {
            if (Owner.GetComponent<Collider>() is { } collider)
                collider.Enabled = value;
            Enabled = value;
            SetState(value ? ButtonState.Normal : ButtonState.Disabled);
        }
    }

    private Widget? Target => target ??= TweenTarget ?? Owner.GetComponentInChildren<Widget>();

    private string? LitSprite => Target is Sprite sprite ? sprite.Atlas.Alive()?.FindLit(normalSprite) : null;

    /// <summary>Shows a state, at once when asked.</summary>
    public void SetState(ButtonState state, bool instant = false)
    {
        State = state;
        ShowSprite();
        if (Target.Alive() is not { } widget)
            return;
        var color = state switch
        {
            ButtonState.Hover when LitSprite == null => HoverColor,
            ButtonState.Pressed => PressedColor,
            ButtonState.Disabled => DisabledColor,
            _ => NormalColor,
        };
        Tweens.Kill(widget);
        if (widget.Color == color)
            return;
        if (instant || Duration <= 0 || !IsRunning)
            widget.Color = color;
        else
            Tweens.To(() => widget.Color, value => widget.Color = value, color, Duration).SetTarget(widget).SetIgnoreTimeScale();
    }

    /// <summary>Applies changed colours and pictures to the present state.</summary>
    public void ShowState() => SetState(State, true);

    protected internal override void OnCreated() => SetState(Enabled ? ButtonState.Normal : ButtonState.Disabled, true);

    protected internal override void OnDisabled()
    {
        (isOver, isPressed) = (false, false);
        if (State != ButtonState.Disabled)
            SetState(Enabled ? ButtonState.Normal : ButtonState.Disabled, true);
    }

    protected internal override void OnEnabled()
    {
        if (State == ButtonState.Disabled)
            SetState(ButtonState.Normal, true);
    }

    protected internal override void OnHover(bool over)
    {
        isOver = over;
        Follow();
    }

    protected internal override void OnPress(bool pressed)
    {
        isPressed = pressed;
        Follow();
    }

    protected internal override void OnClick()
    {
        if (WidgetEvents.CurrentTouchId == WidgetEvents.MainTouch)
            Clicked?.Invoke();
    }

    private void Follow() => SetState(isPressed ? ButtonState.Pressed : isOver ? ButtonState.Hover : ButtonState.Normal);

    private void ShowSprite()
    {
        if (Target.Alive() is not Sprite sprite)
            return;
        if (normalSprite.Length == 0)
            normalSprite = sprite.SpriteName;
        var name = State switch
        {
            ButtonState.Hover => HoverSprite.Length > 0 ? HoverSprite : LitSprite ?? "",
            ButtonState.Pressed => PressedSprite,
            ButtonState.Disabled => DisabledSprite,
            _ => "",
        };
        sprite.SpriteName = name.Length > 0 ? name : normalSprite;
    }
}
