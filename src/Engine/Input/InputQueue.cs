namespace Engine;

/// <summary>
/// What the user did, in order, until the frames take it. Nothing in it is too short for a frame: see <see cref="Input"/>.
/// </summary>
public sealed class InputQueue
{
    private readonly Queue<InputEvent> events = new();
    private readonly HashSet<int> buttons = [];
    private readonly HashSet<KeyCode> keys = [];

    private bool IsCommanding =>
        keys.Contains(KeyCode.LeftControl) || keys.Contains(KeyCode.RightControl) || keys.Contains(KeyCode.LeftCommand) || keys.Contains(KeyCode.RightCommand);

    public void SetButton(int button, bool isDown, Vector2 pointer)
    {
        if (isDown ? buttons.Add(button) : buttons.Remove(button))
            events.Enqueue(new InputEvent(isDown ? InputEventKind.ButtonDown : InputEventKind.ButtonUp, button, pointer));
    }

    /// <param name="writes">The key only wrote a character, which is written next.</param>
    public void Press(KeyCode key, bool writes = false)
    {
        Release(key);
        keys.Add(key);
        events.Enqueue(new InputEvent(InputEventKind.KeyDown, (int)key, Writes: writes));
    }

    public void Release(KeyCode key)
    {
        if (keys.Remove(key))
            events.Enqueue(new InputEvent(InputEventKind.KeyUp, (int)key));
    }

    public void Write(int character) => events.Enqueue(new InputEvent(InputEventKind.Character, character));

    /// <summary>
    /// Takes what a window library tells of a moment: the keys that went down, and apart from them the characters that were
    /// written. Joined here, they stand in the order in which the user struck them.
    /// </summary>
    public void Add(ReadOnlySpan<KeyCode> struck, ReadOnlySpan<int> written, Func<KeyCode, bool> isDown)
    {
        var writing = 0;
        foreach (var key in struck)
            writing += key.IsWriting() ? 1 : 0;
        foreach (var key in struck)
        {
            if (!key.IsWriting())
            {
                Press(key);
                continue;
            }
            // Letters write nothing beside a held control key. When enough characters are left for all further letters, that key is up again.
            var writes = written.Length > 0 && (!IsCommanding || written.Length >= writing);
            writing--;
            if (writes)
                ReleaseModifiers(isDown);
            Press(key, writes);
            if (!writes)
                continue;
            Write(written[0]);
            written = written[1..];
        }
        foreach (var character in written)
            Write(character);
        foreach (var key in KeyCodes.All)
        {
            if (keys.Contains(key) && !isDown(key))
                Release(key);
        }
    }

    internal bool TryPeek(out InputEvent next) => events.TryPeek(out next);

    internal void Take() => events.Dequeue();

    private void ReleaseModifiers(Func<KeyCode, bool> isDown)
    {
        for (var key = KeyCode.LeftControl; key <= KeyCode.RightCommand; key++)
        {
            if (!isDown(key))
                Release(key);
        }
    }
}
