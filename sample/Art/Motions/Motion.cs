namespace Sample.Art;

/// <summary>One movement: its name in the game, its seconds, what comes at its end, and the pose at each part from 0 to 1.</summary>
public sealed record Motion(string Name, float Length, PlayMode Mode, Action<Pose, float> Pose)
{
    /// <summary>How far forward a strike carries whoever is near; the two stand apart as CfgGameParam 1 says.</summary>
    public const float Lunge = 0.7f;

    /// <summary>A whole swing there and back.</summary>
    public static float Wave(float part, float shift = 0) => MathF.Sin((part + shift) * MathF.Tau);

    /// <summary>Up and down once.</summary>
    public static float Arch(float part) => MathF.Sin(Math.Clamp(part, 0, 1) * MathF.PI);

    /// <summary>Passes through values at certain parts, easing in and out of each.</summary>
    public static float Through(float part, params ReadOnlySpan<(float Part, float Value)> keys)
    {
        for (var i = 1; i < keys.Length; i++)
        {
            if (part > keys[i].Part)
                continue;
            var t = Math.Clamp((part - keys[i - 1].Part) / (keys[i].Part - keys[i - 1].Part), 0, 1);
            return keys[i - 1].Value + (keys[i].Value - keys[i - 1].Value) * (t * t * (3 - 2 * t));
        }
        return keys[^1].Value;
    }
}
