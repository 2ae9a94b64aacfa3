namespace Scripting;

/// <summary>A script function held by managed code.</summary>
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

    /// <summary>Calls a function of numbers that answers nothing; allocates nothing.</summary>
    public void Run(params ReadOnlySpan<double> numbers)
    {
        using var call = Begin(numbers.Length);
        foreach (var number in numbers)
            call.Push(number);
        call.Run(numbers.Length, 0);
    }

    /// <summary>The same delegate for the same function each time, so that what was added can be removed.</summary>
    public Delegate ToDelegate(Type type)
    {
        delegates ??= [];
        if (!delegates.TryGetValue(type, out var result))
            delegates[type] = result = DelegateFactory.Create(this, type);
        return result;
    }

    internal void Report(Exception fault) => State.Report(fault);

    internal LuaCall Begin(int arguments)
    {
        var call = State.Enter(arguments);
        PushSelf(call.Stack);
        return call;
    }
}
