namespace Game;

/// <summary>One group of named script signals. The first request of a name fixes its shape.</summary>
public sealed class LuaCommand
{
    public Dictionary<string, LuaSignalBase> Signals { get; } = [];

    public LuaSignal? GetSignal(string name) => Find<LuaSignal>(name);

    public LuaSignal<T>? GetSignal<T>(string name) => Find<LuaSignal<T>>(name);

    public LuaSignal<T, U>? GetSignal<T, U>(string name) => Find<LuaSignal<T, U>>(name);

    private TSignal? Find<TSignal>(string name) where TSignal : LuaSignalBase, new()
    {
        if (!Signals.TryGetValue(name, out var signal))
            Signals[name] = signal = new TSignal();
        return signal as TSignal;
    }
}
