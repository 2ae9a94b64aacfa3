namespace Scripting;

/// <summary>One visit to a script state: holds its lock and clears the stack at the end.</summary>
internal readonly struct LuaCall(LuaState state, nint stack, int top) : IDisposable
{
    private const int ReadingPlaces = 10;

    public nint Stack => stack;

    public void Push<T>(T value) => LuaStack.Push(state, stack, value);

    public void Run(int arguments, int results) => state.RunProtected(stack, top + 1, arguments, results);

    public T Result<T>() => LuaStack.Read<T>(state, stack, -1);

    public T Read<T>(int index) => LuaStack.Read<T>(state, stack, index);

    public float Number(int index) => (float)LuaNative.lua_tonumber(stack, index);

    public object?[] RunForAll(int arguments)
    {
        var first = LuaNative.lua_gettop(stack) - arguments;
        Run(arguments, LuaNative.AllResults);
        var count = LuaNative.lua_gettop(stack) - first + 1;
        if (count == 0)
            return [];
        // Results may fill the stack to its end, and reading them takes a few places more.
        if (count > ReadingPlaces)
            LuaNative.lua_checkstack(stack, ReadingPlaces);
        var results = new object?[count];
        for (var i = 0; i < count; i++)
            results[i] = LuaStack.ReadAny(state, stack, first + i);
        return results;
    }

    /// <summary>Ends the visit but leaves the lowest values on the stack.</summary>
    public void Exit(int kept) => state.Leave(stack, top + kept);

    public void Dispose() => state.Leave(stack, top);
}
