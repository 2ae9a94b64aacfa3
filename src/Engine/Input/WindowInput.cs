/*
 * Turns the state that raylib keeps into ordered events for Input.Sample. CollectClicks runs
 * before the library's poll and notes waiting clicks; Collect runs after it and adds wheel,
 * buttons, keys and characters. Both write to the same Events queue, which drops a button state it
 * already has, so a click seen by both is queued once. Wheel turns gather in a sum until a frame
 * reads them.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Mouse and keyboard of the window.</summary>
internal sealed class WindowInput : IInputSource
{
    /// <summary>
    /// Indexed by KeyCode, with raylib's key as the value; numbers without a KeyCode stay 0, which
    /// is KeyboardKey.Null.
    /// </summary>
    private static readonly KeyboardKey[] Keys = MapKeys();
    private static readonly Func<KeyCode, bool> isDown = static key => Raylib.IsKeyDown(Keys[(int)key]);

    private readonly List<KeyCode> struck = [];
    private readonly List<int> written = [];
    private Vector2 wheel;

    public Vector2 Pointer
    {
        get
        {
            // Mouse positions are in window points, so ToScreen scales them by render height over
            // screen height: with 1440 over 720, (100, 50) becomes (200, 100) before
            // Screen.FromWindow.
            var position = Raylib.GetMousePosition();
            return ToScreen(new Vector2(position.X, position.Y));
        }
    }

    public InputQueue Events { get; } = new();

    public Vector2 Wheel
    {
        get
        {
            // Reading empties the sum, so a second read in the same frame gives zero.
            var turned = wheel;
            wheel = Vector2.Zero;
            return turned;
        }
    }

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>Notes the clicks that the library takes at its next poll, also those too short for it.</summary>
    public void CollectClicks()
    {
        foreach (var (button, isDown, place) in WaitingClicks.Look())
            Events.SetButton(button, isDown, ToScreen(place));
    }

    /// <summary>Notes what happened since the last call; the library forgets it at its next poll.</summary>
    public void Collect()
    {
        var turned = Raylib.GetMouseWheelMoveV();
        // Added rather than set, so that turns from several calls of Collect survive until the
        // next read of Wheel.
        wheel += new Vector2(turned.X, turned.Y);
        var pointer = Pointer;
        // Passes the current state of each button, changed or not; SetButton queues only a change.
        for (var button = 0; button < Input.ButtonCount; button++)
            Events.SetButton(button, Raylib.IsMouseButtonDown((MouseButton)button), pointer);

        struck.Clear();
        // Each call takes one key out of raylib's queue, and 0 means that it is empty.
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            // Searches the table backwards, from raylib's key to KeyCode. An unmapped key gives
            // -1, and index 0 is no key, so both are dropped.
            if (Array.IndexOf(Keys, (KeyboardKey)key) is > 0 and var code)
                struck.Add((KeyCode)code);
        }
        written.Clear();
        for (var character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
            written.Add(character);
        // The spans look straight into the two lists, which must not grow until Add returns.
        // Releases are not in the lists: Add finds them by asking isDown about the keys it holds
        // as down.
        Events.Add(CollectionsMarshal.AsSpan(struck), CollectionsMarshal.AsSpan(written), isDown);
    }

    public void ShowCursor(bool visible)
    {
        if (visible)
            Raylib.ShowCursor();
        else
            Raylib.HideCursor();
    }

    /// <summary>Windows count in points, pictures in pixels; on sharp displays the two differ.</summary>
    private static Vector2 ToScreen(Vector2 place) =>
        Screen.FromWindow(place * (Raylib.GetScreenHeight() > 0 ? (float)Raylib.GetRenderHeight() / Raylib.GetScreenHeight() : 1));

    private static KeyboardKey[] MapKeys()
    {
        // RightCommand has to stay the highest KeyCode, or the loop below writes past the end;
        // Input sizes its key arrays the same way.
        var keys = new KeyboardKey[(int)KeyCode.RightCommand + 1];
        // The arms are tried in order. Letters move from lower to upper case, as 'a' is 97 and
        // raylib's A is 65. The keypad and function keys are mapped by their offset from the first
        // one, so both enums must list them in the same order.
        foreach (var key in Enum.GetValues<KeyCode>())
            keys[(int)key] = (int)key switch
            {
                >= 'a' and <= 'z' => (KeyboardKey)((int)key - 32),
                > 32 and < 97 => (KeyboardKey)(int)key,
                >= (int)KeyCode.Keypad0 and <= (int)KeyCode.KeypadEquals => KeyboardKey.Kp0 + (key - KeyCode.Keypad0),
                >= (int)KeyCode.F1 and <= (int)KeyCode.F12 => KeyboardKey.F1 + (key - KeyCode.F1),
                _ => key switch
                {
                    KeyCode.Backspace => KeyboardKey.Backspace,
                    KeyCode.Tab => KeyboardKey.Tab,
                    KeyCode.Return => KeyboardKey.Enter,
                    KeyCode.Escape => KeyboardKey.Escape,
                    KeyCode.Space => KeyboardKey.Space,
                    KeyCode.Delete => KeyboardKey.Delete,
                    KeyCode.UpArrow => KeyboardKey.Up,
                    KeyCode.DownArrow => KeyboardKey.Down,
                    KeyCode.RightArrow => KeyboardKey.Right,
                    KeyCode.LeftArrow => KeyboardKey.Left,
                    KeyCode.Insert => KeyboardKey.Insert,
                    KeyCode.Home => KeyboardKey.Home,
                    KeyCode.End => KeyboardKey.End,
                    KeyCode.PageUp => KeyboardKey.PageUp,
                    KeyCode.PageDown => KeyboardKey.PageDown,
                    KeyCode.CapsLock => KeyboardKey.CapsLock,
                    KeyCode.LeftShift => KeyboardKey.LeftShift,
                    KeyCode.RightShift => KeyboardKey.RightShift,
                    KeyCode.LeftControl => KeyboardKey.LeftControl,
                    KeyCode.RightControl => KeyboardKey.RightControl,
                    KeyCode.LeftAlt => KeyboardKey.LeftAlt,
                    KeyCode.RightAlt => KeyboardKey.RightAlt,
                    KeyCode.LeftCommand => KeyboardKey.LeftSuper,
                    KeyCode.RightCommand => KeyboardKey.RightSuper,
                    _ => KeyboardKey.Null,
                },
            };
        return keys;
    }
}
