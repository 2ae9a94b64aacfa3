namespace Engine;

/// <summary>Draws an object to a place as a spring would. On a panel the clip region stays where it is, so that the content scrolls.</summary>
public class SpringMover : Component
{
    [Stored] public Vector3 Target { get; set; }

    /// <summary>Thousandths of the way covered in each thousandth of a second.</summary>
    [Stored] public float Strength { get; set; } = 10;

    public Action? Finished { get; set; }

    /// <summary>Starts moving an object, replacing a spring that is at work on it.</summary>
    public static SpringMover Begin(SceneObject target, Vector3 localPosition, float strength)
    {
        var spring = target.GetOrAddComponent<SpringMover>();
        (spring.Target, spring.Strength, spring.Finished) = (localPosition, strength, null);
        spring.Enabled = true;
        return spring;
    }

    /// <summary>The part of the way that a spring covers in some time.</summary>
    public static float Part(float strength, float seconds) => 1 - MathF.Pow(Math.Clamp(1 - 0.001f * strength, 0, 1), seconds * 1000);

    protected internal override void OnFrame()
    {
        var from = Owner.LocalPosition;
        var to = Vector3.Lerp(from, Target, Part(Strength, Clock.UnscaledDelta));
        var arrived = (Target - to).SquaredMagnitude < 0.01f;
        if (arrived)
            to = Target;
        Owner.LocalPosition = to;
        if (Owner.GetComponent<DrawPanel>() is { } panel)
            panel.ClipOffset -= (Vector2)(to - from);
        if (!arrived)
            return;
        Enabled = false;
        var finished = Finished;
        Finished = null;
        finished?.Invoke();
    }
}
