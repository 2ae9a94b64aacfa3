namespace Game;

/// <summary>Signals by name, made on their first request. That request fixes the shape of the name for good.</summary>
internal static class SignalTable
{
    /// <summary>The signal of that name, or null when the name belongs to a signal of another shape.</summary>
    public static TSignal Find<TSignal>(Dictionary<string, BaseSignal> signals, string name)
        where TSignal : BaseSignal, new()
    {
        if (!signals.TryGetValue(name, out var signal))
            signals.Add(name, signal = new TSignal());
        // Feature sets ask one fixed shape for each name, so the null of a clash is left out of the type.
        return (signal as TSignal)!;
    }
}
