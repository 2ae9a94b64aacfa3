/*
 * Blends a colour from From to To by the eased part that the base class passes to Apply.
 */
namespace Engine;

/// <summary>Changes the colour of a widget.</summary>
public class ColorTween : WidgetTween
{
    [Stored] public Color From { get; set; } = Color.White;
    [Stored] public Color To { get; set; } = Color.White;

    public Color Value
    {
        // Looks at the object itself, not at its children; without a widget it reads white and a
        // write is dropped.
        get => Owner.GetComponent<Widget>()?.Color ?? Color.White;
        set
        {
            if (Owner.GetComponent<Widget>() is { } widget)
                widget.Color = value;
        }
    }

    public static ColorTween Begin(SceneObject target, float duration, Color color)
    {
        var tween = Begin<ColorTween>(target, duration);
        (tween.From, tween.To) = (tween.Value, color);
        tween.Go();
        return tween;
    }

    protected override void Apply(float part) => Value = From + (To - From) * part;
}
