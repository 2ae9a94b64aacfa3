using System.Text;

namespace Engine;

/// <summary>Pointer, touches, keys and typed text, sampled once at the start of each frame.</summary>
public static class Input
{
    private const int ButtonCount = 3;
    private const int KeyCount = (int)KeyCode.RightCommand + 1;
    private const float RepeatAfter = 0.45f;
    private const float RepeatEvery = 0.04f;

    private static readonly KeyCode[] AllKeys = Enum.GetValues<KeyCode>();
    private static readonly bool[] ButtonsNow = new bool[ButtonCount];
    private static readonly bool[] ButtonsBefore = new bool[ButtonCount];
    private static readonly bool[] KeysNow = new bool[KeyCount];
    private static readonly bool[] KeysBefore = new bool[KeyCount];
    private static readonly List<Touch> TouchList = [];
    private static readonly StringBuilder Typed = new();
    private static KeyCode heldKey;
    private static float repeatAt;
    private static bool cursorVisible = true;

    /// <summary>The window while one is open, unless a script plays the user.</summary>
    public static IInputSource? Source { get; set; }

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

    public static bool IsKeyHeld(KeyCode key) => (uint)key < KeyCount && KeysNow[(int)key];

    public static bool IsKeyPressed(KeyCode key) => (uint)key < KeyCount && KeysNow[(int)key] && !KeysBefore[(int)key];

    public static bool IsKeyReleased(KeyCode key) => (uint)key < KeyCount && !KeysNow[(int)key] && KeysBefore[(int)key];

    public static void SetCursor(Texture? picture, Vector2 hotSpot = default)
    {
        (CursorPicture, CursorHotSpot) = (picture, hotSpot);
        ShowSystemCursor();
    }

    internal static void Sample()
    {
        if (Source == null && Window.IsOpen)
        {
            Source = new WindowInput();
            ShowSystemCursor();
        }
        ButtonsNow.CopyTo(ButtonsBefore, 0);
        KeysNow.CopyTo(KeysBefore, 0);
        if (Source is not { } source)
            return;
        var position = source.Pointer;
        PointerDelta = position - PointerPosition;
        PointerPosition = position;
        Wheel = source.Wheel;
        for (var i = 0; i < ButtonCount; i++)
            ButtonsNow[i] = source.IsButtonDown(i);
        foreach (var key in AllKeys)
            KeysNow[(int)key] = source.IsKeyDown(key);
        Strike();
        ListTouches();
        source.TakeTyped(Typed);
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

    private static void Strike()
    {
        StruckKey = KeyCode.None;
        foreach (var key in AllKeys)
        {
            if (!IsKeyPressed(key))
                continue;
            (StruckKey, heldKey) = (key, key);
            repeatAt = Clock.UnscaledNow + RepeatAfter;
        }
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
