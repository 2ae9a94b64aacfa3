/*
 * Fades by turning the eased part that the base class hands to Apply into an alpha between From
 * and To, and writing it through Value.
 */
namespace Engine;

/// <summary>Fades a widget, or a whole panel when the object has one.</summary>
public class AlphaTween : WidgetTween
{
    [Stored] public float From { get; set; } = 1;
    [Stored] public float To { get; set; } = 1;

    public float Value
    {
        // Getter and setter search in the same order, panel first; with neither present it reads 1
        // and a write does nothing.
        get => Owner.GetComponent<DrawPanel>()?.Alpha ?? Owner.GetComponentInChildren<Widget>()?.Alpha ?? 1;
        set
        {
            if (Owner.GetComponent<DrawPanel>() is { } panel)
                panel.Alpha = value;
            else if (Owner.GetComponentInChildren<Widget>() is { } widget)
                widget.Alpha = value;
        }
    }

    public static AlphaTween Begin(SceneObject target, float duration, float alpha)
    {
        var tween = Begin<AlphaTween>(target, duration);
        (tween.From, tween.To) = (tween.Value, alpha);
        tween.Go();
        return tween;
    }

    protected override void Apply(float part) => Value = From + (To - From) * part;
}
