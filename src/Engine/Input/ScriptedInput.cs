using System.Text;

namespace Engine;

/// <summary>Plays the user: tests and the gallery's checks move the pointer, press and type through it.</summary>
public sealed class ScriptedInput : IInputSource
{
    private readonly HashSet<int> buttons = [];
    private readonly HashSet<KeyCode> keys = [];
    private readonly StringBuilder waiting = new();
    private Vector2 wheel;

    public Vector2 Pointer { get; set; }
    public string Clipboard { get; set; } = "";

    public Vector2 Wheel
    {
        get
        {
            var turned = wheel;
            wheel = Vector2.Zero;
            return turned;
        }
    }

    public void Press(int button = 0) => buttons.Add(button);
    public void Release(int button = 0) => buttons.Remove(button);
    public void Press(KeyCode key) => keys.Add(key);
    public void Release(KeyCode key) => keys.Remove(key);
    public void Type(string text) => waiting.Append(text);
    public void Turn(float steps) => wheel += new Vector2(0, steps);

    public bool IsButtonDown(int button) => buttons.Contains(button);
    public bool IsKeyDown(KeyCode key) => keys.Contains(key);

    public void TakeTyped(StringBuilder typed)
    {
        typed.Append(waiting);
        waiting.Clear();
    }

    public void ShowCursor(bool visible)
    {
    }
}
