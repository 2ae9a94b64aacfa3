/*
 * Builds tweens over getter and setter pairs and keeps the list from which they are stepped. The
 * shorthands for scene objects wrap To and set the object as target, which is how Kill finds them
 * later. Step passes each tween its time and afterwards drops those that ended or went into a
 * sequence. Until then they stay in the list, so code that walks it has to expect them.
 */
namespace Engine;

/// <summary>Starts tweens and steps the running ones once a frame.</summary>
public static class Tweens
{
    private static readonly List<Tween> Running = [];
    private static readonly Random Chance = new(20261);

    /// <summary>The curve of every tween that sets none.</summary>
    public static Ease DefaultEase { get; set; } = Ease.OutQuad;

    /// <summary>
    /// Tweens that ended or joined a sequence since the last Step still count here.
    /// </summary>
    public static int RunningCount => Running.Count;

    /// <summary>
    /// The mix isn't clamped, so curves that swing past the end show: from 0 to 10, an eased 1.1
    /// gives 11.
    /// </summary>
    public static ValueTween<float> To(Func<float> get, Action<float> set, float end, float duration) =>
        Start(new ValueTween<float>(get, set, end, duration, static (a, b, t) => a + (b - a) * t));

    /// <summary>
    /// Rounds to the nearest number, halves to the even one: from 0 to 5, halfway is 2.5 and gives
    /// 2.
    /// </summary>
    public static ValueTween<int> To(Func<int> get, Action<int> set, int end, float duration) =>
        Start(new ValueTween<int>(get, set, end, duration, static (a, b, t) => (int)MathF.Round(a + (b - a) * t)));

    public static ValueTween<Vector2> To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float duration) =>
        Start(new ValueTween<Vector2>(get, set, end, duration, static (a, b, t) => a + (b - a) * t));

    public static ValueTween<Vector3> To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float duration) =>
        Start(new ValueTween<Vector3>(get, set, end, duration, Mix));

    public static ValueTween<Color> To(Func<Color> get, Action<Color> set, Color end, float duration) =>
        Start(new ValueTween<Color>(get, set, end, duration, static (a, b, t) => a + (b - a) * t));

    public static Tween Move(SceneObject target, Vector3 end, float duration) =>
        To(() => target.Position, value => target.Position = value, end, duration).SetTarget(target);

    public static Tween MoveLocal(SceneObject target, Vector3 end, float duration) =>
        To(() => target.LocalPosition, value => target.LocalPosition = value, end, duration).SetTarget(target);

    /// <summary>
    /// Each write reads the position afresh and replaces x alone, so another tween can move y at
    /// the same time.
    /// </summary>
    public static Tween MoveLocalX(SceneObject target, float end, float duration) => To(
        () => target.LocalPosition.x,
        value => target.LocalPosition = target.LocalPosition with { x = value }, end, duration).SetTarget(target);

    public static Tween MoveLocalY(SceneObject target, float end, float duration) => To(
        () => target.LocalPosition.y,
        value => target.LocalPosition = target.LocalPosition with { y = value }, end, duration).SetTarget(target);

    public static Tween Scale(SceneObject target, Vector3 end, float duration) =>
        To(() => target.LocalScale, value => target.LocalScale = value, end, duration).SetTarget(target);

    public static Tween Scale(SceneObject target, float end, float duration) => Scale(target, new Vector3(end, end, end), duration);

    public static Tween Rotate(SceneObject target, Vector3 end, float duration, RotateMode mode = RotateMode.Shortest) =>
        Rotate(target, () => target.Rotation, value => target.Rotation = value, end, duration, mode);

    public static Tween RotateLocal(SceneObject target, Vector3 end, float duration, RotateMode mode = RotateMode.Shortest) =>
        Rotate(target, () => target.LocalRotation, value => target.LocalRotation = value, end, duration, mode);

    /// <summary>Shakes the local position about where it is and leaves it there.</summary>
    /// <param name="vibrato">Shakes a second.</param>
    /// <param name="randomness">How far, in degrees, a shake may stray from the one opposite to the last.</param>
    public static Tween Shake(SceneObject target, float duration, Vector3 strength, int vibrato = 10, float randomness = 90, bool snapping = false)
    {
        // Corner points of the path: 10 shakes a second for 0.5 seconds make 6 points with 5
        // stretches between them. At least 2 are needed, or Show would have no stretch to follow.
        // The first and last stay zero, so the path begins and ends at home.
        var shakes = new Vector3[Math.Max(2, (int)(vibrato * duration) + 1)];
        var angle = Chance.NextSingle() * 360;
        for (var i = 1; i < shakes.Length - 1; i++)
        {
            angle += 180 + (Chance.NextSingle() * 2 - 1) * randomness;
            // Strength falls evenly towards the end; with 6 points the inner ones get 0.8, 0.6,
            // 0.4 and 0.2.
            var fading = 1 - (float)i / (shakes.Length - 1);
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            shakes[i] = new Vector3(cos * strength.x, sin * strength.y, sin * strength.z) * fading;
        }
        // Read when Shake is called, not when the tween begins, so a shake placed later in a
        // sequence still returns to this spot.
        var home = target.LocalPosition;
        // Linear is set explicitly because an unset ease would take DefaultEase and change the
        // pace of the shakes.
        return To(() => 0f, Show, 1f, duration).SetEase(Ease.Linear).SetTarget(target);

        void Show(float part)
        {
            var at = part * (shakes.Length - 1);
            // At part 1 the position is the last point itself; the limit keeps step + 1 inside the
            // array and lets Lerp reach its end.
            var step = Math.Min((int)at, shakes.Length - 2);
            var place = home + Vector3.Lerp(shakes[step], shakes[step + 1], at - step);
            target.LocalPosition = snapping ? new Vector3(MathF.Round(place.x), MathF.Round(place.y), MathF.Round(place.z)) : place;
        }
    }

    /// <summary>
    /// Runs by itself like other tweens, so add the parts before the next Step: while empty it
    /// lasts 0 seconds and would end there.
    /// </summary>
    public static TweenSequence Sequence() => Start(new TweenSequence());

    /// <summary>Ends all tweens of a target and tells how many there were.</summary>
    public static int Kill(object target, bool complete = false)
    {
        var killed = 0;
        // Goes by index because completion callbacks may add tweens, which would break a foreach.
        // Driven tweens are skipped, as their sequence passes the call on to them.
        for (var i = 0; i < Running.Count; i++)
        {
            if (!Running[i].IsDriven)
                killed += Running[i].KillTarget(target, complete);
        }
        return killed;
    }

    public static void KillAll()
    {
        // Kill without completion runs no callbacks, so the list can't change during this loop.
        foreach (var tween in Running)
            tween.Kill();
        Running.Clear();
    }

    internal static void Add(Tween tween)
    {
        // A tween restarted in the frame it ended is still listed; a second entry would step it
        // twice a frame.
        if (!Running.Contains(tween))
            Running.Add(tween);
    }

    /// <summary>Moves every running tween on by this frame; callbacks may start and kill others.</summary>
    internal static void Step()
    {
        var count = Running.Count;
        // Tweens started by callbacks lie beyond count and wait for the next frame. The second
        // check is for a callback that calls KillAll and empties the list.
        for (var i = 0; i < count && i < Running.Count; i++)
        {
            var tween = Running[i];
            if (tween.Done || tween.IsDriven)
                continue;
            try
            {
                tween.Step(tween.IgnoresTimeScale ? Clock.UnscaledDelta : Clock.Delta);
            }
            catch (Exception fault)
            {
                EngineLog.Exception(fault);
                // One failing setter or callback ends its own tween only; the rest still get their
                // step.
                tween.Kill();
            }
        }
        Running.RemoveAll(static tween => tween.Done || tween.IsDriven);
    }

    private static T Start<T>(T tween) where T : Tween
    {
        Running.Add(tween);
        return tween;
    }

    private static Vector3 Mix(Vector3 a, Vector3 b, float t) => a + (b - a) * t;

    private static Tween Rotate(SceneObject target, Func<Quaternion> get, Action<Quaternion> set, Vector3 end, float duration, RotateMode mode)
    {
        if (mode == RotateMode.Shortest)
            return Start(new ValueTween<Quaternion>(get, set, Quaternion.Euler(end), duration,
                static (a, b, t) => Quaternion.Slerp(a, b, t))).SetTarget(target);
        // Angles are followed as numbers: a quaternion would forget whole turns.
        var angles = get().EulerAngles;
        // Add is worked out from the angles at the time of the call, not from those when the tween
        // begins.
        var goal = mode == RotateMode.Add ? angles + end : end;
        // The setter stores each value in angles, so the getter returns plain numbers and never
        // reads them back from a quaternion. In Full mode, 0 to 360 thus makes a whole turn,
        // though both ends look the same.
        return To(() => angles, value => set(Quaternion.Euler(angles = value)), goal, duration).SetTarget(target);
    }
}
