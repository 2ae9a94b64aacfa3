namespace Game;

/// <summary>A run of a rich text: something with a size that is drawn at its place in a line.</summary>
public abstract class RenderStrComponent(string text, UILabel label)
{
    protected string mOriginalText = text;

    public UILabel Label { get; } = label;

    /// <summary>The upper left corner in the label's space, and the size.</summary>
    public Rect Place { get; internal set; }

    public string GetText() => mOriginalText;

    /// <summary>Lets go of what the run has made.</summary>
    public virtual void Clear()
    {
    }

    public virtual Vector2 GetLocalSize() => Vector2.Zero;

    public virtual void Draw(WidgetGeometry geometry)
    {
    }
}
