/*
 * Moves an object on a straight line between From and To, by the eased part that the base class
 * passes to Apply.
 */
namespace Engine;

/// <summary>Changes the local position of an object.</summary>
public class PositionTween : WidgetTween
{
    [Stored] public Vector3 From { get; set; } = Vector3.Zero;
    [Stored] public Vector3 To { get; set; } = Vector3.Zero;

    public Vector3 Value
    {
        get => Owner.LocalPosition;
        set => Owner.LocalPosition = value;
    }

    public static PositionTween Begin(SceneObject target, float duration, Vector3 value)
    {
        var tween = Begin<PositionTween>(target, duration);
        (tween.From, tween.To) = (tween.Value, value);
        // Comes after From and To are set, because without a duration it applies the end state at
        // once.
        tween.Go();
        return tween;
    }

    protected override void Apply(float part) => Value = From + (To - From) * part;
}
