namespace Engine;

/// <summary>
/// Shows its label's text letter by letter, in real time, and never half a tag. Removing or disabling it shows the whole text.
/// </summary>
public class Typewriter : Component
{
    private Label? label;
    private float shown;

    [Stored] public int CharactersPerSecond { get; set; } = 20;

    /// <summary>Runs once when the whole text stands there; there is only one.</summary>
    public Action? Finished { get; set; }

    public bool IsTyping { get; private set; }

    /// <summary>Types a text from its beginning.</summary>
    public void Play(string text)
    {
        if (Label is not { } target)
            return;
        target.Text = text;
        Restart();
    }

    /// <summary>Types the label's present text from the beginning.</summary>
    public void Restart()
    {
        (shown, IsTyping) = (0, true);
        if (Label is { } target)
            target.VisibleCharacters = 0;
    }

    /// <summary>Shows the rest at once.</summary>
    public void ShowAll()
    {
        if (!IsTyping)
            return;
        IsTyping = false;
        if (Label is { } target)
            target.VisibleCharacters = -1;
        Finished?.Invoke();
    }

    private Label? Label => label ??= Owner.GetComponent<Label>();

    protected internal override void OnStart()
    {
        if (!IsTyping && Label is { Text.Length: > 0 })
            Restart();
    }

    protected internal override void OnFrame()
    {
        if (!IsTyping || Label is not { } target)
            return;
        shown += Math.Max(1, CharactersPerSecond) * Clock.UnscaledDelta;
        if (shown >= target.ShownText.Length)
            ShowAll();
        else
            target.VisibleCharacters = (int)shown;
    }

    protected internal override void OnDisabled()
    {
        if (Label.Alive() is { } target)
            target.VisibleCharacters = -1;
    }
}
