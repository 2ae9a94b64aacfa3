namespace Engine;

/// <summary>Moves one value, read and written through its owner, to an end value.</summary>
public sealed class ValueTween<T> : Tween where T : struct
{
    private readonly Func<T> get;
    private readonly Action<T> set;
    private readonly Func<T, T, float, T> mix;
    private T? from;
    private readonly T end;
    private T start;

    /// <param name="mix">The value at a part of the way from the first to the second; parts may lie outside 0 to 1.</param>
    internal ValueTween(Func<T> get, Action<T> set, T end, float duration, Func<T, T, float, T> mix) : base(duration)
    {
        (this.get, this.set, this.end, this.mix) = (get, set, end, mix);
        if (duration <= 0)
            set(end);
    }

    /// <summary>Starts from this value, at once, instead of the one found there.</summary>
    public ValueTween<T> From(T value)
    {
        from = value;
        set(value);
        return this;
    }

    private protected override void Begin() => start = from ?? get();

    private protected override void Apply(float part, int run) => set(mix(start, end, run + Easing.At(Ease, part, Overshoot)));
}
