/*
 * Feeds an InputQueue from plain calls, so Input.Sample drains scripted buttons, keys and text by
 * the same rules as those of a window. Set Pointer before Press or Release, as a button event
 * carries the position of that moment.
 */
namespace Engine;

/// <summary>Plays the user: tests and the gallery's checks move the pointer, press and type through it.</summary>
public sealed class ScriptedInput : IInputSource
{
    private Vector2 wheel;

    public Vector2 Pointer { get; set; }
    public InputQueue Events { get; } = new();
    public string Clipboard { get; set; } = "";

    public Vector2 Wheel
    {
        get
        {
            // Reading empties the sum, so turns between two reads add up and are reported once.
            var turned = wheel;
            wheel = Vector2.Zero;
            return turned;
        }
    }

    public void Press(int button = 0) => Events.SetButton(button, true, Pointer);
    public void Release(int button = 0) => Events.SetButton(button, false, Pointer);
    public void Press(KeyCode key) => Events.Press(key);
    public void Release(KeyCode key) => Events.Release(key);
    public void Turn(float steps) => wheel += new Vector2(0, steps);

    public void Type(string text)
    {
        foreach (var character in text.EnumerateRunes())
            Events.Write(character.Value);
    }

    public void ShowCursor(bool visible)
    {
    }
}
