namespace Game;

/// <summary>
/// The toolkit's listener as the game's panels use it: buttons shrink under the pointer, clicks are heard, and a long press
/// takes the place of the click that would end it.
/// </summary>
public class UIEventListener : EventListener
{
    private const float _longClickDuration = 0.5f;
    private const uint ClickSound = 2000;

    private float _longClickTime;
    private bool _isPressed;
    private bool _doLongPress;

    public Action<SceneObject>? onClick
    {
        get => Clicked;
        set => Clicked = value;
    }

    public Action<SceneObject, bool>? onPress
    {
        get => Pressed;
        set => Pressed = value;
    }

    public Action<SceneObject>? onLongPress { get; set; }

    private bool HearsPointer => GetComponent<Collider>() is { Enabled: true };

    /// <summary>The object's listener, made when it has none.</summary>
    public static new UIEventListener Get(SceneObject owner) => Get(owner, true);

    /// <summary>The same; the object shrinks while it is pressed unless that isn't wanted.</summary>
    public static UIEventListener Get(SceneObject owner, bool withAnimation)
    {
        var listener = owner.GetOrAddComponent<UIEventListener>();
        if (withAnimation)
            owner.GetOrAddComponent<QVClickAnimation>();
        return listener;
    }

    protected override void OnPress(bool pressed)
    {
        if (!HearsPointer)
            return;
        base.OnPress(pressed);
        _isPressed = pressed && onLongPress != null;
        if (!pressed)
            return;
        _doLongPress = false;
        _longClickTime = Clock.UnscaledNow + _longClickDuration;
    }

    /// <summary>Whoever scrolls a list holds it for as long as he likes.</summary>
    protected override void OnDragStart()
    {
        _isPressed = false;
        base.OnDragStart();
    }

    protected override void OnDisabled() => _isPressed = false;

    // After the pointer: in a slow frame it may have let go by now.
    protected override void OnLateFrame()
    {
        if (!_isPressed || Clock.UnscaledNow <= _longClickTime)
            return;
        _doLongPress = true;
        _isPressed = false;
        onLongPress?.Invoke(Owner);
    }

    protected override void OnClick()
    {
        if (!HearsPointer || onClick is null || _doLongPress)
            return;
        base.OnClick();
        if (GetComponent<QVAudio>() is null)
            GameInstance.audioMgr.PlayAudio(ClickSound, false, false, false);
    }
}
