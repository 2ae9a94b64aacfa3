using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>Mouse and keyboard of the window.</summary>
internal sealed class WindowInput : IInputSource
{
    private static readonly KeyboardKey[] Keys = MapKeys();

    public Vector2 Pointer
    {
        get
        {
            var position = Raylib.GetMousePosition();
            // Windows count in points, pictures in pixels; on sharp displays the two differ.
            var ratio = Raylib.GetScreenHeight() > 0 ? (float)Raylib.GetRenderHeight() / Raylib.GetScreenHeight() : 1;
            return Screen.FromWindow(new Vector2(position.X * ratio, position.Y * ratio));
        }
    }

    public Vector2 Wheel
    {
        get
        {
            var wheel = Raylib.GetMouseWheelMoveV();
            return new Vector2(wheel.X, wheel.Y);
        }
    }

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public bool IsButtonDown(int button) => Raylib.IsMouseButtonDown((MouseButton)button);

    public bool IsKeyDown(KeyCode key) => Keys[(int)key] != KeyboardKey.Null && Raylib.IsKeyDown(Keys[(int)key]);

    public void TakeTyped(StringBuilder typed)
    {
        for (var character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
            typed.Append(new Rune(character).ToString());
    }

    public void ShowCursor(bool visible)
    {
        if (visible)
            Raylib.ShowCursor();
        else
            Raylib.HideCursor();
    }

    private static KeyboardKey[] MapKeys()
    {
        var keys = new KeyboardKey[(int)KeyCode.RightCommand + 1];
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
