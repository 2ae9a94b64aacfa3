namespace Engine;

/// <summary>The curves behind <see cref="Ease"/>.</summary>
public static class Easing
{
    /// <summary>How far the back curves swing past, and how many flashes the flash forms make, unless set.</summary>
    public const float DefaultOvershoot = 1.70158f;

    private const int DefaultFlashes = 4;

    /// <summary>The value, mostly between 0 and 1, at a part of the way between 0 and 1.</summary>
    public static float At(Ease ease, float t, float overshoot = DefaultOvershoot)
    {
        if (ease == Ease.Unset)
            ease = Tweens.DefaultEase;
        if (ease == Ease.Linear)
            return t;
        if (ease >= Ease.Flash)
            return Flash(ease, t, overshoot == DefaultOvershoot ? DefaultFlashes : Math.Max(1, (int)overshoot));
        // Each family is three numbers: in, out, in and out. The last two follow from the first.
        var family = (Ease)(((int)ease - 2) / 3 * 3 + 2);
        return (((int)ease - 2) % 3) switch
        {
            0 => In(family, t, overshoot),
            1 => 1 - In(family, 1 - t, overshoot),
            _ => t < 0.5f ? In(family, t * 2, overshoot) / 2 : 1 - In(family, 2 - t * 2, overshoot) / 2,
        };
    }

    private static float In(Ease family, float t, float overshoot)
    {
        if (t is <= 0 or >= 1)
            return t <= 0 ? 0 : 1;
        return family switch
        {
            Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.InQuad => t * t,
            Ease.InCubic => t * t * t,
            Ease.InQuart => t * t * t * t,
            Ease.InQuint => t * t * t * t * t,
            Ease.InExpo => MathF.Pow(2, 10 * (t - 1)),
            Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
            Ease.InElastic => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
            Ease.InBack => t * t * ((overshoot + 1) * t - overshoot),
            Ease.InBounce => 1 - Bounce(1 - t),
            _ => t,
        };
    }

    private static float Bounce(float t)
    {
        const float strength = 7.5625f;
        const float step = 1 / 2.75f;
        var (middle, floor) = t switch
        {
            < step => (0f, 0f),
            < 2 * step => (1.5f * step, 0.75f),
            < 2.5f * step => (2.25f * step, 0.9375f),
            _ => (2.625f * step, 0.984375f),
        };
        return strength * (t - middle) * (t - middle) + floor;
    }

    private static float Flash(Ease ease, float t, int flashes)
    {
        var wave = t * flashes;
        var part = wave % 2;
        var value = part <= 1 ? part : 2 - part;
        // An even count ends at the start, an odd one at the end; both exactly.
        if (t >= 1)
            return flashes % 2;
        return value * ease switch
        {
            Ease.InFlash => t,
            Ease.OutFlash => 1 - t,
            Ease.InOutFlash => t < 0.5f ? t * 2 : 2 - t * 2,
            _ => 1,
        };
    }
}
