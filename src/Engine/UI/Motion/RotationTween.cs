/*
 * Turns an object by blending its angles between From and To, by the eased part passed to Apply.
 */
namespace Engine;

/// <summary>Changes the local angles, in degrees as written, of an object.</summary>
public class RotationTween : WidgetTween
{
    [Stored] public Vector3 From { get; set; } = Vector3.Zero;
    [Stored] public Vector3 To { get; set; } = Vector3.Zero;

    public Vector3 Value
    {
        get => Owner.LocalEulerAngles;
        set => Owner.LocalEulerAngles = value;
    }

    public static RotationTween Begin(SceneObject target, float duration, Vector3 value)
    {
        var tween = Begin<RotationTween>(target, duration);
        (tween.From, tween.To) = (tween.Value, value);
        tween.Go();
        return tween;
    }

    /// <summary>
    /// Each angle is blended as a plain number: 350 to 10 passes 180 halfway instead of going on by
    /// 20.
    /// </summary>
    protected override void Apply(float part) => Value = From + (To - From) * part;
}
