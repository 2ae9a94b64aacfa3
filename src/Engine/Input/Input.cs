using System.Text;

namespace Engine;

/// <summary>
/// Pointer, touches, keys and typed text, sampled once at the start of each frame. A frame takes as much of what the user did as
/// it can show in the right order: a quick click is down in one frame and up in the next, and after a command key the text waits.
/// </summary>
public static class Input
{
    internal const int ButtonCount = 3;
    private const int KeyCount = (int)KeyCode.RightCommand + 1;
    private const float RepeatAfter = 0.45f;
    private const float RepeatEvery = 0.04f;

    private static readonly bool[] ButtonsNow = new bool[ButtonCount];
    private static readonly bool[] ButtonsBefore = new bool[ButtonCount];
    private static readonly bool[] KeysNow = new bool[KeyCount];
    private static readonly bool[] KeysPressed = new bool[KeyCount];
    private static readonly List<Touch> TouchList = [];
    private static readonly StringBuilder Typed = new();
    private static bool isCommanded;
    private static bool isClicked;
    private static KeyCode heldKey;
    private static float repeatAt;
    private static bool cursorVisible = true;

    /// <summary>The window while one is open, unless a script plays the user.</summary>
    public static IInputSource? Source
    {
        get;
        set
        {
            field = value;
            ShowSystemCursor();
        }
    }

    /// <summary>In pixels from the bottom left.</summary>
    public static Vector2 PointerPosition { get; private set; }

    public static Vector2 PointerDelta { get; private set; }

    public static Vector2 Wheel { get; private set; }

    /// <summary>Fingers, or the left button as one; also those that ended in this frame.</summary>
    public static IReadOnlyList<Touch> Touches => TouchList;

    /// <summary>Characters that arrived in this frame, as the input method gave them.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>The key that went down in this frame or repeats while held; none most of the time.</summary>
    public static KeyCode StruckKey { get; private set; }

    public static string Clipboard
    {
        get => Source?.Clipboard ?? "";
        set
        {
            if (Source != null)
                Source.Clipboard = value;
        }
    }

    public static bool CursorVisible
    {
        get => cursorVisible;
        set
        {
            cursorVisible = value;
            ShowSystemCursor();
        }
    }

    /// <summary>A picture in place of the system's cursor; null gives that back.</summary>
    public static Texture? CursorPicture { get; private set; }

    /// <summary>The point of the cursor's picture that touches, in pixels from its top left.</summary>
    public static Vector2 CursorHotSpot { get; private set; }

    /// <summary>Whether a mouse button is held: 0 left, 1 right, 2 middle.</summary>
    public static bool IsButtonHeld(int button) => (uint)button < ButtonCount && ButtonsNow[button];

    public static bool IsButtonPressed(int button) => (uint)button < ButtonCount && ButtonsNow[button] && !ButtonsBefore[button];

    public static bool IsButtonReleased(int button) => (uint)button < ButtonCount && !ButtonsNow[button] && ButtonsBefore[button];

    /// <summary>Also in the frame in which the key went down and up again.</summary>
    public static bool IsKeyHeld(KeyCode key) => (uint)key < KeyCount && (KeysNow[(int)key] || KeysPressed[(int)key]);

    public static bool IsKeyPressed(KeyCode key) => (uint)key < KeyCount && KeysPressed[(int)key];

    public static void SetCursor(Texture? picture, Vector2 hotSpot = default)
    {
        (CursorPicture, CursorHotSpot) = (picture, hotSpot);
        ShowSystemCursor();
    }

    internal static void Sample()
    {
        ButtonsNow.CopyTo(ButtonsBefore, 0);
        Array.Clear(KeysPressed);
        (isCommanded, isClicked, StruckKey) = (false, false, KeyCode.None);
        if (Source is not { } source)
            return;
        var position = source.Pointer;
        while (source.Events.TryPeek(out var next) && Fits(next))
        {
            source.Events.Take();
            switch (next.Kind)
            {
                case InputEventKind.ButtonDown or InputEventKind.ButtonUp:
                    ButtonsNow[next.Code] = next.Kind == InputEventKind.ButtonDown;
                    (isClicked, position) = (true, next.Pointer);
                    break;
                case InputEventKind.KeyDown:
                    KeysNow[next.Code] = KeysPressed[next.Code] = true;
                    Strike((KeyCode)next.Code, next.Writes);
                    break;
                case InputEventKind.KeyUp:
                    KeysNow[next.Code] = false;
                    break;
                case InputEventKind.Character:
                    Typed.Append(new Rune(next.Code).ToString());
                    break;
            }
        }
        PointerDelta = position - PointerPosition;
        PointerPosition = position;
        Wheel = source.Wheel;
        Repeat();
        ListTouches();
        if (Typed.Length > 0 || TypedText.Length > 0)
            TypedText = Typed.ToString();
        Typed.Clear();
    }

    /// <summary>Lets go of every button and key.</summary>
    internal static void Reset()
    {
        Array.Clear(ButtonsNow);
        Array.Clear(KeysNow);
        heldKey = KeyCode.None;
    }

    /// <summary>Whether this frame can still show the event. Within a frame text goes first, then clicks, then one command key.</summary>
    private static bool Fits(in InputEvent next) => next.Kind switch
    {
        InputEventKind.ButtonDown or InputEventKind.ButtonUp => !isCommanded && ButtonsNow[next.Code] == ButtonsBefore[next.Code],
        InputEventKind.KeyUp when ((KeyCode)next.Code).IsModifier() => !isCommanded && !isClicked && !KeysPressed[next.Code],
        InputEventKind.KeyUp => true,
        InputEventKind.KeyDown => !isCommanded,
        _ => !isCommanded && !isClicked,
    };

    private static void Strike(KeyCode key, bool writes)
    {
        if (key.IsModifier())
            return;
        (StruckKey, heldKey, isCommanded) = (key, key, !writes);
        repeatAt = Clock.UnscaledNow + RepeatAfter;
    }

    private static void Repeat()
    {
        if (StruckKey != KeyCode.None || heldKey == KeyCode.None)
            return;
        if (!IsKeyHeld(heldKey))
            heldKey = KeyCode.None;
        else if (Clock.UnscaledNow >= repeatAt)
        {
            StruckKey = heldKey;
            repeatAt = Clock.UnscaledNow + RepeatEvery;
        }
    }

    private static void ListTouches()
    {
        TouchList.Clear();
        if (IsButtonPressed(0))
            TouchList.Add(new Touch(0, PointerPosition, Vector2.Zero, TouchPhase.Began));
        else if (IsButtonReleased(0))
            TouchList.Add(new Touch(0, PointerPosition, PointerDelta, TouchPhase.Ended));
        else if (IsButtonHeld(0))
            TouchList.Add(new Touch(0, PointerPosition, PointerDelta, PointerDelta.SquaredMagnitude > 0 ? TouchPhase.Moved : TouchPhase.Stationary));
    }

    private static void ShowSystemCursor() => Source?.ShowCursor(cursorVisible && CursorPicture == null);
}
