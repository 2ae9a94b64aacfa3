namespace Game;

/// <summary>A script function held by managed code. The typed calls allocate nothing for numbers, truth values and known objects.</summary>
public sealed class LuaFunction : LuaHandle
{
    private Dictionary<Type, Delegate>? delegates;

    internal LuaFunction(LuaState state, int reference, nint address)
        : base(state, reference, address)
    {
    }

    public object?[] Call(params ReadOnlySpan<object?> arguments)
    {
        using var call = Begin(arguments.Length);
        foreach (var argument in arguments)
            call.Push(argument);
        return call.RunForAll(arguments.Length);
    }

    public void Run()
    {
        using var call = Begin(0);
        call.Run(0, 0);
    }

    public void Run<T>(T argument)
    {
        using var call = Begin(1);
        call.Push(argument);
        call.Run(1, 0);
    }

    public void Run<T1, T2>(T1 first, T2 second)
    {
        using var call = Begin(2);
        call.Push(first);
        call.Push(second);
        call.Run(2, 0);
    }

    public TResult Get<T, TResult>(T argument)
    {
        using var call = Begin(1);
        call.Push(argument);
        call.Run(1, 1);
        return call.Result<TResult>();
    }

    /// <summary>The same delegate for the same function each time, so that what was added can be removed.</summary>
    public Delegate ToDelegate(Type type)
    {
        delegates ??= [];
        if (!delegates.TryGetValue(type, out var result))
            delegates[type] = result = DelegateFactory.Create(this, type);
        return result;
    }

    internal LuaCall Begin(int arguments)
    {
        var call = State.Enter(arguments);
        PushSelf(call.Stack);
        return call;
    }
}
