/*
 * Resizes an object by blending its scale between From and To, by the eased part passed to Apply.
 */
namespace Engine;

/// <summary>Changes the local scale of an object.</summary>
public class ScaleTween : WidgetTween
{
    [Stored] public Vector3 From { get; set; } = Vector3.One;
    [Stored] public Vector3 To { get; set; } = Vector3.One;

    public Vector3 Value
    {
        get => Owner.LocalScale;
        set => Owner.LocalScale = value;
    }

    public static ScaleTween Begin(SceneObject target, float duration, Vector3 value)
    {
        var tween = Begin<ScaleTween>(target, duration);
        (tween.From, tween.To) = (tween.Value, value);
        tween.Go();
        return tween;
    }

    /// <summary>
    /// The part is not clamped here: from 1 to 2, a part of 1.1 gives 2.1.
    /// </summary>
    protected override void Apply(float part) => Value = From + (To - From) * part;
}
