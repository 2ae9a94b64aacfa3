/*
 * Blends cubically between timed keys: Evaluate finds the two keys around a time and joins their
 * values by the first one's outSlope and the second one's inSlope. Keys must stand in ascending
 * time, as the search walks them from the front.
 */
namespace Engine;

/// <summary>A value over time, given by keys and smooth between them. Before the first and after the last key it stays level.</summary>
[Stored]
public sealed class Curve
{
    public CurveKey[] keys = [];

    public Curve(params CurveKey[] keys) => this.keys = keys;

    public Curve()
    {
    }

    public static Curve Linear(float fromTime, float fromValue, float toTime, float toValue)
    {
        var slope = (toValue - fromValue) / (toTime - fromTime);
        return new Curve(new CurveKey(fromTime, fromValue, slope, slope), new CurveKey(toTime, toValue, slope, slope));
    }

    public float Evaluate(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].time)
            return keys[0].value;
        var next = 1;
        // Passing keys at exactly this time leaves from.time <= time < to.time, so span stays
        // above zero.
        while (next < keys.Length && keys[next].time <= time)
            next++;
        if (next == keys.Length)
            return keys[^1].value;

        var (from, to) = (keys[next - 1], keys[next]);
        var span = to.time - from.time;
        var t = (time - from.time) / span;
        var (t2, t3) = (t * t, t * t * t);
        // Slopes are per unit of time, hence the factor span; at t = 0.5 the values weigh 0.5
        // each, the slopes 0.125 and -0.125.
        return (2 * t3 - 3 * t2 + 1) * from.value + (t3 - 2 * t2 + t) * span * from.outSlope
            + (3 * t2 - 2 * t3) * to.value + (t3 - t2) * span * to.inSlope;
    }
}
